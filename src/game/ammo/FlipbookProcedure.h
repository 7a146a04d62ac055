#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

class CameraLookEffectSourceBranch;
class FCameraLookEffectData;
class FFlipbookEffectData;
class FFlipbookEffectPlayerLeaf;
class FFlipbookProcedureSourceData;
class FlipbookEffectSourceBranch;

/// A leaf that offers an effect player. Hooks that are bound with it as their owner play their effects through it.
class IFlipbookEffectPlayable {
public:
    virtual ~IFlipbookEffectPlayable() = default;
    virtual FFlipbookEffectPlayerLeaf* GetEffectPlayer() const = 0;
};

/// Effects, and who plays them. A job without a player is passed over.
struct FFlipbookEffectJob {
    FFlipbookProcedureSourceData* define = nullptr;
    Ptr<FFlipbookEffectPlayerLeaf> player;
};

/// The hook of the live game: after its spells and listeners it plays particles and sounds where the event happened.
/// That is the place of a transform probe, or of the ammo that an ammo probe speaks for; with any other probe it is
/// where the last such ammo was.
class FFlipbookProcedure : public FProcedure {
    ZORVAN_CLASS(FFlipbookProcedure, FProcedure)
public:
    void Init(FProbe* probe = nullptr) override;
    /// The effects of another flipbook procedure play after the own ones, until the next Init.
    void AddProcedure(FProcedure* other) override;
    void Perform(FProbe* probe = nullptr) override;

    // The job that each Init puts back.
    FFlipbookProcedureSourceData* GetDefine() const { return initEffectJob.define; }
    void SetDefine(FFlipbookProcedureSourceData* value) { initEffectJob.define = value; }
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const { return initEffectJob.player; }
    void SetEffectPlayer(FFlipbookEffectPlayerLeaf* value) { initEffectJob.player = value; }

private:
    FFlipbookEffectJob initEffectJob;
    std::vector<FFlipbookEffectJob> effectJobList;
    /// Made when it is first needed: most hooks have no effects.
    Ref<FTransformProbeContext> transformContext;

    FProbe* GetEffectProbe(FProbe* probe);
};

/// What content says about a flipbook procedure: spells, listeners and effects.
class FFlipbookProcedureSourceData : public FProcedureSourceData {
    ZORVAN_CLASS(FFlipbookProcedureSourceData, FProcedureSourceData)
public:
    void LoadData() override;
    /// Also makes this the procedure's define, and the leaf's effect player, if it offers one, the procedure's.
    void CreateAction(FProcedure* procedure, SkillLeaf* leaf, FProbe* probe) override;
    bool IsBound() const override { return FProcedureSourceData::IsBound() || HasEffect(); }

    bool HasEffect() const { return !_effects.empty() || !_effectSources.empty(); }
    const std::vector<FFlipbookEffectData*>& GetEffects() const { return _effects; }
    const std::vector<Ptr<FlipbookEffectSourceBranch>>& GetEffectSources() const { return _effectSources; }

private:
    std::vector<FFlipbookEffectData*> _effects;
    std::vector<Ptr<FlipbookEffectSourceBranch>> _effectSources;
};

/// The same with a look of the camera, which follows the effects.
class FCameraLookProcedureSourceData : public FFlipbookProcedureSourceData {
    ZORVAN_CLASS(FCameraLookProcedureSourceData, FFlipbookProcedureSourceData)
public:
    FCameraLookEffectData* GetCameraLook() const;

private:
    Ptr<CameraLookEffectSourceBranch> cameraLook;
};

} // namespace Zorvan::Game
