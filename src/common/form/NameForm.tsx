/*
 * Edits one name in local state and hands it to the caller's rename when "保存" is pressed. The page
 * is left only after that has succeeded.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../controls/HeaderButton';
import { Rows } from '../controls/Rows';
import { FieldRow } from './FieldRow';
import { Scroll } from './Scroll';
import { useSubmit } from './useSubmit';

interface Props {
  label: string;
  /**
   * Also the toast when the name is empty, so it has to read as a request.
   */
  placeholder: string;
  /** As it is called so far. */
  name?: string;
  rename: (name: string) => Promise<unknown>;
}

/** A page that gives somebody or something another name. */
export function NameForm({ label, placeholder, name: known = '', rename }: Props) {
  const goBack = useGoBack();
  // Only the first known name fills the field; a later one doesn't replace what is typed.
  const [name, setName] = useState(known);
  const save = useSubmit(async () => {
    if (!name) return toast(placeholder);
    // An unchanged name costs no request. If rename rejects, goBack isn't reached and the typed
    // name stays.
    if (name !== known) await rename(name);
    goBack();
  });
  return (
    <Page right={<HeaderButton title="保存" onPress={save} />}>
      <Scroll>
        <Rows>
          <FieldRow
            label={label}
            placeholder={placeholder}
            value={name}
            onChange={setName}
            clearButtonMode="while-editing"
          />
        </Rows>
      </Scroll>
    </Page>
  );
}
