import { watch } from 'vue'
import { useApp } from '@/store/app'
import { ensureLogin } from './ensureAuth'

/** For a page that only users see: asks a guest to log in, and runs these loads once he has. */
export function useLoginGate(...loads: (() => unknown)[]): boolean {
  const app = useApp()
  watch(() => app.isLogin, isLogin => isLogin && loads.forEach(load => load()))
  return ensureLogin()
}
