#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/widgets/TabView.h"
#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

class DescriptionView_Deprecate;
class EarlierSkillSlot;
class TalentBookView;

/// Shows one group of a hero's skills: a tile for the main skill, and beside it a tile for each upgrade of that skill.
class SpellGroupSlot : public Widget {
    ZORVAN_CLASS(SpellGroupSlot, Widget)
public:
    SkillGroup* GetSkillGroup() const { return _skillGroup; }
    /// Sets the group of skills that the slot shows, and redraws the slot.
    void SetSkillGroup(SkillGroup* value);
    void Refresh() override;

private:
    Ptr<EarlierSkillSlot> slot; ///< The slot of the main skill. May be null.
    std::vector<Ptr<EarlierSkillSlot>> subSlots;
    Ptr<SkillGroup> _skillGroup;
};

/// Shows a hero's equipment, skills and talents on three tabs. The game is paused while the window is shown.
class InventoryWindow : public Runtime::Window {
    ZORVAN_CLASS(InventoryWindow, Runtime::Window)
public:
    Ptr<Hero> owner;
    /// If true, the player can buy and choose talents in the window, and only the tab with the talents is shown.
    bool talentMode = false;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void Refresh() override;

    /// Opens the tab that shows the skill group with the given id, and describes the skills in that group.
    void Show(int groupId);
    void ShowOrHide() { GetNode().SetActive(!GetNode().IsActive()); }
    /// Opens the window so that the player can buy and choose talents. The other tabs are hidden.
    void SelectTalent();
    void SelectSlot(SpellGroupSlot* slot);
    void ResetView();
    void AddClickEvent(SpellGroupSlot& slot);

    HeroInventory* GetInventory() const;
    /// Returns the first slot that shows the skill group with the given id, or null.
    SpellGroupSlot* GetGroupSlot(int id) const;
    std::vector<SpellGroupSlot*> GetGroupSlots() const;

private:
    enum Tab { GearTab, SkillTab, TalentTab };

    Ptr<SpellGroupSlot> mainWeaponSlot, subWeaponSlot, amuletSlot, elixirSlot, runeSlot, passiveSlot;
    std::vector<Ptr<SpellGroupSlot>> skillSlots, treasureSlots;
    Ptr<TalentBookView> talentBookView;
    Ptr<DescriptionView_Deprecate> descriptionView;
    Ptr<TabView> skillTabView;
    Ptr<Button> quitButton;
};

} // namespace Zorvan::Game::Earlier
