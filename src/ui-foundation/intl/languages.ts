/*
 * Builds the table of languages, keyed by id, while the module loads. Each row goes through one
 * helper, and the finished rows become a record that keeps their order. `hasRTLContent` reads the
 * direction from it, and `getDirection` turns the answer into one of the two constants here. The
 * ids must equal those of `LOCALE_DATA_LOADERS`, which a test compares, so a language is added or
 * removed in both places.
 */
import type {LanguageDirection} from './types';

/**
 * `as const` keeps the literal types; as plain strings the values would not fit
 * `LanguageDirection`.
 */
export const LANGUAGE_DIRECTION = {LTR: 'ltr', RTL: 'rtl'} as const;

export interface Language {
  /**
   * Matched with its exact case, so "zh-hk" doesn't find "zh-HK".
   */
  id: string;
  /**
   * The same as `id` in every row, since the helper sets both.
   */
  value: string;
  /** In English. */
  name: string;
  /**
   * In the language's own script, so that its readers recognise it.
   */
  nativeName: string;
  /** Only where the language is written from right to left. */
  dir?: LanguageDirection;
}

/**
 * Without `dir` the spread adds nothing, and the row has no such key. `getIntlValue` asks for the
 * direction with the bare language, "ar" for "AR_eg", so `dir` has to stand on the row without a
 * region. Of two rows with the same id the later one would replace the earlier.
 */
const language = (id: string, name: string, nativeName: string, dir?: LanguageDirection): Language => ({
  id,
  value: id,
  name,
  nativeName,
  ...(dir && {dir}),
});

/**
 * Has to come before the table, whose rows read it as soon as the module is evaluated.
 */
const {RTL} = LANGUAGE_DIRECTION;

/** Every language that the messenger speaks, in the order in which lists show them. */
export const LANGUAGES: Readonly<Record<string, Language>> = Object.fromEntries(
  [
    language('ar', 'Arabic', 'العربية', RTL),
    language('he', 'Hebrew', 'עברית', RTL),
    language('pt', 'Portuguese', 'Português'),
    language('es', 'Spanish', 'Español'),
    language('de', 'German', 'Deutsch'),
    language('sv', 'Swedish', 'Svenska'),
    language('da', 'Danish', 'Dansk'),
    language('fi', 'Finnish', 'Suomi'),
    language('et', 'Estonian', 'Eesti'),
    language('lt', 'Lithuanian', 'Lietuvių'),
    language('lv', 'Latvian', 'Latviešu'),
    language('nb', 'Bokmål, Norwegian', 'Norsk Bokmål'),
    language('ml', 'Malayalam', 'മലയാളം'),
    language('en', 'English', 'English'),
    language('ko', 'Korean', '한국어'),
    language('zh', 'Chinese', '中文'),
    language('ja', 'Japanese', '日本語'),
    language('tr', 'Turkish', 'Türkçe'),
    language('id', 'Bahasa Indonesia', 'Bahasa Indonesia'),
    language('vi', 'Vietnamese', 'Tiếng Việt'),
    language('th', 'Thai', 'ไทย'),
    language('fr', 'French', 'Français'),
    language('zh-HK', 'Chinese (Hong Kong)', '中文（香港）'),
    language('zh-TW', 'Chinese (Traditional)', '繁體中文'),
    language('cs', 'Czech', 'Čeština'),
    language('sk', 'Slovak', 'Slovenčina'),
    language('ro', 'Romanian', 'Română'),
    language('hu', 'Hungarian', 'Magyar'),
    language('it', 'Italian', 'Italiano'),
    language('hr', 'Croatian', 'Hrvatski'),
    language('sr', 'Serbian', 'Српски'),
    language('sl', 'Slovenian', 'Slovenščina'),
    language('sq', 'Albanian', 'Shqip'),
    language('mk', 'Macedonian', 'Македонски'),
    language('bs', 'Bosnian', 'Bosanski'),
    language('nl', 'Dutch', 'Nederlands'),
    language('pl', 'Polish', 'Polski'),
    language('ms', 'Malay', 'Bahasa Melayu'),
    language('pt-PT', 'Portuguese (Portugal)', 'Português (Portugal)'),
    language('bg', 'Bulgarian', 'Български'),
    language('am', 'Amharic', 'አማርኛ'),
    language('bn', 'Bengali', 'বাংলা'),
    language('en-IE', 'English (Ireland)', 'English (Ireland)'),
    language('en-GB', 'English (United Kingdom)', 'English (UK)'),
    language('fr-CA', 'French (Canada)', 'Français (Canada)'),
    language('gu', 'Gujarati', 'ગુજરાતી'),
    language('is-IS', 'Icelandic', 'Íslenska'),
    language('kn', 'Kannada', 'ಕನ್ನಡ'),
    language('mr', 'Marathi', 'मराठी'),
    language('pa', 'Punjabi', 'ਪੰਜਾਬੀ'),
    language('ta', 'Tamil', 'தமிழ்'),
    language('te', 'Telugu', 'తెలుగు'),
    language('el', 'Greek', 'Ελληνικά'),
    language('fa', 'Persian', 'فارسی', RTL),
    language('hi', 'Hindi', 'हिन्दी'),
    language('ru', 'Russian', 'Русский'),
    language('uk', 'Ukrainian', 'Українська'),
    language('zh-CN', 'Chinese (Simplified)', '简体中文'),
    language('es-419', 'Spanish (Latin America and the Caribbean)', 'español (Latinoamérica y el Caribe)'),
  ].map(row => [row.id, row]),
);
