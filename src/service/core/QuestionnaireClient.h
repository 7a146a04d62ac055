#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::Questionnaire::V1 {

/// Names a questionnaire by the address that the game knows it by.
struct QuestionnaireRequest {
    std::optional<std::string> Url;

    static void Describe(Zorvan::JsonMembers<QuestionnaireRequest>& json);
};

/// Names the page on which this player answers a questionnaire.
struct QuestionnaireInfo {
    std::optional<std::string> Url;

    static void Describe(Zorvan::JsonMembers<QuestionnaireInfo>& json);
};

/// Tells whether this player has answered a questionnaire.
struct AnswerStatusReply {
    bool Answered = false;

    static void Describe(Zorvan::JsonMembers<AnswerStatusReply>& json);
};

/// Asks which page belongs to a questionnaire, and whether the player has answered it.
class QuestionnaireClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<QuestionnaireInfo> GetByUrlAsync(const QuestionnaireRequest& body,
                                                  Zorvan::CancellationToken cancellation = {}) const;
    Zorvan::Task<AnswerStatusReply> AnswerStatusAsync(const QuestionnaireRequest& body,
                                                      Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Questionnaire::V1
