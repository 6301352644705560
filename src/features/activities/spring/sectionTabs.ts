import { ref } from 'vue'
import { useMeasure } from '@/composables/ui/measure'
import { useApp } from '@/store/app'

/** Two tabs that follow the scrolling between the elements "tab-section-1" and "tab-section-2", and lead to them. */
export function useSectionTabs(scrollTo: (top: number) => void) {
  const measure = useMeasure()
  const activeTab = ref(1)
  const covered = useApp().window.navbar.heightPx + uni.upx2px(78)
  let scrollTop = 0
  /** Until then the page scrolls because of a tap, which has chosen the tab already. */
  let ledUntil = 0

  /** How far a section is below the bars. */
  async function distanceTo(section: number) {
    const [[place]] = await measure(`#tab-section-${section}`)
    return place ? place.top - covered : 0
  }

  async function onScroll(top: number) {
    scrollTop = top
    // The second section is too short to reach the bars; it counts from the middle of the screen on.
    if (Date.now() > ledUntil)
      activeTab.value = await distanceTo(2) < useApp().window.system.windowHeight / 2 - covered ? 2 : 1
  }

  async function goToSection(section: number) {
    activeTab.value = section
    ledUntil = Date.now() + 600
    scrollTo(Math.max(0, scrollTop + await distanceTo(section) - 20))
  }

  return { activeTab, onScroll, goToSection }
}
