import { defineAsyncComponent } from 'vue'
// #ifdef APP-PLUS
// A phone's page gets the styles of only what it imports from the start.
import './HomePopups.vue'
// #endif

/** Browsers fetch it when it is first drawn. */
export const HomePopups = defineAsyncComponent(() => import('./HomePopups.vue'))
