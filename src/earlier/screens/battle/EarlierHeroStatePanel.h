#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/HeroStatePanel.h"
#include "game/screens/battle/SkillButton.h"

namespace Zorvan::Game::Earlier {

/// The portrait, the gauges, the purse and the buffs of the earlier game's hero.
class EarlierHeroStatePanel : public HeroStatePanel {
    ZORVAN_CLASS(EarlierHeroStatePanel, HeroStatePanel)
public:
    /// Also redraws.
    void SetHero(Hero* value);
    void Refresh() override;

private:
    Ptr<Hero> _hero;
};

/// The button of a skill: its icon, how long it still cools down, and whether its slot is forbidden.
class EarlierSkillButton : public SkillButton {
    ZORVAN_CLASS(EarlierSkillButton, SkillButton)
public:
    Item* GetSkill() const { return _item; }
    /// Also redraws. Whatever is no item leaves the button empty.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Image> forbidMark;
    Ptr<Item> _item;
};

/// The button of a skill that also shows how much energy is still missing.
class TreasureButton : public EarlierSkillButton {
    ZORVAN_CLASS(TreasureButton, EarlierSkillButton)
public:
    void Refresh() override;

private:
    Ptr<Slider> energy;
};

} // namespace Zorvan::Game::Earlier
