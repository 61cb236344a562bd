interface CurrencyMaskOptions {
  value?: number | string | null;
  /** Digits after the point, at most 20. */
  precision?: number;
  decimalSeparator?: string;
  thousandSeparator?: string;
  allowNegative?: boolean;
  prefix?: string;
  suffix?: string;
}

/** An amount as it is typed at a cash register: the digits come in from the right. */
export function currencyMask({
  value,
  precision = 2,
  decimalSeparator = '.',
  thousandSeparator = ',',
  allowNegative = false,
  prefix = '',
  suffix = '',
}: CurrencyMaskOptions): {value: number; maskedValue: string} {
  const typed = String(value ?? '');
  if (typed === '') return {value: 0, maskedValue: ''};

  const decimals = Math.min(Math.max(precision, 0), 20);
  const digits = typed.replace(/\D/g, '').padStart(decimals + 1, '0');
  const whole = digits.slice(0, digits.length - decimals).replace(/^0+(?=\d)/, '');
  const fraction = digits.slice(digits.length - decimals);
  const amount = Number(`${whole}.${fraction}`);
  const minusSigns = typed.split('-').length - 1;
  const isNegative = allowNegative && minusSigns % 2 === 1 && amount > 0;

  const head = whole.length % 3;
  const groups = [whole.slice(0, head), ...(whole.slice(head).match(/\d{3}/g) ?? [])];
  const grouped = groups.filter(Boolean).join(thousandSeparator);
  const number = decimals > 0 ? grouped + decimalSeparator + fraction : grouped;
  return {
    value: isNegative ? -amount : amount,
    maskedValue: `${isNegative ? '-' : ''}${prefix}${number}${suffix}`.trim(),
  };
}

const LATIN = 0x30;
const DEVANAGARI = 0x966;
const GUJARATI = 0xae6;

/** Where the ten digits of a locale's script begin. */
const zeros = new Map([
  ['en-US', LATIN],
  ['en', LATIN],
  ['en-IN', LATIN],
  ['hi-US', DEVANAGARI],
  ['hi-IN', DEVANAGARI],
  ['hi', DEVANAGARI],
  ['gu-US', GUJARATI],
  ['gu-IN', GUJARATI],
  ['gu', GUJARATI],
]);

/** Writes the digits of one script in those of another. */
export function convertNumber(value: unknown, sourceLocale: string, targetLocale = 'en-US'): unknown {
  const [from, to] = [zeros.get(sourceLocale), zeros.get(targetLocale)];
  if (from === undefined || to === undefined || value == null || typeof value === 'object') return value;
  return [...String(value)]
    .map(character => {
      const digit = (character.codePointAt(0) ?? 0) - from;
      return digit >= 0 && digit <= 9 ? String.fromCodePoint(to + digit) : character;
    })
    .join('');
}

const SUFFIXES = ['', 'K', 'M', 'B', 'T'];

/** "1.5K". What rounds up to the next unit is written in it: 999 is "1K". */
export function abbreviateNumber(value: number | null, decimals = 0): string | null {
  if (value === null) return null;
  const [rounded, exponent] = value.toExponential(1).split('e').map(Number);
  const tier = rounded && exponent >= 2 ? Math.floor(Math.min(exponent, 14) / 3) : 0;
  const scaled = (value / 1000 ** tier).toFixed(Math.max(decimals, 0));
  const isNegative = Number(scaled) < 0;
  return (isNegative ? scaled : String(Math.abs(Number(scaled)))) + SUFFIXES[tier];
}
