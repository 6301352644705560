import { getRuntimeRequestDomain } from './configs'
import { envConfig } from './hosts'
import { getStorageSync } from './storage'

/** The name and the colour of the host that the client talks to at this moment. */
export function resolveEnvTag() {
  const host = getRuntimeRequestDomain()
  const known = envConfig.envApiList.find(({ url }) => url === host)
  return { text: known?.name ?? '开发环境', bgColor: known?.color ?? 'rgba(25, 190, 107,0.7)' }
}

/** How the developer tools work in this run. Their bubble shows only to developers who switched it on. */
export const devToolsConfig = {
  status: true,
  route: '/devTools/page/index',
  bubble: { status: getStorageSync('isShowDevBubble') === 'yes', color: '#ffffff', ...resolveEnvTag() },
  console: { isOutput: true },
}
