import {makeWeatherQuiz} from './weatherQuiz.ts'

export const weatherQuizEn = makeWeatherQuiz({
  title: 'What’s your anger weather?',
  cardLine: '6 quick moves · No reading',
  intro: {
    kicker: '6 quick moves · About 30 sec',
    lead: 'Think of something that set you off.',
    cardTitle: 'Don’t think. Just move.',
    cardSub: 'Your thumbs know how you get mad.',
    hint: ['Just for fun. Not science.', 'Your moves aren’t saved or uploaded.'],
    start: 'Start moving',
  },
  backLabel: 'Back one step',
  steps: {
    hold: {
      title: 'Hold the fire for as long as you’d hold your tongue.',
      fine: 'Letting go means you finally say it.',
    },
    tap: {
      title: 'Tap as fast as your anger builds.',
      fine: 'Five seconds from your first tap. It’s not a race.',
      bubble: 'Tap',
    },
    toss: {
      title: 'That one sentence:\nthrow it, or hold it back?',
      fine: 'Flick up to say it, down to keep it in. Nothing gets sent.',
      note: 'The thing I’m dying to say',
      out: '↑ Let them have it',
      in: '↓ Sit on it',
    },
    sound: {
      title: 'Which sound is you when you’re mad?',
      options: {
        door: 'A door. Not closed. Slammed.',
        keys: 'Typing, faster, faster, ENTER.',
        thunder: 'A scream, swallowed whole.',
        sigh: 'One very, very long sigh.',
      },
    },
    temp: {
      peakTitle: 'How hot did you get at your worst? Drag.',
      afterTitle: 'And one day later? Drag again.',
      peakDone: 'That hot',
      afterDone: 'About there',
      peakHint: 'Drag it first',
      label: 'Temperature',
      low: 'Meh',
      high: 'Nuclear',
    },
    spark: {
      title: 'How does your fire start?',
      options: {
        firecracker: '🧨 Bang. Over. What’s for lunch?',
        charcoal: '🔥 A wildfire. Up fast, and up for days.',
        kettle: '♨️ Slow to boil. Switches itself off.',
        volcano: '🌋 Quiet for ages. Then smoke for weeks.',
      },
    },
  },
  frame: {
    resultKicker: 'Your anger weather is',
    resultLabels: {
      summary: 'Your forecast',
      traits: 'Current conditions',
      recommend: 'Travel advisory',
    },
  },
  caption: weather => `My anger weather: ${weather}. `,
  results: {
    shower: {
      name: 'Thunderstorm',
      tagline: 'Loud for a minute. Over by dinner.',
      summary:
        'It comes out of nowhere and everyone gets wet. Then you’ve said it, and you feel great. You’re already asking about dinner. They’re still standing there, dripping, wondering what that was.',
      traits: [
        'Blue sky to thunder in one sentence.',
        'Once it’s said, it’s gone.',
        'You’ve said sorry while still yelling.',
        'You’d hold a grudge, but where?',
      ],
      marks: ['thunder', 'it’s gone', 'while still yelling', 'but where?'],
      advice: 'Rain on something that has no feelings first.',
    },
    typhoon: {
      name: 'Hurricane',
      tagline: 'It passes. Then it comes back.',
      summary:
        'You hit hard, and nobody’s patio furniture is safe. Just when it gets quiet, you turn around, and this time you’ve brought 2019 along. They thought it was over. That was only the eye.',
      traits: [
        'One small thing, and it’s full speed.',
        'Round two is also about the wedding.',
        'The calm in the middle fools everyone.',
        'You run out of wind in three days.',
      ],
      marks: ['full speed', 'the wedding', 'fools everyone', 'three days'],
      advice: 'Spin it out on something sturdy until the wind dies down.',
    },
    hail: {
      name: 'Hail',
      tagline: 'Nothing. Nothing. Nothing. Ice.',
      summary:
        'You collect quietly, way up there, for weeks. No thunder, no warning. Then it all comes down at once, in pieces the size of eggs. Two minutes later the sun is out, and you really are done.',
      traits: [
        'You let twenty things slide. You counted.',
        'Number twenty-one gets all of them.',
        'They call it sudden. It took a month.',
        'Once it’s down, you’re truly over it.',
      ],
      marks: ['You counted', 'all of them', 'a month', 'truly over it'],
      advice: 'Drop a piece now and then, while they’re still small.',
    },
    plum: {
      name: 'Drizzle',
      tagline: 'Never heavy. Never done.',
      summary:
        'You don’t storm. You mention it. Then you mention it again, while drying a plate. This isn’t a fight, it’s a season. They’ve never been soaked, but their socks haven’t been dry since Thursday.',
      traits: [
        '“I’m just saying” is how it starts.',
        'It has come up at three breakfasts.',
        'No yelling. Just one more small thing.',
        'It’s not old news. It’s a series.',
      ],
      marks: ['I’m just saying', 'three breakfasts', 'one more small thing', 'a series'],
      advice: 'Say all of it once, then change the channel.',
    },
    flash: {
      name: 'Heat Lightning',
      tagline: 'It struck. Nobody saw a thing.',
      summary:
        'For one second everything inside you lights up white. Your face doesn’t move. Then it’s gone, and you can’t even remember what it was about. They never knew there was any weather at all.',
      traits: [
        'Mad and over it in the same breath.',
        'Your face was never informed.',
        'You type a reply, then close the app.',
        'Ask tomorrow. You’ll say “what fight?”',
      ],
      marks: ['the same breath', 'never informed', 'close the app', 'what fight?'],
      advice: 'Let that one bolt out somewhere. It takes a second.',
    },
    lowPressure: {
      name: 'Dark Cloud',
      tagline: 'No rain. Everyone brings an umbrella.',
      summary:
        'It drops the second you walk in. You don’t shout, you don’t explain, you just hang there. The room gets heavy and people start to whisper. It’ll lift when it lifts. Nobody dares to ask.',
      traits: [
        'You go quiet. The whole room hears it.',
        'Your “hm” has a climate of its own.',
        'The houseplants lean away from you.',
        'You announce the reason on day three.',
      ],
      marks: ['The whole room hears it', 'a climate', 'lean away', 'on day three'],
      advice: 'Let some of it out before the houseplants notice.',
    },
    fog: {
      name: 'Fog',
      tagline: 'Definitely mad. Not sure at what.',
      summary:
        'It creeps in, and suddenly you can’t see your own point. You’re mad, but at what? At them? At the spoon? They can’t see it either. Then you tidy one drawer, and it’s all clear. And fine.',
      traits: [
        'You find out you’re mad an hour later.',
        '“What’s wrong?” You’d love to know.',
        'You have been angry at a spoon.',
        'Find the reason, and it’s already gone.',
      ],
      marks: ['an hour later', 'You’d love to know', 'a spoon', 'already gone'],
      advice: 'Sort out something small. Your head will follow.',
    },
    damp: {
      name: 'Humidity',
      tagline: 'Never rains. Never dries.',
      summary:
        'You hardly ever get mad. It just seeps in, a little every week. You answer, you smile, you sit one inch further away. They can tell that something’s off, but there’s no puddle to point at.',
      traits: [
        'You say “no worries” and keep them all.',
        'Your replies lose one word a week.',
        'You leave one inch at a time.',
        'A remark from 2017 is still wet.',
      ],
      marks: ['keep them all', 'one word a week', 'one inch at a time', 'still wet'],
      advice: 'Hang one thing out to dry today. Just the one.',
    },
  },
})
