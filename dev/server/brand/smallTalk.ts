/** One exchange between a customer and the agent, at one time of one day. */
type Talk = [speaker: 'user' | 'agent', text: string][];

/**
 * These values fill the gaps in the talks below, so their wording has to fit there. `part` brings
 * its own article because it follows words such as "question about", while `name` and `room` come
 * without one, since the sentences already say "the". `colour` is written in lower case and must
 * not be empty: its first letter is read and raised for the start of a sentence, so "sand" becomes
 * "Sand". The order counts too, because the list at the end goes through the first two products,
 * the lamp and the vase, a second time.
 */
const products = [
  {name: 'Alder lamp', part: 'the felt shade', room: 'hall', colour: 'sand'},
  {name: 'Reed vase', part: 'the little cork foot', room: 'kitchen', colour: 'moss'},
  {name: 'Drift blanket', part: 'the woven label', room: 'bedroom', colour: 'ink'},
  {name: 'Morning mug', part: 'the lid', room: 'office', colour: 'chalk'},
];

/**
 * Returns twelve talks for one product, as new arrays on each call. With four products that gives
 * 48 talks, and the second round over the first two adds 24, so `smallTalk` holds 72, of which the
 * last 24 repeat the wording of the first 24. Three talks, about the two mails, the voucher and
 * Monday, use nothing of the product and so read the same in all six rounds. A talk may begin with
 * the agent, and one speaker may have two lines in a row, so a reader of the list must not count
 * on strict turns.
 */
const talksAbout = ({name, part, room, colour}: (typeof products)[number]): Talk[] => [
  [
    ['user', `Is the ${name} in stock again?`],
    ['agent', `Since this morning! ${colour[0].toUpperCase()}${colour.slice(1)} and two other colours.`],
    ['user', 'Then I will take one'],
    ['agent', 'Shall I put it in the same box as your last order?'],
    ['user', 'Yes please'],
  ],
  [
    ['user', `The ${name} is here. It is even nicer than in the picture.`],
    ['agent', 'That makes my day. Where did it end up?'],
    ['user', `In the ${room}, next to the window`],
    ['agent', 'The light must be lovely there in the morning.'],
  ],
  [
    ['user', `One question about ${part}. How do I get a stain out?`],
    ['agent', 'What is it, tea or oil?'],
    ['user', 'Tea, of course'],
    ['agent', 'Cold water and a drop of dish soap. Dab it, do not rub.'],
    ['agent', 'And let it dry away from the radiator.'],
    ['user', 'It worked! Thank you'],
  ],
  [
    [
      'agent',
      `I have just seen that we make the ${name} in a larger size now. Would that be something for your sister?`,
    ],
    ['user', 'Oh, good idea. Until when can I order for the weekend?'],
    ['agent', 'Tomorrow at noon.'],
  ],
  [
    ['user', `Can I send the ${name} back if she does not like it?`],
    ['agent', 'Thirty days, and we pay for the parcel.'],
    ['user', 'And if she has used it?'],
    ['agent', 'Used is fine. Broken, we would have to talk.'],
    ['user', 'Fair enough'],
  ],
  [
    ['user', `My cat has a new favourite place: on top of the ${name}`],
    ['agent', 'We do not test for cats. Perhaps we should.'],
    ['user', 'She says five stars'],
  ],
  [
    ['user', 'Do you still have the paper bags with the leaves on them?'],
    ['agent', 'A few. I will put one in for you.'],
    ['user', 'You are the best'],
    ['agent', `By the way: ${part} comes with a note on how to look after it, do read it.`],
  ],
  [
    ['user', 'I got two mails about the same order'],
    ['agent', 'One is the confirmation, the other one the invoice. Only one order, I promise.'],
    ['user', 'Good, I was about to open a shop myself'],
    ['agent', 'You know where to find us if you need a lamp for it.'],
  ],
  [
    ['user', `Would ${colour} go with an oak table?`],
    ['agent', 'Very well. With walnut I would rather take the dark one.'],
    ['user', 'It is oak. I think.'],
    ['agent', 'Send me a photo when you are home.'],
    ['user', 'Will do tonight'],
  ],
  [
    ['agent', 'A small thing: you have £5 left on your voucher, and it ends this month.'],
    ['user', 'Thanks for telling me!'],
    ['user', 'What can I get for £5 at yours?'],
    ['agent', 'Three postcards, or a very small plant.'],
    ['user', 'The plant!'],
  ],
  [
    ['user', `Is the ${name} made in the same workshop as everything else?`],
    ['agent', 'Yes, two streets from here. You can watch on Saturdays.'],
    ['user', `Then I will come and see how you do ${part}`],
    ['agent', 'Come before eleven, then there is still cake.'],
  ],
  [
    ['user', 'Good morning! Are you open on Monday?'],
    ['agent', 'Closed on Mondays, but I read the messages here.'],
    ['user', 'Do you ever sleep?'],
    ['agent', 'Between three and four.'],
  ],
];

/** In the order in which they were said. */
export const smallTalk: Talk[] = products
  .flatMap(talksAbout)
  .concat(products.slice(0, 2).flatMap(talksAbout));
