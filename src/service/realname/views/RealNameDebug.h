#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/tasks/Task.h"
#include "service/common/SceneSingleton.h"
#include "service/realname/RealNameTypes.h"

namespace OstraRealName::Example {

/// A panel for testers, which is drawn over the game. It shows the state of the EasyRealNameAgent, and can change the
/// age, the play time, the clock and the servers. The rule OpenDebugWindow turns it on.
class RealNameDebug final : public OstraCommon::Util::Singleton<RealNameDebug> {
    ZORVAN_CLASS(RealNameDebug, OstraCommon::Util::Singleton<RealNameDebug>)
public:
    /// Whether the tools of this test panel are visible.
    bool isShowDebug = false;
    /// If true, the age in SetRealNameAgeStr replaces the player's real age. An age below 1 means that the player is
    /// not verified.
    bool IsSetRealNameAgeToggle = false;
    std::string SetRealNameAgeStr;
    /// If true, the seconds in SetRealNamePlayTimeStr replace today's play time.
    bool IsSetRealNamePlayTimeToggle = false;
    std::string SetRealNamePlayTimeStr;
    /// If normalRunTime is true, the identity check uses the device's time. If it is false, the identity check uses a
    /// time that this panel sets. This time advances only if continueCustomTime is true.
    bool normalRunTime = true, continueCustomTime = false;
    /// The speed of the identity check's clock while continueCustomTime is true. 1 means real time, and 60 means that
    /// the clock advances by a minute in each second.
    std::int32_t setTimeSpeed = 1;

    /// Simulates a purchase for this number of yuan. Does nothing if the text is not a number above 0.
    static void TryPurchase(const std::string& amount);
    /// Asks the login server with this address, such as "10.0.0.5:7300", which identity server to use, and switches to
    /// that server. If there is no answer, nothing changes.
    static Zorvan::Task<> UseLoginServer(std::string address);

    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    std::string payAmountStr, SetSdkStr;
    std::string birthDataStr, playTimePurchaseDataStr;
    std::optional<Quorlimend::RealName::PlayAnswer> canPlay;
    /// When the clock of the identity check was last advanced, in seconds of real time since program start.
    double lastClockStep = 0;

    void ForceRecords() const;
    void StepClock();

    void Draw();
    void DrawIdentity();
    void DrawPlayTime();
    void DrawClock();
    void DrawServers();
    void DrawFiles();
};

} // namespace OstraRealName::Example
