/*
 * Shows one won thing on the tile that suits its type. The setters keep either an actor or a
 * counted kind of ware, clear the other, and call Refresh. Refresh then picks the tile through
 * FindTile and UseTile and fills it. Both Show overloads start the optional animation before they
 * set the content.
 */
#include "earlier/screens/wares/EarlierGachaDropSlot.h"

#include "earlier/player/Role.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WeaponWare.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierGachaDropSlot);

void EarlierGachaDropSlot::SetDropItem(Actor* roleOrWare) {
    _dropItem = roleOrWare;
    _displayItem = {};
    Refresh();
}

void EarlierGachaDropSlot::SetDisplayItem(const WareSourceCounter& value) {
    _dropItem = nullptr;
    _displayItem = value;
    Refresh();
}

void EarlierGachaDropSlot::Show(Actor* roleOrWare, bool full) {
    if (_autoPlay) PlayAnimation(full);
    SetDropItem(roleOrWare);
}

void EarlierGachaDropSlot::Show(const WareSourceCounter& displayWare, bool full) {
    if (_autoPlay) PlayAnimation(full);
    SetDisplayItem(displayWare);
}

void EarlierGachaDropSlot::Refresh() {
    // Forgets the previous tile first, so the current tile stays null if there is nothing to show.
    _currentWareSlot = nullptr;
    GachaDropSlot::Refresh();
    if (auto* role = Cast<Role>(_dropItem))
        UseTile(_roleSlot).SetRole(role);
    else if (auto* ware = Cast<Ware>(_dropItem))
        UseTile(FindTile(*ware)).SetWare(ware);
    else if (_displayItem.source)
        UseTile(_suiteSlot).SetSource(_displayItem.source, _displayItem.count);
}

WareSlot* EarlierGachaDropSlot::FindTile(const Ware& ware) const {
    // Skills are tested first and split by IsRoleSkill. Whatever is neither a skill nor a weapon
    // goes to _suiteSlot.
    if (const auto* skill = Cast<SkillWare>(&ware)) return skill->IsRoleSkill() ? _roleSkillSlot : _skillSlot;
    return Cast<WeaponWare>(&ware) ? _weaponSlot : _suiteSlot;
}

EarlierWareSlot& EarlierGachaDropSlot::UseTile(WareSlot* tile) {
    // A layout may lack a special tile: a weapon without a _weaponSlot appears on _suiteSlot.
    _currentWareSlot = tile ? tile : _suiteSlot.Get();
    Widgets::SetShown(_currentWareSlot, true);
    return *Ptr(Cast<EarlierWareSlot>(_currentWareSlot));
}

} // namespace Zorvan::Game::Earlier
