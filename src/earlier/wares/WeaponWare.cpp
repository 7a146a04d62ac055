/*
 * Implements what a weapon adds to other equipment: its promotion, its carrier, its texts and the
 * attack that comes from its level. Mount and Unload keep the weapon pointer in the role's
 * inventory in step with the weapon's owner. The level's attack is held in two affixes, and the
 * generator of the weapon's source refreshes them after loading and after each level gained.
 */
#include "earlier/wares/WeaponWare.h"

#include <algorithm>

#include "earlier/items/Item.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(WeaponWare);

// Limiting `value` first keeps the sum from overflowing. From promotion 3, a value of 4 gives 7
// and is cut to 5.
void WeaponWare::Promote(int value) { _promo = std::clamp(_promo + std::min(value, promoMax), 0, promoMax); }
ClassSkillTree* WeaponWare::GetClassTree() const { return source->classTree; }

RandInt WeaponWare::GetRankAttack() const {
    const auto valueOf = [](const RoleAffixValue* end) {
        // A missing affix or property counts as 0.
        return end && end->GetProperty() ? end->GetProperty()->GetInt() : 0;
    };
    return {valueOf(attackLowAffix), valueOf(attackHighAffix)};
}

void WeaponWare::Mount(Role& role) {
    if (owner == &role) return;
    // Both the giver and the replaced weapon are noted before anything is unloaded, because Unload
    // clears the weapon pointers that the swap depends on.
    Role* giver = owner;
    WeaponWare* replaced = role.inventory->weapon;
    if (giver) Unload();
    if (replaced) replaced->Unload();
    role.inventory->weapon = this;
    role.inventory->missing.weaponSource.clear();
    EquipWare::Mount(role);

    if (!giver) return;
    // Unload has already emptied the giver's weapon slot, so this nested call finds no weapon to
    // replace there. If there is nothing to swap, the giver falls back on its own weapon, unless
    // the weapon it just gave away is of that kind.
    if (replaced)
        replaced->Mount(*giver);
    else if (giver->inventory->GetOwnWeaponSource() != source.Get())
        giver->inventory->MountOwnWeapon();
}

void WeaponWare::Unload() {
    if (owner) owner->inventory->weapon = nullptr;
    EquipWare::Unload();
}

void WeaponWare::FillDescriptionStream(WareDescriptionStream& stream) {
    const ItemInfo* info = source->info;
    Item* item = GetDefaultItem();
    DescriptionStream lines;
    if (!item) {
        if (info) lines.Add(info->description.GetText(), ItemQuality::Normal);
        stream.mainProperties.insert(stream.mainProperties.end(), lines.begin(), lines.end());
        return;
    }
    lines.item = item;
    lines.ware = this;
    item->FillDescription(lines, ItemQuality::Normal);
    // Only the first property line is passed on. The others are dropped together with `lines`.
    stream.mainProperties.push_back(CollectionExtention::First(lines.properties));
    if (roleAffix) roleAffix->FillDescriptionStream(stream);
    if (source->roleAffixGenerator) source->roleAffixGenerator->FillWareDescription(stream);
    if (!info) return;
    for (const CultureText& text : info->wareDescriptions)
        stream.Add(stream.wareProperties, text.GetText(), ItemQuality::Apex);
}

void WeaponWare::Read(const WeaponWareArchive& archive) {
    EquipWare::Read(archive);
    _promo = ClampSaved(archive.promo, 0, promoMax, "a weapon's promotion");
    // This comes last, so that the generator sees the restored ware.
    if (const auto* generator = Cast<WeaponRoleAffixGenerator>(source->roleAffixGenerator))
        generator->RefreshLevel(*this);
}

void WeaponWare::Write(WeaponWareArchive& archive) const {
    EquipWare::Write(archive);
    archive.promo = _promo;
}

void WeaponWare::UpgradeOneLevel(EquipWareUpgradeResult& result) {
    const auto* generator = Cast<WeaponRoleAffixGenerator>(source->roleAffixGenerator);
    if (!generator || !GetDefaultItem()) return;
    const auto attackText = [&] { return (generator->GetBaseAttack() + GetRankAttack()).ToString(); };
    const auto* affix = Cast<WeaponRoleAffix>(roleAffix);
    // The list is copied, so that the texts before and after the refresh come from the same
    // affixes in the same order.
    const RoleAffixValues subs = affix ? affix->sub : RoleAffixValues();

    result.mainResult = {attackLowAffix ? attackLowAffix->GetKeyText() : "", attackText(), {}};
    for (const RoleAffixValue* sub : subs) result.subResults.push_back({sub->GetKeyText(), sub->GetValueText(), {}});
    generator->RefreshLevel(*this);
    result.mainResult.afterValue = attackText();
    // The indices match only if `result.subResults` was empty when this function was called.
    for (std::size_t i = 0; i < subs.size(); ++i) result.subResults[i].afterValue = subs[i]->GetValueText();
}

} // namespace Zorvan::Game::Earlier
