#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Describable.h"
#include "tree/spell/Affector.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A task that waits and then stops. There is one wait at a time: playing the spell again begins anew.
class DelaySpellLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(DelaySpellLeaf, TaskSpellLeaf)
public:
    float durationValue = 0; ///< Seconds that it waits.
    float timeValue = -1;    ///< Seconds that it has waited; below 0 while it does not wait.

    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override { StopTimer(probe); }
    void Clear(FProbe* probe = nullptr) override;
    /// Ends the wait without performing the stop procedure.
    virtual void Suspend(FProbe* probe);
    virtual float GetDeltaTime() const;

    /// Waits for so many seconds, without the play procedure.
    void StartTimer(float timerDuration, FProbe* probe);
    void StopTimer(FProbe* probe);
    bool IsPlaying() const { return timeValue > -0.001f; }
    float GetRemainTime() const { return IsPlaying() ? durationValue - timeValue : 0; }
    EAffectFlag GetAffectFlag() const { return IsPlaying() ? EAffectFlag::idle : EAffectFlag::none; }

private:
    RoutineHandle routine;

    Routine Wait(float duration, Ref<FProbe> probe);
};
/// A delay with hooks of its own.
class DelaySpellNativeLeaf : public DelaySpellLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(DelaySpellNativeLeaf, DelaySpellLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    void SetUp() override;
};

/// Holds what content says about a delay.
struct FDelayData {
    float duration = 0; ///< In seconds.
    static void Describe(RecordBuilder<FDelayData>& record);
};

/// Makes delays that play one hook at once and another when the time is over.
class DelaySpellSourceBranch : public TaskSpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(DelaySpellSourceBranch, TaskSpellSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FDelayData delay;
    FTaskCase* taskCase = New<FTaskCase>();
};

} // namespace Zorvan::Game
