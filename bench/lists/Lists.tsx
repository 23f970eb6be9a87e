import { memo, useState } from 'react';
import { AppRegistry, StyleSheet, View } from 'react-native';
import { GroupedVirtuoso } from 'react-virtuoso';
import { CustomButton } from '../../src/app/CustomButton';
import { color, space, text } from '../../src/app/look';
import { Text } from '../../src/app/Text';
import { CommonLetterList } from '../../src/common/list/CommonLetterList';
import { LetterHeader } from '../../src/common/list/LetterHeader';
import { CommonStudentView } from '../../src/students/CommonStudentView';
import type { Student } from '../../src/students/Student';
import { studentsUnderLetters } from './studentsUnderLetters';

const isLetter = (row: string | Student): row is string => typeof row === 'string';
const [few, many] = [studentsUnderLetters(100), studentsUnderLetters(10_000)];
const letters = many.filter(isLetter);

const StudentRow = memo(({ student }: { student: Student }) => (
  <CustomButton style={styles.student}>
    <CommonStudentView student={student} />
  </CustomButton>
));
const Students = ({ dataSource }: { dataSource: (string | Student)[] }) => (
  <CommonLetterList
    dataSource={dataSource}
    letters={letters}
    renderHeaderItem={(letter) => <LetterHeader letter={letter} />}
    renderItem={({ item }) => <StudentRow student={item} />}
  />
);

const names = many.flatMap((row) => (isLetter(row) ? [] : row.name));
const starts = [...many.keys()].filter((place) => isLetter(many[place]));
const counts = starts.map((start, place) => (starts[place + 1] ?? many.length) - start - 1);

const Plain = () => (
  <GroupedVirtuoso
    style={{ flex: 1 }}
    groupCounts={counts}
    groupContent={(place) => <Text>{letters[place]}</Text>}
    itemContent={(place) => (
      <View style={styles.plain}>
        <Text style={text.row}>{names[place]}</Text>
      </View>
    )}
  />
);

const lists = {
  'Plain rows': <Plain />,
  '100 students': <Students dataSource={few} />,
  '10,000 students': <Students dataSource={many} />,
};

function Lists() {
  const [chosen, setChosen] = useState<keyof typeof lists>();
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Text onPress={() => setChosen(undefined)}>Back</Text>
      </View>
      {chosen
        ? lists[chosen]
        : (Object.keys(lists) as (keyof typeof lists)[]).map((name) => (
            <Text key={name} onPress={() => setChosen(name)}>
              {name}
            </Text>
          ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { height: 44, backgroundColor: color.bg },
  student: {
    paddingVertical: 16,
    paddingLeft: space.inside,
    paddingRight: 32,
    backgroundColor: color.card,
  },
  plain: { height: 80 },
});

const rootTag = document.body.appendChild(document.createElement('div')) as never;
Object.assign(rootTag, { className: 'layer' });
AppRegistry.registerComponent('lists', () => Lists);
AppRegistry.runApplication('lists', { rootTag, initialProps: {} });
