#pragma once

#include "game/roles/EffectReceiver.h"
#include "tree/spell/Effect.h"

namespace Zorvan::Game {

class CameraLookEffectLeaf;
class DarkBoardEffectLeaf;
class FCameraLookEffectData;
class FDarkBoardEffectData;
class FFlipbookEffectData;
class FHitShakeEffectData;
class HeroBranch;
class HeroLeaf;
class HitShakeEffectLeaf;

/// Shows the death of the hero. The game is paused, the room becomes dark and the camera moves closer. A slash crosses
/// the stunned hero. When the animation of the slash stops, the hero falls. When the hero has fallen, he is dead and
/// the game continues.
///
/// In content, this effect is one of the spells of the hero's `dead` hook. The hook must have no `effects` and no
/// `effectSources`, because their particles would decide when the death ends.
class HeroDeadEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(HeroDeadEffectLeaf, TaskSpellLeaf)
public:
    /// Waits until the slash across the dying hero has ended, and then lets the hero's body fall.
    class FParticleReceiver : public FRoleEffectReceiver, public ITimeStopPlayable {
        ZORVAN_CLASS(FParticleReceiver, FRoleEffectReceiver)
    public:
        void Stop(FProbe* probe) override;

    protected:
        Needs GetNeeds() const override { return {.stop = true}; }
    };

    /// Sets the hero to the stage Dead when the animation of the fall ends.
    class FModelReceiver : public FRoleEffectReceiver, public ITickPlayable {
        ZORVAN_CLASS(FModelReceiver, FRoleEffectReceiver)
    public:
        HeroDeadEffectLeaf* thisEffect = nullptr;

        void Tick(FProbe* probe) override;
    };

    FFlipbookEffectData* slashData = nullptr;

    HeroDeadEffectLeaf();

    void Construct() override;
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    void SlashParticleEmitted(FlipbookParticleBranch* particle);
    void SetShakeData(FHitShakeEffectData* value);
    void SetBoardData(FDarkBoardEffectData* value);
    void SetCameraLookData(FCameraLookEffectData* value);
    HeroBranch* GetHeroObject() const;
    HeroLeaf* GetHero() const;

private:
    HitShakeEffectLeaf* hitShakeEffectLeaf;
    DarkBoardEffectLeaf* darkBoardEffectLeaf;
    CameraLookEffectLeaf* cameraLookEffectLeaf;
    FParticleReceiver* particleReceiver = New<FParticleReceiver>();
    FModelReceiver* modelReceiver = New<FModelReceiver>();
};

/// Creates the effect for the hero's death. Content sets its parts: a slash, the shaking of the hero's body, a dark
/// board behind the hero and a camera movement.
class HeroDeadEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(HeroDeadEffectSourceBranch, EffectSourceBranch)
public:
    /// The slash. It must have no emit delay and must end with its animation, because delays and timers are paused
    /// during the hero's death.
    FFlipbookEffectData* slash;
    FHitShakeEffectData* shake;
    FDarkBoardEffectData* board;
    FCameraLookEffectData* cameraLook;

    HeroDeadEffectSourceBranch();

    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
