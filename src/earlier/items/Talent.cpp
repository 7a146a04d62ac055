/*
 * Switches a talent's effect on and off: SetActive stores the flag, and Refresh attaches or
 * detaches the affix chosen in Init.
 */
#include "earlier/items/Talent.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/characters/BattleCharacter.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(Talent);

void Talent::Init() {
    Item::Init();
    if (functionAffix)
        affix = functionAffix;
    else
        affix = propertyAffix;
}

void Talent::Refresh() {
    if (_active)
        Mount();
    else
        Unload();
    // Comes after the affix has changed, so that the owner applies its properties with the new set
    // of affixes.
    if (BattleCharacter* owner = GetOwner()) owner->ApplyProperties();
}

void Talent::Mount() {
    if (affix) affix->Attach(this);
}

void Talent::Unload() {
    if (affix) affix->DetachAll();
}

void Talent::SetActive(bool value) {
    _active = value;
    Refresh();
}

} // namespace Zorvan::Game::Earlier
