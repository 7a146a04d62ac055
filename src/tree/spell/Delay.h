#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Describable.h"
#include "tree/spell/Affector.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A task that waits and then stops. One wait at a time: playing it again begins anew.
class DelaySpellLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(DelaySpellLeaf, TaskSpellLeaf)
public:
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override { StopTimer(probe); }
    void Clear(FProbe* probe = nullptr) override;
    /// Ends the wait without a word.
    virtual void Suspend(FProbe* probe);
    virtual float GetDeltaTime() const;

    void StartTimer(float timerDuration, FProbe* probe);
    void StopTimer(FProbe* probe);
    bool IsPlaying() const { return timeValue > -0.001f; }
    float GetRemainTime() const { return IsPlaying() ? durationValue - timeValue : 0; }
    EAffectFlag GetAffectFlag() const { return IsPlaying() ? EAffectFlag::idle : EAffectFlag::none; }
    float GetDuration() const { return durationValue; }
    void SetDuration(float value) { durationValue = value; }
    float GetTime() const { return timeValue; }
    void SetTime(float value) { timeValue = value; }

private:
    RoutineHandle routine;
    float durationValue = 0;
    float timeValue = -1;

    Routine Wait(float duration, Ref<FProbe> probe);
};

/// The same with hooks of its own.
class DelaySpellNativeLeaf : public DelaySpellLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(DelaySpellNativeLeaf, DelaySpellLeaf)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    void SetUp() override;
};

/// How many seconds a delay waits.
struct FDelayData {
    float duration = 0;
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
