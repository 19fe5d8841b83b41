import type {LangTable} from '../copy/language.ts'

/** What every quiz's poster says. */
export const POSTER_COPY: LangTable<{series: string; brand: string; cta: string}> = {
  zh: {series: 'Ombly测试', brand: 'Ombly', cta: '应用商店搜“Ombly”测同款'},
  en: {
    series: 'Ombly Quiz',
    brand: 'Ombly',
    cta: 'Take it yourself: search “Ombly” in your app store',
  },
  ja: {
    series: 'OMBLY診断',
    brand: 'OMBLY',
    cta: 'アプリストアで「OMBLY」を検索して、やってみて',
  },
  ko: {series: 'OMBLY 테스트', brand: 'OMBLY', cta: '스토어에서 “OMBLY” 검색해서 너도 해 봐'},
}
