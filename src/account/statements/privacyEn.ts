/*
 * Puts together the English privacy statement and exports it as one finished HTML string. Names,
 * SDK operators and the date come from the publisher object, while the legal text stands here as
 * literals. The helpers turn each text into a paragraph with an indent, and the page function
 * escapes and joins the paragraphs in array order. This happens once, when the module is
 * evaluated, so importers receive a string and have nothing to call.
 */
import { clause, closing, item, line, page, subclause } from './page'
import { publisher } from './publisher'

/**
 * Both are read while the module loads, so the values must be complete in the publisher object by
 * then; a later change to it would not reach the finished page. From the SDK entries this
 * statement takes only the English operator names, not the file lists or websites. An operator
 * that changes is therefore corrected in the publisher object, but what its SDK does is described
 * in the items under 1.1.4 and has to be corrected there.
 */
const { appName, sdks } = publisher
/**
 * Appears twice: in the opening sentence, which says who provides the app, and in the
 * right-aligned signature above the date. Taking both from one constant keeps them the same. The
 * name may contain characters such as an ampersand, because it passes through the escaping in the
 * page module like the rest of the text; it must not be escaped beforehand, or the entity would
 * show.
 */
const company = publisher.legalName.en
/**
 * Used once, in the brackets of the opening sentence that introduce the short name and “we” for
 * the company. The rest of the text says “we”, so that sentence has to stay ahead of the clauses
 * that rely on it. The curly quotes around the name are ordinary characters to the escaping, which
 * replaces only straight double quotes.
 */
const short = publisher.shortName.en

/**
 * The helper has to match the typed number, since neither is derived from the other: line for
 * section 1, clause for 1.1, subclause for 1.1.4, item for （1）, which gives first-line indents of
 * 0, 1, 2 and 3em. A paragraph inserted in the middle means renumbering the ones after it by hand.
 * The title fills both the document title and the centred heading, so it isn't repeated as a
 * paragraph. The date is a fixed value from the publisher object and doesn't follow changes to the
 * text, so a revision has to update it there.
 */
