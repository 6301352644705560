/*
 * Turns stored settings of unknown shape into what two picture pages draw. Both readers reject
 * anything but a record, tidy the lists, and return the settings with the tidied lists laid over
 * the raw ones. `awaited` names the pictures a page waits for.
 */
import { isRecord } from '@/utils/isRecord'
import { recordsIn } from '@/utils/recordsIn'

export interface LinkedPicture { pic?: string, url?: string, sort?: number }
export interface SiteLogo { logo?: string, status?: unknown, articleId?: number | string }
export interface LogoSection { titleLogo?: string, logos?: SiteLogo[] }
interface Video { videoUrl?: string, posterUrl?: string }

export interface NewcomerGuideConfig extends Video {
  headerPic?: string
  videoBelowPic?: string
  sitetitleImg?: string
  logoSections?: LogoSection[]
  bottomPics?: LinkedPicture[]
}

interface StickyGroup { stickyHeader?: string, stickyContent?: string }

export interface LogisticsTutorialConfig extends Video {
  headerPic?: string
  headerHotspotPic?: LinkedPicture
  stickyTableTitlePic?: string
  stickyPic?: string
  tablePic?: string
  stickyGroups?: StickyGroup[]
  contentPics1?: LinkedPicture[]
  contentPics2?: LinkedPicture[]
}

/**
 * A missing `sort` counts as 0, so it comes after -1 and before 2.
 */
const inOrder = (pictures: unknown) => recordsIn<LinkedPicture>(pictures).sort((a, b) => (a.sort || 0) - (b.sort || 0))
const present = (pictures: (string | undefined)[]) => pictures.filter((picture): picture is string => Boolean(picture))

/** What the newcomer guide draws, and the pictures that it waits for; null when nothing readable is set up. */
export function readGuide(stored: unknown) {
  if (!isRecord(stored))
    return null
  const config: NewcomerGuideConfig = stored
  const bottomPics = inOrder(config.bottomPics)
  // Only a `status` of exactly true keeps a logo; the text 'true' does not. A section stays even
  // when no logo is left in it.
  const logoSections = recordsIn<LogoSection>(config.logoSections)
    .map(({ titleLogo, logos }) => ({ titleLogo, logos: recordsIn<SiteLogo>(logos).filter(({ status }) => status === true) }))
  // The picture below the video and the logos are drawn without being waited for.
  return { ...config, bottomPics, logoSections, awaited: present([config.headerPic, ...bottomPics.map(({ pic }) => pic)]) }
}

/** The same for the logistics tutorial. Further tables are drawn only below a first one. */
export function readLogistics(stored: unknown) {
  if (!isRecord(stored))
    return null
  const config: LogisticsTutorialConfig = stored
  const { headerPic, stickyPic, tablePic } = config
  const [contentPics1, contentPics2] = [config.contentPics1, config.contentPics2].map(inOrder)
  const first: StickyGroup = { stickyHeader: stickyPic, stickyContent: tablePic }
  // Either of the two main pictures is enough for a first table. Without both, the configured
  // groups are dropped as well.
  const tables = stickyPic || tablePic ? [first, ...recordsIn<StickyGroup>(config.stickyGroups)] : []
  const awaited = present([headerPic, stickyPic, tablePic, ...[...contentPics1, ...contentPics2].map(({ pic }) => pic)])
  return { ...config, tables, contentPics1, contentPics2, awaited }
}
