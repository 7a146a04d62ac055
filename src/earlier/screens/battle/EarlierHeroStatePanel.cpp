/*
 * Copies the current state of a hero into the portrait, bars, texts and buff row. The panel stores
 * only the hero, so a change in health or stones appears at the next refresh.
 */
#include "earlier/screens/battle/EarlierHeroStatePanel.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/heroes/Hero.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/screens/battle/EarlierBuffBagView.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierHeroStatePanel);

void EarlierHeroStatePanel::SetHero(Hero* value) {
    _hero = value;
    Refresh();
}

void EarlierHeroStatePanel::Refresh() {
    // Without a hero, the widgets keep their last values.
    if (!_hero) return;
    if (_hero->role) _rolePicture->SetSprite(_hero->role->roleInfo->stateHeadPicture);

    const ProxySkill& body = *_hero->proxySkill;
    // A remainder below 1 doesn't count as a shield: at 0.5 the health label shows, at 1 the
    // shield panel replaces it.
    const bool isShielded = body.shield.value >= 1;
    _hpBar->SetValue(body.health);
    _mpBar->SetValue(body.mana);
    Widgets::SetShown(_spPanel, isShielded);
    Widgets::SetShown(_hpLabelText, !isShielded);
    if (isShielded && _spBar) _spBar->SetValue(body.shield);

    // Wisdom is read from the player's main inventory, while stones are counted for the hero.
    if (const PlayerInventory* home = PlayerInventory::GetMain()) _wisdomText->SetText(home->wisdom.ToFractionText());
    _stoneText->SetText(std::to_string(PlayersHero::CountStones(_hero)));
    if (auto* row = Cast<EarlierBuffBagView>(_buffBag)) {
        row->owner = _hero.Get();
        row->Refresh();
    }
}

} // namespace Zorvan::Game::Earlier
