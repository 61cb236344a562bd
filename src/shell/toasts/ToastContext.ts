import {createContext, useContext} from 'react';
import {namesOf} from '../../core/utils/names';
import {injectValue} from '../../ui-foundation/contexts/injectValue';

/** Where a toast stands. */
export const TOAST_GRAVITY = namesOf('TOP', 'CENTER', 'BOTTOM');

export interface ToastOptions {
  message?: string;
  gravity?: keyof typeof TOAST_GRAVITY;
  onShow?: () => void;
  /** Called when the toast goes, but not when another one takes its place. */
  onHide?: () => void;
  /** The toast goes by itself once there was time to read it; it does unless told otherwise. */
  autoHide?: boolean;
}

export interface ToastContextValue {
  showToast(options: ToastOptions): void;
  hideToast(): void;
}

export const ToastContext = createContext<ToastContextValue | undefined>(undefined);

/** Nothing outside the messenger's scenes. */
export const useToastContext = (): ToastContextValue | undefined => useContext(ToastContext);

export const withToastContext = injectValue('toastContext', useToastContext);
