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

/// Puts the identity check together: it connects the agent with its views, keeps the agent paused while one of them is
/// open, installs the texts and starts the driver. The game calls Init at its first login.
class RealNameProgram final : public Quorlimend::Common::Singleton<RealNameProgram> {
public:
    static inline bool IsInit = false;
    /// The column of the text table that is shown. Set it before the texts are installed.
    static inline std::string language = "Chinese";

    /// Runs Init if the active scene is the one for trying the identity check by itself.
    static void CreateRealNameProgram();
    /// Hands the table of the identity and privacy screens to the shared text facade. Init does that too.
    static void InstallTexts();

    /// Does its work once. The agent starts in the next frame.
    void Init();
    /// Undoes what Init has bound, and forgets what the views keep for the whole process.
    void ResetForTests();

    /// Shows the message as a play limit. Nothing is bound to this; strict mode has a prompt of its own.
    void EventShowGetServerTimeFailWindow(const std::string& msg);

private:
    /// The prompt that the next successful fetch of the server's time closes.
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
    void EnterPending();
    void AfterVerifyRealNameResultEvent(const Quorlimend::RealName::VerifyResult& result);

    // These only write to the log.
    void EventAdditon();
    void EventVerifyRealNameResult(const Quorlimend::RealName::VerifyResult& data);
    void EventRemindMinute(std::int32_t minute);
    void EasyRealNameAgentOnCADPAEvent();
    void GetRealNameEvent(const Quorlimend::RealName::FetchResult& result);
};

} // namespace OstraRealName::Example
