/*
 * Draws the icon, forbid mark and cooldown of one stored item. The cooldown is read anew at each
 * refresh, so the slider moves only while refreshes keep coming.
 */
#include "earlier/screens/battle/EarlierSkillButton.h"

#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Item.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Describe.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierSkillButton, forbidMark);

void EarlierSkillButton::SetSkill(Skill* value) {
    _item = Cast<Item>(value);
    Refresh();
}

void EarlierSkillButton::Refresh() {
    // Treats an item without a source like no item, so a single null check empties the whole
    // button.
    const Item* item = _item && _item->GetSource() ? _item.Get() : nullptr;
    Widgets::ShowItemIcon(item ? item->GetIcon() : nullptr, false, icon, nullptr, nullptr);
    Widgets::SetShown(forbidMark, item && item->group && item->group->forbid);

    const Magic* magic = item ? item->GetMagic() : nullptr;
    const bool isCooling = magic && magic->IsCooling();
    Widgets::SetShown(cooldown, isCooling);
    // The slider shows the time left: a progress of 0.25 gives 0.75.
    if (isCooling) cooldown->SetValue(1 - magic->GetCooldownProgress());
}

} // namespace Zorvan::Game::Earlier
