declare const __PHONE__: boolean
declare const __SANDBOX__: string
declare const __ICONS__: Record<import('./components/app-icon/icons').Icon, string>
declare const __SIGN_KEY_TABLES__: [number[], number[]]
declare const __DEVELOPER__: { debugCode: string, accounts: import('./config/developer').TestAccount[] }
declare const __LOGIN_SETTINGS__: import('./config/login').LoginSettings
/** Set by a desktop page that shows the client in a frame and brings its own login. */
declare const __PC_SSO_SUPPRESS_LOGIN_REDIRECT__: boolean | undefined
/** The native plugins that the manifest has put into the package. */
type PluginName = keyof typeof import('./manifest.json')['app-plus']['nativePlugins']
declare module 'virtual:texts' {
  const texts: typeof import('./locale/chs')
  export default texts
}
