/*
 * Connects the events of the agent and the views with handlers, most of which are short and pass
 * the event on. Init runs once: it installs the texts, binds the handlers, initializes
 * OstraRealName and then shows the guide if the rules limit the play time. Later, control arrives
 * through events: requests for a window open the matching view, views that appear or disappear
 * pause or resume the agent, and new results make the agent check again whether the player may
 * play. ResetForTests undoes the binding, so that Init can run again.
 */
#include "service/realname/views/RealNameProgram.h"

#include "engine/content/Assets.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "service/common/ConcreteResources.h"
#include "service/common/ServiceReset.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/agent/OstraRealName.h"
#include "service/realname/rules/RealNameConfigManager.h"
#include "service/realname/views/AdditionInfoView.h"
#include "service/realname/views/CommonAdditionTips.h"
#include "service/realname/views/RealNameDebug.h"
#include "service/realname/views/RealNameGuideView.h"
#include "service/realname/views/VerifyRealNameView.h"
#include "service/realname/views/ViewSteps.h"
#include "service/realname/views/VisitorConfirmView.h"
#include "service/ui/OstraCommonUiAgent.h"
#include "service/ui/OstraSimpleLocalization.h"

namespace OstraRealName::Example {

using namespace Quorlimend::RealName;
using namespace ::OstraRealName::UI;

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { RealNameProgram::GetInstance().ResetForTests(); }));

void RealNameProgram::CreateRealNameProgram() {
    if (Zorvan::Scenes::GetActive().GetName() == "RealName") GetInstance().Init();
}

void RealNameProgram::InstallTexts() {
    using namespace Quorlimend::Localize;
    constexpr const char* path = "service/RealName/RealNameLocalization.csv";
    const auto table = std::make_shared<OstraCommon::Localizaiton::OstraSimpleLocalization>();
    // The language is read once here, so a later change of the static field does not reach this
    // table.
    table->defaultLanguage = language;
    Localization::GetInstance().Inject(table);
    // If the file does not exist, the content is empty and the import is skipped. The table stays
    // injected in that case.
    const std::string content = Zorvan::Assets::Exists(path) ? Zorvan::Assets::ReadText(path) : "";
    if (!content.empty()) Localization::GetInstance().Import_CSV(content, LocalizationUpdateMode::Merge);
}

void RealNameProgram::Init() {
    // The flag is set before the work starts, so a call that arrives while Init is still running
    // returns here, too.
    if (std::exchange(IsInit, true)) return;
    Quorlimend::Log::LogHelper::SetShowLog(Zorvan::Platform::Get().isDebugBuild);
    OstraCommon::UI::OstraCommonUiAgent::GetInst();
    Quorlimend::Resources::ResourcesHelper::GetInstance().Inject(
        std::make_shared<OstraCommon::Wrapper::ConcreteResources>());
    InstallTexts();
    // The handlers are bound before OstraRealName is initialized, so that they do not miss an
    // event that the initialization raises, such as AfterCommonAgentInit.
    Bind(true);
    OstraRealName::GetInst()->Init();

    // Must be set before ShowGuideView, which otherwise returns null on a device where the guide
    // was confirmed before.
    RealNameGuideView::NeedAlwaysGuide = true;
    if (RealNameConfig::GetConfig().LimitsPlayTime()) RealNameGuideView::ShowGuideView();
    Zorvan::Object* canvas = &OstraRealNameUiUtil::GetRealNameCanvas();
    EasyRealNameAgent::ShowLoadingTransformParent = EasyRealNameAgent::ShowLoadingRealNameParent = canvas;
    if (RealNameConfig::GetConfig().OpenDebugWindow) RealNameDebug::GetInst();
}

void RealNameProgram::ResetForTests() {
    // The handlers must be removed before IsInit is cleared for another Init. Otherwise, the next
    // Init would add them a second time, and each event would be handled twice.
    Bind(false);
    IsInit = false;
    language = "Chinese";
    RealNameGuideView::NeedAlwaysGuide = AdditionInfoView::IsShowing = VisitorConfirmView::RefleshWaitTime = false;
    VisitorConfirmView::countDown = VisitorConfirmView::WaitSeconds;
}

