import type { ToolLink } from '@/domain/home/toolGrid'
import { toolWay } from '@/domain/home/toolGrid'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { goLink } from './goLink'
import { goFeeCalculator, goTransport } from './transfer'
import { uigo } from './uigo'

/** Opens a tool that the service configures; `report` and `source` are as `goLink` takes them. */
export function goTool(tool: ToolLink, report: string, source?: string) {
  const way = toolWay(tool, useApp().userInfo.isNewTransfer)
  if (way?.to === 'calculator')
    goFeeCalculator()
  else if (way?.to === 'forwarding')
    goTransport(way.tabIndex)
  else if (way?.to === 'page')
    uigo(way.address)
  else if (way)
    goLink(way.entry, report, source).catch(showError)
}
