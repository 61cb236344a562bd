/**
 * Draws a plain shop page from a fixed list of products, as a background for the button that opens
 * the chat. Nothing here has state, and the bag's count is fixed text. A product's name is also
 * its React key, so names must differ, and `picture` is a bare file name: "lamp" becomes
 * `/pictures/lamp.png`.
 */
const products = [
  {name: 'Alder lamp', price: '£78', picture: 'lamp'},
  {name: 'Reed vase', price: '£42', picture: 'vase'},
  {name: 'Morning mug', price: '£18', picture: 'mug'},
  {name: 'Drift blanket', price: '£95', picture: 'blanket'},
  {name: 'Snake plant', price: '£24', picture: 'plant'},
  {name: 'Saturday workshop', price: '£55', picture: 'workshop'},
];

/** The app that the messenger is a guest of. */
export function Shop({onOpenChat}: {onOpenChat: () => void}) {
  // The shop knows nothing of the messenger. It only calls `onOpenChat`, and the parent decides
  // what opening means.
  return (
    <div className="shop">
      <header>
        <img src="/pictures/logo-dark.png" alt="" />
        <span>Hazel &amp; Reed</span>
        <span className="bag">2</span>
      </header>
      <main>
        <section className="season">
          <img src="/pictures/lamp.png" alt="" />
          <h1>Longer evenings, softer light</h1>
          <p>Lamps in pressed felt, made two streets from here.</p>
        </section>
        <h2>People like</h2>
        <ul>
          {products.map(({name, price, picture}) => (
            <li key={name}>
              <img src={`/pictures/${picture}.png`} alt="" />
              <strong>{name}</strong>
              <span>{price}</span>
            </li>
          ))}
        </ul>
      </main>
      <button type="button" className="chat" onClick={onOpenChat}>
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M4 4h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-8l-5 4v-4H4a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z" />
        </svg>
        Open chat
      </button>
    </div>
  );
}
