/*
 * Checks how sites are grouped under categories, once for those the user enters and once for those
 * the agent buys from. Both builders filter by display area, so the fixtures carry both areas
 * unless a row is meant to drop out.
 */
import type { SiteRecord } from './site'
import { expect, it } from 'vitest'
import { buildHelpSiteCategory, buildSelfSiteCategory } from './siteCategories'

const both = [{ displayAreaEnum: 'SELF' as const }, { displayAreaEnum: 'HELP' as const }]
const animation = { id: 2, category: '动漫', sort: 1, displayArea: both }
/**
 * Its lower id must not put it first: `sort` decides, 1 before 5.
 */
const secondHand = { id: 1, category: '二手', sort: 5, displayArea: both }

it('the sites that the user enters stand under their categories, the agent at the end of the one it names', () => {
  // The agent comes first here, yet must end up last in category 1. "untold" drops out because
  // only an explicit `isHide: false` counts, "elsewhere" because it is for HELP alone.
  const sites: SiteRecord[] = [
    { value: 'purchaseAgent', siteCategory: 1 },
    { value: 'mercari', isHide: false, category: secondHand, isRead: true },
    { value: 'MAGI', isHide: false, category: animation },
    { value: 'RAKUMA', isHide: false, category: secondHand },
    { value: 'hidden', isHide: true, category: animation },
    { value: 'untold', category: animation },
    { value: 'elsewhere', isHide: false, category: { ...animation, id: 3, displayArea: [{ displayAreaEnum: 'HELP' }] } },
  ]
  expect(buildSelfSiteCategory(sites).map(({ name, children, hasReadTagList }) => [name, children.map(({ id }) => id).join(' '), hasReadTagList]))
    .toEqual([['动漫', 'MAGI', []], ['二手', 'mercari RAKUMA purchaseAgent', ['mercari']]])
})

it('the agent doesn\'t buy in the Korean market', () => {
  const site = { originSiteEnum: 'Bunjang', originSiteName: '闪电市场', originSiteUrl: '', img: '/a.svg' }
  const directory = { cid: 7, category: '综合', displayArea: both, storeOriginSiteInfos: [site, { ...site, originSiteEnum: 'GINZA' }] }
  // The second directory has no sites and the third lacks the HELP area, so only the first makes a
  // group.
  const [group, ...others] = buildHelpSiteCategory([directory, { ...directory, storeOriginSiteInfos: [] }, { ...directory, displayArea: [both[0]] }])
  expect(others).toEqual([])
  expect(group.children).toEqual([expect.objectContaining({ originSiteEnum: 'GINZA', headText: '闪电市场', SitePageImgV2: '/a.svg' })])
})
