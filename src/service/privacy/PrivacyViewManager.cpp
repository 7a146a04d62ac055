#include "service/privacy/PrivacyViewManager.h"

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "service/common/ServiceReset.h"
#include "service/config/SdkConfigManager.h"
#include "service/core/WebViewClient.h"
#include "service/privacy/CommonPopWindowView.h"
#include "service/privacy/LocalizeManager.h"
#include "service/privacy/PrivacyNativeBridge.h"
#include "service/privacy/PrivacyWindows.h"
#include "service/ui/adapt/LoadingManager.h"

namespace Quorlimend::Privacy {

using ScreenAdapt::LoadingManager;
using Zorvan::Task;

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    PrivacyViewManager::retryTimes = 1;
    PrivacyViewManager::onRetryFinish.Clear();
}));

namespace {

/// Whether the game's configuration asks for a privacy policy. Throws if the configuration or its AdditionalRules are
/// missing.
bool ReadPolicySwitch() {
    const auto config = DuveRed::Config::SdkConfigManager::GetGameConfig();
    if (!config || !config->Distro.AdditionalRules)
        throw std::runtime_error("the configuration does not say whether a privacy policy is shown");
    return config->Distro.AdditionalRules->ShowPrivacyPolicy;
}

} // namespace

PrivacyViewManager& PrivacyViewManager::GetInstance() {
    if (!m_instance) {
        Zorvan::Node& node = Zorvan::Node::Make("PrivacyComponent");
        node.Add<PrivacyViewManager>();
        node.Add<PrivacyNativeBridge>();
    }
    return *m_instance;
}

void PrivacyViewManager::OnCreate() {
    m_instance = this;
    Zorvan::Scenes::Keep(GetNode());
}

void PrivacyViewManager::SetPaths() {
    PRIVACY_DIRECTORY = std::filesystem::path(Zorvan::Folders::GetPersistent()) / "Privacy";
    PRIVACY_CACHE_PATH = PRIVACY_DIRECTORY + "/cache.txt";
}

Task<PrivacyResult> PrivacyViewManager::InitWithCommonHttpClient() {
    SetPaths();
    bool showsPolicy = false;
    try {
        showsPolicy = ReadPolicySwitch();
    } catch (const std::exception&) {
        Zorvan::Log::Info("隐私V2 游戏配置解析错误");
        const LocalizeManager& texts = LocalizeManager::GetInstance();
        CommonUIUtils::ShowWindowOneButton(texts.GetLocalTextById(LocalizeManager::Error),
                                           texts.GetLocalTextById(LocalizeManager::BadGameConfig),
                                           texts.GetLocalTextById(LocalizeManager::Exit), &Zorvan::Scenes::Quit);
        hasReady = false;
        return CompleteGrantTask(false, "游戏配置解析错误");
    }
    return Grant(showsPolicy);
}

Task<PrivacyResult> PrivacyViewManager::Init() {
    SetPaths();
    return Grant(ReadPolicySwitch());
}

Task<PrivacyResult> PrivacyViewManager::Grant(bool showsPolicy) {
    hasReady = showsPolicy;
    if (!showsPolicy) {
        const std::string news = "隐私V2 在当前渠道配置已关闭！如需开启请前往中台配置面板勾选 ShowPrivacyPolicy 开关！";
        Zorvan::Log::Info(news);
        return CompleteGrantTask(true, news);
    }
    Zorvan::Log::Info("隐私V2功能 在当前渠道配置已开启！如需关闭请前往中台配置面板取消勾选 ShowPrivacyPolicy 开关！");
    FetchDocument();
    return CompleteGrantTask(true, "安卓原生");
}

void PrivacyViewManager::FetchDocument() {
    if (LoadingManager* spinner = _isNeedLoading ? LoadingManager::GetInstance() : nullptr) spinner->Show(nullptr);
    const std::string json = PrivacyNativeBridge::Instance->GetPrivacyJson();
    Zorvan::Log::Info("获取到安卓的隐私配置:\n", json);
    if (json.empty())
        return Zorvan::Log::Info("[中台] 获取到安卓的隐私配置为空,请检查是否没有设置安卓的隐私启动Activity");
    try {
        Zorvan::Data document = Zorvan::Data::Parse(json);
        if (!document.IsRecord()) throw Zorvan::DataError("expected a record", 1);
        m_privacyJObject = std::move(document);
    } catch (const Zorvan::DataError&) {
        Zorvan::Log::Info("[中台] 从安卓原生解析隐私数据错误！");
    }
}

Task<PrivacyResult> PrivacyViewManager::CompleteGrantTask(bool isAgree, std::string extra) const {
    if (LoadingManager* spinner = _isNeedLoading ? LoadingManager::GetInstance() : nullptr) spinner->Hide();
    return Task<PrivacyResult>::FromResult(PrivacyResult{isAgree, std::move(extra)});
}

bool PrivacyViewManager::CheckReady() const {
    if (!hasReady) Zorvan::Log::Error("中台 隐私模块 行为：ShowPopWindow Reason:还未获取到隐私数据!");
    return hasReady;
}

void PrivacyViewManager::ShowPopWindow(int, const Action&) {
    if (CheckReady()) PrivacyNativeBridge::Instance->ShowAndroidPrivacyWindow();
}

void PrivacyViewManager::ShowPrivacyPage(int sortingOrder, Action callback) {
    if (!CheckReady()) return;
    if (PrivacySumWindow* window = PrivacySumWindow::GetInstance())
        window->Show(&GetNode(), sortingOrder, std::move(callback));
}

const Zorvan::Data* PrivacyViewManager::GetAssetJObject() const {
    return CheckReady() && m_privacyJObject ? &*m_privacyJObject : nullptr;
}

void PrivacyViewManager::OpenAgreement(const std::string& url) const {
    if (url.empty()) Zorvan::Log::Error("错误，链接为空");
    if (_webViewClient) _webViewClient->Show(Zorvan::Replace(url, "\"", ""), true);
}

void PrivacyViewManager::SetHyperLinkColor(const Zorvan::Color& color) {
    if (PrivacyPopWindow* window = PrivacyPopWindow::GetInstance()) window->SetHyperLinkColorHtml(color);
}

void PrivacyViewManager::SetRetryTimes(int times, const Action& callback) {
    retryTimes = times;
    if (callback) onRetryFinish.Add(callback);
}

std::optional<std::string> PrivacyViewManager::GetCachePrivacy() const {
    if (std::filesystem::exists(PRIVACY_CACHE_PATH)) return Zorvan::Files::ReadText(PRIVACY_CACHE_PATH);
    Zorvan::Log::Info("缓存路径", PRIVACY_CACHE_PATH, "未获取到隐私的缓存，可能是第一次安装");
    return std::nullopt;
}

std::string PrivacyViewManager::GetLocalArea() const { return LocalizeManager::GetLocalArea(); }

} // namespace Quorlimend::Privacy
