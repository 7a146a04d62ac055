#pragma once

#include <functional>
#include <vector>

#include "engine/core/Math.h"
#include "service/core/ServiceClient.h"
#include "service/privacy/PrivacyResult.h"

namespace Quorlimend::Agreement::V1 {

/// A text that players must read or accept, such as the privacy policy, with the address of its web page.
struct Agreement {
    std::optional<std::string> Name;
    std::optional<std::string> Url;
    bool IsAuthorized = false; ///< Whether the player must consent to this agreement.

    static void Describe(Zorvan::JsonMembers<Agreement>& json);
};

/// The agreements that belong to one version of the game, such as the privacy policy.
struct AgreementInfo {
    std::optional<std::string> Id;
    std::optional<std::string> GameVersion;
    std::optional<std::vector<Agreement>> Agreements;
    /// The settings of the consent window, if the server sends any.
    Zorvan::Data ModalConfig;

    static void Describe(Zorvan::JsonMembers<AgreementInfo>& json);
};

/// HTTP client that fetches the game's agreements, such as the privacy policy.
class AgreementClient : public Services::Core::ServiceClient {
public:
    using ServiceClient::ServiceClient;

    Zorvan::Task<AgreementInfo> AgreementsGetAsync(Zorvan::CancellationToken cancellation = {}) const;
    /// Does the same as AgreementsGetAsync, but with a POST request. The game never calls this.
    Zorvan::Task<AgreementInfo> AgreementsPostAsync(Zorvan::CancellationToken cancellation = {}) const;

    // Each function below calls a function of PrivacyViewManager. Main thread only.

    /// Calls PrivacyViewManager::InitWithCommonHttpClient. If that throws, logs the exception and returns a failed
    /// PrivacyResult.
    static Zorvan::Task<Privacy::PrivacyResult> Setup();
    static void ShowPopWindow(int sortingOrder, const std::function<void()>& cb);
    static void ShowPrivacyPage(int sortingOrder, std::function<void()> cb);
    static void SetHyperLinkColor(const Zorvan::Color& color);
    static void SetRetryTimes(int times, const std::function<void()>& cb);
    static const Zorvan::Data* GetPrivacyJson();
    static void IsNeedLoading(bool isNeedLoading);
};

} // namespace Quorlimend::Agreement::V1
