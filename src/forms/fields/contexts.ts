import {createContext, useContext} from 'react';
import type {FormIdentity} from '../model/filledForm';
import {getInitialState} from '../model/initialState';
import type {FormState} from '../model/types';

const FormContext = createContext<FormIdentity>({fields: []});
export const FormContextProvider = FormContext.Provider;

/** The form that a field stands in. */
export const useFormContext = (): FormIdentity => useContext(FormContext);

const FieldsStateContext = createContext<FormState>(getInitialState({fields: []}));
export const FieldsStateContextProvider = FieldsStateContext.Provider;

/** Everything that was entered. It changes with every letter, so only fields that the server looks up read it. */
export const useFieldsStateContext = (): FormState => useContext(FieldsStateContext);
