/**
 * Error for unusable input; it carries the HTTP status 400.
 */
export class BadRequest extends Error {
  readonly statusCode = 400
}