export const Privacy_Statement_en = page('en', 'Privacy Statement', [
  line(
    `${company} (“${short}”, “we”) provides the ${appName} app and the smart-home services that belong to it. This statement explains which data we collect from you, what we use it for, with whom we share it and how we protect it.`,
  ),
  line(
    'Please read this statement carefully before you give us any data. By using our products and services you accept what it says. If you do not agree with it, please do not use them.',
  ),

  line('1. Collection and use of information'),
  clause('1.1 Personal data we collect'),
  subclause(
    '1.1.1 When you create an account, download or update the app, send us feedback or take part in one of our events, we may ask for your name, telephone number, e-mail address and postal address.',
  ),
  subclause(
    '1.1.2 When you share a device with other people or invite them to your home, we collect the data about them that you enter for this purpose, such as their name, telephone number or e-mail address. Please make sure that they agree.',
  ),
  subclause(
    '1.1.3 To tell you about updates that suit your phone, we collect information about your system and the app: the device name, the versions of the system and the app, the region and language, device identifiers and the network code of your carrier.',
  ),
  subclause(
    '1.1.4 The app contains the following software development kits (SDKs) of other companies, which may process data in order to do their work:',
  ),
  item(
    `（1）Share and social sign-in SDK, operated by ${sdks.share.operator.en}: lets you share content and sign in with a social media account.`,
  ),
  item(
    `（2）Cloud SDK, operated by ${sdks.cloud.operator.en}: stores camera snapshots that you share and plays back camera videos.`,
  ),
  item(
    `（3）Error-log SDK, operated by ${sdks.errorLog.operator.en}: records errors of the app so that we can find and correct them.`,
  ),
  clause('1.2 How we use personal data'),
  subclause('1.2.1 We use your personal data for these purposes:'),
  item('（1）to create your account, recognise you when you sign in and keep the account safe;'),
  item('（2）to connect your devices and carry out the commands, scenes and timers you set up;'),
  item('（3）to send you alarms, reminders and other messages about your devices and your home;'),
  item('（4）to tell you about updates of the app and of your devices;'),
  item('（5）to answer your questions and to deal with faults that you report;'),
  item('（6）to improve our products and services through internal checks, analysis and research;'),
  item('（7）to meet our legal duties and to prevent fraud and misuse.'),
  subclause(
    '1.2.2 Our staff will never ask you for personal data unless they have written authority from us to do so. If someone asks you for your password or a verification code in our name, please do not give it.',
  ),
  clause('1.3 Non-personal data we collect'),
  subclause(
    '1.3.1 We collect the language and the time zone that your phone is set to, so that texts and times in the app are right for you.',
  ),
  subclause(
    '1.3.2 When you send us feedback, or when the app stops unexpectedly, we collect the content of the feedback and the state of your phone at that moment.',
  ),
  subclause(
    '1.3.3 Our servers keep records of how you use the services, such as the time of a request, the function used and its result.',
  ),
  subclause(
    '1.3.4 With your permission we collect the location of your phone, for example to show the local weather or to find devices near you.',
  ),
  subclause(
    '1.3.5 Our web pages may use cookies, small files on your phone that remember your settings and your sign-in.',
  ),
  clause('1.4 How we use non-personal data'),
  subclause(
    '1.4.1 We use non-personal data to understand how our products are used, to correct faults and to make the services more reliable. This data does not tell us who you are.',
  ),
  subclause(
    '1.4.2 If we combine non-personal data with personal data, we treat the result as personal data for as long as the two are combined.',
  ),

  line('2. Your choices'),
  clause(
    '2.1 You can allow or forbid the app to use your location at any time in the settings of your phone. Without it, functions that depend on your location will not be available.',
  ),
  clause(
    '2.2 You can refuse or delete cookies in the settings of your browser or phone. Some pages may then not work as intended.',
  ),

  line('3. Information security'),
  clause(
    'We protect your data against loss, misuse and unauthorised access with technical and organisational measures that are usual in our industry, such as encrypted transfer and restricted access. No method of transfer or storage is completely safe, however. Please choose a strong password and keep it to yourself. If an incident puts your data at risk, we will inform you as the law requires.',
  ),

  line('4. Sharing of information'),
  clause(
    '4.1 We do not sell your personal data, and we do not share it with others except as this statement says or with your consent.',
  ),
  clause('4.2 We may share data without asking for your consent in these cases:'),
  subclause('4.2.1 when a law, a court or a public authority with the power to do so requires it;'),
  subclause(
    '4.2.2 with affiliated companies that process the data on our behalf and are bound by this statement;',
  ),
  subclause(
    '4.2.3 when our company or a part of it is restructured, merged or sold, in which case the new owner must continue to protect your data as this statement says;',
  ),
  subclause(
    '4.2.4 when the data consists only of combined, non-personal figures from which nobody can be recognised;',
  ),
  subclause(
    '4.2.5 with partners that need the data to provide a service to you, such as carriers that deliver goods you have ordered.',
  ),

  line('5. Scope'),
  clause(
    'This statement covers only our own products and services. It does not cover products, services or websites of other parties, even if you reach them through our app. Please read the privacy statements of those parties.',
  ),

  line('6. Minors'),
  clause(
    '6.1 Minors may use our products and services only with the permission and under the supervision of a parent or guardian.',
  ),
  clause(
    '6.2 Minors need the consent of a parent or guardian before they give us any personal data. If we find that we hold data of a minor without this consent, we will delete it as soon as possible.',
  ),

  line('7. Revision of this statement'),
  clause(
    'We may revise this statement from time to time. We will publish the new version in the app and point out important changes clearly. If you continue to use our products and services after a revision has taken effect, you accept the revised statement.',
  ),

  closing(company),
  closing(publisher.privacyDate.en),
])
