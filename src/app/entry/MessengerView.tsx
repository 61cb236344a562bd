import {useState} from 'react';
import {MessengerRootContainer, type MessengerRootContainerProps} from '../../shell/MessengerRootContainer';
import {MessengerClient} from '../client/MessengerClient';

/** The messenger for a host to draw, also before it has taken off. */
export function MessengerView(props: MessengerRootContainerProps) {
  // The views tell the client that they are on screen, so it has to be there.
  useState(MessengerClient.getInstance);
  return <MessengerRootContainer {...props} />;
}
