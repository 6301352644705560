import type { GsChain } from '../../chains/engine'

/**
 * What users do in the cart and on the way from there to payment, as steps of each way they can go. Whatever a line
 * is ticked for, it is also ticked on the way straight through the cart.
 */
export const chains = [
  {
    chain: '购物车基础链路',
    steps: [
      { step: '1', action: 'cartPageView', event: 'cart_page_view', behavior: '进入购物车' },
      { step: '2', action: 'cartItemView', event: 'cart_item_view', behavior: '购物车商品曝光' },
      { step: '3', action: 'cartItemSelectNormal', event: 'cart_item_select', behavior: '勾选商品' },
      { step: '3', action: 'cartItemSelectAddMore', event: 'cart_item_select', behavior: '勾选商品' },
      { step: '3', action: 'cartItemSelectPriceDrop', event: 'cart_item_select', behavior: '勾选商品' },
      { step: '4', action: 'cartCheckoutClickBase', event: 'cart_checkout_click', behavior: '点击结算' },
      { step: '5', action: 'orderConfirmViewBase', event: 'order_confirm_view', behavior: '进入订单确认页面' },
      { step: '6', action: 'orderSubmitClickBase', event: 'order_submit_click', behavior: '点击提交订单' },
      { step: '7', action: 'paymentInitiateBase', event: 'payment_initiate', behavior: '发起支付' },
      { step: '8', action: 'paymentResultBase', event: 'payment_result', behavior: '支付结果' },
    ],
  },
  {
    chain: '凑单链路',
    steps: [
      { step: '1', action: 'cartPageView', event: 'cart_page_view', behavior: '进入购物车' },
      { step: '2', action: 'cartAddMoreEntryView', event: 'cart_add_more_entry_view', behavior: '凑单入口曝光' },
      { step: '3', action: 'cartAddMoreClick', event: 'cart_add_more_click', behavior: '点击凑单' },
      { step: '4', action: 'cartAddMoreItemView', event: 'cart_add_more_item_view', behavior: '凑单商品展示' },
      { step: '5', action: 'cartItemSelectAddMore', event: 'cart_item_select', behavior: '勾选凑单商品' },
      { step: '6', action: 'cartCheckoutClickAddMore', event: 'cart_checkout_click', behavior: '点击结算' },
      { step: '7', action: 'orderConfirmViewAddMore', event: 'order_confirm_view', behavior: '进入订单确认页面' },
      { step: '8', action: 'orderSubmitClickAddMore', event: 'order_submit_click', behavior: '点击提交订单' },
      { step: '9', action: 'paymentInitiateAddMore', event: 'payment_initiate', behavior: '发起支付' },
      { step: '10', action: 'paymentResultAddMore', event: 'payment_result', behavior: '支付结果' },
    ],
  },
  {
    chain: '凑单链路-【去逛逛】',
    steps: [
      { step: '1', action: 'cartPageView', event: 'cart_page_view', behavior: '进入购物车' },
      { step: '2', action: 'cartAddMoreEntryView', event: 'cart_add_more_entry_view', behavior: '凑单入口曝光' },
      { step: '3', action: 'cartAddMoreClick', event: 'cart_add_more_click', behavior: '点击凑单' },
      { step: '4', action: 'cartGoShoppingEntryView', event: 'cart_go_shopping_entry_view', behavior: '逛逛入口曝光' },
      { step: '5', action: 'cartGoShoppingClick', event: 'cart_go_shopping_click', behavior: '点击去逛逛' },
      { step: '7', action: 'productClick', event: 'product_click', behavior: '点击商品' },
      { step: '8', action: 'productDetailView', event: 'product_detail_view', behavior: '查看商品详情' },
      { step: '9', action: 'productAddCart', event: 'product_add_cart', behavior: '加入购物车' },
    ],
  },
  {
    chain: '降价链路',
    steps: [
      { step: '1', action: 'cartPageView', event: 'cart_page_view', behavior: '进入购物车' },
      { step: '2', action: 'cartPriceDropFilterClick', event: 'cart_price_drop_filter_click', behavior: '点击降价筛选' },
      { step: '3', action: 'cartPriceDropItemView', event: 'cart_price_drop_item_view', behavior: '降价商品展示' },
      { step: '4', action: 'cartItemSelectPriceDrop', event: 'cart_item_select', behavior: '选择降价商品' },
      { step: '5', action: 'cartCheckoutClickPriceDrop', event: 'cart_checkout_click', behavior: '点击结算' },
      { step: '6', action: 'orderConfirmViewPriceDrop', event: 'order_confirm_view', behavior: '进入订单确认页面' },
      { step: '7', action: 'orderSubmitClickPriceDrop', event: 'order_submit_click', behavior: '点击提交订单' },
      { step: '8', action: 'paymentInitiatePriceDrop', event: 'payment_initiate', behavior: '发起支付' },
      { step: '9', action: 'paymentResultPriceDrop', event: 'payment_result', behavior: '支付结果' },
    ],
  },
  {
    chain: '失效筛选链路',
    steps: [
      { step: '1', action: 'cartPageView', event: 'cart_page_view', behavior: '进入购物车' },
      { step: '2', action: 'cartInvalidFilterClick', event: 'cart_invalid_filter_click', behavior: '点击失效筛选' },
      { step: '3', action: 'cartInvalidItemView', event: 'cart_invalid_item_view', behavior: '失效商品展示' },
      { step: '4', action: 'cartInvalidItemClearClick', event: 'cart_invalid_item_clear_click', behavior: '清理失效商品' },
    ],
  },
  {
    chain: '购物车管理分支',
    steps: [
      { step: '1', action: 'cartPageView', event: 'cart_page_view', behavior: '进入购物车' },
      { step: '2', action: 'cartManageClick', event: 'cart_manage_click', behavior: '点击管理' },
      { step: '3', action: 'cartManageItemView', event: 'cart_manage_item_view', behavior: '管理页面商品显示' },
      { step: '4', action: 'cartDeleteItemSelect', event: 'cart_delete_item_select', behavior: '勾选删除商品' },
      { step: '5', action: 'cartItemDeleteClick', event: 'cart_item_delete_click', behavior: '点击删除' },
    ],
  },
  {
    chain: '购物车独立事件',
    steps: [
      { step: '-', action: 'orderInternationalLogisticsClick', event: 'order_international_logistics_click', behavior: '点击运费计算器' },
      { step: '-', action: 'orderPhotoServiceSelect', event: 'order_photo_service_select', behavior: '选择拍照服务' },
      { step: '-', action: 'orderConfirmCouponClick', event: 'order_confirm_coupon_click', behavior: '点击去领券' },
      { step: '-', action: 'orderConfirmPurchaseGuideClick', event: 'order_confirm_purchase_guide_click', behavior: '点击代购流程详细教程' },
      { step: '-', action: 'cartItemCountChange', event: 'cart_item_count_change', behavior: '修改商品数量' },
      { step: '-', action: 'cartItemCollectClick', event: 'cart_item_collect_click', behavior: '点击移入收藏' },
      { step: '-', action: 'cartItemSwipeDeleteClick', event: 'cart_item_delete_click', behavior: '点击删除' },
      { step: '-', action: 'cartItemRefreshClick', event: 'cart_item_refresh_click', behavior: '点击刷新商品' },
      { step: '-', action: 'cartChangeNoticeView', event: 'cart_change_notice_view', behavior: '商品信息变动提示弹窗曝光' },
      { step: '-', action: 'cartContinueBuyClick', event: 'cart_continue_buy_click', behavior: '点击继续购买' },
      { step: '-', action: 'cartLookAgainClick', event: 'cart_look_again_click', behavior: '点击再看看' },
    ],
  },
] as const satisfies GsChain[]
