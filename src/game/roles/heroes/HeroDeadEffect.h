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

/// The death of the hero. The game stops, the room goes dark and the camera closes in; a slash crosses the stunned
/// hero, who falls when it has passed. At the end of the fall the hero is dead and the game goes on.
///
/// Content puts this effect among the spells of the hero's death, whose other effects it leaves empty.
class HeroDeadEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(HeroDeadEffectLeaf, TaskSpellLeaf)
public:
    /// Lets the body fall when the slash is over.
    class FParticleReceiver : public FRoleEffectReceiver, public ITimeStopPlayable {
        ZORVAN_CLASS(FParticleReceiver, FRoleEffectReceiver)
    public:
        void Stop(FProbe* probe) override;

    protected:
        Needs GetNeeds() const override { return {.stop = true}; }
    };

    /// Makes the hero dead when the body lies on the floor.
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

/// The source of the hero's death. Content gives the slash, the shaking of the view, the dark board and the movement of
/// the camera.
class HeroDeadEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(HeroDeadEffectSourceBranch, EffectSourceBranch)
public:
    /// The slash. It must have no emit delay and be ended by its animation, since delays and timers stand still during
    /// the death.
    FFlipbookEffectData* slash;
    FHitShakeEffectData* shake;
    FDarkBoardEffectData* board;
    FCameraLookEffectData* cameraLook;

    HeroDeadEffectSourceBranch();

    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
