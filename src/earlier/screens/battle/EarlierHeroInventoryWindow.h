#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/battle/HeroInventoryWindow.h"

namespace Zorvan::Game::Earlier {

/// A tile in the window that shows what the hero carries. Shows the icon of an item. If the tile's skill is the hero's
/// body, shows the hero's portrait.
class EarlierSkillSlot : public SkillSlot {
    ZORVAN_CLASS(EarlierSkillSlot, SkillSlot)
public:
    Skill* GetSkill() const { return _skill; }
    /// Sets the skill that the tile shows, and redraws the tile. Pass null to empty the tile.
    void SetSkill(Skill* value);
    void Refresh() override;
    bool IsEmpty() const override { return !_skill; }

private:
    Ptr<Skill> _skill;
};

/// One page of tiles with the items that a hero carries. If there are more items than tiles, the last items aren't
/// shown.
class EarlierItemView : public ItemView {
    ZORVAN_CLASS(EarlierItemView, ItemView)
public:
    /// Sets the items on the page, and redraws the page.
    void SetSkills(std::vector<Ptr<Skill>> value);
    void Refresh() override;

private:
    std::vector<Ptr<Skill>> skillList;
};

/// Shows the hero's main skills, and two pages with upgrades and equipment.
class EarlierHeroInventoryPanel : public HeroInventoryPanel {
    ZORVAN_CLASS(EarlierHeroInventoryPanel, HeroInventoryPanel)
public:
    /// Sets the hero whose inventory the panel shows, and redraws the tiles of the main skills.
    void SetHero(Hero* value);
    void RefreshInventory() override;
    void RefreshHero();
    void RefreshBag();
    /// Returns the skills for the panel's first page. They are the upgrades of the hero's spells.
    std::vector<Ptr<Skill>> GetSkillItems() const;
    /// Returns the skills for the panel's second page. They are the hero's equipment.
    std::vector<Ptr<Skill>> GetEquipItems() const;

protected:
    void DescribeSlot(SkillSlot& slot) override;

private:
    Ptr<Hero> _hero;
};

/// Shows everything that the hero carries in a run.
class EarlierHeroInventoryWindow : public HeroInventoryWindow {
    ZORVAN_CLASS(EarlierHeroInventoryWindow, HeroInventoryWindow)
public:
    void Init() { Construct(); }
    void SetHero(Hero* value);
};

} // namespace Zorvan::Game::Earlier
