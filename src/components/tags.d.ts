/** The shared widgets that templates find by their tags; named here, their properties are checked. */
declare module 'vue' {
  interface GlobalComponents {
    AppDrawing: typeof import('./app-drawing/app-drawing.vue')['default']
    AppIcon: typeof import('./app-icon/app-icon.vue')['default']
    AppRichText: typeof import('./app-rich-text/app-rich-text.vue')['default']
  }
}

export {}
