#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Percent.h"
#include "tree/base/Procedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

class CooldownSourceBranch;

/// What content says about a cooldown. Its duration counts in seconds.
class FCooldownData : public PlainObject {
    ZORVAN_CLASS(FCooldownData, PlainObject)
public:
    float GetDuration() const { return duration; }
    /// The leaf counts by itself and tells when it has finished; otherwise its owner calls Update.
    bool IsAutoUpdate() const { return autoUpdate; }
    CooldownSourceBranch* GetSource() const;
    void SetSource(CooldownSourceBranch* value);

private:
    float duration = 0;
    bool autoUpdate = false;
    Ptr<CooldownSourceBranch> sourceBranch;
};

/// Refuses for a while after it was played.
class CooldownLeaf : public SpellConditionLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CooldownLeaf, SpellConditionLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Play(FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return IsCooldown(); }
    virtual float GetDeltaTime() const;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Starts to count at once, without the play procedure; goes idle at once.
    void StartCooldown(FProbe* probe = nullptr);
    void StopCooldown(FProbe* probe = nullptr) { timeValue = Idle; }
    void ExecuteFinish(FProbe* probe) { PerformProcedure(finishProcedurePointer, probe); }
    /// True when it allows: idle, or run out.
    bool IsCooldown() const { return timeValue <= -Tolerance || timeValue > currentDuration - Tolerance; }
    /// How much of the time has passed, and how much is left.
    Percent GetProgress() const;
    Percent GetReverseProgress() const;

    void SetDefine(FCooldownData* value) { defineData = value; }
    /// Counts from the next start on.
    float GetDuration() const { return durationValue; }
    void SetDuration(float value) { durationValue = value; }
    FProcedure* OnFinish() const { return finishProcedurePointer; }

protected:
    void SetUp() override { finishProcedurePointer = NewProcedure(); }

private:
    static constexpr float Tolerance = 0.01f, Idle = -1;

    FCooldownData* defineData = nullptr;
    float durationValue = 0, timeValue = 0, currentDuration = 0;
    FProcedure* finishProcedurePointer = nullptr;
    RoutineHandle updateRoutine;

    bool IsCounting() const { return timeValue > -Tolerance; }
    Routine Count(Ref<FProbe> probe);
};

/// A cooldown on an object.
class CooldownBranch : public SpellConditionBranch {
    ZORVAN_CLASS(CooldownBranch, SpellConditionBranch)
public:
    CooldownLeaf* GetLeaf() const { return LeafAs<CooldownLeaf>(); }
    float GetDurationValue() const { return GetLeaf()->GetDuration(); }
    void SetDurationValue(float value) { GetLeaf()->SetDuration(value); }
};

/// The same with a leaf of its own and an authored duration.
class CooldownConcreteBranch : public Concrete<CooldownBranch, CooldownLeaf> {
    ZORVAN_CLASS(CooldownConcreteBranch, Concrete<CooldownBranch, CooldownLeaf>)
public:
    void Construct() override;

private:
    FCooldownData* timer = New<FCooldownData>();
};

/// Makes cooldowns that play its hook whenever they allow.
class CooldownSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CooldownSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FCooldownData* timer = New<FCooldownData>();
    FProcedureSourceData* playProcedure = New<FProcedureSourceData>();
};

} // namespace Zorvan::Game
