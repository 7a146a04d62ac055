#pragma once

#include "game/roles/EffectReceiver.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class BossBranch;
class CameraLookEffectLeaf;
class DarkBoardEffectLeaf;
class FCameraLookEffectData;
class FDarkBoardEffectData;
class FFlipbookEffectPlayerLeaf;
class FlipbookRoleModelLeaf;
class FSoundEffectData;
class SixFireFoundationEffectPlayer;

/// The staged birth or death of a boss. It stands among the spells of the boss's hook, whose own effects stay empty.
class BossEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(BossEffectLeaf, TaskSpellLeaf)
public:
    void PlaySound(FFlipbookEffectPlayerLeaf* player);

    FSoundEffectData* soundData = nullptr;
    BossBranch* GetBossObject() const;

protected:
    FlipbookRoleModelLeaf& GetBossBody() const;
    /// Passes on the calls of the clips of the body's root. Throws for a body that has none.
    AnimationNotifyExecutor& GetRootExecutor() const;
};

/// The entrance of a boss, which the screen announces.
class BossBornEffectLeaf : public BossEffectLeaf {
    ZORVAN_CLASS(BossBornEffectLeaf, BossEffectLeaf)
public:
    /// The boss's name and the filling of its bar on the screen.
    void PlayWidgetEffect();
    void StopWidgetEffect();
};

/// How long a boss's death holds the game up.
struct FBossDeadEffectData {
    /// Real seconds.
    float pauseDuration = 1;

    static void Describe(RecordBuilder<FBossDeadEffectData>& record);
};

/// For a moment the game stops, the room goes dark and the camera looks at the boss.
class BossDeadEffectLeaf : public BossEffectLeaf {
    ZORVAN_CLASS(BossDeadEffectLeaf, BossEffectLeaf)
public:
    BossDeadEffectLeaf();

    void Construct() override;
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;

    const FBossDeadEffectData* bossDeadEffectData = nullptr;
    void SetBoardData(FDarkBoardEffectData* value);
    void SetCameraLookData(FCameraLookEffectData* value);

private:
    DarkBoardEffectLeaf* darkBoardEffectLeaf;
    CameraLookEffectLeaf* cameraLookEffectLeaf;
};

/// A birth that follows the clip of the body's root: its tick 0 wakes the floor of the room, and its tick 1 the boss.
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

/// A death in which the body freezes and its root collapses. The boss is dead when that clip stops.
class SixFireCoreDeadEffectLeaf : public BossDeadEffectLeaf {
    ZORVAN_CLASS(SixFireCoreDeadEffectLeaf, BossDeadEffectLeaf)
public:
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

/// The base of the sources of staged births and deaths.
class BossEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(BossEffectSourceBranch, EffectSourceBranch)
};

/// The base of the sources of births, which itself makes none.
class BossBornEffectSourceBranch : public BossEffectSourceBranch {
    ZORVAN_CLASS(BossBornEffectSourceBranch, BossEffectSourceBranch)
public:
    FSoundEffectData* sound;

    BossBornEffectSourceBranch();

    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual BossBornEffectLeaf* NewBossBornEffect(SkillLeaf* asking) { return nullptr; }
};

/// The same for deaths.
class BossDeadEffectSourceBranch : public BossEffectSourceBranch {
    ZORVAN_CLASS(BossDeadEffectSourceBranch, BossEffectSourceBranch)
public:
    FBossDeadEffectData deadEffect;
    FDarkBoardEffectData* board;
    FCameraLookEffectData* cameraLook;
    FSoundEffectData* sound;

    BossDeadEffectSourceBranch();

    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual BossDeadEffectLeaf* NewBossDeadEffect(SkillLeaf* asking) { return nullptr; }
};

/// Makes the birth in which a boss rises out of the floor.
class SixFireCoreBornEffectSourceBranch : public BossBornEffectSourceBranch {
    ZORVAN_CLASS(SixFireCoreBornEffectSourceBranch, BossBornEffectSourceBranch)
public:
    BossBornEffectLeaf* NewBossBornEffect(SkillLeaf* asking) override {
        return NewFor<SixFireCoreBornEffectLeaf>(asking);
    }
};

/// Makes the death in which a boss collapses.
class SixFireCoreDeadEffectSourceBranch : public BossDeadEffectSourceBranch {
    ZORVAN_CLASS(SixFireCoreDeadEffectSourceBranch, BossDeadEffectSourceBranch)
public:
    BossDeadEffectLeaf* NewBossDeadEffect(SkillLeaf* asking) override {
        return NewFor<SixFireCoreDeadEffectLeaf>(asking);
    }
};

} // namespace Zorvan::Game
