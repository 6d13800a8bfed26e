/*
 * Turns a result code of the cloud into a translated sentence for the user. The table maps known
 * codes to text keys, and the function looks the code up, translates the key when called, and
 * falls back to a general sentence for codes that aren't listed.
 */
import { lan_str, withUnit, type TextKey } from '@/i18n'

/**
 * Different codes may share a text: 20102 and 20112 both show the wrong password message. Success
 * (0) has no entry, so the function is meant for failed replies only.
 */
const texts: Record<number, TextKey> = {
  20142: 'error_code_bound_too_late',
  10601: 'upgrade_gateway_internal_exception',
  10602: 'error_code_illegal_format',
  10603: 'error_code_illegal_length',
  10604: 'error_code_null',
  10605: 'error_code_parameter_illegal',
  10606: 'error_code_add_token_error',
  20101: 'log_in_no_account_2',
  20102: 'log_in_password_error_2',
  20103: 'error_code_token_error',
  20104: 'error_code_username_used',
  20105: 'registered_existed',
  20106: 'error_code_phone_number_not_certified',
  20107: 'registered_email_existed_1',
  20108: 'error_code_email_not_certified',
  20109: 'registered_Verification_code_error',
  20110: 'error_code_device_no',
  20111: 'error_code_no_gateway',
  20112: 'log_in_password_error_2',
  20113: 'error_code_not_administrator',
  20114: 'error_code_is_banding',
  20115: 'upgrade_gateway_no_band',
  20116: 'error_code_device_illegal',
  20117: 'error_code_relationship',
  20118: 'error_code_authorized',
  20119: 'error_code_authorization_failed',
  20120: 'upgrade_gateway_chose_failure',
  20121: 'upgrade_gateway_bang_invalid',
  20122: 'error_code_code_invalid',
  20123: 'error_code_code_invalid_hint',
  20124: 'error_code_request_failed',
  20127: 'error_code_key_value_failed',
  20130: 'add_device_off_line',
  1000001: 'error_code_request_parameter_failed',
  1000002: 'error_code_insufficient_permissions',
  1000003: 'error_code_signature_error',
  1000004: 'error_code_token_lapse',
  2000001: 'log_in_have_account',
  2000002: 'log_in_no_account_2',
  2000003: 'error_code_insufficient_permissions',
  2000004: 'registered_Verification_code_error',
  2000005: 'log_in_wrong_account_or_password',
  2000006: 'error_code_device_no',
  2000008: 'error_code_banding_other',
  2000009: 'upgrade_no_band_email_phone',
  2000011: 'error_code_new_old_password',
  2000012: 'error_code_old_password_error',
  2000014: 'upgrade_gateway_partner',
  2000028: 'error_code_account_locked',
  2000029: 'login_code_1',
  2000122: 'error_code_out_of_range',
  2000140: 'error_code_cannot_deleted',
  2000141: 'error_code_keep_one',
  3000001: 'error_code_out_of_range',
  3000002: 'error_code_userid_out',
  3000003: 'error_code_not_exist',
  3000010: 'error_code_quantity_out',
  3000011: 'error_code_created_house',
  3000012: 'error_code_cannot_invite',
  3000013: 'error_code_join_house',
}

/** Returns the error text that the user sees for a result code of the cloud. */
export function parserErrorCode(code: string | number): string {
  // Accepts the code as text or number: "20101" and 20101 find the same entry. Text without
  // leading digits gives NaN, which matches no entry.
  const number = parseInt(String(code), 10)
  // May be undefined despite the declared type, because a `Record` with number keys doesn't show
  // that an entry can be missing.
  const key = texts[number]
  if (key) return lan_str(key)
  // For example, 99999 isn't listed, so the sentence is followed by that code in brackets. An
  // empty code leaves the brackets out, as there would be nothing to show in them.
  const sentence = lan_str('error_code_description_missing')
  // Unknown code: shows the code itself after the text, so that the user can pass it on to support.
  return code === '' ? sentence : `${sentence} (${withUnit(code)})`
}
