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

/// The lasting progress of one hero class: its level, its attributes and its equipment. During a run, the hero uses
/// them.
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
    /// Returns the cultivation of the given hero's class. If `hero` is null, uses the class that the player has chosen.
    static HeroCultivationLeaf* Get(HeroBranch* hero = nullptr);

    void Construct() override;
    /// Gives a new player's hero the first weapon of its career.
    void InitNewHero(FProbe* probe = nullptr);
    /// Gives a weapon to a hero who has none because a save file was lost. Takes an unused weapon from the player's
    /// bag. If the bag has none for the hero's career, creates a new weapon.
    void EnsureWeapon();
    /// Removes the equipment and resets the level. Called before another player is loaded.
    void Reset(FProbe* probe = nullptr);

    /// Called when `hero` is created for a run. Gives him the equipment of his hero class.
    void Posses(HeroLeaf* hero, FProbe* probe = nullptr);
    /// Removes the affixes that the hero's attributes got during a run.
    void ClearBattleAffixes(FProbe* probe = nullptr);

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);

    /// Returns the hero in the current run, or null outside a run.
    HeroLeaf* GetHero() const;

private:
    Ptr<HeroLeaf> heroLeaf;
};

} // namespace Zorvan::Game
