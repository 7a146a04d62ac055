#pragma once

#include <unordered_map>

#include "game/effects/FlipbookEffect.h"
#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

/// Stores the builders that prepare the particles of effects. Each builder is created only once.
class FlipbookEffectBuilderSelectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(FlipbookEffectBuilderSelectorLeaf, SkillLeaf)
public:
    using Builders = std::vector<SkillBuilderLeaf*>;

    /// Returns the builders that `barrel` lists, or null if it lists none. The first call creates them.
    const Builders* Select(FParticleBarrelData& barrel, FProbe* probe);

private:
    std::unordered_map<Ptr<FParticleBarrelData>, Builders> builderListDict;
};

/// The barrel that emits the particles of all effects in a scene. ChangeBarrel selects the effect.
class FlipbookEffectEmitterLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(FlipbookEffectEmitterLeaf, CommonBulletBarrelLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    /// Selects the effect that is emitted next. If the effect is attached to a part of a role, `probe` names the role.
    void ChangeBarrel(FFlipbookEffectData* effect, FProbe* probe);
    void InitBarrelMuzzle(FProbe* probe);
    void InitChamber();
    void InitEffectBuilder(FProbe* probe);

    void SetEffectDefine(FFlipbookEffectData* value);

private:
    Ptr<FFlipbookEffectData> effectDefineData;
    FlipbookEffectBuilderSelectorLeaf* effectBuilderSelectorLeaf = New<FlipbookEffectBuilderSelectorLeaf>();
    /// The muzzles that have been created so far. Effects with the same muzzle settings share a muzzle.
    std::unordered_map<Ptr<MuzzleSourceBranch>, MuzzleLeaf*> muzzleDict;

    MuzzleLeaf* GetMuzzleOf(MuzzleSourceBranch* source, FProbe* probe);
};

/// A component that emits one effect.
class FlipbookEffectEmitterBranch : public Concrete<SkillEmitterBranch, FlipbookEffectEmitterLeaf> {
    ZORVAN_CLASS(FlipbookEffectEmitterBranch, Concrete<SkillEmitterBranch, FlipbookEffectEmitterLeaf>)
public:
    void Construct() override;

private:
    FFlipbookEffectData* _define = New<FFlipbookEffectData>();
};

} // namespace Zorvan::Game
