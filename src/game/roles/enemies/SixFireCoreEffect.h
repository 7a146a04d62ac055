#pragma once

#include "game/roles/EffectReceiver.h"
#include "game/roles/enemies/BossEffect.h"

namespace Zorvan::Game {

class SixFireFoundationEffectPlayer;

/// The birth of a boss that rises out of the floor. It follows the animation that moves the body as a whole: tick 0
/// lights up the seal on the floor, and tick 1 starts the boss.
class SixFireCoreBornEffectLeaf : public BossBornEffectLeaf, public ITickPlayable {
    ZORVAN_CLASS(SixFireCoreBornEffectLeaf, BossBornEffectLeaf)
public:
    static constexpr int activeFoundationCommand = 0, bossStartCommand = 1;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void Tick(FProbe* probe) override;

private:
    Ptr<SixFireFoundationEffectPlayer> foundationEffectPlayer;
};

/// The death of a boss that collapses. Its body freezes, and the boss is dead when the animation that moves the body as
/// a whole has stopped.
class SixFireCoreDeadEffectLeaf : public BossDeadEffectLeaf {
    ZORVAN_CLASS(SixFireCoreDeadEffectLeaf, BossDeadEffectLeaf)
public:
    /// Makes the boss dead when the animation stops.
    class FModelReceiver : public FRoleEffectReceiver, public ITimeStopPlayable {
        ZORVAN_CLASS(FModelReceiver, FRoleEffectReceiver)
    public:
        void Stop(FProbe* probe) override;
    };

    void Construct() override;
    void Play(FProbe* probe) override;

private:
    FModelReceiver* modelReceiver = New<FModelReceiver>();
};

/// The source of the birth of a boss that rises out of the floor.
class SixFireCoreBornEffectSourceBranch : public BossBornEffectSourceBranch {
    ZORVAN_CLASS(SixFireCoreBornEffectSourceBranch, BossBornEffectSourceBranch)
public:
    BossBornEffectLeaf* NewBossBornEffect(SkillLeaf* asking) override {
        return NewFor<SixFireCoreBornEffectLeaf>(asking);
    }
};

/// The source of the death of a boss that collapses.
class SixFireCoreDeadEffectSourceBranch : public BossDeadEffectSourceBranch {
    ZORVAN_CLASS(SixFireCoreDeadEffectSourceBranch, BossDeadEffectSourceBranch)
public:
    BossDeadEffectLeaf* NewBossDeadEffect(SkillLeaf* asking) override {
        return NewFor<SixFireCoreDeadEffectLeaf>(asking);
    }
};

} // namespace Zorvan::Game
