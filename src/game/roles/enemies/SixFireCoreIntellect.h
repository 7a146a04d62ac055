#pragma once

#include "game/roles/enemies/BossIntellect.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

/// When a boss becomes furious, and how it attacks from then on.
struct FSixFireCoreIntellectData {
    /// The range of a speed in units a second. Content may set it, but the boss wanders as its patrol says.
    float moveSpeed = 1, moveSpeedHigh = 0;
    /// The fraction of its health below which the boss is furious.
    float furyHealthCent = 0.5f;
    /// The animation of the basic attack while the boss is furious.
    Ptr<AnimationClip> furyClip;

    float RandMoveSpeed() const { return RandFloat::GetRand(moveSpeed, moveSpeedHigh); }

    static void Describe(RecordBuilder<FSixFireCoreIntellectData>& record);
};

/// The mind of a boss, which has two timers instead of states. The boss wanders, and uses its basic attack and its
/// first skill, the burst, whenever their cooldowns end. A burst goes first, and puts the basic attack off. The boss
/// always knows where the hero is, and no hit keeps it from thinking.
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
    /// Makes the boss furious once its health is low. It stays so for the rest of its life.
    void CheckFury();

    void SetPatrolData(const FPatrolIntellectData* value) { patrolState->patrolData = value; }

private:
    PatrolIntellectState* patrolState = New<PatrolIntellectState>();
    FIntellectTimer attackTimer, burstTimer;
    bool furyFlag = false;
    Ref<FIndexProbeContext> attackContext = MakeRef<FIndexProbeContext>(), burstContext = MakeRef<FIndexProbeContext>();
    Ptr<AnimationClip> attackerAnimation;
};

/// The source of a boss's mind.
class SixFireCoreIntellectSourceBranch : public BossIntellectSourceBranch {
    ZORVAN_CLASS(SixFireCoreIntellectSourceBranch, BossIntellectSourceBranch)
public:
    FSixFireCoreIntellectData intellect;
    FPatrolIntellectData patrol;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
