/** One step of a pattern: the letter that it takes or what must hold there, and the steps that can follow. */
interface Step {
  takes?: (letter: string) => boolean;
  holds?: (text: string, at: number) => boolean;
  next: number[];
}

/** A part of a pattern. Puts its steps before another one, and gives the first of them. */
type Part = (next: number) => number;

/** More than the patterns of forms ever need, and still no time that anybody notices. */
const MOST_STEPS = 5000;
const MOST_MOVES = 200_000;

const TOKENS =
  /[*+?]\??|\{\d+(?:,\d*)?\}\??|\(\?(?:[:=!]|<[^>=!]+>|<)|\[(?:\\.|[^\]\\])*\]|\\(?:c[a-z]|x[\da-f]{2}|u[\da-f]{4}|.)|./gis;
const QUANTIFIER = /^(?:([*+?])|\{(\d+)(,?)(\d*)\})\??$/;
const LIMITS: Record<string, [number, number]> = {'*': [0, Infinity], '+': [1, Infinity], '?': [0, 1]};

const isWordLetter = (letter: string | undefined): boolean => letter !== undefined && /\w/.test(letter);
const isWordEdge = (text: string, at: number) => isWordLetter(text[at - 1]) !== isWordLetter(text[at]);

const ASSERTIONS = new Map<string, Step['holds']>([
  ['^', (_, at) => at === 0],
  ['$', (text, at) => at === text.length],
  ['\\b', isWordEdge],
  ['\\B', (text, at) => !isWordEdge(text, at)],
]);

/**
 * Whether a pattern matches somewhere in a text. An engine that tries one way after the other can be kept busy for years
 * by a pattern from outside. Here no place in the text is tried twice. What can't be told so (references to what was
 * matched before, looks back, and whatever is too large) is an error.
 */
export function matchesInLinearTime(pattern: string, text: string): boolean {
  // Fails for what is no pattern at all.
  new RegExp(pattern);
  const tokens = pattern.match(TOKENS) ?? [];
  const steps: Step[] = [{next: []}];
  const END = 0;
  let position = 0;
  let moves = 0;

  function add(step: Step): number {
    if (steps.length === MOST_STEPS) throw new Error('The pattern is too large');
    return steps.push(step) - 1;
  }

  function repeat(part: Part, [least, most]: readonly [number, number]): Part {
    return next => {
      let first = next;
      if (most === Infinity) {
        first = add({next: [next]});
        steps[first].next.push(part(first));
      }
      for (let count = least; count < most && most !== Infinity; count++) {
        first = add({next: [next, part(first)]});
      }
      for (let count = 0; count < least; count++) first = part(first);
      return first;
    };
  }

  function readPart(token: string): Part {
    const holds = ASSERTIONS.get(token);
    if (holds) return next => add({holds, next: [next]});
    if (token === '(?=' || token === '(?!') {
      const first = readChoices()(END);
      const isWanted = token === '(?=';
      return next => add({holds: (_, at) => leadsToEnd(first, [at]) === isWanted, next: [next]});
    }
    if (token === '(?<' || /^\\[\dk]/.test(token)) throw new Error('The pattern looks back');
    if (token.startsWith('(')) return readChoices();
    const letter = token.length > 1 || token === '.' ? new RegExp(`^${token}$`) : undefined;
    return next => add({takes: taken => (letter ? letter.test(taken) : taken === token), next: [next]});
  }

  function readRepeatedPart(): Part {
    const part = readPart(tokens[position++]);
    const [isQuantifier, sign, least, comma, most] = QUANTIFIER.exec(tokens[position] ?? '') ?? [];
    if (!isQuantifier) return part;
    position += 1;
    return repeat(part, LIMITS[sign] ?? [Number(least), comma ? Number(most || Infinity) : Number(least)]);
  }

  /** Up to the end of a group, or of the pattern. */
  function readChoices(): Part {
    const choices: Part[][] = [[]];
    while (position < tokens.length && tokens[position] !== ')') {
      if (tokens[position] !== '|') choices[choices.length - 1].push(readRepeatedPart());
      else {
        position += 1;
        choices.push([]);
      }
    }
    position += 1;
    return next => add({next: choices.map(parts => parts.reduceRight((then, part) => part(then), next))});
  }

  function leadsToEnd(first: number, starts: Iterable<number>): boolean {
    const seen = new Set<number>();
    const left = Array.from(starts, at => at * steps.length + first);
    for (let place = left.pop(); place !== undefined; place = left.pop()) {
      if (seen.has(place)) continue;
      seen.add(place);
      const step = place % steps.length;
      const at = (place - step) / steps.length;
      if (step === END) return true;
      const {takes, holds, next} = steps[step];
      moves += 1 + next.length;
      if (moves > MOST_MOVES) throw new Error('The pattern takes too long');
      if (takes && (at === text.length || !takes(text[at]))) continue;
      if (holds && !holds(text, at)) continue;
      for (const following of next) left.push((takes ? at + 1 : at) * steps.length + following);
    }
    return false;
  }

  const first = readChoices()(END);
  return leadsToEnd(first, Array(text.length + 1).keys());
}
