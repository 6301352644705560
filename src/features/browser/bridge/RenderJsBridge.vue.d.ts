import type { DefineComponent } from 'vue'

// The type check doesn't read a component that has a script for the web view.
declare const RenderJsBridge: DefineComponent<{ onGetRenderJsMsg?: (text: string) => void }>
export default RenderJsBridge
