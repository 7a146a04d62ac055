#pragma once

#include <vector>

#include "game/effects/FlipbookEffect.h"

namespace Zorvan::Game {

class AmmoBranch;
class BattleWandLeaf;
class CommonBarrelLeaf;
class FFlipbookProcedure;

/// The upper end of a warning's duration.
struct FIndicatorEffectHighData {
    float duration = 0;
    static void Describe(RecordBuilder<FIndicatorEffectHighData>& record);
};

/// The warning that is shown before an attack.
class FIndicatorEffectData : public FFlipbookEffectData {
    ZORVAN_CLASS(FIndicatorEffectData, FFlipbookEffectData)
public:
    float RandDuration() const;

    /// Seconds.
    float duration = 0;
    /// How fast the wand's pose plays meanwhile; 1 is its own pace.
    float poseSpeed = 0;
    /// The warning stays for as long as the bullet lives.
    bool ruinOnStop = false;
    FIndicatorEffectHighData high;
};

/// Shows where an attack will land. When the warning's time is up its barrel emits the real bullet there, or its wand
/// goes on with the pose.
class FIndicatorEffectPlayerLeaf : public FFlipbookEffectPlayerLeaf {
    ZORVAN_CLASS(FIndicatorEffectPlayerLeaf, FFlipbookEffectPlayerLeaf)
public:
    FIndicatorEffectPlayerLeaf();

    using FFlipbookEffectPlayerLeaf::Play;
    /// For a wand that begins its pose, and for a barrel in the place of a shot.
    void Play(FProbe* probe);
    void Play(const FTransform& transform, Node* attachSlot, FProbe* probe);
    void EmitParticle(FlipbookParticleBranch* particle, FProbe* probe);
    void ParticleStopped(FProbe* probe);
    /// Takes back the warnings that are still running; nothing comes of them.
    void Withdraw();

    Ptr<CommonBarrelLeaf> barrelPtr;
    Ptr<BattleWandLeaf> wandPtr;
    FFlipbookProcedure* OnEmit() const { return emitProcedureLeaf; }
    FFlipbookProcedure* OnStop() const { return stopProcedureLeaf; }
    FIndicatorEffectData* indicatorData = nullptr;

private:
    FFlipbookProcedure *emitProcedureLeaf, *stopProcedureLeaf;
    std::vector<Ptr<FlipbookParticleBranch>> warnings;

    /// Also drops those that went with their room, and may be somebody else's by now.
    void ForgetPastWarnings();
    /// Emits the real bullet in the place of its warning; none when it is gone again at once.
    AmmoBranch* EmitShot(const Node& warning, FProbe* probe);
};

/// A warning as content gives it to a barrel or a wand, with hooks for its beginning and its end.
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
