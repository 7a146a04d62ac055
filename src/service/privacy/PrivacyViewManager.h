#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/Data.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "service/privacy/PrivacyResult.h"

namespace Quorlimend::Services::Core {
class WebViewClient;
}

namespace Quorlimend::Privacy {

/// Loads the list of the game's agreements, such as the privacy policy, and opens the windows that show them. Does not
/// ask for consent: the phone or the login form does that. Main thread only.
class PrivacyViewManager final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacyViewManager, Zorvan::Component)
public:
    using Action = std::function<void()>;
    using WebViewClient = Services::Core::WebViewClient;

    /// The folder and the file in which a phone may store the list of agreements. Empty until Init or
    /// InitWithCommonHttpClient is called.
    static inline std::string PRIVACY_DIRECTORY, PRIVACY_CACHE_PATH;
    /// retryTimes and onRetryFinish are set by SetRetryTimes, but nothing uses them.
    static inline int retryTimes = 1;
    static inline Zorvan::CallbackList<> onRetryFinish;

    /// Returns the instance. The first call creates it, together with its PrivacyNativeBridge.
    static PrivacyViewManager& GetInstance();

    /// Loads the list of agreements if the game's configuration asks for a privacy policy. If the configuration can't
    /// be read, returns a failure and shows a dialog whose only button ends the game.
    Zorvan::Task<PrivacyResult> InitWithCommonHttpClient();
    /// Does the same as InitWithCommonHttpClient, but throws if the configuration can't be read. The game never calls
    /// this.
    Zorvan::Task<PrivacyResult> Init();
    /// Whether the game has tried to load the list of agreements, even if the list could not be loaded. The game never
    /// calls this.
    bool HasReady() const { return hasReady; }

    // Until the game has tried to load the list of agreements, the three functions below log an error and do nothing.

    /// Opens the phone's window with the agreements, or a PrivacyPopWindow on a desktop. Ignores both arguments.
    void ShowPopWindow(int sortingOrder, const Action& callback);
    /// Shows the list of agreements. The callback runs when the player closes the list.
    void ShowPrivacyPage(int sortingOrder, Action callback);
    /// Returns the list of agreements, or null if it could not be loaded.
    const Zorvan::Data* GetAssetJObject() const;

    /// Opens the web page of an agreement. Does nothing if SetWebClient was not called.
    void OpenAgreement(const std::string& url) const;
    void SetWebClient(std::shared_ptr<WebViewClient> client) { _webViewClient = std::move(client); }
    /// Returns the client that SetWebClient has set, or null. The game never calls this.
    WebViewClient* GetWebviewClient() const { return _webViewClient.get(); }

    void SetHyperLinkColor(const Zorvan::Color& color);
    void SetRetryTimes(int times, const Action& callback);
    /// Sets whether a loading indicator is shown while the list of agreements is loaded.
    void IsNeedLoading(bool isNeedLoading) { _isNeedLoading = isNeedLoading; }
    /// Returns the list of agreements that a phone has stored on the disk, or nothing if there is none. The game never
    /// calls this.
    std::optional<std::string> GetCachePrivacy() const;
    std::string GetLocalArea() const;
    /// Does nothing, because each window closes itself.
    void Close() {}

    void OnCreate() override;

private:
    static inline Zorvan::Ptr<PrivacyViewManager> m_instance;

    std::optional<Zorvan::Data> m_privacyJObject;
    bool hasReady = false;
    bool _isNeedLoading = true;
    std::shared_ptr<WebViewClient> _webViewClient;

    static void SetPaths();
    Zorvan::Task<PrivacyResult> Grant(bool showsPolicy);
    void FetchDocument();
    Zorvan::Task<PrivacyResult> CompleteGrantTask(bool isAgree, std::string extra) const;
    /// Returns whether the game has tried to load the list of agreements. If not, logs an error.
    bool CheckReady() const;
};

} // namespace Quorlimend::Privacy
