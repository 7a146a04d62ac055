#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "game/screens/battle/HeroInventoryWindow.h"

namespace Zorvan::Game::Earlier {

/// A place that shows an item of the earlier game, or the hero for the hero's body.
class EarlierSkillSlot : public SkillSlot {
    ZORVAN_CLASS(EarlierSkillSlot, SkillSlot)
public:
    Skill* GetSkill() const { return _skill; }
    /// Also redraws. Pass null to empty it.
    void SetSkill(Skill* value);
    void Refresh() override;
    bool IsEmpty() const override { return !_skill; }

private:
    Ptr<Skill> _skill;
};

/// One page of the earlier hero's bag. It shows as many skills as it has slots.
class EarlierItemView : public ItemView {
    ZORVAN_CLASS(EarlierItemView, ItemView)
public:
    /// Also redraws.
    void SetSkills(std::vector<Ptr<Skill>> value);
    void Refresh() override;

private:
    std::vector<Ptr<Skill>> skillList;
};

/// The earlier hero with the main skill of each slot, and the upgrades and trinkets on two pages.
class EarlierHeroInventoryPanel : public HeroInventoryPanel {
    ZORVAN_CLASS(EarlierHeroInventoryPanel, HeroInventoryPanel)
public:
    void Init() { Construct(); }
    Hero* GetHero() const { return _hero; }
    /// Also redraws the hero's own slots.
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

/// What the earlier hero carries in a run.
class EarlierHeroInventoryWindow : public HeroInventoryWindow {
    ZORVAN_CLASS(EarlierHeroInventoryWindow, HeroInventoryWindow)
public:
    void Init() { Construct(); }
    Hero* GetHero() const;
    void SetHero(Hero* value);
};

} // namespace Zorvan::Game::Earlier
