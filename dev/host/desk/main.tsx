/*
 * Mounts the desk in the element `page`, which must exist by then.
 */
import {createRoot} from 'react-dom/client';
import {Desk} from './Desk';

createRoot(document.getElementById('page') as HTMLElement).render(<Desk />);
