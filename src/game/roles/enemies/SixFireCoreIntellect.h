#pragma once

#include "game/roles/enemies/BossIntellect.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

/// Settings that define when a boss becomes furious and how it then attacks.
struct FSixFireCoreIntellectData {
    /// A range of speeds in units per second. It has no effect: the boss moves with the speed of its patrol settings.
    float moveSpeed = 1, moveSpeedHigh = 0;
    /// When the boss's health falls below this fraction of its maximum, the boss becomes furious.
    float furyHealthCent = 0.5f;
    /// The animation of the basic attack while the boss is furious.
    Ptr<AnimationClip> furyClip;

    float RandMoveSpeed() const { return RandFloat::GetRand(moveSpeed, moveSpeedHigh); }

    static void Describe(RecordBuilder<FSixFireCoreIntellectData>& record);
};

/// The artificial intelligence of a boss that walks around. It has two timers instead of states. One starts the basic
/// attack, and the other starts the first skill, the burst. Each burst also restarts the timer of the basic attack. The
/// boss always knows where the hero is, and hits do not interrupt it.
class SixFireCoreIntellectLeaf : public BossIntellectLeaf {
    ZORVAN_CLASS(SixFireCoreIntellectLeaf, BossIntellectLeaf)
public:
    static constexpr const char* attackAnimationName = "CharacterAttack";

    const FSixFireCoreIntellectData* intellectData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Start(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Finished(FProbe* probe) override;
    /// Makes the boss furious if its health is low. It then stays furious until its death.
    void CheckFury();

    void SetPatrolData(const FPatrolIntellectData* value) { patrolState->patrolData = value; }

private:
    PatrolIntellectState* patrolState = New<PatrolIntellectState>();
    FIntellectTimer attackTimer, burstTimer;
    bool furyFlag = false;
    Ref<FIndexProbeContext> attackContext = MakeRef<FIndexProbeContext>(), burstContext = MakeRef<FIndexProbeContext>();
    Ptr<AnimationClip> attackerAnimation;
};

/// Creates the artificial intelligence of a boss.
class SixFireCoreIntellectSourceBranch : public BossIntellectSourceBranch {
    ZORVAN_CLASS(SixFireCoreIntellectSourceBranch, BossIntellectSourceBranch)
public:
    FSixFireCoreIntellectData intellect;
    FPatrolIntellectData patrol;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
