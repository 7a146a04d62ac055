#pragma once

#include <unordered_map>
#include <vector>

#include "earlier/player/SkillInventoryBag.h"

namespace Zorvan::Game::Earlier {

/// All skills that the player can own, with their promotions. It has one ware for each, held or not, which its bags
/// sort for the screens.
class SkillInventory : public PlainObject {
    ZORVAN_CLASS(SkillInventory, PlainObject)
public:
    Ptr<PlayerController> owner;
    std::vector<ClassSkillInventoryBag*> classSkillBags; ///< In the order in which they were parsed.
    CommonSkillInventoryBag* const commonSkillBag = New<CommonSkillInventoryBag>();
    ElementSkillInventoryBag* const elementSkillBag = New<ElementSkillInventoryBag>();
    std::vector<Ptr<ItemSource>> nodes;      ///< All that the class bags have met in their trees.
    std::vector<Ptr<WareSource>> promoWares; ///< The skills with a promotion, which are the ones that are saved.

    void Init(PlayerController& controller);
    /// Returns null for a tree that has not been parsed.
    ClassSkillInventoryBag* GetSkillBag(const ClassSkillTree* tree) const;

    void AddWare(SkillWare& ware);
    SkillWare* GetWare(const WareSource* source) const;
    /// Changes the promotion of a skill. A source without a ware is an error line, and returns null.
    SkillWare* Promote(const WareSource& source, int value);
    void RegisterPromo(const SkillWare& ware);
    /// Notes that a skill is a role's own.
    void RegisterRoleSkill(const SkillWare& ware);
    bool IsRoleSkill(const SkillWare& ware) const;

private:
    std::unordered_map<const WareSource*, Ptr<SkillWare>> sourceSkillDict;
    std::vector<Ptr<WareSource>> roleSkillSourceSet;
};

} // namespace Zorvan::Game::Earlier
