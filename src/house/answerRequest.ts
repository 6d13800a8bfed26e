import { HttpClient, told } from '@/app/cloud'

/** An invitation into a house, or somebody's wish to be let in. */
export interface JoinRequest {
  reqId: string
}

/** True once the cloud has taken the answer. */
export const answerRequest = async ({ reqId }: JoinRequest, agrees: boolean) =>
  !!(await told(
    HttpClient.post(
      '/iot/v7/user/house/pending',
      agrees ? { agreeReqIds: reqId } : { refuseReqIds: reqId },
    ),
  ))
