/** More questions for the channel switch. */
import type {LangTable} from '../../copy/language.ts'

/**
 * The two sides of one question. `left` doubles as its key: `asked` in `packs.ts` collects the
 * left sides, and `packOf` finds the pack by them, so a left side must differ from every other
 * text of the packs. `right` is not looked up, so a repeated one does no harm to the tags.
 */
export type ChannelPair = {
  left: string
  right: string
  /** Marks the one question of a round that nobody saw coming. */
  odd?: true
}

/**
 * Keeps the tables short: `['Donut', 'Just the donut hole']` becomes `{left: 'Donut', right: 'Just
 * the donut hole'}`. It leaves `odd` unset, even for the pairs of `CHANNEL_PACK_ODD`, so these can
 * be told apart only by the table they come from.
 */
export const toChannelPairs = (pairs: [left: string, right: string][]): ChannelPair[] =>
  pairs.map(([left, right]) => ({left, right}))

/**
 * `channelPool` adds these to a round's ordinary questions. Each language has a list of its own
 * rather than a translation, so the same index means different questions in different languages.
 * The test expects 20 pairs in each of the three lists. A Korean list would also need `asked` to
 * read it, as that takes only zh, en and ja.
 */
export const CHANNEL_PACK: LangTable<ChannelPair[]> = {
  zh: toChannelPairs([
    ['鸡腿先啃皮', '鸡腿皮留最后'],
    ['酸辣粉冒汗', '冰粉冒凉气'],
    ['油条泡豆浆', '油条空口吃'],
    ['蛋挞吃皮', '蛋挞吃芯'],
    ['冰棍舔着吃', '冰棍咬着吃'],
    ['橘子剥成花', '橘子撕成渣'],
    ['汤圆吹三下', '汤圆直接烫嘴'],
    ['数羊', '给羊起名字'],
    ['午睡二十分钟', '午睡到天黑'],
    ['先刷左边牙', '先刷右边牙'],
    ['云像绵羊', '云像煎饼'],
    ['春游带零食', '秋游带零食'],
    ['走路踩格子', '走路踩影子'],
    ['滑滑梯', '追泡泡'],
    ['快递马上拆', '快递攒着拆'],
    ['只会唱副歌', '歌词全靠编'],
    ['火车上吃泡面', '火车上吃鸡爪'],
    ['下雨踩水花', '下雨数雨滴'],
    ['汽水用吸管', '汽水咕咚咕咚'],
    ['玻璃上画笑脸', '雪地里写大字'],
  ]),
  en: toChannelPairs([
    ['Donut', 'Just the donut hole'],
    ['Sour candy face', 'Brain freeze dance'],
    ['Butter to the edges', 'Butter in one lump'],
    ['Pizza from the crust', 'Pizza from the tip'],
    ['Chips, one by one', 'Tip the bag and pour'],
    ['Bite the ice cream', 'Lick the ice cream'],
    ['Nap on a train', 'Nap in the grass'],
    ['Count sheep', 'Name the sheep'],
    ['Thunder, with snacks', 'Fog, very mysterious'],
    ['Catch a snowflake', 'Race a raindrop'],
    ['Sing in the car', 'Sing in the shower'],
    ['Peel the sticker', 'Let the sticker live'],
    ['Step on white tiles', 'Step on dark tiles'],
    ['Draw on foggy glass', 'Write in wet sand'],
    ['Balloon dog', 'Balloon sword'],
    ['Whistle the tune', 'Hum it, slightly off'],
    ['Hot cocoa in June', 'Ice cream in January'],
    ['Feed the ducks', 'Salute the pigeons'],
    ['Jump in the puddle', 'Poke the puddle'],
    ['Swing high', 'Slide backwards'],
  ]),
  ja: toChannelPairs([
    ['ポテチうすしお', 'ポテチコンソメ'],
    ['大福もちもち', 'どら焼きふかふか'],
    ['肉をしゃぶ', '肉をしゃぶしゃぶ'],
    ['たこ焼きハフハフ', 'たこ焼きフーフー'],
    ['焼き鳥はタレ', '焼き鳥は塩'],
    ['卵かけごはん', '卵のせごはん'],
    ['かき氷で青い舌', 'かき氷で緑の舌'],
    ['炭酸つよめ', '炭酸よわめ'],
    ['アイスはカップ', 'アイスは棒'],
    ['グミは頭から', 'グミは足から'],
    ['ちょい昼寝', 'ガチ昼寝'],
    ['羊を数える', '羊に名前をつける'],
    ['雲が羊に見える', '雲が餃子に見える'],
    ['桜の下で団子', '月の下で団子'],
    ['白線だけ歩く', '影だけ歩く'],
    ['電車に手をふる', '猫に会釈する'],
    ['靴下は右から', '靴下は左から'],
    ['コンビニ寄り道', 'コンビニはしご'],
    ['くもった窓に絵', '砂浜に絵'],
    ['鼻歌ノリノリ', '口笛スカスカ'],
  ]),
  ko: null,
}

/**
 * `channelPool` takes this table instead of `CHANNEL_PACK` when its `odd` is true, so a base of 12
 * questions grows to 22. Here, too, the left side decides: `packOf('A cat that cooks')` finds the
 * channel pack, but `packOf('A dog that plays jazz')` finds nothing.
 */
export const CHANNEL_PACK_ODD: LangTable<ChannelPair[]> = {
  zh: toChannelPairs([
    ['养会做饭的猫', '养会弹琴的狗'],
    ['住在云上', '住在鲸鱼肚里'],
    ['头发变成面条', '头发变成棉花糖'],
    ['河马当沙发', '长颈鹿当台灯'],
    ['影子会跳舞', '倒影会眨眼'],
    ['门后是海', '门后是雪山'],
    ['变成巴掌大', '变成三层楼高'],
    ['冰箱讲笑话', '马桶唱美声'],
    ['骑鸵鸟上班', '骑海龟上班'],
    ['住南瓜屋', '住蘑菇屋'],
  ]),
  en: toChannelPairs([
    ['A cat that cooks', 'A dog that plays jazz'],
    ['Live in a teapot', 'Live in a pumpkin'],
    ['A hippo for a sofa', 'A giraffe for a lamp'],
    ['Commute by ostrich', 'Commute by tortoise'],
    ['Turn into a teaspoon', 'Turn into a lighthouse'],
    ['Shadow that dances', 'Mirror that winks'],
    ['Front door to the sea', 'Front door to the moon'],
    ['A fridge that jokes', 'A toilet that sings'],
    ['Marshmallow clouds', 'Chocolate rain'],
    ['Tiny for a day', 'Gigantic for a day'],
  ]),
  ja: toChannelPairs([
    ['料理する猫', '三味線をひく犬'],
    ['雲の上に住む', 'クジラの中に住む'],
    ['ソファがカバ', '照明がキリン'],
    ['ダチョウで通勤', 'カメで通勤'],
    ['影が勝手に踊る', '鏡が勝手にウインク'],
    ['玄関の先が海', '玄関の先が雪山'],
    ['冷蔵庫がダジャレ', 'トイレがオペラ'],
    ['一日だけ豆サイズ', '一日だけビルサイズ'],
    ['かぼちゃの家', 'きのこの家'],
    ['わたあめの雲', 'チョコの雨'],
  ]),
  ko: null,
}
