/**
 * The texts of the shared screens in Japanese: as a friend would talk during play, and polite where
 * something went wrong, is deleted or concerns privacy. A line of Japanese may break anywhere, so
 * some texts say which words stay whole.
 */
import {keepWords} from '../text/glue.ts'
import {IS_SITE_APK, SITE_HOST, TIP_JAR_PLATFORM, USAGE_STATS_LIVE} from './buildFlags.ts'
import type {CopyJa} from './overlay.ts'

/**
 * Written in Japanese itself, so a reader of Japanese can recognise it in a list of languages
 * whatever language the rest of the screen is in. It sits outside copyJa and is not part of the
 * CopyJa shape.
 */
export const JA_LANGUAGE_NAME = '日本語'

/**
 * Shared by history.statusLabels and history.finalHold, which compares against it with ===. Were
 * the wording typed out separately in one of the two places and then changed, finalHold would no
 * longer recognise the unsent status and would print the words twice, joined by a dot.
 */
const NOT_SENT = '送ってない'

/**
 * Gives the day half of the four dutyStatus texts. A past day becomes この日 (that day) rather than a
 * date, so the same sentence works for whichever day is open.
 */
const dayWord = (isToday: boolean) => (isToday ? '今日' : 'この日')
/**
 * For the current month the name passed in is ignored: ('10月', true) gives 今月, ('9月', false) gives
 * 9月. It is handed out as calendar.monthWord and also called by stampSummary, so both speak of the
 * month alike.
 */
const monthWord = (monthName: string, isCurrent: boolean) => (isCurrent ? '今月' : monthName)
/**
 * The one place that ties the cooldown setting to the name of the feature. It is called with a
 * fixed true or false while copyJa is built, for headings and shortcuts, and is also passed on as
 * calendar.noteWord for callers who know the setting. Longer sentences spell 冷却ボックス and 書きなぐりメモ
 * out by hand, so a new name here has to be carried into them as well.
 */
const noteWord = (cooldownOn: boolean) => (cooldownOn ? '冷却ボックス' : '書きなぐりメモ')

/**
 * Pairs of heading and body, shown in this order. The build flags are read once, when the module
 * loads, so the list has seven sections, or eight with the tip section. With USAGE_STATS_LIVE on,
 * the first section admits the anonymous counts and the last one drops its claim of no analytics;
 * collectedBody, privacyFine and the consent points turn on the same flag, so a change in what is
 * sent touches them all. The satisfies clause has the compiler check the spread-in entry as a pair
 * of two strings, not a list of any length.
 */
const privacySections: CopyJa['modals']['privacySections'] = [
  USAGE_STATS_LIVE
    ? [
        keepWords('書いたことはアップロードされません。', ['されません']),
        'アカウントは不要です。書いた文とイライラの数値は、自分でシェアしないかぎり、この端末から出ません。アプリが自分からするのは、匿名の利用回数の送信と、更新の確認だけです。バックアップについては下で説明します。',
      ]
    : [
        'ネット接続なし。アップロードなし。',
        `サーバーもアカウントもありません。書いたこと、選んだこと、遊んだことは、どれもアップロードされません。${TIP_JAR_PLATFORM ? '外とやりとりするのは差し入れだけで、相手はAppleのApp Storeです（下の「差し入れ。」で説明します）。' : ''}バックアップについては下で説明します。`,
      ],
  [
    'シェア。',
    '診断の結果、月ごとのイライラレシート、月末の表彰状は、画像にしてスマホの共有シートに渡せます。どのアプリの誰に送るかは自分で選びます。画像を作るのはボタンを押したときだけ。写るのはその画面の内容だけで、自分で書いた文は入りません。一時ファイルはあとで削除します。写真やストレージの権限は求めないので、ギャラリーの中は見られません。',
  ],
  ...(TIP_JAR_PLATFORM
    ? [
        [
          '差し入れ。',
          'マイページのいちばん下から、当番に差し入れができます。支払いは自分のAppleアカウントで、Appleのアプリ内課金を使います。OMBLYに支払い情報が届くことはありません。マイページを開くと、App Storeに価格を問い合わせます。アプリに残るのは、差し入れの回数だけです。',
        ] satisfies [string, string],
      ]
    : []),
  [
    'この端末に保存されるもの。',
    `鎮火と冷却の記録（日時とかかった時間、イライラの数値、しょんぼりしていたか、遊んだゲーム）、イライラレシート（選んだ理由と足したひとこと）、晴れスタンプを押した日、書きなぐりメモ、冷却ボックスの中の文、あの件リスト、書きかけの文、各診断の最新の結果と途中の回答、見つけた隠しキャラ、もう見た内容、団子のさわり心地、車窓の続き、同意した日付、それに言語・サウンド・バイブなどの設定です。${
      USAGE_STATS_LIVE
        ? 'OMBLYはこれらを同期も別途バックアップもせず、記録や書いた文がアップロードされることもありません。'
        : 'OMBLYはこれらをアップロード、同期、別途バックアップすることはありません。'
    }`,
  ],
  [
    'バックアップ。',
    'Androidでは、アプリデータのバックアップをオフにしています。スマホのクラウドバックアップにこれらの記録は入らず、アプリも控えを残しません。ただ、機種変更ツールやメーカー独自のバックアップは仕組みがまちまちで、アプリのデータを新しいスマホに移すことがあります。移すのはスマホで、OMBLYではありません。',
  ],
  [
    'さわらないもの。',
    '連絡先、写真、メッセージ、位置情報にはアクセスしません。冷却ボックスの中身は、自分にしか見えません。OMBLYには送信機能がないので、勝手に何かを送ることもありません。',
  ],
  [
    '削除。',
    '冷却ボックスの中身は、1件ずつ完全に削除できます。「マイページ → 記録をすべて消去」ですべての記録が、「すべてのデータを消去」なら設定も消えます。完全に削除したものを、こっそり残したりはしません。アプリを削除すれば、データも消えます。',
  ],
  [
    'やらないこと。',
    `広告なし、${USAGE_STATS_LIVE ? '' : 'アクセス解析なし、'}心の診断なし、人間関係の採点なし。アプリの中の診断はただの遊びで、心理検査ではありません。結果はこのスマホにだけ残ります。OMBLYは医療でもカウンセリングでもありません。専門的な助けが必要なときは、専門家に相談してください。`,
  ],
]

