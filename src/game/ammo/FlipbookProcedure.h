#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

class FFlipbookEffectData;
class FFlipbookEffectPlayerLeaf;
class FFlipbookProcedureSourceData;
class FlipbookEffectSourceBranch;

/// Interface for leaves with an effect player. The hooks of the leaf use this player to play their effects.
class IFlipbookEffectPlayable {
public:
    virtual ~IFlipbookEffectPlayable() = default;
    virtual FFlipbookEffectPlayerLeaf* GetEffectPlayer() const = 0;
};

/// The effects of a hook, and the leaf that plays them. If the leaf is null, the effects are skipped.
struct FFlipbookEffectJob {
    FFlipbookProcedureSourceData* define = nullptr;
    Ptr<FFlipbookEffectPlayerLeaf> player;
};

/// A hook that also plays effects, which are particles and sounds. They play after the spells and listeners. The probe
/// determines the place: the transform of an FTransformProbeContext, or the ammo of an FAmmoProbeContext. With any
/// other probe, the effects play where this hook has last played them for an ammo.
class FFlipbookProcedure : public FProcedure {
    ZORVAN_CLASS(FFlipbookProcedure, FProcedure)
public:
    void Init(FProbe* probe = nullptr) override;
    /// Makes this hook also play the spells, listeners and effects of `other`, until the next Init.
    void AddProcedure(FProcedure* other) override;
    void Perform(FProbe* probe = nullptr) override;

    // The functions below get and set the effects of this hook, and the leaf that plays these effects. Init changes
    // neither.
    FFlipbookProcedureSourceData* GetDefine() const { return initEffectJob.define; }
    void SetDefine(FFlipbookProcedureSourceData* value) { initEffectJob.define = value; }
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const { return initEffectJob.player; }
    void SetEffectPlayer(FFlipbookEffectPlayerLeaf* value) { initEffectJob.player = value; }

private:
    FFlipbookEffectJob initEffectJob;
    std::vector<FFlipbookEffectJob> effectJobList;
    /// Carries the place where the effects play. Null until it is first needed.
    Ref<FTransformProbeContext> transformContext;

    FProbe* GetEffectProbe(FProbe* probe);
};

/// The spells, listeners and effects that content sets for a hook.
class FFlipbookProcedureSourceData : public FProcedureSourceData {
    ZORVAN_CLASS(FFlipbookProcedureSourceData, FProcedureSourceData)
public:
    void LoadData() override;
    /// Adds the spells, listeners and effects to `procedure`. If `leaf` is an IFlipbookEffectPlayable, the effect
    /// player of `leaf` plays the effects.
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
