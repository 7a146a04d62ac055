/*
 * Asks the server about a questionnaire, which is identified by its address. Both calls post a
 * QuestionnaireRequest and differ in path and reply type.
 */
#include "service/core/QuestionnaireClient.h"

namespace Quorlimend::Questionnaire::V1 {

using Zorvan::CancellationToken;
using Zorvan::Task;

void QuestionnaireRequest::Describe(Zorvan::JsonMembers<QuestionnaireRequest>& json) {
    json.Member("url", &QuestionnaireRequest::Url);
}

void QuestionnaireInfo::Describe(Zorvan::JsonMembers<QuestionnaireInfo>& json) {
    // Shares its JSON name with the request, but holds the page to open for this player.
    json.Member("url", &QuestionnaireInfo::Url);
}

void AnswerStatusReply::Describe(Zorvan::JsonMembers<AnswerStatusReply>& json) {
    json.Member("answered", &AnswerStatusReply::Answered);
}

Task<QuestionnaireInfo> QuestionnaireClient::GetByUrlAsync(const QuestionnaireRequest& body,
                                                           CancellationToken cancellation) const {
    return Send<QuestionnaireInfo>("POST", "/Questionnaire/GetByUrl", body, std::move(cancellation));
}

Task<AnswerStatusReply> QuestionnaireClient::AnswerStatusAsync(const QuestionnaireRequest& body,
                                                               CancellationToken cancellation) const {
    // Expects the questionnaire's own address in body, as GetByUrlAsync does, and not the Url from
    // that method's reply.
    return Send<AnswerStatusReply>("POST", "/Questionnaire/AnswerStatus", body, std::move(cancellation));
}

} // namespace Quorlimend::Questionnaire::V1
