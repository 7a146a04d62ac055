#pragma once

#include "engine/scene/Routine.h"
#include "tree/base/Percent.h"
#include "tree/base/Procedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

class CooldownSourceBranch;

/// The settings of a cooldown.
class FCooldownData : public PlainObject {
    ZORVAN_CLASS(FCooldownData, PlainObject)
public:
    float duration = 0; ///< In seconds.
    /// If true, the cooldown counts the time itself and plays its finish hook at the end. If false, its owner must call
    /// Update, which does not play the finish hook.
    bool autoUpdate = false;
    Ptr<CooldownSourceBranch> sourceBranch; ///< The component that contains these settings, or null.
};

/// A condition that forbids a new use until some seconds have passed since the last use.
class CooldownLeaf : public SpellConditionLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CooldownLeaf, SpellConditionLeaf)
public:
    FCooldownData* defineData = nullptr;
    float durationValue = 0; ///< In seconds. A new value takes effect at the next start.
    FProcedure* onFinish = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Play(FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return IsCooldown(); }
    virtual float GetDeltaTime() const;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Starts the cooldown without playing the play hook.
    void StartCooldown(FProbe* probe = nullptr);
    /// Ends the cooldown early, so that CanUse returns true again.
    void StopCooldown(FProbe* probe = nullptr) { timeValue = Idle; }
    void ExecuteFinish(FProbe* probe) { PerformProcedure(onFinish, probe); }
    /// Returns true if use is allowed, because the cooldown is over or was never started.
    bool IsCooldown() const { return timeValue <= -Tolerance || timeValue > currentDuration - Tolerance; }
    /// Returns how much of the cooldown's time has passed.
    Percent GetProgress() const;
    /// Returns how much of the cooldown's time is left.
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

/// A component that holds a cooldown.
class CooldownBranch : public SpellConditionBranch {
    ZORVAN_CLASS(CooldownBranch, SpellConditionBranch)
public:
    CooldownLeaf* GetLeaf() const { return LeafAs<CooldownLeaf>(); }
};
/// A CooldownBranch that creates its own leaf. Content sets the duration.
class CooldownConcreteBranch : public Concrete<CooldownBranch, CooldownLeaf> {
    ZORVAN_CLASS(CooldownConcreteBranch, Concrete<CooldownBranch, CooldownLeaf>)
public:
    void Construct() override;

private:
    FCooldownData* timer = New<FCooldownData>();
};

/// Creates cooldowns. Playing a cooldown starts it and plays `playProcedure`. While the cooldown is running, playing it
/// again does nothing.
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
