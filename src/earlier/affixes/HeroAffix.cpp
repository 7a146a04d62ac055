/*
 * Implements affixes that set a value on the hero or feed item descriptions. SkillSpaceAffix and
 * WeaponHighRandAffix write their value in Attach, the first to a skill group and the second to
 * the hero's stats, and report the same value as text. PropertyDisplayAffix picks a spell in
 * Attach and later passes GetAttribute calls on to it.
 */
#include "earlier/affixes/HeroAffix.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/SuiteSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SkillSpaceAffix, _space, _group);
ZORVAN_FIELDS(WeaponHighRandAffix, _highScale);
ZORVAN_RECORD(SuiteLegendrySourceTarget, suiteSource, affixIndex);
ZORVAN_FIELDS(PropertyDisplayAffix, _displaySpell, _displaySuiteLegendry);

void SkillSpaceAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    SetExtraSpace(_space);
}

void SkillSpaceAffix::SetExtraSpace(int value) {
    BattleCharacter* owner = GetOwner();
    // Assigns rather than adds: with _space 2, extraSpace becomes 2 whatever it held before. If
    // the owner has no such group, nothing happens.
    if (SkillGroup* group = owner ? owner->GetSkillGroup(_group) : nullptr) group->extraSpace = value;
}

std::string SkillSpaceAffix::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return std::to_string(_space);
}

void WeaponHighRandAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    const ProxySkill* body = parent ? parent->GetProxy() : nullptr;
    HeroPropertyHandler* stats = body ? body->GetHeroPropertyHandler() : nullptr;
    if (!stats) return;
    stats->weaponHighRandScale->Set(_highScale);
    stats->Apply();
}

std::string WeaponHighRandAffix::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return PercentText(_highScale);
}

ItemSource* SuiteLegendrySourceTarget::GetLegendrySource() const {
    // With two affixes in the set, the indices 0 and 1 pass, and 2 returns null.
    if (!suiteSource || !NumberExtention::IsValidIndex(affixIndex, suiteSource->affixes)) return nullptr;
    return suiteSource->affixes[affixIndex].legendry;
}

void PropertyDisplayAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    // A valid _displaySpell takes precedence; the set bonus is tried only without one.
    if (_displaySpell.IsValid()) {
        displayingSpell = _displaySpell.GetAttachSpell(newParent);
    } else if (_displaySuiteLegendry.IsVaild() && GetInventory()) {
        // The bonus is looked up just here, on Attach. If the inventory does not hold it,
        // displayingSpell keeps its value, which is null at first, and GetAttribute then falls
        // back to the base class.
        if (const Skill* bonus = GetInventory()->Find(_displaySuiteLegendry.GetLegendrySource()))
            displayingSpell = bonus->spell;
    }
}

std::string PropertyDisplayAffix::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                               ItemQuality quality) {
    return displayingSpell ? displayingSpell->GetAttribute(stream, name, index, quality)
                           : FunctionAffix::GetAttribute(stream, name, index, quality);
}

} // namespace Zorvan::Game::Earlier
