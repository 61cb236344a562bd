/*
 * Offers the views under one object and lets some of them take an `id`. Those wrappers take the
 * `id` out of the props and leave it to `TestIdWrapper`, which clones the view with it; all other
 * props go straight to the view.
 */
import type {ComponentProps} from 'react';
import {Button, ScrollView, Text, TextInput, View} from 'react-native';
import {ListView, type ListViewProps} from './lists/ListView';
import {TestIdWrapper} from './TestIdWrapper';

type WithId<Props> = Omit<Props, 'id'> & {id?: string};

function TestableTextInput({id, ...props}: WithId<ComponentProps<typeof TextInput>>) {
  return (
    <TestIdWrapper id={id}>
      <TextInput {...props} />
    </TestIdWrapper>
  );
}

/**
 * Generic, so that the type of the items survives the wrapping and the list's callbacks stay
 * typed.
 */
function TestableListView<Item>({id, ...props}: WithId<ListViewProps<Item>>) {
  return (
    <TestIdWrapper id={id}>
      <ListView<Item> {...props} />
    </TestIdWrapper>
  );
}

function TestableScrollView({id, ...props}: WithId<ComponentProps<typeof ScrollView>>) {
  return (
    <TestIdWrapper id={id}>
      <ScrollView {...props} />
    </TestIdWrapper>
  );
}

/** The toolkit's plain views; those that know no test ids of their own take one as `id`. */
export const TestableComponents = {
  View,
  Text,
  Button,
  TextInput: TestableTextInput,
  ListView: TestableListView,
  ScrollView: TestableScrollView,
};
