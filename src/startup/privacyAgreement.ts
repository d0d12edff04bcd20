/** The agreement that comes before the first switch to English; it is in English whatever language is in force. */
export const kestrinPrivacyAgreement = [
  {
    itemTitle: '1. What information we collect',
    itemList: [
      'Kestrin collects the information that site management needs, and nothing beyond it:',
      '• Your account: name, mobile phone number, e-mail address, company, post and avatar.',
      '• What you record: problems, process reports, comments, photos and the time at which you made them.',
      '• Your device: its model, system version and network state, so that faults can be found and mended.',
    ],
  },
  {
    itemTitle: '2. How we use your personal data',
    itemList: [
      '• To log you in, and to show you the projects and tasks that are yours.',
      '• To let the people of your project see who recorded, mended, checked and approved what, and when.',
      '• To keep the service safe and to answer your questions and feedback.',
    ],
  },
  {
    itemTitle: '3. The legal basis for the processing',
    itemList: [
      'We process your data to carry out the contract between Keldo and your company, to meet legal duties of record for construction projects, and otherwise with your consent, which this agreement asks for.',
    ],
  },
  {
    itemTitle: '4. Your rights',
    itemList: [
      'You may ask to see, correct, move or delete your personal data, object to its processing and withdraw your consent at any time. Write to the administrator of your project, or send us feedback in the app.',
    ],
  },
]
