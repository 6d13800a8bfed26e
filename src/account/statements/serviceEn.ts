/*
 * Puts together the English user service statement as one HTML string, built once when the module
 * is evaluated. The company data comes from the publisher object and the clauses are literals,
 * which the page function escapes and joins in array order. The helpers decide only indent and
 * emphasis. Clause numbers, and the references from one clause to another, are part of the text,
 * so nothing checks or adjusts them when the order changes. Two headings also carry anchor names,
 * which a link with a fragment can jump to.
 */
import { bold, clause, line, page, subclause } from './page'
import { publisher } from './publisher'

/**
 * Used twice in the first paragraph, once in the welcome and once where the statement says which
 * app it covers. Elsewhere the text just says “the app”, so that paragraph defines the term for
 * the clauses below it. Only strings in backticks insert such values; the other clauses are
 * ordinary single-quoted strings, in which a dollar sign with braces would be printed as it
 * stands. Those strings use curly apostrophes, as in “lawyers’ fees” in section 7, because a
 * straight one would end the string.
 */
const { appName } = publisher
/**
 * The full legal name stands at both ends of the statement: in the first paragraph as the provider
 * of the app and the services, and in the signature just before the date. The English variant is
 * chosen here once, so that the two places can't differ and no Chinese name slips into the English
 * page. The value is inserted as plain text and escaped later together with its paragraph, so
 * markup in it would be shown to the reader rather than applied.
 */
const company = publisher.legalName.en
/**
 * The first paragraph introduces this name in brackets after the legal name, and section 10 uses
 * it again to say whose place of registration decides the governing law and the competent court.
 * Section 10 therefore depends on the definition at the top: if the short name were dropped from
 * the first paragraph, the reader would meet it in section 10 without an explanation. Between the
 * two, the clauses say “we” and “us”, which the same brackets define.
 */
const short = publisher.shortName.en

/**
 * Some clauses refer to others by number, so renumbering has to include them: 2.1 points to
 * section 5, 2.3 to clause 2.1, 3.1.3 to section 4 and 5.2.3 to section 2. A new section before
 * section 4, for instance, would make the references to 4 and 5 wrong. Clauses 5.1.2, 8.2 and 8.3
 * are wrapped in bold inside their paragraph helper, which keeps the indent. The headings of
 * sections 2 and 8 are runs with a name but no href: they become anchors and still look like plain
 * text, because the link colour applies only to anchors with an href.
 */
