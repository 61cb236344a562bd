/*
 * Shows the in-app banners in their three kinds, the search bar, and the two views for places with
 * nothing in them. Only the banners hold state, so that they can be played again. The wrappers of
 * fixed height reserve room for what they hold and keep the examples from running into each other.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {StyledButton} from '../../../src/ui-foundation/kit/buttons/StyledButton';
import {EmptyScreen} from '../../../src/ui-foundation/kit/EmptyScreen';
import {EmptyView} from '../../../src/ui-foundation/kit/EmptyView';
import {Whisper} from '../../../src/ui-foundation/kit/overlays/InAppBanner';
import {SearchBar} from '../../../src/ui-foundation/kit/SearchBar';
import {Example, Sheet} from './Sheet';

function Banners() {
  // Serves as the `key` of the view around the banners. A press of "Again" raises it, say from 0
  // to 1, and React then discards the three banners and mounts new ones, so that their entrance
  // runs from the start. Without the key they would merely render again with the same props.
  const [run, setRun] = useState(0);
  return (
    <Example name="Whisper: shout, whistle, whisper">
      <StyledButton variant="secondary" size="md" label="Again" onPress={() => setRun(run + 1)} />
      <View key={run} style={{marginTop: 12, gap: 12}}>
        <View style={{height: 96}}>
          <Whisper
            show
            duration={600_000}
            title="Noor Haddad"
            description="Your parcel left Rotterdam this morning. It should be with you by tomorrow, before noon at the latest."
          />
        </View>
        <View style={{height: 88}}>
          <Whisper show duration={600_000} type="whistle" title="Back online" />
        </View>
        <View style={{height: 30}}>
          <Whisper show duration={600_000} type="whisper" title="Saved" titleStyle={{color: '#fff'}} />
        </View>
      </View>
    </Example>
  );
}

export const Messages = () => (
  <Sheet title="Banners, search and empty places">
    <Banners />
    <Example name="SearchBar">
      <SearchBar placeholder="Search articles" />
    </Example>
    <Example name="EmptyView">
      <View style={{height: 230}}>
        <EmptyView
          iconName="no-search"
          title="Nothing found"
          description="Try other words, or ask us directly."
        />
      </View>
    </Example>
    <Example name="EmptyScreen">
      <View style={{height: 280}}>
        <EmptyScreen title="No results found" description="No country has this name." />
      </View>
    </Example>
  </Sheet>
);