/**
 * The annotation makes the compiler reject a missing or misspelt key, and it gives the arrow
 * functions their parameter types, which is why none are written out. Plain strings and flag
 * choices are settled at module load; functions are for texts that need a number or a name at
 * display time. A \n is a line break placed by hand to fit the layout, so rewording a text means
 * placing its breaks again. Words listed in a keepWords call must appear in the text in exactly
 * that spelling, so edit both together.
 */
export const copyJa: CopyJa = {
  common: {
    back: '← 戻る',
    closeLabel: '閉じる',
    backHome: 'ホームに戻る',
    none: 'まだなし',
    notLogged: 'まだ記録なし',
  },

  shell: {
    // Only digits followed by a final s are turned into Japanese seconds: '45s' gives 45秒のプチ鎮火の儀.
    // Because the pattern is anchored at both ends, a value such as '30–90s' or '∞' goes in
    // unchanged before the same ending.
    kicker: duration => `${duration.replace(/^(\d+)s$/, '$1秒')}のプチ鎮火の儀`,
    footerEarly: 'こんなもんでしょ',
    exitLabel: 'このゲームをやめる',
    backAgain: 'もう一回戻ると、このラウンド終了',
    unlimited: '∞',
    timeLabel: '残り',
    unlimitedStat: '時間無制限',
  },

  home: {
    brand: 'OMBLY',
    brandSub: 'イライラ脱出まで30〜90秒',
    tabs: {home: '鎮火', calendar: '記録', mine: 'マイページ'},
    heroTitle: 'は？またかよ！？\nムカつく！！\n無理すぎ！！',
    heroText: 'アホなこと1個やって、\n怒りは追い出しとこ。',
    heroTitleMark: 'ムカつく',
    heroTitleInkWidth: 284,
    heroDoneTitle: 'はい、鎮火。\nもう平気でしょ。\n好きに過ごしな。',
    heroDoneText: 'またムカついたら、\nここにいるから。',
    primary: 'もうブチギレ寸前',
    holdLabel: 'それ、まだ送るな 💬',
    holdSub: 'まずここに吐き出す。\n送るかは、冷えてから。',
    noteLabel: '書きなぐる 📝',
    noteSub: '言いたいこと、ぜんぶここに。',
    boxWaiting: '冷却ボックスにまだ1通 →',
    // The one letter is fixed text, since the box takes a single letter at a time, as
    // durationNoteBusy tells the user. The minutes are printed as they arrive, so any rounding has
    // to be done by the caller.
    holdSubCooling: minutesLeft => `ボックスに1通、あと${minutesLeft}分。`,
    holdSubReady: 'ボックスの1通、解凍済み。\n見においで。',
    random: '適当に1個選んで',
    randomSub: '選ぶのもダルい？わかる。',
  },

  before: {
    kicker: '直感で',
    title: 'いま、どんだけ\nムカついてる？',
    caption: '冷静な分析とかいらない。直感でどうぞ。',
    directionHeading: 'で、どうしたい？',
    levelKicker: level => `イライラ ${level}`,
    noLevelKicker: 'まだ数字なし',
  },

  directions: {
    vent: {
      title: '暴れたい',
      subtitle: '物に当たれ。思いっきり。',
      pickTitle: 'ほら、どれにする？',
    },
    distract: {
      title: 'もう考えたくない',
      subtitle: '頭のチャンネル、変えよ。',
      pickTitle: 'ほら、\nよそ見しよ。',
    },
    comfort: {
      title: 'とにかく甘やかして',
      subtitle: '正論はいらない。以上。',
    },
    badgeAggrieved: 'しょんぼり寄り',
    badgeLevel: level => `${level}点ならコレ`,
    badgeDefault: 'イチオシ',
  },

  choose: {
    random: 'なんでもいいから1個',
    pickHint: '決められない？サイコロに丸投げしよ。',
  },

  after: {
    kicker: '測りなおし',
    title: 'で、いま\nどんだけ残ってる？',
    caption: '正直にどうぞ。\nスクショしてあいつに送ったりしないから。',
    moodAngry: '😡 まだムカつく',
    moodAggrieved: '🥺 実はしょんぼり',
    // The minus is part of the text, so drop must be the positive size of the fall: going from 8
    // to 3 is passed as 5 and reads イライラ −5. A negative value would show two signs. The same holds
    // for summaryLine and markRescued.
    reduction: drop => `イライラ −${drop}`,
    used: titles => `使ったやつ：${titles}`,
    done: 'もう大丈夫',
    stayLonger: 'もうちょいここにいる',
    landingPuff: 'ふぅ〜',
    again: 'もう1個やる',
    pickMyself: '自分で選ぶ',
    startLabel: '最初はどのへんだった？1個押せば、\nどれだけ下がったか出るよ。',
    startChipLabel: level => `最初は${level}`,
    startLabelShort: '最初は',
    // States the action and the present value together, so the label makes sense without the
    // number beside it: 7 gives 最初の数字を変える（いまは7）.
    startUndoLabel: level => `最初の数字を変える（いまは${level}）`,
  },

  afterFeedback: {
    firstNumberKicker: 'このラウンド、まだ数字なし',
    startedAtKicker: level => `最初は${level}`,
    unreportedTitle: 'いまどのへん？動かして。',
    unreportedSubFirst: '直感でOK。\n最初の数字は、あとから足せるよ。',
    unreportedSubAgain: '直感でOK。\n入れれば、どれだけ下がったか出るよ。',
    nowKicker: level => `いまは${level}`,
    loggedKicker: '記録した',
    firstNumberTitle: '数字、まだこれ1個だけ。',
    firstNumberSub: '最初の数字を下で選ぶか、もう1個やれば、\nどれだけ下がったか出るよ。',
    rescuedKicker: '救出成功',
    // No minus here, because 下がった already says the number fell; 3 gives もう3下がった. Pass the positive
    // size of the drop, as for reduction.
    droppedKicker: drop => `もう${drop}下がった`,
    bigDropTitle: 'めっちゃ下がったじゃん。',
    bigDropSub: '残りまで一気に消さなくていい。\nやめどきは自分で決めな。',
    someDropTitle: '下がってきてる。',
    someDropSub: 'もう1個やれば、もう一段いけそう。',
    tinyDropTitle: '動いた。ちょびっとだけ。',
    tinyDropSub: '別のやつ試してみ。\nこれも、次は効くかもだし。',
    stuckKicker: 'まだ動かず',
    stuckTitle: 'こいつ、しぶとい。',
    stuckSub: 'あるある。まともに相手しないで、\nもっとアホなのでいこ。',
  },

  completionLines: [
    'また自力で抜け出した。\nえらすぎ。',
    '鎮火。おつかれ。',
    'あの件はそのまま。\nでも、もう抜けた。',
    '今日の分、クリア。',
    '残りの時間は、\n自分のために使いな。',
    '台無し寸前の1日、救出。',
    '火は消えた。\nスマホも置いてよし。',
  ],

  calm: {
    kicker: 'もうちょいここにいる',
    title: 'ここからは\nやさしいやつだけ',
    subtitle: '激しいのは終わり。あとはゆっくり冷まそ。',
    options: {
      woodfish: {title: '木魚で徳積み', description: 'ポク、ポク。考えるのは後で。'},
      squish: {title: '団子をむにむに', description: 'ゆっくり押して、戻るのを眺める。'},
      organize: {title: 'ちょっと片づけ', description: '散らかったのを、おうちに帰す。'},
      quiet: {
        title: '誰の声も聞きたくない',
        description: 'しゃべらない。座ってるだけ。',
      },
    },
  },

  hold: {
    kickerNote: noteWord(false),
    kickerHold: noteWord(true),
    titleNote: '書きなぐれ。',
    titleHold: 'まだ送るな。',
    captionNote: '言いたいこと、そのままここに。\n「記録」に入るけど、見られるのは自分だけ。',
    captionCooled: '直して保存したら終わり。待ちなおしはなし。\nもちろん、誰にも送られない。',
    captionHold: '言いたいこと、まずここに。\n誰にも送られないから。',
    placeholderNote: '頭ん中のやつ、ぜんぶ出して…',
    placeholderHold: '送りつけたいこと、ぜんぶ書いて…',
    // Names the limit itself, whereas counterLeft takes what remains. With a limit of 500 and 480
    // characters written, counterLeft gets 20 and counterFull would get 500, so the two arguments
    // must not be swapped.
    counterFull: limit => `${limit}文字でいっぱい。続けるなら、ちょっと消してね。`,
    counterLeft: left => `あと${left}文字`,
    durationLabelNote: 'ついでに、ちょっと凍らせとく？',
    durationLabelCooled: 'もうちょい冷やす？',
    durationLabelHold: 'どのくらい冷やす？',
    durationHintNote: '選ばなければ、そのまま「記録」へ。\n選んだら、時間まで冷却ボックスで冷凍。',
    durationHintCooled: '選ばずに保存だけでもOK。\n選んだら、その分もう一回待つ。',
    durationHintHold: '何分にするかは自分で。\n時間まで、この文はどこにも行かない。',
    durationNoteBusy:
      '冷却ボックスにはまだ1通入ってる。\n入るのは1通だけだから、そっちが片づいてから。\nこれは書いたらそのまま「記録」へ。',
    minutes: minutes => `${minutes}分`,
    cooldownHints: {5: 'ひと息つく', 10: 'いつもの', 30: 'ガチ冷却'},
    // Label for a fresh note that is to be frozen; without a chosen time submitNoteLog takes its
    // place, matching durationHintNote, which says the note then goes straight to the records.
    submitNoteFreeze: minutes => `${minutes}分、凍らせといて`,
    submitNoteLog: '「記録」に保存',
    // Here あと means "another", not "remaining": minutes is the newly chosen extra wait, as
    // durationHintCooled explains. In cooldown.remaining the same word stands for the time still
    // left.
    submitCooledAgain: minutes => `あと${minutes}分冷やす`,
    submitCooledDone: '直し終わった',
    submitHoldTimed: minutes => `${minutes}分、預かっといて`,
    submitPickTime: 'まず冷やす時間を選んで',
    submitHoldPlain: 'とりあえず預かっといて',
    loggedKicker: '記録した',
    loggedTitle: 'しまっといた。',
    // The particle に follows directly, so when must be a point in time that reads well before it:
    // '21:30' gives 21:30に保存. A loose word such as さっき would make a clumsy sentence.
    loggedCaption: when => `${when}に保存。この端末の中にだけ残ってる。`,
    loggedCardLabel: 'いま書いたやつ：',
    loggedToCalendar: '「記録」を見に行く',
    copyDone: 'コピーした',
    copyFailed: 'コピーできなかった。上の文を長押しして選んでね',
    copyAll: '全文コピー',
    tossIdle: 'あの件リストへ 🧱',
    tossAdded: '入れといた。ぶっ壊しに行こ',
    tossExisting: 'もう入ってる。ぶっ壊しに行こ',
    tossFailed: '保存できなかった。ちょっとしてからもう一回',
    resumedFresh: '前回の書きかけ、残ってるよ。',
    resumedEdit: '前回の直しかけ、残ってるよ。',
    resumedClear: '消して書き直す',
    resumedRevert: '元に戻す',
    pastNotes: count => `前に書いたやつ ${count}件`,
    leaveKicker: 'まだ保存してない',
    leaveTitle: keepWords('これ、まだ保存してないよ。', ['保存してないよ']),
    leaveBodyFresh: keepWords(
      '残しとけば、次ここに来たとき続きから書ける。捨てたら一文字も残らないよ。',
      ['書ける'],
    ),
    leaveBodyEdit:
      '残しとけば、次に「直す」を押したとき続きから。やめたら直す前に戻る。ボックスの中の文はそのまま。',
    leaveKeep: '残して、いったん出る',
    leaveStay: '続きを書く',
    leaveDropFresh: 'いらない、捨てる',
    leaveDropEdit: '直すのやめる',
  },

  cooldown: {
    kickerHold: 'まだ送るな',
    titleHold: '了解。\nまだ送らない。',
    coolTitle: '冷却ボックスに入れといた。',
    coolText: 'この文はどこにも行かない。\nいま決めなくていいよ。',
    moreLabel: 'もうちょい冷やしとく？',
    heldPreviewLabel: 'いまボックスにあるやつ：',
    goCoolOff: '鎮火しに行く',
    leaveIt: 'そのまま置いとく',
    unfreezeEarly: '早めに解凍',
    steps: [
      {
        title: 'ほんとにいいの？',
        body: 'タイマーはさっきの自分が決めた。\nいま出すのは、ちょっと冷静だった\nその自分を無視するってこと。',
        confirm: 'わかってる',
        cancel: 'やっぱ待つ',
      },
      {
        title: 'もうちょい冷やさない？',
        body: '時間になれば勝手に解凍されるよ。\nいったん鎮火しに行って、\n戻ってから決めれば？',
        confirm: 'いや、いま',
        cancel: 'じゃあ、もうちょい',
      },
      {
        title: 'わかった、本気なんだね。',
        body: 'じゃあ解凍する。\n送るかどうかは、自分で決めて。\nOMBLYは絶対に送らないから。',
        confirm: '解凍して見せて',
        cancel: '待って、考える',
      },
    ],
    // Step is printed as it comes, so it counts from 1: the first of the three confirmations above
    // reads 早めに解凍 1/3. An array index has to be raised by one first. The total is an argument too
    // and does not follow the steps array by itself.
    unfreezeStep: (step, steps) => `早めに解凍 ${step}/${steps}`,
    // Expects text that is already formatted: '4:59' gives 冷却ボックス、あと4:59. No unit is added, so a
    // bare number would leave the reader guessing between minutes and seconds.
    remaining: timeLeft => `冷却ボックス、あと${timeLeft}`,
    doneKicker: '冷却終了',
    doneTitle: 'まだ送りたい？',
    originalLabel: '書いたまんま。勝手に送られたりしない：',
    stillSend: 'やっぱ送りたい',
    edit: '直す',
    forgetIt: 'もういいや',
    returnKicker: '見えるのは自分だけ',
    returnTitle: 'ここにあるよ。',
    returnNote: keepWords(
      'OMBLYはメッセージを送らないし、連絡先にもさわらない。コピーして、送りたいとこに自分で貼ってね。',
      ['さわらない'],
    ),
    copyDonePaste: 'コピーした。貼りに行こ',
    discardKicker: '「もういいや」を押した',
    discardTitle: '送信ボタン、\n今日はおあずけ。',
    // Length is that of the whole text, not of the excerpt on screen; the sentence exists to say
    // that the excerpt is only the beginning. It quotes the button keepAsMemory by its wording,
    // and so does errors.saveKeep, so renaming that button means changing all three.
    discardPreviewNote: length =>
      `全部で${length}文字。ここは書き出しだけ。「思い出にとっとく」なら全文残るよ。`,
    discardQuestion: 'この文、どうする？',
    keepAsMemory: '思い出にとっとく',
    deleteForGood: '完全に削除',
  },

  history: {
    kicker: 'この端末の中だけ',
    titleHold: noteWord(true),
    titleNote: noteWord(false),
    subHold: '結局、送らなかったやつ',
    subNote: '勢いで書いたやつ',
    // Used for the whole list, while found is worded for search hits. A search without hits has
    // its own text, notFound, in two halves that go before and after the search word.
    count: count => `全部で${count}件 · 開けばコピーできる`,
    found: count => `${count}件ヒット · 開けばコピーできる`,
    searchPlaceholder: '書いたやつを探す',
    searchClear: '検索ワードを消す',
    notFound: ['「', '」が入ってるのはなかった。'],
    emptyHold: '冷却ボックス、まだ空っぽ。',
    emptyNote: 'まだ何も書いてない。',
    // Takes the Japanese label, not the status key. The Chinese keys of statusLabels are lookup
    // values rather than display text, so they stay as they are when wording changes.
    result: statusLabel => `結果：${statusLabel}`,
    statusLabels: {未发送: NOT_SENT, 修改过: '直した', 保留: 'とっといた'},
    detailTitleNote: noteWord(false),
    detailTitleHold: noteWord(true),
    detailSubNote: 'あのとき\n書いたまんま。',
    detailSubHold: 'これは結局、\n送ってない。',
    timeLabel: 'いつ',
    originalNote: 'あのとき書いたこと',
    originalHold: '送ろうとしてたやつ',
    editedLabel: '直したあと',
    heatLabel: '温度',
    angerLabel: 'イライラ',
    cooldownLabel: '冷却時間',
    cooldownMinutes: minutes => `${minutes}分`,
    playedLabel: 'その間にやったやつ',
    finalLabel: '結末',
    finalNote: length => `書いて残した · ${length}文字`,
    // Adds that nothing was sent unless the label already says so: 直した gives 直した · 送ってない, while
    // 送ってない stays alone. The test is on the displayed label, so pass a value out of statusLabels;
    // the raw key would miss the match and be shown to the user.
    finalHold: statusLabel =>
      statusLabel === NOT_SENT ? statusLabel : `${statusLabel} · ${NOT_SENT}`,
    deleteThis: 'これを完全に削除',
    deleteKicker: '元に戻せません',
    deleteTitle: 'これ、削除する？',
    deleteBody:
      '削除すると元に戻せません。アプリ内から復元する方法はなく、「記録」のその日からも1件消えます。',
    deleteKeep: '残す',
    deleteConfirm: '削除する',
    noActivities: '記録なし。黙って冷えてただけかも。',
    // Japanese sets quotes inside quotes in double corner brackets, so the user's own 「」 are
    // changed before the outer pair is added: もう「いい」って becomes 「もう『いい』って」. Only the displayed
    // string changes, as replaceAll returns a new one.
    quote: text => `「${text.replaceAll('「', '『').replaceAll('」', '』')}」`,
    scorePair: (before, after) => `${before} → ${after}`,
    notRecorded: '未記録',
  },

  calendar: {
    kicker: 'この端末の中だけ',
    title: '鎮火の記録',
    monthWord,
    // Month is the calendar number, 1 to 12, and is printed as given: (2026, 10) gives 2026年10月.
    // The zero-based result of Date.getMonth() needs one added first, here as well as for monthBig
    // and dayTitle.
    monthLabel: (year, month) => `${year}年${month}月`,
    monthBig: month => `${month}月`,
    monthBigSize: 40,
    // The parameter monthWord is a finished string and hides the function of that name at the top
    // of the module, so it cannot be called in here. まだ (yet) is added only for the current month,
    // which can still gain a rescue: 今月はまだ救出の記録なし against 9月は救出の記録なし.
    summaryNone: (monthWord, isCurrent) => `${monthWord}は${isCurrent ? 'まだ' : ''}救出の記録なし`,
    // Returns the sentence in three pieces so that the number can be laid out apart from the
    // words. The spaces around it belong to before and after: ('9月', false, 4) gives '9月の鎮火スタンプ ',
    // '4' and ' 個'. Unlike summaryNone it takes the plain month name and calls the module's
    // monthWord itself.
    stampSummary: (monthName, isCurrent, count) => ({
      before: `${monthWord(monthName, isCurrent)}の鎮火スタンプ `,
      count: `${count}`,
      after: ' 個',
    }),
    // Joins the officer's name to a status worded like those in dutyStatus. With twoLines left out
    // the halves share one line, split by a dot; with true a line break replaces the dot, so the
    // two never appear together.
    dutyLine: (officer, status, twoLines = false) =>
      `${officer}が当番${twoLines ? '\n' : ' · '}${status}`,
    dutyMoment: officer => `今回の当番：${officer}`,
    dutyStatus: {
      // The four statuses are the second half of dutyLine and carry no subject of their own. For
      // today this one reads 今日は鎮火できた, for an earlier day この日は鎮火できた.
      landed: isToday => `${dayWord(isToday)}は鎮火できた`,
      tried: isToday => `${dayWord(isToday)}も来てくれた`,
      notes: isToday => `${dayWord(isToday)}は送らずに書いた`,
      steady: isToday => `${dayWord(isToday)}は平常心キープ`,
    },
    // Parts that do not apply become false, or are empty, and filter(Boolean) removes them before
    // the join, so no stray dot is left. (3, 2, 4, '') gives 救出 3回 · ほかに2回 · 平均イライラ −4, and (0, 2,
    // 0, '') gives 救出 0回 · ほかに2回. The rescue count stays even at zero; the average needs at least
    // one rescue to mean anything.
    summaryLine: (rescues, others, averageDrop, notesText) =>
      [
        `救出 ${rescues}回`,
        others > 0 && `ほかに${others}回`,
        rescues > 0 && `平均イライラ −${averageDrop}`,
        notesText,
      ]
        .filter(Boolean)
        .join(' · '),
    prevMonth: '前の月',
    nextMonth: '次の月',
    earliestHint: 'これより前は記録なし',
    backToThisMonth: '今月に戻る',
    weekdays: ['日', '月', '火', '水', '木', '金', '土'],
    // Puts a calendar cell into one phrase: (12, 2, 'イライラ −3') gives 12日、記録2件、イライラ −3, and (13, 0,
    // '') gives 13日、記録なし. An empty mark drops its comma too.
    cellLabel: (day, entries, mark) =>
      `${day}日、${entries > 0 ? `記録${entries}件` : '記録なし'}${mark ? `、${mark}` : ''}`,
    markRescued: drop => `イライラ −${drop}`,
    markSteady: count => `平常心 ${count}回`,
    // Weekday is an index from 0 for Sunday, the numbering of Date.getDay() and the order of
    // weekdays above: (10, 4, 0) gives 10月4日（日）. Each of these characters is a single string unit,
    // so plain indexing works; an index outside 0 to 6 would print "undefined".
    dayTitle: (month, day, weekday) => `${month}月${day}日（${'日月火水木金土'[weekday]}）`,
    rescueCount: count => `鎮火の記録 ${count}回`,
    dayEmpty: '記録なし。いいことだよ、このアプリの出番がなかったんだから。',
    sessionDone: '完走',
    sessionNoDrop: '下がらず',
    noteWord,
    // The name follows the setting passed in, not the kind of the notes counted: (2, true) gives
    // 冷却ボックス 2件 and (2, false) gives 書きなぐりメモ 2件.
    noteCount: (count, cooldownOn) => `${noteWord(cooldownOn)} ${count}件`,
    heatLabels: ['記録なし', 'ちょい熱め', 'アツい', '沸騰中'],
  },

  effects: {
    kicker: 'これまでの全部',
    title: '自分に効くやつ',
    // The brackets are written directly instead of through history.quote, so corner brackets
    // inside a title would stay as they are. The title gets its own line, which leaves it the full
    // width.
    best: title => `いちばん効くのは\n「${title}」`,
    noBest: 'どれが効くか、\nまだ謎。',
    bestNote: 'これをやると、平均でいちばん下がる。\nもう何回かやれば、順位も正確になるよ。',
    playedNoDrop:
      '下がった数字がまだないから、\n順位はおあずけ。次は結果画面で\nスライダーを動かして。',
    empty: '最後まで何回かやれば、\nほんとに効くやつが出るよ。',
    // withDrop is a share of played, not a further count: (5, 3) reads as five plays, three of
    // them with a fall. At zero the second half changes to say there is no such number yet,
    // instead of printing a 0.
    meta: (played, withDrop) =>
      `${played}回プレイ、${withDrop > 0 ? `うち${withDrop}回は下がった数字あり` : '下がった数字はまだなし'}`,
  },

  update: {
    tag: '新バージョン →',
    tagLabel: `新しいバージョンが出てます。${IS_SITE_APK ? `${SITE_HOST} からダウンロード` : 'アプリストアでアップデート'}`,
    // An empty or absent version falls back to a sentence without a number, so the row can be
    // shown before the number is known. '2.1' gives バージョン2.1出たよ.
    rowTitle: version => (version ? `バージョン${version}出たよ` : '新バージョン出たよ'),
    rowSub: IS_SITE_APK ? `${SITE_HOST} からダウンロード` : 'アプリストアでアップデート',
  },

  mine: {
    kicker: 'この端末の中だけ',
    title: 'マイページ',
    // Picks by this month's counts, rescues first: one rescue is enough for the first title,
    // however many other rounds there were. Only with no rescue do the other rounds count, and
    // with neither the month is called peaceful. heroTitleOneLine and heroSub test the same
    // counts, so a changed condition has to be changed in all three.
    heroTitle: (rescued, others) => {
      // The no-break space keeps the number and its counter 回 together when the line wraps; an
      // ordinary space would allow a break between them.
      if (rescued > 0) return `今月の自力鎮火、${rescued}\u00a0回。`
      // Reached only when rescued is not above zero, which is what makes the claim of no lowered
      // number true.
      if (others > 0) return `今月は${others}回来てる。\n下がった数字はまだゼロ。`
      return keepWords('今月はまだ記録ゼロ。\n平和なのが一番。', ['記録ゼロ'])
    },
    // True exactly when heroTitle takes its first branch, the one text without a line break. A \n
    // added to that branch would make this answer wrong.
    heroTitleOneLine: rescued => rescued > 0,
    // Goes under heroTitle, whose rescue case it splits in two: with other rounds besides, it must
    // explain why they were not counted.
    heroSub: (rescued, others) => {
      // Has to come before the test on rescued alone, which would also match and hide the
      // explanation. With (3, 2) the title says three and this text accounts for the other two: no
      // number given, or no fall.
      if (rescued > 0 && others > 0)
        return `あの件はまだある。でも抜け出せてる。\nほかの${others}回は、数字を出してないか\n下がらなかったからノーカン。`
      if (rescued > 0) return 'あの件はまだある。\nでも毎回ちゃんと抜け出してる。'
      // Rounds were played but none showed a fall, so the text says how to get one counted: move
      // the slider on the result screen.
      if (others > 0)
        return '結果画面でスライダーを動かすと、\nどれだけ下がったかカウントされるよ。'
      return 'ほんとに要るときに来ればいい。\nこのページが覚えとくから。'
    },
    statUnit: ' 回',
    statCount: '今月の救出',
    statSecond: '平均の下げ幅',
    statThird: 'いちばん効く',
    sectionShortcuts: 'ショートカット',
    shortcuts: [
      {name: '鎮火の記録', sub: '自分を救い出した日'},
      {name: noteWord(true), sub: '結局、送らなかったやつ'},
      {name: '自分に効くやつ', sub: 'ほんとに効いたのはどれか'},
    ],
    notesShortcut: {name: noteWord(false), sub: 'あのとき書いたまんま'},
    privacyPill: 'この端末だけ',
    privacyText: '記録も書いた文も、\n保存先はこの端末だけです。',
    privacyFine: USAGE_STATS_LIVE
      ? 'アップロードも同期もせず、クラウドバックアップにも入りません。アプリを削除すると、記録も消えます。'
      : 'OMBLYはアップロードも同期もせず、端末のバックアップにも入りません。機種変更やアプリの削除で、記録は消えます。',
    manageData: 'この端末のデータ',
    manageDataSub: '何が入ってるか見てみる。',
    wipeRecords: '記録をすべて消去',
    wipeRecordsSub: '「記録」と冷却ボックスを空にします。\n設定は残ります。',
    wipeAll: 'すべてのデータを消去',
    wipeAllSub: '設定やスイッチも消えて、\nインストール直後の状態に戻ります。',
    privacyPolicy: 'プライバシーポリシー',
    privacyPolicySub: '1ページだけ。オフラインでも読めます。',
    feedback: 'フィードバック',
    feedbackSub: '自分のメールアプリが開く。\n何を書くかは好きにどうぞ。',
    rate: 'アプリストアで評価する',
    rateSub: '役に立ったなら、ひとつよろしく。\n次にキレた人がここを見つけやすくなる。',
    about: 'OMBLYについて',
    cooldownLabel: '毎回いったん冷やす',
    cooldownOn:
      '書いたら、まず冷やす時間を選ぶ。\n時間までは凍ったまま。\nどうしてもなら早めに解凍できる。',
    cooldownOff: '冷やすかどうかは、その場で選ぶ。\nオンにすると、毎回かならず冷やす。',
  },

  tip: {
    cardTitle: '当番にコーヒーの差し入れ',
    cardSub: 'Sでいいよ。当番は文句言わない。',
    kicker: '当番に差し入れ',
    title: 'コーヒー、1杯どう？',
    body: 'SでもMでもLでも、\n当番は大喜び。',
    tiers: {
      small: {
        name: 'S',
        note: 'あざっす！',
        thanksTitle: '当番、ぺこりとおじぎ。',
        thanksBody: 'ありがと。\nしっかり見張っとく。',
      },
      medium: {
        name: 'M',
        note: 'ショット追加',
        thanksTitle: '当番、くるっと一回転。',
        thanksBody: 'ありがと。\nもう目がギンギン。',
      },
      large: {
        name: 'L',
        note: '夜勤の燃料',
        thanksTitle: '一気飲み。\nからの、号泣。',
        thanksBody: 'ありがと。\n今夜は誰も近寄らせない。',
      },
    },
    fine: keepWords('支払いはAppleが処理します。カード情報などがこちらに届くことはありません。', [
      'など',
      'こちら',
    ]),
    pending: '承認されたら自動で完了します。当番のお礼はそのときに。',
    failed: keepWords('購入できませんでした。料金は請求されていません。また後で試してください。', [
      'いません',
    ]),
    later: 'また今度',
    thanksKicker: '届いた！',
    thanksOk: 'どういたしまして',
    // Counts cups with 杯 whatever their size; three small and one large make 4杯. The tip section
    // of the privacy text says this number is all the app keeps about tips, so showing more here
    // would mean changing that text.
    thanksCount: count => `これまでの差し入れ：${count}杯`,
  },

  quiz: {
    homeEntry: keepWords('キレてないなら、診断 🧪', ['キレてない']),
    homeEntrySub: '怒り天気、ケンカ中の肩書き、\n愛着タイプ',
    mineShortcut: {name: '診断', sub: '怒り天気、ケンカ中の肩書き、\n愛着タイプ'},
    hubKicker: 'キレてないとき用',
    hubTitle: '診断でもやる？',
    lastResultLabel: '前回の結果：',
    hubUntested: 'まだやってない',
    hubRetake: 'もう一回 →',
    hubStart: 'やってみる →',
    privacy: '結果はこのスマホの中だけ。アップロードも同期もしません。',
    // Index is shown without adding one, so it must already count from 1: (1, 10) gives 1 / 10.
    counter: (index, total) => `${index} / ${total}`,
    runKicker: 'OMBLY診断',
    // Two pieces to stand on either side of the current question number, which is not passed in:
    // 10 gives 'Q' and '/ 10'. history.notFound is split in the same way around its search word.
    runCount: total => ['Q', `/ ${total}`],
    quitLabel: '診断をやめる',
    typeStart: 'はじめる',
    typeResume: '続きから',
    typeRestart: '最初からやり直す',
    // The total comes first in the sentence although it is the second argument: (3, 10) gives
    // 前回は全10問中、3問目まで. It is meant for a quiz already begun, as 0 would speak of a question number
    // zero.
    typeResumeLine: (answered, total) => `前回は全${total}問中、${answered}問目まで`,
    typePrevLabel: '前の質問に戻る',
    notNow: 'いまはいいや',
    runFooter: '自分っぽいのを選ぶだけ。採点とかないから。',
    traitsTitle: '主な症状',
    assessmentTitle: '公式見解',
    recommendTitle: '次にキレたら、この2つ',
    share: '結果をシェア',
    cardBrand: 'OMBLY',
    shareSignature: '— OMBLY',
    shareFailed: '送れなかった。上のカードをスクショしてもOK。',
    shareScreenshot: '上のカードをスクショしてシェアしてね。',
    retake: '納得いかん。もう一回',
    backHub: 'ほかの診断も見る',
  },

  modals: {
    wipeKicker: '元に戻せません',
    wipeAllTitle: '全データを消去する？',
    wipeRecordsTitle: '記録を全部消去する？',
    wipeAllBody:
      '鎮火の記録、イライラレシート、冷却ボックスの中身、あの件リスト、診断の結果、見つけた隠しキャラ、書きかけの文、それに言語・サウンド・バイブの設定まで、この端末からすべて削除されます。インストール直後の状態に戻ります。',
    wipeRecordsBody: keepWords(
      '鎮火の記録、イライラレシート、冷却ボックスの中身、あの件リスト、診断の結果、見つけた隠しキャラ、書きかけの文が、この端末から削除されます。設定はそのまま残ります。',
      ['設定はそのまま残ります。'],
    ),
    wipeCancel: 'やめとく、残す',
    wipeAllConfirm: 'すべて消去する',
    wipeRecordsConfirm: '消去する',
    ok: 'わかった',
    sheetTitleData: 'この端末のデータ',
    sheetTitlePrivacy: 'プライバシーポリシー',
    sheetTitleAbout: 'アプリについて',
    sheetHeadingData: 'この端末に保存されている\u200Bもの',
    sheetHeadingPrivacy: 'プライバシー\u200Bポリシー',
    sheetHeadingAbout: 'OMBLYについて',
    privacyLinks: {
      collected: '収集している個人情報',
      shared: '第三者と共有している個人情報',
      withdraw: '同意を取り消す',
    },
    sheetHeadingCollected: '収集している個人情報',
    sheetHeadingShared: '第三者と共有している個人情報',
    collectedBody: [
      'ありません。会員登録もログインもなく、端末の識別子（IMEI、Android ID、OAIDなど）、位置情報、連絡先、写真、クリップボードも読み取りません。',
      '書いた文、イライラの数値、すべての記録は、このスマホの中だけにあり、アップロードされません。',
      ...(USAGE_STATS_LIVE
        ? [
            'アプリが送るのは匿名の利用統計だけで、多くて1日1回です。各機能が使われた回数と鎮火した回数に、日付、バージョン、表示言語、おおよその利用期間、スイッチのオン・オフが付きます。送れなかった分は2週間で消えます。端末の識別子もアカウントも書いた文も入りません。誰のものか分からないので、個人情報にはあたりません。詳しくは公式サイトのポリシーをご覧ください。',
          ]
        : []),
    ],
    sharedBody: [
      'ありません。広告、解析、プッシュ通知、ログイン、決済、クラッシュ報告のための外部ツールは入っておらず、誰にも情報を渡していません。',
      'OMBLYは、オープンソースのReact、Zustand、idb-keyvalで作られています。画面を画像にして共有シートに渡す部分は自作です。どれもこのスマホの中だけで動き、何も収集せず、何もアップロードしません。',
      '自分でシェアするときは、共有シートで選んだアプリに画像が渡ります。ほかには行きません。',
    ],
    backToPrivacy: '戻る',
    // The short vents vanish with their comma when there are none, while rescues and receipts are
    // printed even at 0. notesText sits between two fixed commas, so unlike in summaryLine it must
    // not be empty. (3, 0, '書きなぐりメモ 2件', 1) begins 鎮火の記録3件、書きなぐりメモ 2件、イライラレシート1枚.
    dataBody: (rescues, vents, notesText, receipts) =>
      `鎮火の記録${rescues}件${vents > 0 ? `、ショート発散${vents}回` : ''}、${notesText}、イライラレシート${receipts}枚、あの件リスト、それに設定。すべてこの端末のローカルストレージにあります。OMBLYが別にバックアップを作ることはありません。`,
    // Only the version comes from the caller. The date is part of the text and has to be edited by
    // hand whenever the policy wording changes.
    privacyUpdated: version => `最終更新：2026年10月11日（v${version}）`,
    privacySections,
    privacyFeedbackTitle: 'フィードバック。',
    // The address is an argument here and in errors.noMailApp, so neither text holds a copy of its
    // own that could fall out of step. The spaces set it off from the Japanese around it, where
    // words otherwise run together.
    privacyFeedback: address =>
      `「マイページ → フィードバック」を押すと、宛先が ${address} になった状態で自分のメールアプリが開きます。何を書くか、送るかどうかは自分で決められます。`,
    privacyFullTitle: '全文。',
    privacyFull: 'このページは要約版です。プライバシーポリシーの全文（英語）はこちら：',
    privacyFullUrl: `https://${SITE_HOST}/en/privacy.html`,
    privacyFullLabel: `${SITE_HOST}/en/privacy.html`,
    aboutIntro:
      'OMBLYは、30〜90秒でイライラから抜け出して、さっさと閉じるためのアプリです。カウンセリングでも、恋愛相談でもありません。',
    aboutLicenceTitle: 'コンテンツとライセンス。',
    aboutLicence:
      '文章、イラスト、キャラクター、音楽は、どれもこのアプリのために作ったもので、使えるのはアプリの中だけです。抜き出し、書き写し、再配布、商用利用はできません。',
    // The letter v is added here, as in privacyUpdated and feedbackSubject, so pass the bare
    // number: '2.1' ends in v2.1, while 'v2.1' would double the letter.
    aboutFooter: (year, version) => `© ${year} OMBLY · v${version}`,
    hiddenContent: '非表示にしています',
    // Returns plain text with spaces and Japanese letters. Anyone placing it in a mailto link has
    // to percent-encode it first.
    feedbackSubject: version => `OMBLY フィードバック v${version}`,
  },

  errors: {
    loadRecords: '記録をうまく読み込めませんでした。ほかの機能はそのまま使えます。',
    loadHold: '冷却ボックスをうまく読み込めませんでした。',
    loadHoldHistory: '冷却ボックスの履歴をうまく読み込めませんでした。',
    saveNote:
      '「記録」に保存できませんでした。文はこの画面に残っているので、まだ閉じないでください。',
    saveHold:
      '冷却ボックスに保存できませんでした。まだ送らないでください。文はこの画面に残っています。',
    saveCooldown: '冷却時間を保存できませんでした。',
    saveUnfreeze: '解凍の状態を保存できませんでした。文はボックスの中に残っています。',
    saveStatus: '状態を保存できませんでしたが、ここから送信されることはありません。',
    saveEdit: '修正を保存できませんでした。文はこの画面に残っています。',
    saveKeep: '「思い出にとっとく」に失敗しました。送信はされていません。',
    deleteHard: '完全に削除できませんでした。少ししてからもう一度試してください。',
    deleteOne: '削除できませんでした。少ししてからもう一度試してください。',
    wipeFailed:
      '消去できませんでした。記録はそのまま残っています。少ししてからもう一度試してください。',
    wipedAll: keepWords(
      '設定やスイッチも含めて、すべて消去しました。この端末には何も残っていません。',
      ['この端末'],
    ),
    wipedRecords: '消去しました。設定はそのまま残っています。',
    notSaved: '保存できませんでした。\nスマホの容量不足？',
    damaged: '記録が壊れました。\n残りは救出しました。',
    saveSession: '今回の鎮火は完了しましたが、記録の保存に失敗しました。',
    // With no mail app to open, the address in this message is how the user can still write, so it
    // must be given in full and in readable form.
    noMailApp: address =>
      `この端末ではメールアプリを開けません。${address} まで直接送ってください。`,
    noAppStore: 'このスマホで開けるアプリストアがありません。',
  },

  consent: {
    kicker: '使う前に',
    title: 'ちょっとだけ確認',
    points: [
      '登録も電話番号もいりません。',
      '書いた文や記録したイライラの数値は、このスマホから出ません。',
      ...(USAGE_STATS_LIVE
        ? [
            keepWords(
              '各機能がどのくらい使われたかを、匿名で集計します。詳しくはプライバシーポリシーへ。',
              ['プライバシーポリシー'],
            ),
          ]
        : []),
      '連絡先・写真・位置情報・マイクは使いません。',
    ],
    agreeBefore: '「同意する」を押すと、',
    policyLink: 'プライバシーポリシー',
    agreeAfter: 'を読んで同意したことになります。',
    agree: '同意する',
    disagree: '同意しない',
    declineTitle: 'じゃあ、また今度',
    declineBody:
      'OMBLYは、プライバシーポリシーに同意してもらってから使えるようになります。もう一度読みますか？それとも閉じますか？',
    declineBack: 'もう一度見る',
    declineExit: 'アプリを閉じる',
  },

  crash: {
    kicker: 'ちょっとトラブル',
    title: 'この画面、固まった。',
    body: 'こっちのミスです。記録も書きかけの文もこのスマホに残っているので、ホームに戻ればそのまま続けられます。',
  },

  settings: {
    sectionLabel: '設定',
    languageLabel: '言語',
    languageSub: 'スマホに合わせる。自分で選んでもOK。',
    languageSystem: '自動',
    soundLabel: 'サウンド',
    soundSubAndroid: 'ゲームの音と音楽。\n音量はメディア音量に合わせる。',
    hapticsLabel: 'バイブ',
    hapticsSub: 'ゲームもボタンも、ブルッとくる。',
    unlimitedLabel: '時間無制限',
    unlimitedOff: '斬り・泡・ポイ・木魚は時間制。\n片づけとレッテルは1回で終わり。',
    unlimitedOn: 'カウントダウンなし。\n「こんなもんでしょ」を押すまで。',
  },
}
