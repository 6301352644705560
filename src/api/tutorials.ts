/*
 * Each getter loads one configuration group by name and passes its first record, or that record's
 * `platforms`, to a function that picks out what is needed.
 */
import { pickConfigNodes } from '@/domain/tutorials/costConfig'
import { readGuide, readLogistics } from '@/domain/tutorials/picturePages'
import { getCustomConfigData } from './configuration'

/**
 * An empty group gives undefined here, hence the `?.` in the callers below.
 */
const firstRecordOf = async (group: string) => (await getCustomConfigData<{ platforms?: unknown }>(group)).at(0)

export const getCostConfig = async () => pickConfigNodes(await firstRecordOf('tutorialForm'))

export const getNewcomerGuide = async () => readGuide((await firstRecordOf('newcomerGuidePage'))?.platforms)

export const getLogisticsTutorial = async () => readLogistics((await firstRecordOf('internationalLogisticsPage'))?.platforms)
