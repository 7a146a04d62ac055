#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

class FFlipbookEffectData;
class FFlipbookEffectPlayerLeaf;
class FFlipbookProcedureSourceData;
class FlipbookEffectSourceBranch;

/// A leaf that has an effect player. The hooks of such a leaf play their effects through it.
class IFlipbookEffectPlayable {
public:
    virtual ~IFlipbookEffectPlayable() = default;
    virtual FFlipbookEffectPlayerLeaf* GetEffectPlayer() const = 0;
};

/// The effects of a hook, and the player that plays them. Without a player they are not played.
struct FFlipbookEffectJob {
    FFlipbookProcedureSourceData* define = nullptr;
    Ptr<FFlipbookEffectPlayerLeaf> player;
};

/// The hook of the live game. It plays its spells and listeners first, and then particles and sounds where the event
/// has happened. That place is told by the probe: by a transform probe itself, or by the ammo of an ammo probe. With
/// any other probe the effects play where the last such ammo was.
class FFlipbookProcedure : public FProcedure {
    ZORVAN_CLASS(FFlipbookProcedure, FProcedure)
public:
    void Init(FProbe* probe = nullptr) override;
    /// Adds what another hook plays, until the next Init. Its effects play after those of this hook.
    void AddProcedure(FProcedure* other) override;
    void Perform(FProbe* probe = nullptr) override;

    // Each Init sets the hook back to these effects and this player.
    FFlipbookProcedureSourceData* GetDefine() const { return initEffectJob.define; }
    void SetDefine(FFlipbookProcedureSourceData* value) { initEffectJob.define = value; }
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const { return initEffectJob.player; }
    void SetEffectPlayer(FFlipbookEffectPlayerLeaf* value) { initEffectJob.player = value; }

private:
    FFlipbookEffectJob initEffectJob;
    std::vector<FFlipbookEffectJob> effectJobList;
    /// Tells the effects where to play. It is created on demand, since most hooks have no effects.
    Ref<FTransformProbeContext> transformContext;

    FProbe* GetEffectProbe(FProbe* probe);
};

/// The spells, listeners and effects that content puts into a hook.
class FFlipbookProcedureSourceData : public FProcedureSourceData {
    ZORVAN_CLASS(FFlipbookProcedureSourceData, FProcedureSourceData)
public:
    void LoadData() override;
    /// Fills a hook. If the leaf has an effect player, the hook plays its effects through it.
    void CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe) override;
    bool IsBound() const override { return FProcedureSourceData::IsBound() || HasEffect(); }

    bool HasEffect() const { return !_effects.empty() || !_effectSources.empty(); }
    const std::vector<FFlipbookEffectData*>& GetEffects() const { return _effects; }
    const std::vector<Ptr<FlipbookEffectSourceBranch>>& GetEffectSources() const { return _effectSources; }

private:
    std::vector<FFlipbookEffectData*> _effects;
    std::vector<Ptr<FlipbookEffectSourceBranch>> _effectSources;
};

} // namespace Zorvan::Game
