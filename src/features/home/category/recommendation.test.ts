/*
 * Checks what a tapped recommendation hands to the site chooser: the query for each kind of item,
 * and the site record that goes with it.
 */
import type { Recommendation } from './recommendation'
import { describe, expect, it } from 'vitest'
import { choiceFor } from './recommendation'

const sites = [{ value: 'mercari' }, { value: 'SURUGA', isUnderMaintenance: true }]
/**
 * The defaults describe a site item that names no site, so each case states only what matters to
 * it. The current site is always "mercari".
 */
const choose = (item: Partial<Recommendation>) =>
  choiceFor({ name: '掌机', image: '', type: 'site', ...item }, { categoryId: 12, categoryName: '电玩' }, sites, 'mercari')

describe('a tapped recommendation', () => {
  // The list's record is spread last, so its spelling wins: "MERCARI" becomes "mercari". "MAGI"
  // has no record and keeps the item's own value.
  it.each<[string, Partial<Recommendation>, object]>([
    ['a search word on its site', { type: 'keyword', keyword: 'ゲーム', siteInfo: { value: 'SURUGA' } }, { siteValue: 'SURUGA', keyword: 'ゲーム', gsChain: 'home_keyword' }],
    ['a search word without a site on the current one', { type: 'keyword', keyword: 'ゲーム' }, { siteValue: 'mercari', keyword: 'ゲーム', gsChain: 'home_keyword' }],
    ['its name when it lacks the word', { type: 'keyword' }, { siteValue: 'mercari', keyword: '掌机', gsChain: 'home_keyword' }],
    ['a site, whatever word it has', { type: 'shop', keyword: 'ゲーム', siteInfo: { value: 'MERCARI' } }, { siteValue: 'mercari', gsChain: 'home_site' }],
    ['a site that the list lacks', { siteInfo: { value: 'MAGI' } }, { siteValue: 'MAGI', gsChain: 'home_site' }],
    ['no site when it names none', {}, { siteValue: '', gsChain: 'home_site' }],
  ])('asks for %s', (_, item, query) => expect(choose(item).queryParams).toEqual({ fromChain: 'recommend_12__掌机', ...query }))

  it('finds its site as it is today', () => {
    // The item carries no such flag; it can only come from the site list.
    expect(choose({ siteInfo: { value: 'SURUGA' } }).siteItem.isUnderMaintenance).toBe(true)
  })
})