void RealNameProgram::Bind(bool isBound) {
    // The same list serves for adding and removing. Remove needs the same pair of object and
    // member function that Add received, so a handler that is added to this list is also removed
    // by ResetForTests.
    const auto bind = [&](auto& event, auto handler) {
        if (isBound)
            event.Add({this, handler});
        else
            event.Remove({this, handler});
    };
    bind(RealNameUiUtil::ShowRealNameWindowEvent, &RealNameProgram::EventShowRealNameWindow);
    bind(RealNameUiUtil::HideRealNameWindowEvent, &RealNameProgram::EventHideRealNameWindow);
    bind(RealNameUiUtil::ShowPlayAdditionWindowEvent, &RealNameProgram::EventShowPlayAdditionWindow);
    bind(RealNameUiUtil::ShowPurchaseAdditionWindowEvent, &RealNameProgram::EventShowPurchaseAdditionWindow);

    bind(EasyRealNameAgent::AdditionEvent, &RealNameProgram::EventAdditon);
    bind(EasyRealNameAgent::VerifyRealNameResultEvent, &RealNameProgram::EventVerifyRealNameResult);
    bind(EasyRealNameAgent::CADPAEvent, &RealNameProgram::EasyRealNameAgentOnCADPAEvent);
    bind(EasyRealNameAgent::RemindMinuteEvent, &RealNameProgram::EventRemindMinute);
    bind(EasyRealNameAgent::GetServerTimeEvent, &RealNameProgram::EventGetServerTime);
    bind(EasyRealNameAgent::EnterPendingEvent, &RealNameProgram::EnterPending);
    // This event has two handlers: the one bound above writes the result to the log, and this one
    // lets the agent check the play time again.
    bind(EasyRealNameAgent::VerifyRealNameResultEvent, &RealNameProgram::AfterVerifyRealNameResultEvent);
    bind(EasyRealNameAgent::GetRealNameEvent, &RealNameProgram::GetRealNameEvent);
    bind(OstraRealName::AfterCommonAgentInit, &RealNameProgram::ApplyDownloadedRules);

    // The four views share one pair of handlers. A view that raises only one event of the pair
    // would leave the agent paused, or resume it too early.
    for (auto* shown : {&VerifyRealNameView::AfterShowView, &VisitorConfirmView::AfterShowView,
                        &AdditionInfoView::AfterShowView, &CommonAdditionTips::AfterShowView})
        bind(*shown, &RealNameProgram::EventAfterViewShow);
    for (auto* hidden : {&VerifyRealNameView::AfterHideView, &VisitorConfirmView::AfterHideView,
                         &AdditionInfoView::AfterHideView, &CommonAdditionTips::AfterHideView})
        bind(*hidden, &RealNameProgram::EventAfterViewHide);
}

void RealNameProgram::ApplyDownloadedRules() {
    // The rules from the cache apply at once, while the download is still running. Init does not
    // wait for the server.
    RealNameConfigManager::SetNetConfigFromCache(false);
    RealNameConfigManager::FetchNetConfig().OnFinished([](const auto& refresh) {
        // The server may be down. The current rules are kept then.
        if (refresh.IsFailed()) LogLine("the rules were not refreshed: {0}", Zorvan::GetErrorText(refresh.GetError()));
    });
}

// In own mode, this opens the form. In channel mode, a toast sends the player to the channel, but
// only if the channel cannot open its own window. In all other cases, nothing happens.
void RealNameProgram::EventShowRealNameWindow(const std::string& calledFrom) {
    const RealNameConfig& config = RealNameConfig::GetConfig();
    if (config.IsOwnMode())
        VerifyRealNameView::ShowRealNameView(calledFrom);
    else if (config.IsChannelMode() && !config.CanChannelPullRealNameWindow)
        ShowToast(Text("realname/register_at_channel", "请前往对应渠道账号进行实名登记后再进入游戏"));
}

void RealNameProgram::EventHideRealNameWindow() { VerifyRealNameView::HideRealNameView(); }

void RealNameProgram::EventShowPlayAdditionWindow(const std::string& tips) { CommonAdditionTips::ShowTips(tips, true); }

void RealNameProgram::EventShowPurchaseAdditionWindow(const std::string& tips) {
    CommonAdditionTips::ShowTips(tips, false);
}

void RealNameProgram::EventShowGetServerTimeFailWindow(const std::string& msg) { EventShowPlayAdditionWindow(msg); }

void RealNameProgram::EventGetServerTime(std::int32_t statusCode, Zorvan::DateTime, const std::string& msg) {
    // A status of 0 means that the time has arrived, which closes the message if one is still
    // there. With any other status, only strict mode shows a message. Otherwise, the failure has
    // no effect here.
    if (statusCode == 0) {
        if (_commonAdditionTipsWithOutRealName) _commonAdditionTipsWithOutRealName->HideView();
    } else if (RealNameSundry::GetUseStricMode()) {
        _commonAdditionTipsWithOutRealName = CommonAdditionTipsWithOutRealName::ShowTips(msg, true);
    }
}

void RealNameProgram::EventAfterViewShow() { EasyRealNameAgent::PauseLogic(); }

void RealNameProgram::EventAfterViewHide() {
    const std::string& refuge = RealNameConfig::GetConfig().AdditionGotoSceneName;
    // The agent stays paused while the player is in the scene that the rules name for players who
    // may not play. If that name is "Lobby", closing a view in "Lobby" keeps the pause, and
    // closing it in "Battle" ends it. With an empty name, the agent resumes in every scene.
    if (refuge.empty() || Zorvan::Scenes::GetActive().GetName() != refuge) EasyRealNameAgent::ResumeLogic();
}

void RealNameProgram::EnterPending() {
    // The answer is ignored, because the call is made for its side effects.
    if (PlayerBirthNameData::CanChangeRealName()) EasyRealNameAgent::CanPlay();
}

void RealNameProgram::AfterVerifyRealNameResultEvent(const VerifyResult& result) {
    if (result.ok && PlayerBirthNameData::CanChangeRealName()) EasyRealNameAgent::CanPlay();
}

void RealNameProgram::EventAdditon() { LogLine("EventAddition"); }

void RealNameProgram::EventVerifyRealNameResult(const VerifyResult& data) {
    LogLine("EventVerifyRealNameResult {0} {1} {2}", BoolText(data.ok), data.message,
            Zorvan::NameOf(data.identifyType));
}

void RealNameProgram::EventRemindMinute(std::int32_t minute) { LogLine("EventRemindMinute {0}", minute); }

void RealNameProgram::EasyRealNameAgentOnCADPAEvent() { LogLine("自动登出账户"); }

void RealNameProgram::GetRealNameEvent(const FetchResult& result) {
    LogLine("GetRealNameEventResult {0}", result.ToString());
}

} // namespace OstraRealName::Example
