#pragma once

#include "tree/spell/Effect.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

class AnimationNotifyExecutor;
class BossBranch;
class CameraLookEffectLeaf;
class DarkBoardEffectLeaf;
class FCameraLookEffectData;
class FDarkBoardEffectData;
class FFlipbookEffectPlayerLeaf;
class FlipbookRoleModelLeaf;
class FSoundEffectData;

/// Base class for the effects that show the birth and the death of a boss. In content, such an effect is one of the
/// spells of the boss's `born` or `dead` hook. The hook must have no `effects` and no `effectSources`, because their
/// particles would decide when the birth or the death ends.
class BossEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(BossEffectLeaf, TaskSpellLeaf)
public:
    FSoundEffectData* soundData = nullptr;

    void PlaySound(FFlipbookEffectPlayerLeaf* player);
    BossBranch* GetBossObject() const;

protected:
    FlipbookRoleModelLeaf& GetBossBody() const;
    /// Returns the object that forwards events from the animation of the boss's whole body. Throws if the boss has no
    /// such animation.
    AnimationNotifyExecutor& GetRootExecutor() const;
};

/// Base class for the effects that show the birth of a boss. Meanwhile, the boss's panel appears on the screen.
class BossBornEffectLeaf : public BossEffectLeaf {
    ZORVAN_CLASS(BossBornEffectLeaf, BossEffectLeaf)
public:
    /// Shows the boss's panel on the screen, and fills the health bar in it.
    void PlayWidgetEffect();
    void StopWidgetEffect();
};

/// The settings for the pause of the game at the death of a boss.
struct FBossDeadEffectData {
    /// For how many seconds of real time the game is paused.
    float pauseDuration = 1;

    static void Describe(RecordBuilder<FBossDeadEffectData>& record);
};

/// Base class for the effects that show the death of a boss. The game is paused for a moment, while the room becomes
/// dark and the camera moves to the boss.
class BossDeadEffectLeaf : public BossEffectLeaf {
    ZORVAN_CLASS(BossDeadEffectLeaf, BossEffectLeaf)
public:
    const FBossDeadEffectData* bossDeadEffectData = nullptr;

    BossDeadEffectLeaf();

    void Construct() override;
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    void SetBoardData(FDarkBoardEffectData* value);
    void SetCameraLookData(FCameraLookEffectData* value);

private:
    DarkBoardEffectLeaf* darkBoardEffectLeaf;
    CameraLookEffectLeaf* cameraLookEffectLeaf;
};

/// Base class for components that create a BossEffectLeaf.
class BossEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(BossEffectSourceBranch, EffectSourceBranch)
};

/// Base class for components that create the effect for a boss's birth. Subclasses choose the class of the effect.
class BossBornEffectSourceBranch : public BossEffectSourceBranch {
    ZORVAN_CLASS(BossBornEffectSourceBranch, BossEffectSourceBranch)
public:
    FSoundEffectData* sound;

    BossBornEffectSourceBranch();

    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual BossBornEffectLeaf* NewBossBornEffect(SkillLeaf* asking) { return nullptr; }
};

/// Base class for components that create the effect for a boss's death. Subclasses choose the class of the effect.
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

} // namespace Zorvan::Game
