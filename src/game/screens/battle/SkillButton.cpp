/*
 * Mirrors one wand item in a button. SetWand stores the item and RefreshRoot reads everything anew
 * from it, so cooldown and mana stay current only if RefreshRoot is called repeatedly. Each
 * missing link, from the item to the wand to its cooldown, just hides the part that depends on it.
 */
#include "game/screens/battle/SkillButton.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/wands/HeroWand.h"
#include "game/items/wands/WandBehavior.h"
#include "game/spells/CooldownCondition.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SkillButton) {
    ZORVAN_REQUIRED(icon, cooldown);
    ZORVAN_OPTIONAL(_manaOutMask, cost);
}

void SkillButton::SetWand(CommonItemChunk* value) {
    wandItem = value;
    RefreshRoot();
}

void SkillButton::RefreshRoot() {
    const CommonSkillWidgetStream* stream = wandItem ? wandItem->GetDescribeSerializer() : nullptr;
    Widgets::ShowItemIcon(stream ? stream->GetIcon() : nullptr, false, icon, nullptr, nullptr);

    HeroWandLeaf* wand = wandItem ? wandItem->GetHeroWand() : nullptr;
    const CooldownConditionLeaf* condition = wand ? wand->GetCooldownBehavior() : nullptr;
    Widgets::SetShown(cooldown, condition != nullptr);
    if (condition) {
        const Percent left = condition->GetReverseProgress();
        // With 3 of 12 left the slider stands at 0.25. A maximum of 0 would mean dividing by zero,
        // so it shows 0.
        cooldown->SetValue(left.max > 0 ? left.GetFraction() : 0);
    }
    // The cost is only looked up once the wand has a hero object. Until then the mask stays
    // hidden.
    ManaCostBehaviorLeaf* manaCost = wand && wand->GetHeroObject() ? wand->GetManaCostBehavior() : nullptr;
    Widgets::SetShown(_manaOutMask, manaCost && !manaCost->CanUse(nullptr));
}

} // namespace Zorvan::Game
