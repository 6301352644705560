declare const __PHONE__: boolean
