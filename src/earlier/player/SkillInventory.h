#pragma once

#include <unordered_map>
#include <vector>

#include "earlier/player/SkillInventoryBag.h"

namespace Zorvan::Game::Earlier {

/// All skills that the player can own, with their promotion ranks. There is one ware for each skill, even if the player
/// doesn't own it yet. The bags sort the wares for the screens.
class SkillInventory : public PlainObject {
    ZORVAN_CLASS(SkillInventory, PlainObject)
public:
    Ptr<PlayerController> owner;
    /// The bags of the hero classes, in the order in which the classes were added.
    std::vector<ClassSkillInventoryBag*> classSkillBags;
    CommonSkillInventoryBag* const commonSkillBag = New<CommonSkillInventoryBag>();
    ElementSkillInventoryBag* const elementSkillBag = New<ElementSkillInventoryBag>();
    std::vector<Ptr<ItemSource>> nodes;      ///< All item sources in the item trees of the hero classes.
    std::vector<Ptr<WareSource>> promoWares; ///< The skills with a promotion rank above 0. Only these are saved.

    void Init(PlayerController& controller);
    /// Returns the skills of a hero class, or null if that class was not added.
    ClassSkillInventoryBag* GetSkillBag(const ClassSkillTree* tree) const;

    void AddWare(SkillWare& ware);
    SkillWare* GetWare(const WareSource* source) const;
    /// Adds `value` to the promotion rank of the player's skill from this source. Logs an error and returns null if the
    /// skill has no ware.
    SkillWare* Promote(const WareSource& source, int value);
    void RegisterPromo(const SkillWare& ware);
    /// Marks a skill as one that a role has from the start.
    void RegisterRoleSkill(const SkillWare& ware);
    /// Returns whether a role has the skill from the start.
    bool IsRoleSkill(const SkillWare& ware) const;

private:
    std::unordered_map<const WareSource*, Ptr<SkillWare>> sourceSkillDict;
    std::vector<Ptr<WareSource>> roleSkillSourceSet;
};

} // namespace Zorvan::Game::Earlier
