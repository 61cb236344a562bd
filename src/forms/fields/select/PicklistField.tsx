/*
 * Puts a label above a picklist and gives it the select that suits it. Whether the field has a
 * `lookupType` decides where the options come from, and its type decides whether several values
 * can be chosen and new ones added.
 */
import {memo, useState} from 'react';
import {View} from 'react-native';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {MULTI_PICKLISTS, OPEN_PICKLISTS} from '../../model/fieldTypes';
import {getErrorLabel} from '../../validation/validationErrors';
import type {FieldProps} from '../fieldProps';
import {InputLabel} from '../InputLabel';
import {LookupSelect} from './LookupSelect';
import {PicklistSelect} from './PicklistSelect';

/** A choice among options that the form brings, or that the server looks up. */
export const PicklistField = memo(function PicklistField(props: FieldProps) {
  const {type, lookupType, name, mandatory, error} = props;
  const intl = useIntl();
  // Follows the sheet once it has finished opening or closing, not the press on the box, and makes
  // the label look focused meanwhile.
  const [isOpen, setOpen] = useState(false);
  const Select = lookupType ? LookupSelect : PicklistSelect;
  return (
    <View>
      <InputLabel name={name} mandatory={mandatory} error={error} focused={isOpen} />
      <Select
        {...props}
        isMulti={MULTI_PICKLISTS.has(type)}
        isCreatable={OPEN_PICKLISTS.has(type)}
        errorText={getErrorLabel({error, intl})}
        onMenuOpen={() => setOpen(true)}
        onMenuClose={() => setOpen(false)}
      />
    </View>
  );
});
