#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Guid.h"
#include "engine/storage/DateTimeOffset.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// The records of the in-game mail service, which the game does not call yet.

namespace Quorlimend::MailService::V1 {

/// Whether an operation has succeeded for all of its mails, for some of them, or for none.
enum class MailErrCode : std::int32_t { Ok = 0, PartialOk = 1, Failed = 2 };

/// An extra property of an Attachment: its name and its value.
struct AttachmentProperties {
    std::optional<std::string> Id{};
    std::optional<std::string> Value{};
    static void Describe(Zorvan::JsonMembers<AttachmentProperties>& json);
};

/// An item that the player can take out of a mail, with its quantity.
struct Attachment {
    std::optional<std::string> Id{};
    std::int64_t Count = 0;
    std::optional<std::vector<AttachmentProperties>> Properties{};
    std::optional<std::string> Extra{};
    std::optional<std::string> MinVersion{};
    static void Describe(Zorvan::JsonMembers<Attachment>& json);
};

/// A mail, as the server sends it.
struct ApiMailBoxResponse {
    Zorvan::Guid MailBoxId{};
    std::optional<std::string> Title{};
    std::optional<std::string> Content{};
    std::optional<std::string> Sender{};
    Zorvan::DateTimeOffset SendTime{};
    std::optional<std::vector<Attachment>> Attachments{};
    Zorvan::DateTimeOffset ExpiredAt{};
    std::optional<std::vector<std::string>> Code{};
    static void Describe(Zorvan::JsonMembers<ApiMailBoxResponse>& json);
};

/// A mail, and whether the player has read it and taken its attachments.
struct ApiMailResponse {
    std::optional<ApiMailBoxResponse> MailBox{};
    bool IsRead = false;
    bool IsAccepted = false; ///< Whether the player has taken the attachments.
    static void Describe(Zorvan::JsonMembers<ApiMailResponse>& json);
};

/// A request for the player's mails. It has no parameters.
struct GetMailsRequest {
    static void Describe(Zorvan::JsonMembers<GetMailsRequest>& json);
};

/// The reply with the player's mails.
struct GetMailsResponse {
    std::optional<std::vector<ApiMailResponse>> Mails{};
    static void Describe(Zorvan::JsonMembers<GetMailsResponse>& json);
};

/// A request to mark mails as read, to delete them or to take their attachments.
struct MailsRequest {
    std::optional<std::vector<Zorvan::Guid>> MailBoxIds{};
    static void Describe(Zorvan::JsonMembers<MailsRequest>& json);
};

using ReadMailsRequest = MailsRequest;
using AcceptAttachmentsRequest = MailsRequest;
using DeleteMailsRequest = MailsRequest;

/// The reply to a MailsRequest. FailedMailBoxIds lists the mails for which the operation has failed.
struct MailsResponse {
    MailErrCode ErrCode{};
    std::optional<std::vector<Zorvan::Guid>> FailedMailBoxIds{};
    static void Describe(Zorvan::JsonMembers<MailsResponse>& json);
};

using ReadMailsResponse = MailsResponse;
using AcceptAttachmentsResponse = MailsResponse;
using DeleteMailsResponse = MailsResponse;

} // namespace Quorlimend::MailService::V1
