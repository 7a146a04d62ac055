#pragma once

#include <unordered_map>

#include "game/effects/FlipbookEffect.h"
#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

/// Keeps the builders of each effect that the shared emitter has played, so that they are made only once.
class FlipbookEffectBuilderSelectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(FlipbookEffectBuilderSelectorLeaf, SkillLeaf)
public:
    using Builders = std::vector<SkillBuilderLeaf*>;

    /// None for a barrel without builders.
    const Builders* Select(FParticleBarrelData& barrel, FProbe* probe);

private:
    const Builders* currentBuilderList = nullptr;
    std::unordered_map<Ptr<FParticleBarrelData>, Builders> builderListDict;
};

/// The barrel that emits the particles of all effects of a scene. It is armed anew for each of them.
class FlipbookEffectEmitterLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(FlipbookEffectEmitterLeaf, CommonBulletBarrelLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    /// The probe says on whose slot the effect hangs, if it hangs on one.
    void ChangeBarrel(FFlipbookEffectData* effect, FProbe* probe);
    void InitBarrelMuzzle(FProbe* probe);
    void InitChamber();
    void InitEffectBuilder(FProbe* probe);

    void SetEffectDefine(FFlipbookEffectData* value);

private:
    Ptr<FFlipbookEffectData> effectDefineData;
    FlipbookEffectBuilderSelectorLeaf* effectBuilderSelectorLeaf = New<FlipbookEffectBuilderSelectorLeaf>();
    /// The muzzles that sources have made for it, so that changing back and forth makes no new ones.
    std::unordered_map<Ptr<MuzzleSourceBranch>, MuzzleLeaf*> muzzleDict;

    MuzzleLeaf* GetMuzzleOf(MuzzleSourceBranch* source, FProbe* probe);
};

/// An emitter of one effect, as a part of an object.
class FlipbookEffectEmitterBranch : public Concrete<SkillEmitterBranch, FlipbookEffectEmitterLeaf> {
    ZORVAN_CLASS(FlipbookEffectEmitterBranch, Concrete<SkillEmitterBranch, FlipbookEffectEmitterLeaf>)
public:
    void Construct() override;

private:
    FFlipbookEffectData* _define = New<FFlipbookEffectData>();
};

} // namespace Zorvan::Game
