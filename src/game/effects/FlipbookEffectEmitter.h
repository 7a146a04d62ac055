#pragma once

#include <unordered_map>

#include "game/effects/FlipbookEffect.h"
#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

/// Keeps the builders of each effect that the shared emitter has shown, so that they are created only once.
class FlipbookEffectBuilderSelectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(FlipbookEffectBuilderSelectorLeaf, SkillLeaf)
public:
    using Builders = std::vector<SkillBuilderLeaf*>;

    /// Returns null if the particle has no builders.
    const Builders* Select(FParticleBarrelData& barrel, FProbe* probe);

private:
    std::unordered_map<Ptr<FParticleBarrelData>, Builders> builderListDict;
};

/// The barrel that emits the particles of all effects of a scene. It takes the data of another effect for each of them.
class FlipbookEffectEmitterLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(FlipbookEffectEmitterLeaf, CommonBulletBarrelLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    /// Takes the data of another effect. If the effect hangs on a part of a role, the probe tells on whose.
    void ChangeBarrel(FFlipbookEffectData* effect, FProbe* probe);
    void InitBarrelMuzzle(FProbe* probe);
    void InitChamber();
    void InitEffectBuilder(FProbe* probe);

    void SetEffectDefine(FFlipbookEffectData* value);

private:
    Ptr<FFlipbookEffectData> effectDefineData;
    FlipbookEffectBuilderSelectorLeaf* effectBuilderSelectorLeaf = New<FlipbookEffectBuilderSelectorLeaf>();
    /// The muzzles of all effects so far, so that each is created only once.
    std::unordered_map<Ptr<MuzzleSourceBranch>, MuzzleLeaf*> muzzleDict;

    MuzzleLeaf* GetMuzzleOf(MuzzleSourceBranch* source, FProbe* probe);
};

/// Emits one effect, as a part of an object.
class FlipbookEffectEmitterBranch : public Concrete<SkillEmitterBranch, FlipbookEffectEmitterLeaf> {
    ZORVAN_CLASS(FlipbookEffectEmitterBranch, Concrete<SkillEmitterBranch, FlipbookEffectEmitterLeaf>)
public:
    void Construct() override;

private:
    FFlipbookEffectData* _define = New<FFlipbookEffectData>();
};

} // namespace Zorvan::Game
