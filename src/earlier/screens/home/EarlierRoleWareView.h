#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/widgets/TabView.h"
#include "game/screens/home/RoleWareView.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {
class RoleView;
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class ClassSkillInventoryView;
class EarlierWarePropertyView;
class EarlierWareSlot;
class SkillInventoryViewBase;
class SkillWare;

/// Lists the armor from which the player chooses a piece for a role, with the inventory's second filter.
class EarlierRoleSelectWareView : public RoleSelectWareView {
    ZORVAN_CLASS(EarlierRoleSelectWareView, RoleSelectWareView)
public:
    /// Opens it with these wares, in the filter's order.
    void Show(std::vector<Ptr<Ware>> wares);
};

/// Equips the role that is looked at with five pieces of armor, and shows what they come to.
class EarlierRoleEquipWareView : public RoleEquipWareView {
    ZORVAN_CLASS(EarlierRoleEquipWareView, RoleEquipWareView)
public:
    void Init(RoleView* view) override;
    void RefreshRoot() override;
    void RefreshSheet();
    void MountItemChunk() override;
    void UnloadItemChunk() override;

protected:
    void OpenList() override;

private:
    /// Puts on a piece that another role wears. That one gets this role's in exchange.
    void ReplaceSelection(Ware& piece);
    void ExecuteMount(Ware& piece);
};

/// Offers skills for a soul slot, on tabs for the role's class, the common skills and the elements.
class RoleSelectSkillTabView : public TabView {
    ZORVAN_CLASS(RoleSelectSkillTabView, TabView)
public:
    WareSlotEvent onSelectSlot;

    /// Lets all its bags show the details of their wares in the given panel.
    void Bind(EarlierWarePropertyView& propertyView);
    /// Fills the bags, and shows the tab of the role's class but those of no other.
    void Open(const Role& role);

private:
    std::vector<Ptr<ClassSkillInventoryView>> _classSkillInventories; ///< They are its first pages.
    Ptr<SkillInventoryViewBase> _commonSkillInventory, _elementSkillInventory;
};

/// Equips the role that is looked at with a weapon and soul skills, and shows its own four skills.
class EarlierRoleSkillWareView : public RoleSkillWareView {
    ZORVAN_CLASS(EarlierRoleSkillWareView, RoleSkillWareView)
public:
    void Init(RoleView* view) override;
    void RefreshRoot() override;
    /// Ignores a locked slot.
    void SelectSlot(WareSlot* slot) override;
    void MountItemChunk() override;

    /// Fills the slots with what the role has.
    void RefreshSkills();
    void OpenSelectSkillView();
    /// Puts the skill whose details are shown into the current soul slot.
    void MountSkill();
    void UnloadSkill();

protected:
    void OpenList() override;
    void HideLists() override;

private:
    Ptr<EarlierWareSlot> _roleSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot;
    std::vector<Ptr<EarlierWareSlot>> _soulSkillSlots;
    Ptr<Node> _selectSkillLayout; ///< A RoleSelectSkillTabView lies on it or below it.
    Ptr<Button> _closeSelectSkillButton;
    Ptr<EarlierWarePropertyView> _skillPropertyView;
    Ptr<RoleSelectSkillTabView> selectSkillTabView;
    Ptr<EarlierWareSlot> currentSkillSlot; ///< The chosen slot, unless that is the weapon's.

    /// Returns the place of the chosen slot among the soul slots, or -1.
    int GetSoulIndex() const;
    /// Hides the buttons of a skill's details but for one, which may be null.
    void OfferSkillButton(const Button* offered);
    void OnSelectSkillSlot(WareSlot* slot);
    void ExecuteMountWeapon(Ware& weapon);
    void ExecuteMountSkill(SkillWare& skill);
};

} // namespace Zorvan::Game::Earlier
