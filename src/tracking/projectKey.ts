import { getStorageSync } from '@/config/storage'
import { getAppEnvironmentType } from '@/platform/packageEnvironment'

const endings: Record<string, string> = { debug: 'local', test: 'test' }

/** The project that statistics are counted for: each environment has its own. */
export const getProjectKey = () => `${getStorageSync('global_stat_project_key')}-${endings[getAppEnvironmentType()] ?? 'prod'}`
