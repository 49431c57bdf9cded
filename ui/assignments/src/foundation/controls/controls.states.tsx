import type { ComponentStates } from '@velmora/framework/components';
import { useState } from 'react';

import { PageTexts } from '../texts/PageTexts.tsx';
import { CustomTabs } from './CustomTabs.tsx';
import { DynamicToggle } from './DynamicToggle.tsx';
import { LabeledOptionsMenu } from './LabeledOptionsMenu.tsx';
import { SearchBox } from './SearchBox.tsx';
import { SegmentedTabs } from './SegmentedTabs.tsx';

export const componentStates: ComponentStates[] = [
  { component: 'CustomTabs', states: { 'one disabled': () => <Tabs /> } },
  { component: 'SegmentedTabs', states: { 'two views': () => <Segments /> } },
  { component: 'DynamicToggle', states: { off: () => <Toggle />, on: () => <Toggle isOn /> } },
  {
    component: 'SearchBox',
    states: { empty: () => <Search />, filled: () => <Search text="Lindqvist" /> },
  },
  { component: 'LabeledOptionsMenu', states: { closed: () => <Options /> } },
];

function Tabs() {
  const [tab, setTab] = useState('');
  const tabList = [
    { id: 'assignments', label: 'Assignments' },
    { id: 'students', label: 'Students' },
    { id: 'insights', label: 'Insights', disabled: true },
  ];
  return (
    <CustomTabs tabList={tabList} selectedTab={tab} onTabChange={setTab}>
      {(selected) => `Shown: ${selected || 'the first one'}`}
    </CustomTabs>
  );
}

function Segments() {
  const [view, setView] = useState('progress');
  const tabs = [
    { id: 'progress', label: 'Progress' },
    { id: 'publishing', label: 'Publishing' },
  ];
  return (
    <PageTexts>
      <SegmentedTabs tabs={tabs} value={view} onChange={setView} />
      <div role="tabpanel" id={`segmented-tabpanel-${view}`} aria-labelledby={`segmented-tab-${view}`}>
        {view}
      </div>
    </PageTexts>
  );
}

function Toggle({ isOn = false }) {
  const [value, setValue] = useState(isOn);
  return <DynamicToggle value={value} onChange={setValue} label="Show check boxes" />;
}

function Search({ text = '' }) {
  const [value, setValue] = useState(text);
  return <SearchBox value={value} onChange={setValue} placeholder="Find a student" />;
}

function Options() {
  const [value, setValue] = useState('week');
  const options = [
    { value: 'week', label: 'This week' },
    { value: 'month', label: 'This month' },
  ];
  return (
    <PageTexts>
      <LabeledOptionsMenu
        options={options}
        value={value}
        buttonLabel={options.find((option) => option.value === value)?.label}
        onSelect={(option) => setValue(option.value)}
      />
    </PageTexts>
  );
}
