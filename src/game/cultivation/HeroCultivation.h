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

/// Holds everything that the player has raised for one class of heroes: its level, its attributes and its equipment. It
/// lasts between runs, and the hero of a run only uses it.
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
    /// Returns the cultivation of the given hero's class or, for null, that of the class that the player plays.
    static HeroCultivationLeaf* Get(HeroBranch* hero = nullptr);

    void Construct() override;
    /// Gives a new player's hero the first weapon of its career.
    void InitNewHero(FProbe* probe = nullptr);
    /// Arms a hero whose weapon was lost with a save file: with a free one of its career from the bag, or with its
    /// first.
    void EnsureWeapon();
    /// Takes off the equipment and resets the level, before another player's are read.
    void Reset(FProbe* probe = nullptr);

    /// Called when a hero of this class has entered a run.
    void Posses(HeroLeaf* hero, FProbe* probe = nullptr);
    /// Removes what a run has added to the hero's attributes.
    void ClearBattleAffixes(FProbe* probe = nullptr);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);

    /// Returns the hero of the present run, and null outside a run.
    HeroLeaf* GetHero() const;

private:
    Ptr<HeroLeaf> heroLeaf;
};

} // namespace Zorvan::Game
