/**
 * Draws a select for each parameter that the phone's address can carry, and hands the changed
 * address to the parent. The address is the only state: each select shows its parameter, and a
 * choice comes back as a new address.
 */
export interface Choice {
  name: string;
  label: string;
  options: Record<string, string>;
}

/** What the page's address can say, in the words of the panel. */
const choices: Choice[] = [
  {name: 'user', label: 'Who', options: {'42': 'Customer', ida: 'Another customer', '': 'Visitor'}},
  {name: 'skin', label: 'Skin', options: {MODERN: 'Modern', CLASSIC: 'Classic'}},
  {name: 'theme', label: 'Colours', options: {'': 'Light', DARK: 'Dark'}},
  {
    name: 'locale',
    label: 'Language',
    options: {'': 'English', de: 'Deutsch', fr: 'Français', es: 'Español', ar: 'العربية', ja: '日本語'},
  },
  {name: 'os', label: 'Phone', options: {'': 'Android', ios: 'iPhone'}},
  {name: 'calls', label: 'Calls', options: {'': 'Zoom', chime: 'Amazon Chime', none: 'None'}},
  {name: 'cobrowse', label: 'Co-browsing', options: {'': 'With the module', none: 'Without'}},
  {name: 'fontScale', label: 'Text', options: {'': 'Normal', '1.3': 'Large', '1.6': 'Very large'}},
];

interface SetUpProps {
  address: URLSearchParams;
  onChange: (address: URLSearchParams) => void;
}

export function SetUp({address, onChange}: SetUpProps) {
  // Works on a copy, because the address is the parent's state and React notices only a new
  // object. An empty value is written as `user=` and not removed; without it, a reload of the desk
  // would fall back to user 42.
  const change = (name: string, value: string) => {
    const next = new URLSearchParams(address);
    next.set(name, value);
    onChange(next);
  };

  // A parameter that is absent selects the option with the empty key, such as English or Android.
  return (
    <section className="set-up">
      {choices.map(({name, label, options}) => (
        <label key={name}>
          {label}
          <select value={address.get(name) ?? ''} onChange={event => change(name, event.target.value)}>
            {Object.entries(options).map(([value, text]) => (
              <option key={value} value={value}>
                {text}
              </option>
            ))}
          </select>
        </label>
      ))}
    </section>
  );
}
