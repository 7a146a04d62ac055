/*
 * Extends the skill button with a bar that is visible only while the skill's magic is charging.
 */
#include "earlier/screens/battle/TreasureButton.h"

#include "earlier/items/Item.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Describe.h"
#include "engine/ui/Slider.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(TreasureButton) { ZORVAN_REQUIRED(energy); }

void TreasureButton::Refresh() {
    EarlierSkillButton::Refresh();
    const Magic* magic = GetSkill() ? GetSkill()->GetMagic() : nullptr;
    const bool isCharging = magic && magic->IsCharging();
    Widgets::SetShown(energy, isCharging);
    // Shows what is still missing: a progress of 0.25 sets the bar to 0.75.
    if (isCharging) energy->SetValue(1 - magic->GetChargeProgress());
}

} // namespace Zorvan::Game::Earlier
