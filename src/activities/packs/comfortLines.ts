/** The lines that packs add to the comfort modes. The three languages say the same thing, but never word for word. */
import type {LangTable} from '../../copy/language.ts'

/**
 * Builds the table of one line from its three languages. The order is Chinese, English, Japanese,
 * and because all three are plain strings, the compiler won't notice two that are swapped. Korean
 * stays null, and `forLang` then gives the English text, so an English line must also read well on
 * a Korean screen. `listed` in `packs.ts` enters the same three texts in the lookup for `packOf`,
 * one entry each. For example, `line('下一个', 'Next.', 'はい、次')` becomes three keys that lead to one
 * pack, and a Korean reader gets “Next.”, whose tag is found through the English key.
 */
const line = (zh: string, en: string, ja: string): LangTable<string> => ({zh, en, ja, ko: null})

export const COMFORT_PACK_LINES = {
  /** Cool refusals, like those of a shop that is closed to just one person. */
  cold: [
    line(
      '本店今天不接待你，请回。',
      'We’re closed to you today. Door’s that way.',
      '本日、あなたにだけ定休日です。',
    ),
    line(
      '您拨打的情绪已停机。',
      'The mood you have dialed is out of service.',
      'おかけになった機嫌は、現在使われておりません。',
    ),
    line(
      '我的耐心已过期，概不退换。',
      'My patience expired. No\u00a0refunds.',
      '忍耐の賞味期限、切れました。返品不可。',
    ),
    line(
      '你的解释已进垃圾邮件。',
      'Your explanation went to\u00a0spam.',
      '言い訳は迷惑メールに振り分けました。',
    ),
    line(
      '吵架请先取号，前面九百位。',
      'To argue, take a number. You’re 901st.',
      '口ゲンカは整理券をどうぞ。900人待ちです。',
    ),
    line(
      '我的表情需要会员才能看。',
      'Reactions are for members only.',
      'リアクションは会員限定です。',
    ),
    line(
      '客服已下班，下次也不上班。',
      'Support has gone home. Support lives there now.',
      '窓口は終了しました。明日も終了します。',
    ),
    line(
      '你这话差评，不用追评了。',
      'One star. No need to follow up.',
      '星ひとつ。追記もいりません。',
    ),
    line(
      '我不生气，只是懒得认识你。',
      'I’m not mad. I just don’t know you anymore.',
      '怒ってない。知らない人になっただけ。',
    ),
    line(
      '此路不通，请从你家绕行。',
      'Road closed. Detour through your own house.',
      'この先通行止め。ご自宅へ迂回を。',
    ),
    line(
      '你的戏份，剪辑时删光了。',
      'Your scenes were cut. All\u00a0of\u00a0them.',
      'あなたの出番、編集で全カットです。',
    ),
    line(
      '今天的微笑，已经售罄了。',
      'Today’s smiles are sold\u00a0out.',
      '本日の笑顔は完売しました。',
    ),
    line(
      '对方不在服务区，是我关的。',
      'You’re outside my coverage area. I\u00a0drew\u00a0the\u00a0map.',
      'そちらは圏外です。圏外にしたのは私です。',
    ),
  ],
  /** What a court tells its queen about whoever annoyed her. */
  queen: [
    line(
      '娘娘息怒，那人已发配去数米。',
      'Your Majesty, the offender is counting rice. Grain by grain.',
      '姫様、あの者は米粒を数える刑に処しました。',
    ),
    line(
      '传旨：惹娘娘者，今晚洗碗。',
      'By royal decree: whoever upset the Queen does the dishes.',
      'お触れです。姫様を怒らせた者、今夜の皿洗い。',
    ),
    line(
      '报告娘娘，他的道理没能进宫。',
      'Their reasons were stopped at the gate, Majesty. No ticket.',
      '申し上げます。あやつの言い分、門前払いに。',
    ),
    line(
      '娘娘只管喝茶，冷宫给他留着。',
      'Enjoy your tea, Majesty. The draftiest tower is theirs.',
      'お茶をどうぞ。あの者には隙間風の離れを用意しました。',
    ),
    line(
      '奴才查过了，这事娘娘没有错。',
      'The court has reviewed the matter. The Queen was right.',
      '取り調べの結果、姫様に落ち度はございません。',
    ),
    line(
      '他若再顶嘴，罚抄娘娘说得对一百遍。',
      'If they talk back, they write “the Queen is right” 100 times.',
      '口答えしたら「姫様が正しい」を百回書き取りです。',
    ),
    line(
      '圣驾累了，江山先放一放，先吃点心。',
      'The realm can wait, Majesty. Cake cannot.',
      '国のことはあとで。まずはお菓子です、姫様。',
    ),
    line(
      '来人，把他的歪理拖出去晒一晒。',
      'Guards! Take their excuses outside and hang them out to dry.',
      '者ども、あの屁理屈を外へ干しておけ。',
    ),
    line(
      '娘娘一皱眉，满朝文武都跪着写检讨。',
      'The Queen frowned. The whole court is writing apologies.',
      '姫様が眉をひそめ、家臣一同、反省文の最中です。',
    ),
    line(
      '那人已降为御花园浇水的，归乌龟管。',
      'Demoted, Majesty. They now report to the palace turtle.',
      'あの者は降格です。上司は池の亀になりました。',
    ),
    line(
      '奉天承运，惹娘娘须先领牌，牌已停发。',
      'Hear ye: annoying the Queen requires a permit. None will be issued.',
      '布告。姫様を怒らせるには許可証が要る。発行予定なし。',
    ),
    line(
      '娘娘凤体要紧，气他一个不值半两银子。',
      'Mind your royal health, Majesty. They aren’t worth half a coin.',
      'お体が第一です。あの者、小判半枚の値もありません。',
    ),
    line(
      '宫门已关，他在外头背宫规第三章。',
      'They’re locked out, Majesty, learning the rules by heart.',
      '門は閉めました。あの者は外で掟の第三章を暗唱中。',
    ),
  ],
  /** Said by somebody who is boiling over, and knows it. */
  feral: [
    line(
      '我现在能用怒气给全楼供暖。',
      'I could heat this whole building right now.',
      'いまの怒りで、マンション全戸に給湯できる。',
    ),
    line(
      '谁再惹我，我就把月亮咬一口。',
      'One more word and I’m taking a bite out of the moon.',
      'あと一言で、月をかじりに行く。',
    ),
    line(
      '我的血压在楼顶和鸽子吵架。',
      'My blood pressure is on the roof, fighting pigeons.',
      '私の血圧、いま屋上でハトとケンカしてる。',
    ),
    line(
      '我气到头顶能煎两个蛋，还要溏心的。',
      'You could fry two eggs on my head. Runny ones.',
      '頭のてっぺんで目玉焼き二つ焼ける。半熟で。',
    ),
    line(
      '别拦我，我要去跟微波炉比谁先炸。',
      'Don’t stop me. I’m racing the microwave to the ding.',
      '止めないで。電子レンジと、どっちが先に鳴るか勝負する。',
    ),
    line(
      '我在心里已经骑着恐龙去他公司了。',
      'In my head I’m already at their office. On a dinosaur.',
      '心の中では、もう恐竜に乗って会社に着いてる。',
    ),
    line(
      '我要把这口气打包成台风，寄给他。',
      'I’m shipping this as a hurricane. Recipient pays.',
      'この怒り、台風にして着払いで送る。',
    ),
    line(
      '我现在打个喷嚏，能刮倒三棵树。',
      'If I sneeze now, three trees go down.',
      'いまクシャミしたら、木が三本倒れる。',
    ),
    line(
      '麻烦让一让，我要在地上滚成一个圆。',
      'Excuse me, I need this floor. I’m going to roll.',
      'ちょっとどいて。床を転がって球体になるから。',
    ),
    line(
      '我气得像一只被拿走纸箱的猫。',
      'I’m a cat, and somebody took my box.',
      '段ボールを取り上げられた猫、それが私。',
    ),
    line(
      '我的理智请了年假，飞机刚起飞。',
      'My common sense is on leave. The plane just took off.',
      '理性は有給とった。さっき飛行機が飛んだ。',
    ),
    line(
      '我要对着马桶演讲，它至少有水声回应。',
      'I’m giving a speech to the toilet. At least it flushes.',
      'トイレに向かって演説する。あいつは流してくれる。',
    ),
    line(
      '再气下去，我头发能自己站起来鼓掌。',
      'Any angrier and my hair will stand up and clap.',
      'これ以上怒ったら、髪の毛が立って拍手しだす。',
    ),
  ],
  /** Shrugs, shown very large: at most five characters between commas in Chinese and Japanese. */
  whatever: [
    line('随便吧', 'Sure, fine.', 'どうぞ。'),
    line('哦，是吗', 'Oh. Okay.', 'へえ、そう'),
    line('爱谁谁', 'Whoever.', '誰でもいい'),
    line('都行吧', 'Either works.', 'どっちでも'),
    line('与我无瓜', 'Not my circus.', '関係ないし'),
    line('下一个', 'Next.', 'はい、次'),
    line('躺平中', 'Lying down.', '寝てます'),
    line('风大，听不清', 'Too windy. Can’t hear.', '風で、聞こえん'),
    line('不归我管', 'Wrong department.', '担当外'),
    line('已读不气', 'Seen. Unbothered.', '既読スルー'),
    line('明天再说', 'Ask me tomorrow.', 'また明日'),
  ],
  /** Shouted from the stage, over the beat. */
  hype: [
    line('左边的朋友！', 'Left side, make noise!', '左側、声出せ！'),
    line('全场跟我跳！', 'Everybody jump!', '全員、跳べ！'),
    line('把手举起来！', 'Hands in the air!', '両手、上げて！'),
    line('气全甩出去！', 'Shake it all out!', 'イライラ、振り落とせ！'),
    line('再大声一点！', 'I can’t hear you!', '聞こえないぞ！'),
    line('屁股别闲着！', 'Hips, report for duty!', '腰、サボるな！'),
    line('今晚你最炸！', 'You own this floor!', '今夜の主役、キミ！'),
    line('灯光全给你！', 'Spotlight’s on you!', '照明、こっち！'),
    line('脚下踩碎它！', 'Stomp it flat!', '足元で踏みつぶせ！'),
    line('鼓点来接住！', 'Catch that beat!', 'このビート、つかめ！'),
    line('转圈不收费！', 'Spins are free!', '回るのはタダ！'),
    line('别停继续嗨！', 'Don’t you dare stop!', 'まだまだ止まるな！'),
  ],
  /** Said by somebody who is there and wants nothing. */
  hush: [
    line('灯我帮你留着。', 'I left the lamp on.', 'あかり、つけておくね。'),
    line('水还是温的。', 'The water’s still warm.', 'お湯、まだあったかい。'),
    line('毯子就在手边。', 'The blanket’s right there.', '毛布、すぐそこにある。'),
    line('我坐远一点，不说话。', 'I’ll sit over here. Quietly.', '少し離れて、黙ってるね。'),
    line('猫也没出声。', 'The cat isn’t saying anything either.', '猫も黙ってる。'),
    line('时间走得很轻。', 'Even the clock is on tiptoe.', '時計も忍び足。'),
    line('椅子还软着呢。', 'The chair’s still soft.', '椅子、ふかふかのまま。'),
    line('我在，声音调到最小。', 'I’m here. Volume at one.', 'いるよ。音量は最小で。'),
    line('茶先放在这儿。', 'Tea’s here, whenever.', 'お茶、ここに置いとく。'),
    line('什么都不用回。', 'Nothing needs an answer.', '返事は、いらない。'),
  ],
}

/**
 * Comes from the keys above, so a new group of lines extends it without an edit here. `PACKS` in
 * `packs.ts` must have an entry for each id, and the compiler insists on that. It doesn't insist
 * on one in `COMFORT_PACK_BY_MODE`, which is partial: without it, `packOf` would know the new
 * lines, but no mode would get them from `comfortPool` or `comfortSequence`. The table of counts
 * in `packs.test.ts` is also written by hand, so a new group goes unmeasured until it has a row
 * there.
 */
export type ComfortPackId = keyof typeof COMFORT_PACK_LINES
