#pragma once

#include <functional>
#include <vector>

#include "engine/core/Math.h"
#include "service/core/ServiceClient.h"
#include "service/privacy/PrivacyResult.h"

namespace Quorlimend::Agreement::V1 {

/// One agreement, with the address of its page.
struct Agreement {
    std::optional<std::string> Name;
    std::optional<std::string> Url;
    bool IsAuthorized = false;

    static void Describe(Zorvan::JsonMembers<Agreement>& json);
};

/// One version of the game's agreements.
struct AgreementInfo {
    std::optional<std::string> Id;
    std::optional<std::string> GameVersion;
    std::optional<std::vector<Agreement>> Agreements;
    /// The settings of the consent window, if the server sends any.
    Zorvan::Data ModalConfig;

    static void Describe(Zorvan::JsonMembers<AgreementInfo>& json);
};

/// Fetches the agreements that a player is asked to accept.
class AgreementClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<AgreementInfo> AgreementsGetAsync(Zorvan::CancellationToken cancellation = {}) const;
    Zorvan::Task<AgreementInfo> AgreementsPostAsync(Zorvan::CancellationToken cancellation = {}) const;

    // These hand on to the PrivacyViewManager, which says what they do. Main thread only.

    /// Runs the consent step. What that throws is logged, and counts as a refusal.
    static Zorvan::Task<Privacy::PrivacyResult> Setup();
    static void ShowPopWindow(int sortingOrder, const std::function<void()>& cb);
    static void ShowPrivacyPage(int sortingOrder, std::function<void()> cb);
    static void SetHyperLinkColor(const Zorvan::Color& color);
    static void SetRetryTimes(int times, const std::function<void()>& cb);
    static const Zorvan::Data* GetPrivacyJson();
    static void IsNeedLoading(bool isNeedLoading);
};

} // namespace Quorlimend::Agreement::V1
