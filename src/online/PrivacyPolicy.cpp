/*
 * Fetches the agreements, hands them to the privacy module and opens its page above the account
 * screens. The work is one coroutine with two waits, first for the download and then for the setup
 * of the agreement client, and each can end it early. The texts are looked up by key, with a
 * Chinese default passed along.
 */
#include "online/PrivacyPolicy.h"

#include "engine/core/Log.h"
#include "engine/ui/AnyLabel.h"
#include "service/common/Localization.h"
#include "service/core/CustomWebView.h"
#include "service/core/QuorlimendServiceCore.h"
#include "service/core/WebViewClient.h"
#include "service/privacy/AgreementClient.h"
#include "service/privacy/CommonPopWindowView.h"
#include "service/privacy/PrivacyNativeBridge.h"
#include "service/privacy/PrivacyViewManager.h"
#include "service/ui/Widgets.h"
#include "service/ui/adapt/LoadingManager.h"

namespace Zorvan::Online {

using Quorlimend::Agreement::V1::AgreementClient;
using Quorlimend::Services::Core::CustomWebView;
using Quorlimend::Services::Core::WebViewClient;

namespace {

std::string PolicyText(const std::string& key, const std::string& defaultText) {
    return Quorlimend::Localize::Localization::GetInstance().GetNetLocalization(key, defaultText);
}

/// Sets the texts and colors of the panel with the button that opens the browser.
void DressWebView(WebViewClient& client) {
    client.SetToolBarEnable(true, {{.DoneButtonText = PolicyText("privacy/page_done", "完成"),
                                    .TitleText = PolicyText("privacy/summary_title", "协议与隐私"),
                                    .TitleTextColor = Color{0.95f, 0.81f, 0.53f, 1},
                                    .BackgroundColor = Color{0.16f, 0.12f, 0.1f, 1}}});
    client.SetBackGroundColor(Color{0.93f, 0.87f, 0.74f, 1});
    // The button's label belongs to the view's panel, so it is set in this callback, which
    // receives the view, and not on the client.
    client.AttachExtraSettingBeforeShow = [](CustomWebView& view) {
        OstraCommon::UI::FindWidget<AnyLabel>(view.panel->GetNode(), "Page/Open")
            ->SetText(PolicyText("privacy/page_open", "在浏览器中打开"));
    };
}

} // namespace

// Takes the shared_ptr by value, so the core stays alive during both waits.
Task<> ShowPrivacyPolicy(std::shared_ptr<Quorlimend::Services::Core::QuorlimendServiceCore> core) {
    using namespace Quorlimend::Privacy;
    constexpr int aboveAccountScreens = 16000;
    constexpr Color linkColor{0.56f, 0.85f, 1, 1};

    // The spinner also prevents a second click on the button.
    const Ptr spinner = Quorlimend::ScreenAdapt::LoadingManager::GetInstance();
    spinner->Show(nullptr);
    const AgreementClient client("", core->Client.Client.AsHttpClient());
    const auto agreements = client.AgreementsGetAsync();
    // Waits for the task to end without rethrowing its error, so that the code below can hide the
    // spinner and show a message in either case.
    co_await Race(agreements);
    // The spinner may have been destroyed during the wait. Then nothing more is shown.
    if (!spinner) co_return;
    spinner->Hide();
    if (!agreements.IsDone()) {
        Log::Warning("the agreements could not be fetched: ", GetErrorText(agreements.GetError()));
        CommonUIUtils::ShowWindowOneButton(PolicyText("privacy/summary_title", "协议与隐私"),
                                           PolicyText("privacy/unreachable", "无法连接到服务器，请稍后重试。"),
                                           PolicyText("privacy/back", "返回"), nullptr);
        co_return;
    }

    // The client gets its texts and colors before the manager receives it and the page opens.
    DressWebView(*core->WebViewClient);
    PrivacyViewManager::GetInstance().SetWebClient(core->WebViewClient);
    // The page is opened without the agreements as an argument, so they are left here as JSON
    // beforehand.
    PrivacyNativeBridge::Instance->desktopDocument = ToJson(agreements.GetResult());
    const PrivacyResult consent = co_await AgreementClient::Setup();
    // Ends without a message, unlike a failed download.
    if (!consent.isOK) co_return;
    AgreementClient::SetHyperLinkColor(linkColor);
    AgreementClient::ShowPrivacyPage(aboveAccountScreens, nullptr);
}

} // namespace Zorvan::Online
