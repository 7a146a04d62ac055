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

/// Takes the document with the game's agreements from the platform, and opens the windows that show them. The consent
/// itself is asked elsewhere: by the phone's own screen, or by the tick box of the account forms. There is one for the
/// whole process. Main thread only.
class PrivacyViewManager final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacyViewManager, Zorvan::Component)
public:
    using Action = std::function<void()>;
    using WebViewClient = Services::Core::WebViewClient;

    /// Both are set by the consent step.
    static inline std::string PRIVACY_DIRECTORY, PRIVACY_CACHE_PATH;
    /// These are only kept: the platform is asked once.
    static inline int retryTimes = 1;
    static inline Zorvan::CallbackList<> onRetryFinish;

    /// Makes the manager and its bridge on first use.
    static PrivacyViewManager& GetInstance();

    /// The consent step. It grants at once, and fetches the document if the distribution shows one. A configuration
    /// that cannot be read refuses, and leaves the player a dialog that ends the program.
    Zorvan::Task<PrivacyResult> InitWithCommonHttpClient();
    /// Runs the consent step too, but throws if the configuration cannot be read.
    Zorvan::Task<PrivacyResult> Init();
    /// The document was fetched, whether or not it could be used.
    bool HasReady() const { return hasReady; }

    // Before the document is fetched, these three log an error and do nothing.

    /// Asks the platform for its privacy window, which takes neither argument.
    void ShowPopWindow(int sortingOrder, const Action& callback);
    /// Shows the list of agreements. The callback runs when the player closes it.
    void ShowPrivacyPage(int sortingOrder, Action callback);
    /// Returns the document, or null.
    const Zorvan::Data* GetAssetJObject() const;

    /// Shows the page of an agreement. Without a web client nothing opens.
    void OpenAgreement(const std::string& url) const;
    void SetWebClient(std::shared_ptr<WebViewClient> client) { _webViewClient = std::move(client); }
    WebViewClient* GetWebviewClient() const { return _webViewClient.get(); }

    void SetHyperLinkColor(const Zorvan::Color& color);
    void SetRetryTimes(int times, const Action& callback);
    /// Says whether a spinner turns while the document is fetched.
    void IsNeedLoading(bool isNeedLoading) { _isNeedLoading = isNeedLoading; }
    /// Returns the document that the platform has left on the disk, if there is one.
    std::optional<std::string> GetCachePrivacy() const;
    std::string GetLocalArea() const;
    /// Does nothing: each window closes itself.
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
    /// Logs an error while the document has not been fetched.
    bool CheckReady() const;
};

} // namespace Quorlimend::Privacy
