// Some phones never update the web view that the app runs in. Theirs must understand this file: no new words here.
;(function () {
  if (Array.prototype.at) return // came with Chromium 92, the oldest that the whole app works in

  var texts = {
    en: ['One update first', 'Ombly needs a newer<br>#.', 'Update it in your app store,<br>then open Ombly again.'],
    hans: ['先更新一下', 'Ombly 需要新一点的<br>#。', '去应用商店更新它，<br>再回来打开 Ombly。'],
    hant: ['先更新一下', 'Ombly 需要新一點的<br>#。', '去應用程式商店更新它，<br>再回來打開 Ombly。'],
    ja: ['先にアップデートを', 'Omblyを動かすには、<br>#の<br>更新が必要です。', 'アプリストアで更新してから、<br>もう一度開いてください。'],
    ko: ['업데이트 먼저', 'Ombly를 쓰려면<br>#<br>업데이트가 필요해요.', '앱 스토어에서 업데이트한 뒤<br>다시 열어 주세요.'],
  }
  var locale = (window.PhoneDevice ? PhoneDevice.locale() : navigator.language).toLowerCase()
  var lang = locale.slice(0, 2)
  if (lang === 'zh') lang = /hant|tw|hk|mo/.test(locale) && !/hans/.test(locale) ? 'hant' : 'hans'
  var text = texts[lang] || texts.en
  var name = '<b style="white-space: nowrap">Android System WebView</b>'

  document.documentElement.lang = { hans: 'zh-Hans', hant: 'zh-Hant' }[lang] || lang
  document.body.innerHTML =
    '<main style="display: flex; flex-direction: column; align-items: center; justify-content: center;' +
    ' box-sizing: border-box; height: 100%; padding: 0 16px 48px; background: #fff4dd; color: #21180f;' +
    ' font: 17px/26px sans-serif; text-align: center">' +
    '<img src="assets/logo-mark.png" alt="" width="112" height="110">' +
    '<h1 style="margin: 24px 0 12px; font-size: 26px; line-height: 32px">' + text[0] + '</h1>' +
    '<p style="margin: 0 0 12px">' + text[1].replace('#', name) + '</p>' +
    '<p style="margin: 0">' + text[2] + '</p></main>'
  if (window.PhoneScreen) PhoneScreen.hideSplash()
})()
