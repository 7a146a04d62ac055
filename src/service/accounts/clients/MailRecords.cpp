#include "service/accounts/clients/MailRecords.h"

#include "engine/storage/JsonShape.h"

namespace Quorlimend::MailService::V1 {

using Zorvan::JsonMembers;

void AttachmentProperties::Describe(JsonMembers<AttachmentProperties>& json) {
    json.Member("id", &AttachmentProperties::Id).Member("value", &AttachmentProperties::Value);
}

void Attachment::Describe(JsonMembers<Attachment>& json) {
    json.Member("id", &Attachment::Id)
        .Member("count", &Attachment::Count)
        .Member("properties", &Attachment::Properties)
        .Member("extra", &Attachment::Extra)
        .Member("minVersion", &Attachment::MinVersion);
}

void ApiMailBoxResponse::Describe(JsonMembers<ApiMailBoxResponse>& json) {
    json.Member("mailBoxId", &ApiMailBoxResponse::MailBoxId)
        .Member("title", &ApiMailBoxResponse::Title)
        .Member("content", &ApiMailBoxResponse::Content)
        .Member("sender", &ApiMailBoxResponse::Sender)
        .Member("sendTime", &ApiMailBoxResponse::SendTime)
        .Member("attachments", &ApiMailBoxResponse::Attachments)
        .Member("expiredAt", &ApiMailBoxResponse::ExpiredAt)
        .Member("code", &ApiMailBoxResponse::Code);
}

void ApiMailResponse::Describe(JsonMembers<ApiMailResponse>& json) {
    json.Member("mailBox", &ApiMailResponse::MailBox)
        .Member("isRead", &ApiMailResponse::IsRead)
        .Member("isAccepted", &ApiMailResponse::IsAccepted);
}

void GetMailsRequest::Describe(JsonMembers<GetMailsRequest>&) {}

void GetMailsResponse::Describe(JsonMembers<GetMailsResponse>& json) { json.Member("mails", &GetMailsResponse::Mails); }

void MailsRequest::Describe(JsonMembers<MailsRequest>& json) { json.Member("mailBoxIds", &MailsRequest::MailBoxIds); }

void MailsResponse::Describe(JsonMembers<MailsResponse>& json) {
    json.Member("errCode", &MailsResponse::ErrCode).Member("failedMailBoxIds", &MailsResponse::FailedMailBoxIds);
}

} // namespace Quorlimend::MailService::V1
