#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Describable.h"
#include "tree/spell/Affector.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A spell that waits for some seconds and then plays its stop hook. If it is played again while it waits, the wait
/// starts from the beginning.
class DelaySpellLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(DelaySpellLeaf, TaskSpellLeaf)
public:
    float durationValue = 0; ///< How many seconds the spell waits.
    float timeValue = -1;    ///< Seconds waited so far. Negative while the spell is not waiting.

    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override { StopTimer(probe); }
    void Clear(FProbe* probe = nullptr) override;
    /// Ends the wait without playing the stop hook.
    virtual void Suspend(FProbe* probe);
    virtual float GetDeltaTime() const;

    /// Waits for `timerDuration` seconds and then plays the stop hook. Does not play the play hook.
    void StartTimer(float timerDuration, FProbe* probe);
    void StopTimer(FProbe* probe);
    bool IsPlaying() const { return timeValue > -0.001f; }
    float GetRemainTime() const { return IsPlaying() ? durationValue - timeValue : 0; }
    EAffectFlag GetAffectFlag() const { return IsPlaying() ? EAffectFlag::idle : EAffectFlag::none; }

private:
    RoutineHandle routine;

    Routine Wait(float duration, Ref<FProbe> probe);
};
/// A DelaySpellLeaf that creates its own hooks.
class DelaySpellNativeLeaf : public DelaySpellLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(DelaySpellNativeLeaf, DelaySpellLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    void SetUp() override;
};

/// The settings of a delay.
struct FDelayData {
    float duration = 0; ///< In seconds.
    static void Describe(RecordBuilder<FDelayData>& record);
};

/// Creates delays. Each delay plays one hook immediately and another hook when the time is over.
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
