declare const __PHONE__: boolean
declare const __SANDBOX__: string
declare const __ICONS__: Record<import('./components/app-icon/icons').Icon, string>
