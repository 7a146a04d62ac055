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

/// A list of armor from which the player chooses a piece for a role. The player can filter and sort the list.
class EarlierRoleSelectWareView : public RoleSelectWareView {
    ZORVAN_CLASS(EarlierRoleSelectWareView, RoleSelectWareView)
public:
    /// Opens the list, and fills it with the given wares.
    void Show(std::vector<Ptr<Ware>> wares);
};

/// A page of the hero screen, where the player gives up to five pieces of armor to a role. Also shows what the armor
/// adds to the role's attributes.
class EarlierRoleEquipWareView : public RoleEquipWareView {
    ZORVAN_CLASS(EarlierRoleEquipWareView, RoleEquipWareView)
public:
    void Init(RoleView* view) override;
    void RefreshRoot() override;
    /// Redraws the numbers that the armor adds to the role's attributes.
    void RefreshSheet();
    void MountItemChunk() override;
    void UnloadItemChunk() override;

protected:
    void OpenList() override;

private:
    /// Gives the selected role a piece of armor that another role wears. That other role gets the piece that the
    /// selected role has worn so far.
    void ReplaceSelection(Ware& piece);
    /// Puts a piece of armor on the role that is selected in the hero screen, and saves the player's roles.
    void ExecuteMount(Ware& piece);
};

/// A list of skills from which the player chooses one for a soul slot of a role. It has tabs for the skills of the
/// role's class, the common skills, and the skills of the elements.
class RoleSelectSkillTabView : public TabView {
    ZORVAN_CLASS(RoleSelectSkillTabView, TabView)
public:
    WareSlotEvent onSelectSlot; ///< Raised when the player selects a skill.

    /// Makes all tabs show the details of the selected skill in the given panel.
    void Bind(EarlierWarePropertyView& propertyView);
    /// Shows the skills that the given role can have. The tabs of all other classes are hidden.
    void Open(const Role& role);

private:
    /// The tabs with the skills of one class each. They are the first tabs of this view.
    std::vector<Ptr<ClassSkillInventoryView>> _classSkillInventories;
    Ptr<SkillInventoryViewBase> _commonSkillInventory, _elementSkillInventory;
};

/// A page of the hero screen, where the player gives a role a weapon, and skills for its soul slots. Also shows the
/// four skills with which the role is born.
class EarlierRoleSkillWareView : public RoleSkillWareView {
    ZORVAN_CLASS(EarlierRoleSkillWareView, RoleSkillWareView)
public:
    void Init(RoleView* view) override;
    void RefreshRoot() override;
    /// Selects a slot and shows the details of its content. If the slot is empty, opens the list from which the player
    /// can fill it. Does nothing if the slot is locked.
    void SelectSlot(WareSlot* slot) override;
    void MountItemChunk() override;

    /// Shows the weapon and the skills of the selected role in the slots.
    void RefreshSkills();
    void OpenSelectSkillView();
    /// Puts a skill into the selected soul slot of the role. The skill is the one whose details are shown.
    void MountSkill();
    void UnloadSkill();

protected:
    void OpenList() override;
    void HideLists() override;

private:
    Ptr<EarlierWareSlot> _roleSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot;
    std::vector<Ptr<EarlierWareSlot>> _soulSkillSlots;
    Ptr<Node> _selectSkillLayout; ///< The node that contains the list of skills, a RoleSelectSkillTabView.
    Ptr<Button> _closeSelectSkillButton;
    Ptr<EarlierWarePropertyView> _skillPropertyView;
    Ptr<RoleSelectSkillTabView> selectSkillTabView;
    /// The selected slot. Null if no slot is selected, or if the slot of the weapon is selected.
    Ptr<EarlierWareSlot> currentSkillSlot;

    /// Returns the index of the selected soul slot, or -1 if no soul slot is selected.
    int GetSoulIndex() const;
    /// Shows the given button in the panel with the details of a skill, and hides the other buttons. Pass null to hide
    /// all of them.
    void OfferSkillButton(const Button* offered);
    void OnSelectSkillSlot(WareSlot* slot);
    void ExecuteMountWeapon(Ware& weapon);
    void ExecuteMountSkill(SkillWare& skill);
};

} // namespace Zorvan::Game::Earlier
