import type { Form } from './spec'
import { feedbackForm } from './feedback'
import { olderOrderForm, olderParcelForm, olderSalesForm } from './older'
import { orderForm, traditionalOrderForm } from './order'
import { parcelForm, traditionalParcelForm } from './parcel'
import { salesForm, traditionalSalesForm } from './sales'

/** By the address that shows them. */
export const forms: Record<string, Form> = {
  '/subPackages/service/order-pages/chs': orderForm,
  '/subPackages/service/order-pages/cht': traditionalOrderForm,
  '/subPackages/service/order-page': olderOrderForm,
  '/subPackages/service/package-pages/chs': parcelForm,
  '/subPackages/service/package-pages/cht': traditionalParcelForm,
  '/subPackages/service/package': olderParcelForm,
  '/subPackages/service/sales-pages/chs': salesForm,
  '/subPackages/service/sales-pages/cht': traditionalSalesForm,
  '/subPackages/service/sales-page': olderSalesForm,
  '/subPackages/service/feedback-pages/index': feedbackForm,
}
