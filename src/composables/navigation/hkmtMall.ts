import { HKMT_WEB } from '@/config/hosts'
import { openOutside } from './goLink'

/** Opens the web mall of the users from Hong Kong, Macao and Taiwan. */
export const goToHkmtPage = () => openOutside(HKMT_WEB)
