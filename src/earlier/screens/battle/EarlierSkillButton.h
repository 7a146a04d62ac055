#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/SkillButton.h"

namespace Zorvan::Game::Earlier {

/// A button with which the player uses one of the hero's skills. Shows the skill's icon and cooldown, and a mark while
/// the hero is not allowed to use the skill.
class EarlierSkillButton : public SkillButton {
    ZORVAN_CLASS(EarlierSkillButton, SkillButton)
public:
    Item* GetSkill() const { return _item; }
    /// Sets the skill of the button, and redraws the button. If the skill isn't an item, the button is empty.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Image> forbidMark;
    Ptr<Item> _item;
};

} // namespace Zorvan::Game::Earlier
