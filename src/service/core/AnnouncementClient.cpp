/*
 * Fetches the announcements with a single GET request and maps their JSON members to
 * AnnouncementOpenAPIModel.
 */
#include "service/core/AnnouncementClient.h"

namespace Quorlimend::Announcement::V1 {

using Zorvan::CancellationToken;
using Zorvan::Task;

void AnnouncementOpenAPIModel::Describe(Zorvan::JsonMembers<AnnouncementOpenAPIModel>& json) {
    json.Member("id", &AnnouncementOpenAPIModel::Id);
    json.Member("announcementKind", &AnnouncementOpenAPIModel::AnnouncementKind);
    json.Member("availableSince", &AnnouncementOpenAPIModel::AvailableSince);
    // Like the version, title and payload, this is a std::optional, so check that it holds a value
    // before using it.
    json.Member("availableUntil", &AnnouncementOpenAPIModel::AvailableUntil);
    json.Member("minimumGameVersion", &AnnouncementOpenAPIModel::MinimumGameVersion);
    json.Member("announcementMultiLangKind", &AnnouncementOpenAPIModel::AnnouncementMultiLangKind);
    json.Member("title", &AnnouncementOpenAPIModel::Title);
    json.Member("payload", &AnnouncementOpenAPIModel::Payload);
}

Task<std::vector<AnnouncementOpenAPIModel>> AnnouncementClient::AnnouncementsAsync(
    CancellationToken cancellation) const {
    // The list is passed on unfiltered, so the caller has to compare the dates and
    // MinimumGameVersion itself.
    return Send<std::vector<AnnouncementOpenAPIModel>>("GET", "/Announcement/Announcements", std::move(cancellation));
}

} // namespace Quorlimend::Announcement::V1
