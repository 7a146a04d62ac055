#include "earlier/screens/battle/EarlierHeroStatePanel.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/screens/battle/EarlierBuffBagView.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierHeroStatePanel);
ZORVAN_FIELDS(EarlierSkillButton, forbidMark);
ZORVAN_DESCRIBE(TreasureButton) { ZORVAN_REQUIRED(energy); }

void EarlierHeroStatePanel::SetHero(Hero* value) {
    _hero = value;
    Refresh();
}

void EarlierHeroStatePanel::Refresh() {
    if (!_hero || !_hero->proxySkill) return;
    if (_hero->role) _rolePicture->SetSprite(_hero->role->roleInfo->stateHeadPicture);

    const ProxySkill& body = *_hero->proxySkill;
    const bool isShielded = body.shield.value >= 1;
    _hpBar->SetValue(body.health);
    _mpBar->SetValue(body.mana);
    Widgets::SetShown(_spPanel, isShielded);
    Widgets::SetShown(_hpLabelText, !isShielded);
    if (isShielded && _spBar) _spBar->SetValue(body.shield);

    if (const PlayerInventory* home = PlayerInventory::GetMain()) _wisdomText->SetText(home->wisdom.ToFractionText());
    _stoneText->SetText(std::to_string(PlayersHero::CountStones(_hero)));
    if (auto* row = Cast<EarlierBuffBagView>(_buffBag)) {
        row->owner = _hero.Get();
        row->Refresh();
    }
}

void EarlierSkillButton::SetSkill(Skill* value) {
    _item = Cast<Item>(value);
    Refresh();
}

void EarlierSkillButton::Refresh() {
    const Item* item = _item && _item->GetSource() ? _item.Get() : nullptr;
    Widgets::ShowItemIcon(item ? item->GetIcon() : nullptr, false, icon, nullptr, nullptr);
    Widgets::SetShown(forbidMark, item && item->group && item->group->forbid);

    const Magic* magic = item ? item->GetMagic() : nullptr;
    const bool isCooling = magic && magic->IsCooling();
    Widgets::SetShown(cooldown, isCooling);
    if (isCooling) cooldown->SetValue(1 - magic->GetCooldownProgress());
}

void TreasureButton::Refresh() {
    EarlierSkillButton::Refresh();
    const Magic* magic = GetSkill() ? GetSkill()->GetMagic() : nullptr;
    const bool isCharging = magic && magic->IsCharging();
    Widgets::SetShown(energy, isCharging);
    if (isCharging) energy->SetValue(1 - magic->GetChargeProgress());
}

} // namespace Zorvan::Game::Earlier
