#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/battle/HeroInventoryWindow.h"

namespace Zorvan::Game::Earlier {

/// Shows an item, or the hero's portrait for the hero's body.
class EarlierSkillSlot : public SkillSlot {
    ZORVAN_CLASS(EarlierSkillSlot, SkillSlot)
public:
    Skill* GetSkill() const { return _skill; }
    /// Sets the skill that the slot shows, and redraws it. Pass null to empty the slot.
    void SetSkill(Skill* value);
    void Refresh() override;
    bool IsEmpty() const override { return !_skill; }

private:
    Ptr<Skill> _skill;
};

/// Shows one page of the hero's bag, with as many skills as it has slots.
class EarlierItemView : public ItemView {
    ZORVAN_CLASS(EarlierItemView, ItemView)
public:
    /// Sets the skills on the page, and redraws it.
    void SetSkills(std::vector<Ptr<Skill>> value);
    void Refresh() override;

private:
    std::vector<Ptr<Skill>> skillList;
};

/// Shows the hero with the main skill of each group, and the upgrades and trinkets on two pages.
class EarlierHeroInventoryPanel : public HeroInventoryPanel {
    ZORVAN_CLASS(EarlierHeroInventoryPanel, HeroInventoryPanel)
public:
    /// Sets the hero whose inventory the panel shows, and redraws the hero's own slots.
    void SetHero(Hero* value);
    void RefreshInventory() override;
    void RefreshHero();
    void RefreshBag();
    /// These return what lies on the first and on the second page.
    std::vector<Ptr<Skill>> GetSkillItems() const;
    std::vector<Ptr<Skill>> GetEquipItems() const;

protected:
    void DescribeSlot(SkillSlot& slot) override;

private:
    Ptr<Hero> _hero;
};

/// Shows what the hero carries in a run.
class EarlierHeroInventoryWindow : public HeroInventoryWindow {
    ZORVAN_CLASS(EarlierHeroInventoryWindow, HeroInventoryWindow)
public:
    void Init() { Construct(); }
    void SetHero(Hero* value);
};

} // namespace Zorvan::Game::Earlier
