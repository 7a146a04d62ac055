/*
 * Copies the current state of the game into the hero's widgets. InitRoleRoot picks the portrait
 * through the director's hero class, while RefreshRoot pulls the numbers from three independent
 * global objects. Nothing here listens for changes, so the widgets keep their old values until one
 * of the two methods is called again.
 */
#include "game/screens/battle/HeroStatePanel.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "game/cultivation/CultivateCraftBag.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/BuffBagView.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HeroStatePanel) {
    ZORVAN_REQUIRED(_rolePicture, _hpBar, _mpBar, _wisdomText, _stoneText);
    ZORVAN_OPTIONAL(_spBar, _spPanel, _hpLabelText, _buffBag);
}

void HeroStatePanel::InitRoleRoot() {
    // If the director, the hero class or the description is missing, the portrait keeps the sprite
    // it had.
    const HeroDirectorLeaf* director = HeroDirectorLeaf::Get();
    const HeroPawnChunk* heroClass = director ? director->GetHeroClass() : nullptr;
    if (const FHeroDescribeDefine* description = heroClass ? heroClass->_heroSource->GetDescription() : nullptr)
        _rolePicture->SetSprite(description->_stateHeadPicture);
}

void HeroStatePanel::RefreshRoot() {
    if (const HeroBranch* hero = HeroBranch::Get()) {
        const HeroRoleStateLeaf& state = *hero->GetHeroState();
        _hpBar->SetHealth(state.GetHealth(), state.GetHealthMax());
        Widgets::Hide(_spPanel);
        _mpBar->SetValue(state.GetMana(), state.GetManaMax());
    }
    // Wisdom and stones do not come from the hero, so they are updated even when there is none.
    if (const auto* home = CultivateItemInventoryLeaf::Get())
        _wisdomText->SetText(home->craftBagLeaf->GetWisdomPercent().ToFractionText());
    if (const auto* inventory = HeroInventoryLeaf::Get())
        _stoneText->SetText(std::to_string(inventory->craftBagLeaf->GetStone()));
}

} // namespace Zorvan::Game
