/*
 * Shows one notification at a time as a button, which goes away when pressed or when its time is
 * up.
 */
import {useEffect, useState} from 'react';
import type {LocalNotification} from '../../../src/platform/services';

interface PhoneNotificationProps {
  subscribe: (listener: (notification?: LocalNotification) => void) => () => void;
  onOpen: (notification: LocalNotification) => void;
}

const SHOWN_FOR = 6000;

/** What the phone itself shows for a message that arrives while the messenger is closed. */
export function PhoneNotification({subscribe, onOpen}: PhoneNotificationProps) {
  const [notification, setNotification] = useState<LocalNotification>();

  // `subscribe` returns its own unsubscribe function, which React calls as the cleanup. The prop
  // should keep its identity between renders, or each render subscribes anew.
  useEffect(() => subscribe(setNotification), [subscribe]);
  // Each new notification clears the old timer and gets its full 6 seconds: one that arrives after
  // 4 seconds stays until the tenth.
  useEffect(() => {
    if (!notification) return;
    const hiding = setTimeout(() => setNotification(undefined), SHOWN_FOR);
    return () => clearTimeout(hiding);
  }, [notification]);

  if (!notification) return null;
  const open = () => {
    setNotification(undefined);
    onOpen(notification);
  };
  return (
    <button type="button" className="notification" onClick={open}>
      <img src="/pictures/logo-dark.png" alt="" />
      <strong>{notification.title}</strong>
      <span>{notification.message}</span>
    </button>
  );
}
