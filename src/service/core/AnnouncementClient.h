#pragma once

#include <vector>

#include "service/core/ServiceClient.h"

namespace Quorlimend::Announcement::V1 {

/// Says what the payload of an announcement is: plain text, an address to open, or a rich page.
enum class AnnouncementMultiLangKind : std::int32_t { Text = 0, Link = 1, Html = 2 };

/// One piece of news, as the server sends it.
struct AnnouncementOpenAPIModel {
    Zorvan::Guid Id;
    /// An announcement of kind 0 or below blocks the game.
    std::int32_t AnnouncementKind = 0;
    Zorvan::DateTimeOffset AvailableSince;
    /// Empty for an announcement without an end.
    std::optional<Zorvan::DateTimeOffset> AvailableUntil;
    std::optional<std::string> MinimumGameVersion;
    V1::AnnouncementMultiLangKind AnnouncementMultiLangKind = V1::AnnouncementMultiLangKind::Text;
    std::optional<std::string> Title;
    std::optional<std::string> Payload;

    static void Describe(Zorvan::JsonMembers<AnnouncementOpenAPIModel>& json);
};

/// Fetches the maker's news.
class AnnouncementClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    /// Gives all announcements in the server's order, also those that are not valid now.
    Zorvan::Task<std::vector<AnnouncementOpenAPIModel>> AnnouncementsAsync(
        Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Announcement::V1
