#pragma once

#include <vector>

#include "service/core/ServiceClient.h"

namespace Quorlimend::Announcement::V1 {

/// Says what the payload of an announcement is: plain text, an address to open, or a rich page.
enum class AnnouncementMultiLangKind : std::int32_t { Text = 0, Link = 1, Html = 2 };

/// An announcement for the players, as the server sends it.
struct AnnouncementOpenAPIModel {
    Zorvan::Guid Id;
    /// If this is 0 or below, the announcement covers the title screen, and players can only quit the game.
    std::int32_t AnnouncementKind = 0;
    Zorvan::DateTimeOffset AvailableSince;
    /// Empty if the announcement never expires.
    std::optional<Zorvan::DateTimeOffset> AvailableUntil;
    std::optional<std::string> MinimumGameVersion;
    V1::AnnouncementMultiLangKind AnnouncementMultiLangKind = V1::AnnouncementMultiLangKind::Text;
    std::optional<std::string> Title;
    std::optional<std::string> Payload;

    static void Describe(Zorvan::JsonMembers<AnnouncementOpenAPIModel>& json);
};

/// HTTP client that fetches the announcements of the title screen.
class AnnouncementClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    /// Fetches all announcements in the server's order, including expired and future ones.
    Zorvan::Task<std::vector<AnnouncementOpenAPIModel>> AnnouncementsAsync(
        Zorvan::CancellationToken cancellation = {}) const;
};

} // namespace Quorlimend::Announcement::V1
