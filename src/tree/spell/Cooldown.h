#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Percent.h"
#include "tree/base/Procedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

class CooldownSourceBranch;

/// Holds what content says about a cooldown.
class FCooldownData : public PlainObject {
    ZORVAN_CLASS(FCooldownData, PlainObject)
public:
    float duration = 0; ///< In seconds.
    /// Lets the leaf count by itself and tell when it has finished. Otherwise its owner calls Update.
    bool autoUpdate = false;
    Ptr<CooldownSourceBranch> sourceBranch; ///< The source that holds the record, or null.
};

/// Refuses for a while after it was played.
class CooldownLeaf : public SpellConditionLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CooldownLeaf, SpellConditionLeaf)
public:
    FCooldownData* defineData = nullptr;
    float durationValue = 0; ///< In seconds. A change counts from the next start on.
    FProcedure* onFinish = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Play(FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return IsCooldown(); }
    virtual float GetDeltaTime() const;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Begins to count at once, without the play procedure.
    void StartCooldown(FProbe* probe = nullptr);
    /// Ends the count, so that the cooldown allows again.
    void StopCooldown(FProbe* probe = nullptr) { timeValue = Idle; }
    void ExecuteFinish(FProbe* probe) { PerformProcedure(onFinish, probe); }
    /// Returns true when the cooldown allows: it is idle, or has run out.
    bool IsCooldown() const { return timeValue <= -Tolerance || timeValue > currentDuration - Tolerance; }
    /// Returns how much of the time has passed.
    Percent GetProgress() const;
    /// Returns how much of the time is left.
    Percent GetReverseProgress() const;

protected:
    void SetUp() override { onFinish = NewProcedure(); }

private:
    static constexpr float Tolerance = 0.01f, Idle = -1;

    float timeValue = 0, currentDuration = 0;
    RoutineHandle updateRoutine;

    bool IsCounting() const { return timeValue > -Tolerance; }
    Routine Count(Ref<FProbe> probe);
};

/// A cooldown on an object.
class CooldownBranch : public SpellConditionBranch {
    ZORVAN_CLASS(CooldownBranch, SpellConditionBranch)
public:
    CooldownLeaf* GetLeaf() const { return LeafAs<CooldownLeaf>(); }
};
/// A cooldown on an object, with a leaf of its own and an authored duration.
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
