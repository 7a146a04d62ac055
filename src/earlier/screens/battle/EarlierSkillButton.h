#pragma once

#include "earlier/Forward.h"
#include "game/screens/battle/SkillButton.h"

namespace Zorvan::Game::Earlier {

/// Shows a skill on its button: the icon, how long it still cools down, and whether its group is forbidden.
class EarlierSkillButton : public SkillButton {
    ZORVAN_CLASS(EarlierSkillButton, SkillButton)
public:
    Item* GetSkill() const { return _item; }
    /// Sets the skill of the button, and redraws it. A skill that is no item leaves the button empty.
    void SetSkill(Skill* value);
    void Refresh() override;

private:
    Ptr<Image> forbidMark;
    Ptr<Item> _item;
};

} // namespace Zorvan::Game::Earlier
