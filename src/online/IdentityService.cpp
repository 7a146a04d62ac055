/*
 * Connects the game's account interface to the identity agent, passing calls down and the agent's
 * events back up. PrepareIdentity sets the wrapper, language and rules, InitRealName then starts
 * the agent and subscribes to its events, and SetRealNameUid begins the check for each player who
 * logs in. The agent's state is static, so it is shared by the whole program and does not end with
 * this object.
 */
#include "online/IdentityService.h"

#include "engine/core/Assert.h"
#include "framework/texts/CultureText.h"
#include "game/accounts/AccountEntrance.h"
#include "online/IdentityPause.h"
#include "service/common/CommonAgent.h"
#include "service/common/CommonUiUtil.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/views/OstraRealNameUiUtil.h"
#include "service/realname/views/RealNameGuideView.h"
#include "service/realname/views/RealNameInfoBtn.h"
#include "service/realname/views/RealNameProgram.h"

namespace Zorvan::Online {

using OstraRealName::Example::RealNameProgram;
using OstraRealName::UI::OstraRealNameUiUtil;
using Quorlimend::RealName::EasyRealNameAgent;
using Quorlimend::RealName::Wrapper::RealNameWrapper;

// The events are static and outlive this object. A listener left in them would be called on a
// destroyed service.
IdentityService::~IdentityService() {
    EasyRealNameAgent::VerifyRealNameResultEvent.Remove({this, &IdentityService::OnVerified});
    EasyRealNameAgent::GetRealNameEvent.Remove({this, &IdentityService::OnRecordFetched});
    Quorlimend::UI::CommonUiUtil::OpenScene.Remove({this, &IdentityService::OnOpenScene});
}

void IdentityService::PrepareIdentity() {
    using Quorlimend::RealName::RealNameSundry;
    OstraCommon::Util::CommonAgent::Init("");
    RealNameWrapper::SetWrapper(std::make_shared<OstraRealName::OstraRealNameWrapper>(), true);
    RealNameProgram::language = Runtime::CultureText::IsEnglish() ? "English" : "Chinese";
    RealNameProgram::InstallTexts();
    RealNameSundry::NeedConfirmIdCardLocal = true;
    // Turns off strict mode. It waits for the time from a server, which this game never fetches, so rules that need the
    // time would not limit anything.
    RealNameSundry::SetUseStricMode(false);
}

void IdentityService::SetRealNameUid(const std::string& uid) {
    // The previous player's check is ended before the uid changes, and OnLogin comes after SetUid
    // so that it works with the new uid. Before InitRealName there is nothing to pause.
    if (IsRealNameInit()) PauseRealNameLogic();
    RealNameWrapper::GetWrapper().SetUid(uid);
    EasyRealNameAgent::OnLogin();
    // The canvas or the button may not exist, and then the login continues without showing it.
    if (const Node* canvas = OstraRealNameUiUtil::FindRealNameCanvas())
        if (auto* button = canvas->GetBelow<OstraRealName::UI::RealNameInfoBtn>()) button->ShowView();
}

bool IdentityService::IsRealNameInit() const { return RealNameProgram::IsInit; }

void IdentityService::InitRealName() {
    ZORVAN_ASSERT(!IsRealNameInit()); // a second call would add the listeners twice
    RealNameProgram::GetInstance().Init();
    // Put on the identity canvas itself, where it checks in every late frame whether a view is
    // open and pauses the game.
    OstraRealNameUiUtil::GetRealNameCanvas().Add<IdentityPause>();
    EasyRealNameAgent::VerifyRealNameResultEvent.Add({this, &IdentityService::OnVerified});
    EasyRealNameAgent::GetRealNameEvent.Add({this, &IdentityService::OnRecordFetched});
    Quorlimend::UI::CommonUiUtil::OpenScene.Add({this, &IdentityService::OnOpenScene});
}

void IdentityService::ResumeRealNameLogic() { EasyRealNameAgent::ResumeLogic(); }

void IdentityService::PauseRealNameLogic() {
    EasyRealNameAgent::OnLogout();
    OstraRealNameUiUtil::HideAll();
}

// A failed check is reported through isSuccess and the message, so callers must look at the
// record.
Task<Game::RealNameRecord> IdentityService::GetRealNameInfo() {
    const Quorlimend::RealName::Outcome outcome = co_await EasyRealNameAgent::GetRealNameInfo();
    co_return Game::RealNameRecord{outcome.ok, outcome.message};
}

// Turns the record back into the agent's own outcome, so the result of GetRealNameInfo can be
// passed in unchanged.
void IdentityService::CheckCADPALimit(const Game::RealNameRecord& record) {
    EasyRealNameAgent::CheckCADPALimit({record.isSuccess, record.message}, false);
}

// Returns false if no guide is on the screen. In that case onConfirm is dropped and will not be
// called, so the caller must continue by itself.
bool IdentityService::AwaitRealNameGuide(std::function<void()> onConfirm) {
    const auto* guide = OstraRealNameUiUtil::FindShownView<OstraRealName::UI::RealNameGuideView>();
    if (guide) guide->ConfirmBtn->onClick.AddListener(std::move(onConfirm));
    return guide != nullptr;
}

void IdentityService::OnOpenScene(const std::string& scene) {
    // Logs out, because no player is signed in on the title.
    if (scene == "title") Game::AccountEntrance::Get()->Logout();
}

} // namespace Zorvan::Online
