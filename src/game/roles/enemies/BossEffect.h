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

/// The base of the staged births and deaths of bosses. Content puts such an effect among the spells of the boss's birth
/// or death, whose other effects it leaves empty.
class BossEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(BossEffectLeaf, TaskSpellLeaf)
public:
    FSoundEffectData* soundData = nullptr;

    void PlaySound(FFlipbookEffectPlayerLeaf* player);
    BossBranch* GetBossObject() const;

protected:
    FlipbookRoleModelLeaf& GetBossBody() const;
    /// Returns what passes on the calls of the animations that move the body as a whole. Throws an exception when the
    /// body has none.
    AnimationNotifyExecutor& GetRootExecutor() const;
};

/// The base of the staged births of bosses, which the screen announces.
class BossBornEffectLeaf : public BossEffectLeaf {
    ZORVAN_CLASS(BossBornEffectLeaf, BossEffectLeaf)
public:
    /// Shows the name of the boss, and fills its health bar on the screen.
    void PlayWidgetEffect();
    void StopWidgetEffect();
};

/// How long the death of a boss pauses the game.
struct FBossDeadEffectData {
    /// The length of the pause in seconds of real time.
    float pauseDuration = 1;

    static void Describe(RecordBuilder<FBossDeadEffectData>& record);
};

/// The base of the staged deaths of bosses. The game is paused for a moment, while the room goes dark and the camera
/// looks at the boss.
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

/// The base of the sources of staged births and deaths.
class BossEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(BossEffectSourceBranch, EffectSourceBranch)
};

/// The base of the sources of staged births. Subclasses create the effect.
class BossBornEffectSourceBranch : public BossEffectSourceBranch {
    ZORVAN_CLASS(BossBornEffectSourceBranch, BossEffectSourceBranch)
public:
    FSoundEffectData* sound;

    BossBornEffectSourceBranch();

    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual BossBornEffectLeaf* NewBossBornEffect(SkillLeaf* asking) { return nullptr; }
};

/// The base of the sources of staged deaths. Subclasses create the effect.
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
