declare const __PHONE__: boolean
declare const __SANDBOX__: string
