/*
 * Draws a plain chart of latitude and longitude lines with markers on it, scaling degrees to
 * pixels linearly. MapView measures itself through onLayout, chooses the region to show and shares
 * both through ChartContext. Marker reads that context and positions itself with the same function
 * as the grid lines, so the two agree. Until the first layout the size is 0 and everything sits in
 * the top left corner.
 */
import {createContext, useContext, useImperativeHandle, useState} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';
import type {Coordinate, MapRegion, MapsProvider, MapViewProps, MarkerProps} from './contracts';

/**
 * Size in layout units and region in degrees: together they are all that place needs to convert a
 * coordinate.
 */
interface Chart {
  width: number;
  height: number;
  region: MapRegion;
}

const WORLD: MapRegion = {latitude: 0, longitude: 0, latitudeDelta: 180, longitudeDelta: 360};

const looks = {
  light: {background: '#e9eef1', line: '#cbd6dc', text: '#5b6b74'},
  dark: {background: '#1d262b', line: '#34434b', text: '#93a4ad'},
};

const ChartContext = createContext<Chart>({width: 0, height: 0, region: WORLD});

function place({width, height, region}: Chart, {latitude, longitude}: Coordinate) {
  // The region's centre lands in the middle and its deltas span the whole size: with width 400,
  // centre 10 and delta 20, longitude 15 gives 400 * (0.5 + 5 / 20) = 300. Latitude is subtracted
  // because top grows downwards while north is up.
  return {
    left: width * (0.5 + (longitude - region.longitude) / region.longitudeDelta),
    top: height * (0.5 - (latitude - region.latitude) / region.latitudeDelta),
  };
}

/** Round numbers of degrees inside the span, some four or five of them. */
function gridLines(centre: number, span: number): {value: number; label: string}[] {
  // With centre 1 and span 8, rough is 2 and the step is 2; first is -1 and last is 2, which gives
  // lines at -2, 0, 2 and 4.
  const rough = span / 4;
  const magnitude = 10 ** Math.floor(Math.log10(rough));
  const step = [1, 2, 5, 10].map(factor => factor * magnitude).find(each => each >= rough) ?? rough;
  const first = Math.ceil((centre - span / 2) / step);
  const last = Math.floor((centre + span / 2) / step);
  // The decimals follow the step, so that neighbouring labels, which also serve as keys, stay
  // distinct: a step of 0.05 needs two, a step of 5 none.
  const digits = Math.max(0, -Math.floor(Math.log10(step)));
  return Array.from({length: last - first + 1}, (_, index) => {
    const value = (first + index) * step;
    return {value, label: `${value.toFixed(digits)}°`};
  });
}

/** A chart without streets: it needs no map service. A host that wants one registers its own maps. */
function MapView({
  ref,
  style,
  region,
  onPress,
  testID,
  accessibilityLabel,
  userInterfaceStyle = 'light',
  children,
}: MapViewProps) {
  const [size, setSize] = useState({width: 0, height: 0});
  const [moved, setMoved] = useState<{from: string; to: MapRegion}>();
  // Compared as text, a new region object with equal values counts as unchanged, so a move
  // survives when the owner merely renders again.
  const given = JSON.stringify(region);
  // The move is stored with the region it started from and takes effect at the next render,
  // without intermediate steps.
  useImperativeHandle(ref, () => ({animateToRegion: to => setMoved({from: given, to})}));

  // A new region from the owner wins over an earlier move.
  const shown = moved && moved.from === given ? moved.to : (region ?? WORLD);
  const chart = {...size, region: shown};
  const {background, line, text} = looks[userInterfaceStyle];
  const button = onPress && ({onPress, accessibilityRole: 'link', accessibilityLabel} as const);
  // Only a map with onPress becomes pressable and gets the link role and its label.
  const Frame = button ? Pressable : View;
  return (
    <Frame
      testID={testID}
      {...button}
      onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}
      style={[styles.map, {backgroundColor: background}, style]}
    >
      {gridLines(shown.longitude, shown.longitudeDelta).map(({value, label}) => {
        // Only left is used; the latitude just completes the coordinate.
        const {left} = place(chart, {latitude: shown.latitude, longitude: value});
        return (
          <View key={`x${label}`} style={[styles.meridian, {left, backgroundColor: line}]}>
            <Text style={[styles.label, {color: text}]}>{label}</Text>
          </View>
        );
      })}
      {gridLines(shown.latitude, shown.latitudeDelta).map(({value, label}) => {
        const {top} = place(chart, {latitude: value, longitude: shown.longitude});
        return (
          <View key={`y${label}`} style={[styles.parallel, {top, backgroundColor: line}]}>
            <Text style={[styles.label, {color: text}]}>{label}</Text>
          </View>
        );
      })}
      <ChartContext value={chart}>{children}</ChartContext>
    </Frame>
  );
}

/**
 * The style shifts the marker back by half its own size, so its middle, not its corner, marks the
 * coordinate. Outside a MapView it would get the default chart, whose size is 0.
 */
function Marker({coordinate, onPress, testID, children}: MarkerProps) {
  return (
    <Pressable
      testID={testID}
      // The keyboard reaches the map around it.
      tabIndex={-1}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.marker, place(useContext(ChartContext), coordinate)]}
    >
      {children ?? <View style={styles.pin} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  map: {overflow: 'hidden'},
  meridian: {position: 'absolute', top: 0, bottom: 0, width: 1},
  parallel: {position: 'absolute', left: 0, right: 0, height: 1},
  label: {position: 'absolute', top: 2, left: 4, fontSize: 10},
  marker: {position: 'absolute', transform: [{translateX: '-50%'}, {translateY: '-50%'}]},
  pin: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 3,
    borderColor: '#fff',
    backgroundColor: '#d93025',
  },
});

export const OptionalMaps: MapsProvider | undefined = {MapView, Marker};
