#pragma once

#include "service/core/ServiceClient.h"

namespace Quorlimend::Questionnaire::V1 {

/// A request to the server about a questionnaire. Url is the address of the questionnaire.
struct QuestionnaireRequest {
    std::optional<std::string> Url;

    static void Describe(Zorvan::JsonMembers<QuestionnaireRequest>& json);
};

/// The server's reply with the web page on which this player answers the questionnaire.
struct QuestionnaireInfo {
    std::optional<std::string> Url;

    static void Describe(Zorvan::JsonMembers<QuestionnaireInfo>& json);
};

/// Tells whether this player has answered a questionnaire.
struct AnswerStatusReply {
    bool Answered = false;

    static void Describe(Zorvan::JsonMembers<AnswerStatusReply>& json);
};

/// HTTP client for player surveys: which web page to open, and whether the player has answered.
class QuestionnaireClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<QuestionnaireInfo> GetByUrlAsync(const QuestionnaireRequest& body,
                                                  Zorvan::CancellationToken cancellation = {}) const;
    Zorvan::Task<AnswerStatusReply> AnswerStatusAsync(const QuestionnaireRequest& body,
                                                      Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Questionnaire::V1
