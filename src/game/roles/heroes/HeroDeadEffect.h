#pragma once

#include "game/roles/EffectReceiver.h"
#include "tree/spell/Spell.h"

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
/// It stands among the spells of the hero's death hook, whose own effects stay empty.
class HeroDeadEffectLeaf : public TaskSpellLeaf {
    ZORVAN_CLASS(HeroDeadEffectLeaf, TaskSpellLeaf)
public:
    /// Lets the body fall when the slash stops.
    class FParticleReceiver : public FRoleEffectReceiver, public ITimeStopPlayable {
        ZORVAN_CLASS(FParticleReceiver, FRoleEffectReceiver)
    public:
        void Stop(FProbe* probe) override;

    protected:
        Needs GetNeeds() const override { return {.stop = true}; }
    };

    /// Ends it all when the body's clip says that it lies.
    class FModelReceiver : public FRoleEffectReceiver, public ITickPlayable {
        ZORVAN_CLASS(FModelReceiver, FRoleEffectReceiver)
    public:
        void Tick(FProbe* probe) override;

        HeroDeadEffectLeaf* thisEffect = nullptr;

    private:
    };

    HeroDeadEffectLeaf();

    void Construct() override;
    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    void SlashParticleEmitted(FlipbookParticleBranch* particle);

    FFlipbookEffectData* slashData = nullptr;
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

/// Makes the hero's death from its slash, its shake, its dark board and its look.
class HeroDeadEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(HeroDeadEffectSourceBranch, EffectSourceBranch)
public:
    /// Without an emit delay, and ended by its clip: delays and timers stand still while it plays.
    FFlipbookEffectData* slash;
    FHitShakeEffectData* shake;
    FDarkBoardEffectData* board;
    FCameraLookEffectData* cameraLook;

    HeroDeadEffectSourceBranch();

    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
