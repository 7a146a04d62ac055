#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/HeroStatePanel.h"
#include "game/screens/battle/SkillButton.h"

namespace Zorvan::Game::Earlier {

/// Shows the hero's portrait, gauges, purse and buffs.
class EarlierHeroStatePanel : public HeroStatePanel {
    ZORVAN_CLASS(EarlierHeroStatePanel, HeroStatePanel)
public:
    /// Also redraws.
    void SetHero(Hero* value);
    void Refresh() override;

private:
    Ptr<Hero> _hero;
};

/// Shows a skill on its button: the icon, how long it still cools down, and whether its group is forbidden.
class EarlierSkillButton : public SkillButton {
    ZORVAN_CLASS(EarlierSkillButton, SkillButton)
public:
    Item* GetSkill() const { return _item; }
    /// Also redraws. A skill that is no item leaves the button empty.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Image> forbidMark;
    Ptr<Item> _item;
};

/// Also shows how much energy the skill on the button still lacks.
class TreasureButton : public EarlierSkillButton {
    ZORVAN_CLASS(TreasureButton, EarlierSkillButton)
public:
    void Refresh() override;

private:
    Ptr<Slider> energy;
};

} // namespace Zorvan::Game::Earlier
