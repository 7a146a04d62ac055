#pragma once

#include <cstdint>
#include <string>

#include "engine/core/DateTime.h"
#include "engine/core/Object.h"
#include "service/common/Singleton.h"

namespace Quorlimend::RealName {
struct FetchResult;
struct VerifyResult;
} // namespace Quorlimend::RealName

namespace OstraRealName::UI {
class CommonAdditionTipsWithOutRealName;
}

namespace OstraRealName::Example {

/// Sets up the identity check: connects the EasyRealNameAgent with its views, pauses the agent while a view is open,
/// and loads the texts. The game calls Init at its first login.
class RealNameProgram final : public Quorlimend::Common::Singleton<RealNameProgram> {
public:
    static inline bool IsInit = false;
    /// The language of the texts, which is the name of a column in the text table. Set this before InstallTexts is
    /// called.
    static inline std::string language = "Chinese";

    /// Calls Init if the active scene is called "RealName", which was made for trying out the identity check. The game
    /// never calls this.
    static void CreateRealNameProgram();
    /// Loads the texts of the identity and privacy screens, which are then available through Localization. Init calls
    /// this, too.
    static void InstallTexts();

    /// Sets up the identity check. Only the first call does this. The EasyRealNameAgent starts in the next frame.
    void Init();
    /// Removes the handlers that Init has added, and resets the global state of the views.
    void ResetForTests();

    /// Shows the message in the dialog for play limits. The game never calls this.
    void EventShowGetServerTimeFailWindow(const std::string& msg);

private:
    /// The message that the server's time is missing. The message is closed when the time arrives. May be null.
    Zorvan::Ptr<UI::CommonAdditionTipsWithOutRealName> _commonAdditionTipsWithOutRealName;

    void Bind(bool isBound);
    void ApplyDownloadedRules();

    void EventShowRealNameWindow(const std::string& calledFrom);
    void EventHideRealNameWindow();
    void EventShowPlayAdditionWindow(const std::string& tips);
    void EventShowPurchaseAdditionWindow(const std::string& tips);
    void EventGetServerTime(std::int32_t statusCode, Zorvan::DateTime dateTime, const std::string& msg);
    void EventAfterViewShow();
    void EventAfterViewHide();

    // The two handlers below call EasyRealNameAgent::CanPlay, which reports a minor's play time if a report is due.
    void EnterPending();
    void AfterVerifyRealNameResultEvent(const Quorlimend::RealName::VerifyResult& result);

    // The handlers below only write to the log.
    void EventAdditon();
    void EventVerifyRealNameResult(const Quorlimend::RealName::VerifyResult& data);
    void EventRemindMinute(std::int32_t minute);
    void EasyRealNameAgentOnCADPAEvent();
    void GetRealNameEvent(const Quorlimend::RealName::FetchResult& result);
};

} // namespace OstraRealName::Example
