#include "game/screens/battle/HeroStatePanel.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/cultivation/CultivateCraftBag.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/dungeon/directors/RoleDirector.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/wands/HeroWand.h"
#include "game/items/wands/WandBehavior.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/BuffBagView.h"
#include "game/screens/PercentBar.h"
#include "game/spells/CooldownCondition.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HeroStatePanel) {
    ZORVAN_REQUIRED(_rolePicture, _hpBar, _mpBar, _wisdomText, _stoneText);
    ZORVAN_OPTIONAL(_spBar, _spPanel, _hpLabelText, _buffBag);
}
ZORVAN_DESCRIBE(SkillButton) {
    ZORVAN_REQUIRED(icon, cooldown);
    ZORVAN_OPTIONAL(_manaOutMask, cost);
}

void HeroStatePanel::InitRoleRoot() {
    const HeroDirectorLeaf* director = HeroDirectorLeaf::Get();
    const HeroPawnChunk* heroClass = director ? director->GetHeroClass() : nullptr;
    if (const FHeroDescribeDefine* description = heroClass ? heroClass->_heroSource->GetDescription() : nullptr)
        _rolePicture->SetSprite(description->_stateHeadPicture);
}

void HeroStatePanel::RefreshRoot() {
    if (const HeroBranch* hero = HeroBranch::Get()) {
        const HeroRoleStateLeaf& state = *hero->GetHeroState();
        _hpBar->SetValue(state.GetHealth(), state.GetHealthMax());
        Widgets::Hide(_spPanel);
        _mpBar->SetValue(state.GetMana(), state.GetManaMax());
    }
    if (const auto* home = CultivateItemInventoryLeaf::Get())
        _wisdomText->SetText(home->craftBagLeaf->GetWisdomPercent().ToFractionText());
    if (const auto* inventory = HeroInventoryLeaf::Get())
        _stoneText->SetText(std::to_string(inventory->craftBagLeaf->GetStone()));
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
        cooldown->SetValue(left.max > 0 ? left.GetFraction() : 0);
    }
    ManaCostBehaviorLeaf* manaCost = wand && wand->GetHeroObject() ? wand->GetManaCostBehavior() : nullptr;
    Widgets::SetShown(_manaOutMask, manaCost && !manaCost->CanUse(nullptr));
}

} // namespace Zorvan::Game
