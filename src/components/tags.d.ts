/** The shared widgets that templates find by their tags; named here, their properties are checked. */
declare module 'vue' {
  interface GlobalComponents {
    AppDrawing: typeof import('./app-drawing/app-drawing.vue')['default']
    AppIcon: typeof import('./app-icon/app-icon.vue')['default']
    AppRichText: typeof import('./app-rich-text/app-rich-text.vue')['default']
    BindInfoForm: typeof import('./bind-info-form/bind-info-form.vue')['default']
    FormItem: typeof import('./form-item/form-item.vue')['default']
    QoCheckbox: typeof import('./qo-checkbox/qo-checkbox.vue')['default']
    RegionPopup: typeof import('./region-popup/region-popup.vue')['default']
    Tabbar: typeof import('./tabbar/tabbar.vue')['default']
    VunNavbar: typeof import('./vun-navbar/vun-navbar.vue')['default']
  }
}

export {}
