import type { Change, GroupChange } from './compare'
import type { ProductDetail } from '@/domain/product/product'
import type { TextKey } from '@/locale'

export interface Notice { text: TextKey, duration: number }

type Subject = 'info' | 'price' | 'shipping' | 'storeName' | 'description' | 'images' | 'intro' | 'seller'

const notice = (subject: Subject, duration = 3000): Notice => ({ text: `goods_details_new.${subject}Changed`, duration })

/** What each field of a product's content is about. */
const subjects: Partial<Record<string, Subject>> = {
  'productInfo.storeName': 'storeName',
  'productInfo.name': 'storeName',
  'name': 'storeName',
  'productInfo.content': 'description',
  'description': 'description',
  'productInfo.sliderImage': 'images',
  'productInfo.storeInfo': 'intro',
  'timeSaleDetails': 'price',
  'price': 'price',
  'convertPrice': 'price',
  'shippingDuration': 'shipping',
  'freight': 'shipping',
  'seller': 'seller',
}

const shippingCodes = ['JPY_FREIGHT', 'FREIGHT_TYPE', 'INTERNATIONAL_LOGISTICS_COST', 'ARRIVE_WAREHOUSE_TIME']

/** The lines of a template site are compared by their places; lists that don't go together tell nothing. */
function templateNotice({ oldValue, newValue }: Change): Notice | undefined {
  const [before, after] = [oldValue, newValue].map(block => (block as ProductDetail['productSecondTemplate'])?.data)
  if (!before?.length || before.length !== after?.length)
    return undefined
  return notice(after.some(({ code, value }, place) => shippingCodes.includes(code) && value !== before[place].value) ? 'shipping' : 'info')
}

function noticeOfOne({ group, changes }: GroupChange): Notice | undefined {
  if (group === 'price' || group === 'shipping')
    return notice(group)
  if (!['content', 'activity'].includes(group) || changes.length > 1)
    return notice('info')
  const [change] = changes
  if (change.field === 'productSecondTemplate')
    return templateNotice(change)
  const subject = subjects[change.field]
  return subject ? notice(subject, 2000) : notice('info')
}

/** Two groups may tell of the same thing: a price stands in the SKUs too. */
function noticeOfTwo(groups: GroupChange[]): Notice {
  const fields: Partial<Record<string, string[]>> = Object.fromEntries(groups.map(({ group, changes }) => [group, changes.map(({ field }) => field)]))
  if (fields.price && fields.sku?.join() === 'productValue')
    return notice('price')
  return notice((['shipping', 'price'] as const).find(subject => fields[subject] && fields.content?.every(field => subjects[field] === subject)) ?? 'info')
}

/** What users are told of a record that has changed, if anything. Without any group, it has changed outside all of them. */
export function noticeOf(groups: GroupChange[]): Notice | undefined {
  const visible = groups.filter(({ isSilent }) => !isSilent)
  if (groups.length === 0 || visible.length > 2)
    return notice('info')
  if (visible.length === 2)
    return noticeOfTwo(visible)
  return visible[0] && noticeOfOne(visible[0])
}
