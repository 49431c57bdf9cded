/** In this order: a text that was encoded twice comes out half decoded, as its authors know it. */
const ENTITIES: readonly (readonly [RegExp, string])[] = [
  [/&lt;/g, '<'],
  [/&gt;/g, '>'],
  [/&#0*60;/g, '<'],
  [/&#0*62;/g, '>'],
  [/&amp;/g, '&'],
  [/&#0*38;/g, '&'],
  [/&quot;/g, '"'],
  [/&#0*34;/g, '"'],
  [/&apos;/g, "'"],
  [/&#0*39;/g, "'"],
];

export function htmlspecialcharsDecode<Value>(value: Value): Value | string {
  if (!value) return value;
  return ENTITIES.reduce((text, [entity, character]) => text.replaceAll(entity, character), String(value));
}
