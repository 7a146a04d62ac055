/*
 * Works out a weapon's attack and speed, and the text that describes them. Init first sets the
 * plain attack, and Attach then replaces it with the ranked one if the item was made from a
 * WeaponWare. Speeds come from a fixed table that serves both the fight and the descriptions.
 */
#include "earlier/skills/Weapon.h"

#include <array>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(Weapon) {
    type.Field("attack", &Weapon::defaultAttack);
    ZORVAN_OPTIONAL(_attackSpeedLevel);
}

namespace {

struct WeaponSpeed {
    float percent = 0;
    std::string_view textKey;
};

WeaponSpeed GetWeaponSpeed(WeaponAttackSpeedLevel level) {
    // The level is the index, so the order must follow WeaponAttackSpeedLevel: fast is 4 and gives
    // 120 percent. The first entry, for none, has 0 percent and an empty key.
    static constexpr std::array<WeaponSpeed, 6> ByLevel = {{{},
                                                            {60, "verySlowAttackSpeed"},
                                                            {80, "slowAttackSpeed"},
                                                            {100, "mediumAttackSpeed"},
                                                            {120, "fastAttackSpeed"},
                                                            {140, "veryFastAttackSpeed"}}};
    return CollectionExtention::Get(ByLevel, static_cast<int>(level));
}

} // namespace

void Weapon::Init() {
    // Attach must run after this, or the rank bonus would be overwritten by the plain attack.
    attack = defaultAttack;
    const ProxySkill* body = GetProxy();
    skill->propertyHandler = body ? body->GetHeroPropertyHandler() : nullptr;
}

void Weapon::Attach(Skill*) {
    const Item* item = GetItem();
    // Without an item or a WeaponWare, the attack keeps the value from Init.
    if (item && Cast<WeaponWare>(item->GetWare())) attack = GetRankedAttack(item->GetWare());
}

float Weapon::GetAttackSpeed() const { return GetWeaponSpeed(_attackSpeedLevel).percent; }

RandInt Weapon::GetRankedAttack(const Ware* ware) const {
    const WeaponWare* weaponWare = Cast<WeaponWare>(ware);
    return weaponWare ? defaultAttack + weaponWare->GetRankAttack() : defaultAttack;
}

std::string Weapon::GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) {
    if (stream && stream->ware) return GetRankedAttack(stream->ware).ToString();
    const Item* item = Get<Item>();
    if (name == "attackSpeed") {
        const std::string_view key = GetWeaponSpeed(_attackSpeedLevel).textKey;
        ItemInfo* info = item && item->GetSource() ? item->GetSource()->GetInfo() : nullptr;
        // With no source info, or with the level none, whose key is empty, the base class answers
        // instead.
        if (info && !key.empty()) return info->GetPropertyText(key).Fill();
    } else if (item && item->GetGroupId() == SkillGroupId::mainWeapon) {
        // A weapon that is only offered shows its own attack, not that of the hero's current weapon.
        const auto* hero = Cast<HeroPropertyHandler>(item->propertyHandler);
        // Without a group the item is not held by anyone, so it shows defaultAttack.
        return hero && item->group ? hero->weaponMain->ToString() : defaultAttack.ToString();
    }
    return SkillComponent::GetAttribute(stream, name, index, quality);
}

} // namespace Zorvan::Game::Earlier
