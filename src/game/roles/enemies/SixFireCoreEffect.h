#pragma once

#include "game/roles/EffectReceiver.h"
#include "game/roles/enemies/BossEffect.h"

namespace Zorvan::Game {

class SixFireFoundationEffectPlayer;

/// Shows the birth of a boss that rises from the floor. It reacts to two events in the animation that moves the whole
/// body: tick 0 lights the seal on the floor, and tick 1 starts the boss's life.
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

/// Shows the death of a boss that collapses. The usual animation of its body stops, and another animation moves the
/// whole body. When this other animation ends, the boss is dead.
class SixFireCoreDeadEffectLeaf : public BossDeadEffectLeaf {
    ZORVAN_CLASS(SixFireCoreDeadEffectLeaf, BossDeadEffectLeaf)
public:
    /// Sets the boss to the stage Dead when the animation of its collapse ends.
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

/// Creates the effect for the birth of a boss that rises from the floor.
class SixFireCoreBornEffectSourceBranch : public BossBornEffectSourceBranch {
    ZORVAN_CLASS(SixFireCoreBornEffectSourceBranch, BossBornEffectSourceBranch)
public:
    BossBornEffectLeaf* NewBossBornEffect(SkillLeaf* asking) override {
        return NewFor<SixFireCoreBornEffectLeaf>(asking);
    }
};

/// Creates the effect for the death of a boss that collapses.
class SixFireCoreDeadEffectSourceBranch : public BossDeadEffectSourceBranch {
    ZORVAN_CLASS(SixFireCoreDeadEffectSourceBranch, BossDeadEffectSourceBranch)
public:
    BossDeadEffectLeaf* NewBossDeadEffect(SkillLeaf* asking) override {
        return NewFor<SixFireCoreDeadEffectLeaf>(asking);
    }
};

} // namespace Zorvan::Game
