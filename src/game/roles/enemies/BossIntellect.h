#pragma once

#include "game/roles/enemies/EnemyIntellect.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

/// The base of the minds of bosses.
class BossIntellectLeaf : public EnemyIntellectLeaf {
    ZORVAN_CLASS(BossIntellectLeaf, EnemyIntellectLeaf)
};

/// The temper of a boss.
struct FSixFireCoreIntellectData {
    float moveSpeed = 1, moveSpeedHigh = 0;
    /// Below this share of its health the boss is furious, and its basic attack plays this clip.
    float furyHealthCent = 0.5f;
    Ptr<AnimationClip> furyClip;

    float RandMoveSpeed() const { return RandFloat::GetRand(moveSpeed, moveSpeedHigh); }

    static void Describe(RecordBuilder<FSixFireCoreIntellectData>& record);
};

/// The mind of a boss, which has timers instead of states. It wanders, and uses its basic attack and its first skill,
/// the burst, as their cooldowns end. The burst goes first and puts the basic attack off. It never loses sight of the
/// hero, and no hit stops it thinking.
class SixFireCoreIntellectLeaf : public BossIntellectLeaf {
    ZORVAN_CLASS(SixFireCoreIntellectLeaf, BossIntellectLeaf)
public:
    static constexpr const char* attackAnimationName = "CharacterAttack";

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Start(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Finished(FProbe* probe) override;
    void CheckFury();

    const FPatrolIntellectData* GetPatrolData() const { return patrolState->patrolData; }
    void SetPatrolData(const FPatrolIntellectData* value) { patrolState->patrolData = value; }
    const FSixFireCoreIntellectData* intellectData = nullptr;

private:
    PatrolIntellectState* patrolState = New<PatrolIntellectState>();
    FIntellectTimer attackTimer, burstTimer;
    bool furyFlag = false;
    Ref<FIndexProbeContext> attackContext = MakeRef<FIndexProbeContext>(), burstContext = MakeRef<FIndexProbeContext>();
    Ptr<AnimationClip> attackerAnimation;
};

/// The base of the sources of such minds.
class BossIntellectSourceBranch : public EnemyIntellectSourceBranch {
    ZORVAN_CLASS(BossIntellectSourceBranch, EnemyIntellectSourceBranch)
};

/// Makes the mind of a boss, and says how it wanders.
class SixFireCoreIntellectSourceBranch : public BossIntellectSourceBranch {
    ZORVAN_CLASS(SixFireCoreIntellectSourceBranch, BossIntellectSourceBranch)
public:
    FSixFireCoreIntellectData intellect;
    FPatrolIntellectData patrol;

    IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
