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

/// Shows one group of a hero's skills: the main skill, and its upgrades beside it.
class SpellGroupSlot : public Widget {
    ZORVAN_CLASS(SpellGroupSlot, Widget)
public:
    SkillGroup* GetSkillGroup() const { return _skillGroup; }
    /// Sets the group that the slot shows, and redraws it.
    void SetSkillGroup(SkillGroup* value);
    void Refresh() override;

private:
    Ptr<EarlierSkillSlot> slot; ///< May be null.
    std::vector<Ptr<EarlierSkillSlot>> subSlots;
    Ptr<SkillGroup> _skillGroup;
};

/// Lists a hero's skills group by group, and the talent book, on three tabs. The game stands still while it is shown.
class InventoryWindow : public Runtime::Window {
    ZORVAN_CLASS(InventoryWindow, Runtime::Window)
public:
    Ptr<Hero> owner;
    bool talentMode = false; ///< Talents can be bought and chosen only while this is on.

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void Refresh() override;

    /// Opens on the tab of a group, and describes that group.
    void Show(int groupId);
    void ShowOrHide() { GetNode().SetActive(!GetNode().IsActive()); }
    /// Opens on the talents, in talent mode.
    void SelectTalent();
    void SelectSlot(SpellGroupSlot* slot);
    void ResetView();
    void AddClickEvent(SpellGroupSlot& slot);

    HeroInventory* GetInventory() const;
    /// Returns the first slot that shows the group of that id, or null.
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
