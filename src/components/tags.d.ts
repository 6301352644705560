/** The shared widgets that templates find by their tags; named here, their properties are checked. */
declare module 'vue' {
  // Merged into Vue's own interface of the same name, so these entries add to what other packages
  // declare there. They are types alone: an entry registers no component at run time, and a tag
  // without an entry merely goes unchecked. The key is the tag in Pascal case, so `AppIcon` also
  // covers `<app-icon>`, and `typeof import(…)['default']` takes the type of the component that
  // the file exports by default.
  interface GlobalComponents {
    AppDrawing: typeof import('./app-drawing/app-drawing.vue')['default']
    AppIcon: typeof import('./app-icon/app-icon.vue')['default']
    AppRichText: typeof import('./app-rich-text/app-rich-text.vue')['default']
    AuctionConfirm: typeof import('./auction-confirm/auction-confirm.vue')['default']
    Banner: typeof import('./banner/banner.vue')['default']
    BindInfoForm: typeof import('./bind-info-form/bind-info-form.vue')['default']
    CustomRefresher: typeof import('./custom-refresher/custom-refresher.vue')['default']
    Empty: typeof import('./empty/empty.vue')['default']
    FormItem: typeof import('./form-item/form-item.vue')['default']
    GoodsSkeleton: typeof import('./goods-skeleton/goods-skeleton.vue')['default']
    PagedList: typeof import('./paged-list/paged-list.vue')['default']
    PagedRows: typeof import('./paged-rows/paged-rows.vue')['default']
    ProductItem: typeof import('./product-item/product-item.vue')['default']
    QoCheckbox: typeof import('./qo-checkbox/qo-checkbox.vue')['default']
    RegionPopup: typeof import('./region-popup/region-popup.vue')['default']
    SiteChoose: typeof import('./site-choose/site-choose.vue')['default']
    Tabbar: typeof import('./tabbar/tabbar.vue')['default']
    UserAvatar: typeof import('./user-avatar/user-avatar.vue')['default']
    UserEvaluation: typeof import('./user-evaluation/user-evaluation.vue')['default']
    VunLongPressImage: typeof import('./vun-long-press-image/vun-long-press-image.vue')['default']
    VunNavbar: typeof import('./vun-navbar/vun-navbar.vue')['default']
    WLoading: typeof import('./w-loading/w-loading.vue')['default']
    WPopup: typeof import('./w-popup/w-popup.vue')['default']
    WTag: typeof import('./w-tag/w-tag.vue')['default']
    WTagNew: typeof import('./w-tag-new/w-tag-new.vue')['default']
    ZkBadge: typeof import('./zk-badge/zk-badge.vue')['default']
    ZkLayout: typeof import('./zk-layout/zk-layout.vue')['default']
  }
}

/**
 * Makes this a module, which the `import()` types above don't do. Only in a module does `declare
 * module 'vue'` add to Vue's types; in a plain script it would declare the whole of 'vue' anew and
 * hide its real exports.
 */
export {}
