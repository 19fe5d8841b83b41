/** Further questions for those who change the channel. */
import type {LangTable} from '../../copy/language.ts'

export type ChannelPair = {
  left: string
  right: string
  /** The one question of a round that nobody saw coming. */
  odd?: true
}

export const toChannelPairs = (pairs: [left: string, right: string][]): ChannelPair[] =>
  pairs.map(([left, right]) => ({left, right}))

export const CHANNEL_PACK: LangTable<ChannelPair[]> = {
  zh: toChannelPairs([
    ['炸鸡腿', '炸鸡翅'],
    ['酸辣粉', '肠粉'],
    ['油条泡豆浆', '油条空口吃'],
    ['冰可乐', '常温可乐'],
    ['蛋挞吃皮', '蛋挞吃芯'],
    ['冰棍舔着吃', '冰棍咬着吃'],
    ['苹果削皮', '苹果连皮啃'],
    ['剩菜热一热', '剩菜凉着吃'],
    ['枕头高一点', '枕头矮一点'],
    ['睡前刷手机', '睡前数羊'],
    ['午睡二十分钟', '午睡到天黑'],
    ['先刷左边牙', '先刷右边牙'],
    ['大晴天', '小阴天'],
    ['春游', '秋游'],
    ['进门先换鞋', '进门先躺下'],
    ['充电到满', '够用就拔'],
    ['快递马上拆', '快递攒着拆'],
    ['听歌单曲循环', '听歌随机播放'],
    ['地铁站着', '地铁抢座'],
    ['牙膏从尾巴挤', '牙膏从中间挤'],
  ]),
  en: toChannelPairs([
    ['Bagel', 'Croissant'],
    ['Lemonade', 'Iced tea'],
    ['Mayo', 'Mustard'],
    ['Butter first', 'Jam first'],
    ['Cold pizza', 'Reheated pizza'],
    ['Chocolate', 'Gummy bears'],
    ['Bite the ice cream', 'Lick the ice cream'],
    ['Quick nap', 'Quick walk'],
    ['Two pillows', 'One flat pillow'],
    ['Hit snooze', 'Get up now'],
    ['Fan on all night', 'Total silence'],
    ['Thunderstorm', 'Heat wave'],
    ['Shop with a list', 'Shop on a whim'],
    ['Sticky notes', 'Notes app'],
    ['Reply now', 'Reply in three days'],
    ['Bar stool', 'Corner booth'],
    ['Sing in the car', 'Sing in the shower'],
    ['Charge at 50%', 'Charge at 1%'],
    ['Fold the laundry', 'Live off the pile'],
    ['Peel the sticker', 'Leave the sticker'],
  ]),
  ja: toChannelPairs([
    ['ポテチうすしお', 'ポテチコンソメ'],
    ['大福', 'どら焼き'],
    ['すき焼き', 'しゃぶしゃぶ'],
    ['たこ焼き', 'お好み焼き'],
    ['焼き鳥はタレ', '焼き鳥は塩'],
    ['卵かけごはん', 'お茶漬け'],
    ['かき氷いちご', 'かき氷メロン'],
    ['炭酸つよめ', '炭酸よわめ'],
    ['アイスはカップ', 'アイスは棒'],
    ['グミは噛む', 'グミは溶かす'],
    ['ちょい昼寝', 'ガチ昼寝'],
    ['真っ暗で寝る', '豆電球で寝る'],
    ['晴れて散歩', '雨で読書'],
    ['春が好き', '秋が好き'],
    ['洗濯物はたたむ', '山から直接着る'],
    ['こまめに充電', '赤くなるまで粘る'],
    ['返信はすぐ', '返信は寝かせる'],
    ['靴下は右から', '靴下は左から'],
    ['コンビニ寄り道', 'まっすぐ帰る'],
    ['写真に撮る', '目に焼きつける'],
  ]),
  ko: null,
}

export const CHANNEL_PACK_ODD: LangTable<ChannelPair[]> = {
  zh: toChannelPairs([
    ['养会做饭的猫', '养会记账的狗'],
    ['住在云上', '住在鲸鱼肚里'],
    ['头发变成面条', '头发变成棉花糖'],
    ['河马当沙发', '长颈鹿当台灯'],
    ['影子会跳舞', '倒影会吐槽'],
    ['门后是海', '门后是雪山'],
    ['变成巴掌大', '变成三层楼高'],
    ['冰箱讲笑话', '马桶唱美声'],
    ['骑鸵鸟上班', '骑海龟上班'],
    ['住南瓜屋', '住蘑菇屋'],
  ]),
  en: toChannelPairs([
    ['A cat that cooks', 'A dog that does taxes'],
    ['Live in a teapot', 'Live in a pumpkin'],
    ['A hippo for a sofa', 'A giraffe for a lamp'],
    ['Commute by ostrich', 'Commute by tortoise'],
    ['Turn into a teaspoon', 'Turn into a lighthouse'],
    ['Shadow that dances', 'Mirror that gossips'],
    ['Front door to the sea', 'Front door to the moon'],
    ['A fridge that jokes', 'A toilet that sings'],
    ['Marshmallow clouds', 'Chocolate rain'],
    ['Tiny for a day', 'Gigantic for a day'],
  ]),
  ja: toChannelPairs([
    ['料理する猫', '確定申告する犬'],
    ['雲の上に住む', 'クジラの中に住む'],
    ['ソファがカバ', '照明がキリン'],
    ['ダチョウで通勤', 'カメで通勤'],
    ['影が勝手に踊る', '鏡が勝手にしゃべる'],
    ['玄関の先が海', '玄関の先が雪山'],
    ['冷蔵庫がダジャレ', 'トイレがオペラ'],
    ['一日だけ豆サイズ', '一日だけビルサイズ'],
    ['かぼちゃの家', 'きのこの家'],
    ['わたあめの雲', 'チョコの雨'],
  ]),
  ko: null,
}
