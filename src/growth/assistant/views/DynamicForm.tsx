/*
 * Draws the agent's fields and sends their values once formErrors finds nothing wrong. Values and
 * errors live together in one kept object, so a half-filled form comes back with its messages too.
 * Typing goes through change, which clears the error of that field; the button goes through send,
 * which checks the whole form afresh.
 */
import { omit } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { color, space, text } from '../../../app/look';
import { toast } from '../../../app/NativeUtils/feedback';
import { Text } from '../../../app/Text';
import { TextInput } from '../../../app/TextInput';
import { Rows } from '../../../common/controls/Rows';
import { SwitchRow } from '../../../common/form/SwitchRow';
import type { FormData, FormField } from '../AgentResponse';
import type { ViewProps } from '../DynamicRenderer';
import { useKept } from '../useKept';
import { AnswerCard } from './AnswerCard';
import { formErrors, isDrawn } from './formErrors';

/**
 * Both are keyed by field name, so names must differ within a form.
 */
interface Filled {
  values: FormData;
  errors: Record<string, string>;
}

/**
 * Types not listed here get undefined and with it the usual keyboard.
 */
const KEYBOARDS: Record<string, 'decimal-pad' | 'phone-pad'> = {
  number: 'decimal-pad',
  phone: 'phone-pad',
};

/** Some fields to fill in, as the agent wants them. */
export function DynamicForm({ content, kept, onAction }: ViewProps<'form'>) {
  // What is left in card, such as the title, goes to AnswerCard as it is.
  const { fields = [], submit_text, ...card } = content;
  // These first values count only when nothing was kept. "??" lets a default of 0 or false stand,
  // and a field without a default starts as "". Fields that aren't drawn get their values here as
  // well and are sent along.
  const [{ values, errors }, set] = useKept<Filled>(kept, {
    values: Object.fromEntries(fields.map((one) => [one.name, one.default_value ?? ''])),
    errors: {},
  });
  // Only the touched field loses its error; the others keep theirs until the next send.
  const change = (name: string, value: string | boolean) =>
    set({ values: { ...values, [name]: value }, errors: omit(errors, [name]) });

  function send() {
    // Checks the values as they stand. What was typed stays text, so a number field sends "10",
    // not 10.
    const errors = formErrors(fields, values);
    set({ values, errors });
    // One toast, however many errors there are: the input fields show their own below them. A
    // switch row is given no error, so the toast is where its message can appear.
    const [first] = Object.values(errors);
    if (first) toast(first);
    else onAction({ type: 'form_submit', component_type: 'form', form_data: values });
  }

  return (
    <AnswerCard {...card} highest={300} submit={submit_text} onPress={send}>
      <Rows bare>
        {fields
          .filter(isDrawn)
          .map((field) =>
            field.type === 'switch' ? (
              <SwitchRow
                key={field.name}
                label={field.label}
                isOn={!!values[field.name]}
                onChange={(isOn) => change(field.name, isOn)}
              />
            ) : (
              <Field
                key={field.name}
                {...field}
                value={`${values[field.name]}`}
                error={errors[field.name]}
                onChange={(typed) => change(field.name, typed)}
              />
            ),
          )}
      </Rows>
    </AnswerCard>
  );
}

/**
 * The value is text here even if the default was a number: the caller turns 5 into "5", since a
 * text input takes strings only.
 */
interface FieldProps extends FormField {
  value: string;
  error?: string;
  onChange: (typed: string) => void;
}

/** The name stands above: it is as long as the agent likes. */
const Field = ({ label, type, required, placeholder, value, error, onChange }: FieldProps) => (
  <View style={styles.field}>
    <Text style={text.small}>
      {label}
      {required && <Text style={styles.error}> *</Text>}
    </Text>
    <TextInput
      accessibilityLabel={label}
      style={[styles.input, type === 'textarea' && styles.long, !!error && styles.wrong]}
      multiline={type === 'textarea'}
      keyboardType={KEYBOARDS[type]}
      placeholder={placeholder || `请输入${label}`}
      placeholderTextColor={color.hint}
      value={value}
      onChangeText={onChange}
    />
    {!!error && <Text style={styles.error}>{error}</Text>}
  </View>
);

/**
 * A long field is 110 high from the start, and its text begins at the top, where Android would
 * otherwise centre it.
 */
const styles = StyleSheet.create({
  field: { paddingHorizontal: space.inside, paddingVertical: 8, gap: 6 },
  input: {
    ...text.tab,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: color.bg,
    borderRadius: 6,
    backgroundColor: color.bg,
  },
  long: { height: 4 * 22 + 22, textAlignVertical: 'top' },
  wrong: { borderColor: color.red },
  error: { ...text.small, color: color.absent },
});
