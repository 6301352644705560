/** Titles and their HTML, which a namespace holds as "<titleKey>1", "<textKey>1" and so on. The service may add pairs. */
export function numberedTexts(texts: Record<string, string>, titleKey = 'activityRulesName', textKey = 'activityRulesExplain') {
  const pairs: { title: string, html: string }[] = []
  for (let number = 1; texts[titleKey + number] && texts[textKey + number]; number++)
    pairs.push({ title: texts[titleKey + number], html: texts[textKey + number].replaceAll('\\n', '<br>').replaceAll('\\"', '"') })
  return pairs
}
