#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateArchiveSerializer;
class CultivateEquipInventoryLeaf;
class DivineStateLeaf;
class HeroBranch;
class HeroLeaf;
class HeroPawnChunk;
class MeridianLeaf;
class SoulLeaf;
class VesselBattleLeaf;
class VesselLeaf;

/// All that the player has raised for one class of hero: its level, its attributes and what it wears. It outlives every
/// run; the hero of a run only borrows it.
class HeroCultivationLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroCultivationLeaf, SkillLeaf)
public:
    const Ptr<HeroPawnChunk> heroClassChunk;
    VesselLeaf* const vesselLeaf;
    VesselBattleLeaf* const vesselBattleLeaf;
    MeridianLeaf* const meridianLeaf;
    SoulLeaf* const soulLeaf;
    CultivateEquipInventoryLeaf* const equipInventoryLeaf;
    DivineStateLeaf* const divineStateLeaf;

    explicit HeroCultivationLeaf(HeroPawnChunk* heroClass);
    /// That of the hero's class; without a hero, that of the active class.
    static HeroCultivationLeaf* Get(HeroBranch* hero = nullptr);

    void Construct() override;
    /// Gives it the first weapon of its career.
    void InitNewHero(FProbe* probe = nullptr);
    /// Takes off what it wears and forgets its level, for another player.
    void Reset(FProbe* probe = nullptr);

    /// A hero of this class has entered a run.
    void Posses(HeroLeaf* hero, FProbe* probe = nullptr);
    void ClearBattleAffixes(FProbe* probe = nullptr);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);

    HeroPawnChunk* GetHeroClass() const { return heroClassChunk; }
    /// None outside a run.
    HeroLeaf* GetHero() const;

private:
    Ptr<HeroLeaf> heroLeaf;
};

} // namespace Zorvan::Game
