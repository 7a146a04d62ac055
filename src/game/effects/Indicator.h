#pragma once

#include <vector>

#include "game/effects/FlipbookEffect.h"

namespace Zorvan::Game {

class AmmoBranch;
class BattleWandLeaf;
class CommonBarrelLeaf;
class FFlipbookProcedure;

/// The upper limit for the random duration of a warning. The lower limit is in FIndicatorEffectData.
struct FIndicatorEffectHighData {
    /// The warning lasts at most this many seconds.
    float duration = 0;
    static void Describe(RecordBuilder<FIndicatorEffectHighData>& record);
};

/// The warning that the player sees before an attack.
class FIndicatorEffectData : public FFlipbookEffectData {
    ZORVAN_CLASS(FIndicatorEffectData, FFlipbookEffectData)
public:
    /// The warning lasts at least this many seconds.
    float duration = 0;
    /// The speed of the wand's pose during the warning. 1 is the usual speed. At 0 the pose stands still.
    float poseSpeed = 0;
    /// If true, the warning stays visible until the announced bullet has ended. Otherwise it disappears when the bullet
    /// is fired.
    bool ruinOnStop = false;
    FIndicatorEffectHighData high;

    float RandDuration() const;
};

/// Shows a warning where an attack will hit. If a barrel attacks, it fires its bullet after the warning. If a wand
/// attacks, its pose can slow down or stop during the warning.
class FIndicatorEffectPlayerLeaf : public FFlipbookEffectPlayerLeaf {
    ZORVAN_CLASS(FIndicatorEffectPlayerLeaf, FFlipbookEffectPlayerLeaf)
public:
    Ptr<CommonBarrelLeaf> barrelPtr;
    Ptr<BattleWandLeaf> wandPtr;
    FIndicatorEffectData* indicatorData = nullptr;

    FIndicatorEffectPlayerLeaf();

    using FFlipbookEffectPlayerLeaf::Play;
    /// Shows the warning for a wand that begins its pose.
    void Play(FProbe* probe);
    /// Shows the warning of a barrel, at the place where the bullet will begin.
    void Play(const FTransform& transform, Node* attachSlot, FProbe* probe);
    void EmitParticle(FlipbookParticleBranch* particle, FProbe* probe);
    void ParticleStopped(FProbe* probe);
    /// Removes all current warnings. A barrel then does not fire the announced bullets. A wand continues its pose at
    /// the usual speed.
    void Withdraw();

    FFlipbookProcedure* OnEmit() const { return emitProcedureLeaf; }
    FFlipbookProcedure* OnStop() const { return stopProcedureLeaf; }

private:
    FFlipbookProcedure *emitProcedureLeaf, *stopProcedureLeaf;
    std::vector<Ptr<FlipbookParticleBranch>> warnings;

    /// Removes past warnings from `warnings`, because their particles may already belong to another barrel.
    void ForgetPastWarnings();
    /// Fires the bullet that a warning has announced, and returns it. Returns null if the bullet has ended at once.
    AmmoBranch* EmitShot(const Node& warning, FProbe* probe);
};

/// Describes the warning before a barrel or a wand attacks, with hooks for the beginning and the end of the warning.
class IndicatorEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(IndicatorEffectSourceBranch, EffectSourceBranch)
public:
    IndicatorEffectSourceBranch();
    void DataLoaded() override;
    FIndicatorEffectPlayerLeaf* CreateEffect(SkillLeaf* leaf, FProbe* probe);

private:
    FIndicatorEffectData* indicator = New<FIndicatorEffectData>();
    FFlipbookProcedureSourceData *onEmit, *onStop;
};

} // namespace Zorvan::Game