export const User_Service_Statement_en = page('en', 'User Service Statement', [
  line(
    `Welcome to ${appName}. Please read this statement carefully before you use the ${appName} app and the services that belong to it, in particular the clauses that limit our liability or your rights. The app and the services are provided by ${company} (“${short}”, “we”).`,
  ),
  line(
    'This statement is a binding agreement between you and us. By registering, or by using the app or the services, you confirm that you have the right and the legal capacity to agree to it. If you do not agree, please do not use them.',
  ),

  line('1. Use of the services'),
  clause(
    '1.1 You need an account to use the services. The data you give when you register must be true, complete and your own, and you must keep it up to date.',
  ),
  clause(
    '1.2 You may use the services only for lawful purposes and only in line with this statement and the law that applies to you.',
  ),
  clause(
    '1.3 You must keep your sign-in data secret. You are responsible for everything that is done under your account. Please tell us at once if you believe that somebody else is using it.',
  ),

  line({ text: '2. End-user licence', name: 'licence' }),
  clause(
    '2.1 We grant you a personal, non-exclusive and non-transferable licence to download and install the app on devices that you own or control and to use it there for your own purposes. We may withdraw this licence as section 5 says.',
  ),
  clause('2.2 The following restrictions apply to the licence:'),
  subclause(
    '2.2.1 You may not license, sell, lease, transfer, distribute or otherwise make the app or the services available for the commercial benefit of others.',
  ),
  subclause(
    '2.2.2 You may not modify, translate, decompile, disassemble or otherwise take apart the app or any part of it, except where the law expressly allows it.',
  ),
  subclause(
    '2.2.3 You may not use the app or the services to build a similar or competing product or service.',
  ),
  subclause(
    '2.2.4 You may not remove or change any notice of copyright, trade marks or other ownership in the app or the services.',
  ),
  clause(
    '2.3 The app, the services and all intellectual property rights in them belong to us or to our licensors. Apart from the licence in clause 2.1, this statement gives you no rights in them.',
  ),

  line('3. User content'),
  clause('3.1 Your content'),
  subclause(
    '3.1.1 User content is everything that you upload, create, store or send through the services, such as names, pictures, recordings and settings.',
  ),
  subclause(
    '3.1.2 You alone are responsible for your user content. This includes its accuracy and lawfulness and any consequences that it has for you or for others.',
  ),
  subclause(
    '3.1.3 Your user content is subject to the limits in section 4. We may remove content that goes beyond them, and we are not obliged to keep copies of your content.',
  ),
  clause(
    '3.2 If you send us feedback or suggestions, all rights in them pass to us. We may use them in any way without payment and without an obligation to keep them confidential.',
  ),

  line('4. Limits on your rights'),
  clause(
    '4.1 You may not use the services to create, upload, store or distribute content that does any of the following:',
  ),
  subclause(
    '4.1.1 infringes the intellectual property, privacy or other rights of another person;',
  ),
  subclause('4.1.2 endangers national security or public order;'),
  subclause(
    '4.1.3 incites hatred or discrimination on grounds such as origin, religion, sex or disability;',
  ),
  subclause('4.1.4 is obscene or pornographic, or promotes violence, gambling or other crimes;'),
  subclause('4.1.5 breaks laws and regulations in any other way;'),
  subclause('4.1.6 insults, threatens, harasses or defames another person;'),
  subclause('4.1.7 spreads information that is false or misleading;'),
  subclause('4.1.8 harms minors or takes advantage of them;'),
  subclause('4.1.9 consists of advertising that the recipients have not asked for.'),
  clause('4.2 You also may not do any of the following:'),
  subclause('4.2.1 upload or spread viruses or other software that can harm a system or its data;'),
  subclause('4.2.2 collect data about other users without their consent;'),
  subclause(
    '4.2.3 use automated means to send so many requests that our servers or networks are overloaded;',
  ),
  subclause(
    '4.2.4 gain or try to gain unauthorised access to our servers, to the data on them or to the traffic between them and other users;',
  ),
  subclause('4.2.5 disturb other users or hinder them in their use of the services.'),

  line('5. Change and termination'),
  clause('5.1 Change of the services'),
  subclause(
    '5.1.1 We may change, suspend or close the services or parts of them at any time and without notice.',
  ),
  subclause(
    bold(
      '5.1.2 As far as the law allows, we are not liable to you or to others for the consequences of such a change, suspension or closure.',
    ),
  ),
  clause('5.2 Termination'),
  subclause(
    '5.2.1 This statement applies for as long as you use the app or the services. You can end your use at any time by cancelling your account.',
  ),
  subclause(
    '5.2.2 We may suspend or end your access to the services if you break this statement or if the law requires it.',
  ),
  subclause(
    '5.2.3 When your access ends, the licence in section 2 ends too, and your user content may be deleted. Clauses that by their nature are meant to last, such as those on ownership, indemnity and liability, remain in force.',
  ),

  line('6. Other parties'),
  clause('6.1 Information and services of other parties'),
  subclause(
    '6.1.1 The services may contain links to websites, content and services of other parties. We do not control them and are not responsible for them.',
  ),
  subclause(
    '6.1.2 You use them at your own risk. The terms and the privacy statements of those parties apply to them.',
  ),
  clause('6.2 Other users'),
  subclause(
    '6.2.1 Every user is responsible for his or her own content. We do not check the content of other users and do not vouch for it.',
  ),
  subclause(
    '6.2.2 Your dealings with other users, including people you invite to your home or share devices with, are a matter between you and them. We are not obliged to take part in disputes between users.',
  ),

  line('7. Indemnity'),
  clause(
    'You will indemnify us, our affiliated companies and our staff against claims, losses and reasonable costs, including lawyers’ fees, that arise from:',
  ),
  clause('7.1 your use of the app or the services;'),
  clause('7.2 your user content;'),
  clause('7.3 a breach of this statement by you;'),
  clause('7.4 a breach of the law, or of the rights of another person, by you;'),
  clause('7.5 the use of your account by another person whom you allowed to use it.'),

  line({ text: '8. Disclaimer', name: 'disclaimer' }),
  clause(
    '8.1 As far as the law allows, we are not liable for loss or damage that results from any of the following:',
  ),
  subclause(
    '8.1.1 events beyond our reasonable control, such as natural disasters, war, strikes or acts of public authorities;',
  ),
  subclause(
    '8.1.2 failures of power supplies, telephone networks, internet connections or systems of other parties;',
  ),
  subclause('8.1.3 viruses, attacks or unauthorised access by others in spite of our protection;'),
  subclause(
    '8.1.4 incorrect installation or operation, or the disclosure of your sign-in data by you.',
  ),
  clause(
    bold(
      '8.2 The software is provided “as is” and “as available”. As far as the law allows, we give no warranty, express or implied, that it is free of errors, always available or fit for a particular purpose.',
    ),
  ),
  clause(
    bold(
      '8.3 With the services you can control physical devices such as locks, heaters, curtains and sockets, also from a distance. You are responsible for making sure that doing so is safe for people, animals and property. The services do not replace professional alarm, rescue or medical services.',
    ),
  ),
  clause(
    '8.4 We take reasonable measures to protect your data, but we cannot guarantee that it will never be lost or damaged. Please keep your own copies of data that is important to you.',
  ),

  line('9. Changes to this statement'),
  clause(
    'We may change this statement from time to time. We will publish the new version in the app. If you continue to use the services after a change has taken effect, you accept the changed statement. If you do not accept it, please stop using the services.',
  ),

  line('10. Governing law and disputes'),
  clause(
    `This statement is governed by the law of the place where ${short} is registered. You and we will first try to settle any dispute by negotiation. If this does not succeed, either side may bring the dispute before the competent court of that place, unless mandatory law provides otherwise.`,
  ),

  line('11. Severability'),
  clause(
    'If a provision of this statement is invalid or cannot be enforced, the other provisions remain in force. The provision concerned is replaced by a valid one that comes as close as possible to its purpose.',
  ),

  line('12. Entire agreement'),
  clause(
    '12.1 This statement, together with the privacy statement, is the entire agreement between you and us about the use of the app and the services. It replaces all earlier agreements on this subject.',
  ),
  clause(
    '12.2 If we do not exercise a right under this statement, we do not give it up. You may not transfer your rights and duties under this statement without our written consent.',
  ),

  line(company),
  line(publisher.serviceDate.en),
])
