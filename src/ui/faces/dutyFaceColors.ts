/** What officers carry has the same colours in every skin. */
export const dutyFaceColors = {
  cheek: '#F6A7BA',
  tongue: '#F48A9E',
  anger: '#E8463A',
  halo: '#8FB0F2',
  sparkle: '#F2779A',
  wood: '#D08A48',
  woodDark: '#A9652C',
  woodLight: '#F2B77A',
  steel: '#9AA3B5',
  binRib: '#3FA24B',
  tv: '#FFB35C',
  lens: 'rgba(160,210,255,0.55)',
  bubbleFill: 'rgba(255,255,255,0.45)',
  bubbleHalo: 'rgba(73,167,255,0.55)',
  tagBack: '#EDE5D6',
} as const
