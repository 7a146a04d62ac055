#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/tasks/Task.h"
#include "service/common/SceneSingleton.h"
#include "service/realname/RealNameTypes.h"

namespace OstraRealName::Example {

/// A tester's panel over the game. It shows what the identity agent knows, and bends the age, the play time, the clock
/// and the servers. The rule OpenDebugWindow turns it on.
class RealNameDebug final : public OstraCommon::Util::Singleton<RealNameDebug> {
    ZORVAN_CLASS(RealNameDebug, OstraCommon::Util::Singleton<RealNameDebug>)
public:
    /// The tools are unfolded.
    bool isShowDebug = false;
    /// While its toggle is on, the typed age overrides the record. An age below 1 stands for an unknown one.
    bool IsSetRealNameAgeToggle = false;
    std::string SetRealNameAgeStr;
    /// While its toggle is on, the typed seconds override today's play time.
    bool IsSetRealNamePlayTimeToggle = false;
    std::string SetRealNamePlayTimeStr;
    /// The agent's clock follows that of the device. Otherwise it stands still, unless continueCustomTime is on.
    bool normalRunTime = true, continueCustomTime = false;
    /// How many seconds the agent's clock advances in each real one, while it runs on from a time that was set.
    std::int32_t setTimeSpeed = 1;

    /// Tries to buy for an amount of yuan, as a store would. Anything but a number above 0 is ignored.
    static void TryPurchase(const std::string& amount);
    /// Asks another login server, "10.0.0.5:7300", for the identity server. Where it names none, the present one stays.
    static Zorvan::Task<> UseLoginServer(std::string address);

    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    std::string payAmountStr, SetSdkStr;
    std::string birthDataStr, playTimePurchaseDataStr;
    std::optional<Quorlimend::RealName::PlayAnswer> canPlay;
    /// The real time of the clock's last step, in seconds since the program began.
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
