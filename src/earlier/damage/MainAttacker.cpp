/*
 * Combines the authored numbers of an attack with the stat tables of its spell and its owner, and
 * writes the results into damage records and item texts. PreInit looks up the hero's table,
 * BuildEquation then links the stats into nodes, and BuildDamage reads these nodes for each
 * record. Without a hero's table and a spell's table, a simpler equation for monsters is used.
 * AttackEnd can start a guard time, during which BuildDamage leaves the records without attack
 * values.
 */
#include "earlier/damage/MainAttacker.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/PromoChannelData.h"
#include "earlier/monsters/Servant.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerProxy.h"
#include "earlier/player/Role.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(MainAttacker, attack, weaponPower, elitePower, criticalRate, _criticalWeaponScale, criticalPower,
              _criticalPowerWeaponScale, directRate, _directWeaponScale, _procedureRate, _affectAttackSpeedScale,
              _cooldownSpeedScale, _cooldownAttackSpeedScale, armorCrack, armorBreak, hitStun, breakStun, _attackSpeed,
              _attackSpeedMax, _weaponHighScale, _attackGuardDuration, _damageCategories, _damageFlags, _damageElements,
              useSkillProperty, _attackDead, onPreAttack, onAttack);

namespace {

using Stat = Ref<PropertyNode>;
using HeroTable = HeroPropertyHandler;
using HeroStat = Ref<FloatPropertyNode> HeroTable::*;

Stat Constant(float value) { return MakeRef<FloatPropertyNode>(value); }

/// The hero's bonuses for the skills of one group. Bonuses that do not exist for the group are null.
struct GroupBonus {
    HeroStat power = nullptr, elementPower = nullptr;
    HeroStat criticalRate = nullptr, criticalPower = nullptr, directRate = nullptr;
};

// The three spell groups have all five bonuses. Treasures share the power bonus of amulets, and
// runes have a power bonus of their own. Other groups get null members, which Plus skips.
GroupBonus GetGroupBonus(SkillGroupId group) {
    switch (group) {
    case SkillGroupId::mainSpell:
        return {&HeroTable::mainAttackPower, &HeroTable::mainElementPower, &HeroTable::mainCriticalRate,
                &HeroTable::mainCriticalPower, &HeroTable::mainDirectRate};
    case SkillGroupId::subSpell:
        return {&HeroTable::subAttackPower, &HeroTable::subElementPower, &HeroTable::subCriticalRate,
                &HeroTable::subCriticalPower, &HeroTable::subDirectRate};
    case SkillGroupId::magicSpell:
        return {&HeroTable::magicAttackPower, &HeroTable::magicElementPower, &HeroTable::magicCriticalRate,
                &HeroTable::magicCriticalPower, &HeroTable::magicDirectRate};
    case SkillGroupId::treasure0:
    case SkillGroupId::treasure1:
    case SkillGroupId::treasure2:
    case SkillGroupId::amulet: return {.power = &HeroTable::amuletAttackPower};
    case SkillGroupId::rune: return {.power = &HeroTable::runeAttackPower};
    default: return {};
    }
}

struct CategoryBonus {
    DamageCategory kind;
    HeroStat power, criticalRate;
};
constexpr std::array<CategoryBonus, 5> CategoryBonuses = {{
    {DamageCategory::sword, &HeroTable::swordCategoryPower, &HeroTable::swordCategoryCriticalRate},
    {DamageCategory::fallSword, &HeroTable::fallSwordCategoryPower, &HeroTable::fallCategoryCriticalRate},
    {DamageCategory::wave, &HeroTable::waveCategoryPower, &HeroTable::waveCategoryCriticalRate},
    {DamageCategory::flyWave, &HeroTable::flyWaveCategoryPower, &HeroTable::flyWaveCategoryCriticalRate},
    {DamageCategory::charge, &HeroTable::chargeCategoryPower, &HeroTable::chargeCategoryCriticalRate},
}};

struct FlagBonus {
    DamageFlag kind;
    HeroStat power;
};
constexpr std::array<FlagBonus, 5> FlagBonuses = {{
    {DamageFlag::physical, &HeroTable::physicalFlagPower},
    {DamageFlag::magical, &HeroTable::magicalFlagPower},
    {DamageFlag::dot, &HeroTable::dotFlagPower},
    {DamageFlag::explode, &HeroTable::explodeFlagPower},
    {DamageFlag::control, &HeroTable::controlFlagPower},
}};

// Two elements that share one stat of the hero. The position of a row in the table is also its
// index in elementNodes, so the two must keep the same order.
struct ElementFamily {
    ElementType first, second;
    HeroStat scale;
};
constexpr std::array<ElementFamily, 5> ElementFamilies = {{
    {ElementType::metal, ElementType::electric, &HeroTable::metalElementScale},
    {ElementType::wind, ElementType::flower, &HeroTable::woodElementScale},
    {ElementType::ice, ElementType::poison, &HeroTable::waterElementScale},
    {ElementType::fire, ElementType::solar, &HeroTable::fireElementScale},
    {ElementType::earth, ElementType::voidance, &HeroTable::earthElementScale},
}};

/// Adds a bonus of the hero to the sum, unless the bonus is null.
Stat Plus(const Stat& sum, const HeroTable& hero, HeroStat bonus) { return bonus ? sum + hero.*bonus : sum; }

/// Calls `term` for each row of the table whose kind is in `kinds`, and returns the sum of the results. If the first
/// row is included, the sum has the type of that row's result. Otherwise the sum is a floating-point number.
template<class Table, class Kind, class Term>
Stat SumBonuses(const Table& table, const SharedList<Kind>& kinds, Term term) {
    Stat sum = kinds.Contains(table.front().kind) ? term(table.front()) : Constant(0);
    for (std::size_t i = 1; i < table.size(); ++i)
        if (kinds.Contains(table[i].kind)) sum = sum + term(table[i]);
    return sum;
}

// The authored list is read when the shared list does not exist yet. Later calls return the same
// shared list, so changing the authored vector afterwards has no effect on it.
template<class T> SharedList<T> Share(SharedList<T>& shared, const std::vector<T>& authored) {
    if (!shared.HasList()) shared = SharedList<T>(authored);
    return shared;
}

/// Scales an attack by the attributes that the hero's role has gained at the home base.
RandInt AddRoleBonus(const Hero& hero, RandInt attack) {
    // An attack stays unchanged if the hero has no role or if there is no player data to calculate
    // with.
    const PlayerController* controller = PlayerController::GetMain();
    if (!hero.role || !controller || !controller->playerProxy) return attack;
    return controller->playerProxy->CalculateDamage(*hero.role->proxy, attack);
}

} // namespace

// BuildDamage reads these nodes without checking for null, and BuildEquation replaces them just on
// its hero path. The defaults made here therefore have to exist for monsters too.
MainAttacker::MainAttacker() {
    for (Stat* node : {&criticalRateNode, &criticalPowerNode, &directRateNode, &procedureRateNode, &elementScaleNode})
        *node = Constant(0);
    armorCrackNode = MakeRef<IntPropertyNode>();
    elitePowerNode = MakeRef<IntPropertyNode>();
    armorBreakNode = MakeRef<IntPropertyNode>();
    chargePowerNode = MakeRef<FloatPropertyNode>();
}

void MainAttacker::PreInit(Skill& newSkill) {
    Attacker::PreInit(newSkill);
    const ProxySkill* body = GetProxy();
    // A null table, for example because the body belongs to a monster, later sends BuildEquation
    // down the path without hero bonuses.
    heroPropertyHandler = body ? body->GetHeroPropertyHandler() : nullptr;
}

void MainAttacker::BuildEquation() {
    if (heroPropertyHandler) {
        const bool isOnSkill = &skill->GetNode() == &GetNode();
        // An attacker on the skill's own node falls back to the root skill's table if it has been
        // given none. With useSkillProperty, the root table is taken in any case, also by
        // attackers on other nodes.
        if (useSkillProperty || (!spellProp && isOnSkill)) spellProp = GetRootSpellTable();
        if (spellProp) return BuildHeroEquation();
    }
    // This path also serves a hero's attacker that has no spell table. It sets up speed and
    // attack, and leaves the nodes for critical hits, direct hits and armor as they are.
    attackSpeedNode = MakeRef<FloatPropertyNode>(_attackSpeed);
    attackNode = MakeRef<RandIntPropertyNode>(attack);
    const ProxySkill* body = GetProxy();
    // The weapon counts with weaponPower percent, and the monster's scale applies to the whole
    // sum. A weapon of 50 at a weaponPower of 40, plus an attack of 10, gives 30 at a scale of
    // 100. Without a monster table, the plain attack remains.
    if (const MonsterPropertyHandler* monster = body ? body->GetMonsterPropertyHandler() : nullptr)
        attackNode = (monster->weapon * Constant(weaponPower) + attackNode) * monster->attackScale;
}

// Each stat follows the same pattern: the attacker's own value is written into the spell's table,
// and the node then combines that stat with those of the hero. Because Set replaces the base
// value, building again does not add it twice. If attackers share a table, the one that builds
// last determines its base values.
void MainAttacker::BuildHeroEquation() {
    SpellPropertyHandler& spell = *spellProp;
    const HeroTable& hero = *heroPropertyHandler;
    const GroupBonus group = GetGroupBonus(skill->GetGroupId());
    attackNode = GetAttackNode();

    spell.criticalRate->Set(criticalRate);
    // Bonuses of several categories add up: an attack that is both `sword` and `charge` gets both
    // critical rates.
    const Stat categoryRate = SumBonuses(CategoryBonuses, GetDamageCategories(),
                                         [&](const CategoryBonus& bonus) -> Stat { return hero.*bonus.criticalRate; });
    // _criticalWeaponScale sets how much of the hero's own rate counts for this attack. The
    // bonuses of the categories and the group are added in full.
    criticalRateNode = Plus(spell.criticalRate + hero.criticalRate * Constant(_criticalWeaponScale) + categoryRate,
                            hero, group.criticalRate);
    spell.criticalPower->Set(criticalPower);
    criticalPowerNode =
        Plus(spell.criticalPower + hero.criticalPower * Constant(_criticalPowerWeaponScale), hero, group.criticalPower);
    spell.directRate->Set(directRate);
    directRateNode = Plus(spell.directRate + hero.directRate * Constant(_directWeaponScale), hero, group.directRate);
    spell.procedureRate->Set(_procedureRate);
    // This is a product, unlike the rates above. An attack with a _procedureRate of 0 stays at 0,
    // however high the hero's rate is.
    procedureRateNode = spell.procedureRate * hero.procedureRate;
    spell.attackSpeed->Set(_attackSpeed);
    // The product has to be a floating-point node to fit attackSpeedNode. If the cast gave null,
    // GetAttackSpeed would use the authored _attackSpeed instead.
    attackSpeedNode =
        Cast<FloatPropertyNode>(spell.attackSpeed * (IsOfServant() ? hero.servantAttackSpeed : hero.attackSpeed));
    spell.armorCrack->Set(armorCrack);
    armorCrackNode = spell.armorCrack + hero.armorCrack;
    spell.armorBreak->Set(armorBreak);
    // Unlike armorCrack, armorBreak gets no bonus from the hero.
    armorBreakNode = spell.armorBreak;
    spell.elitePower->Set(elitePower);
    elitePowerNode = spell.elitePower + hero.elitePower;
}

// Builds the attack in two stages: the base from spell and weapon, then one factor that holds all
// percentage bonuses. The parts are also kept in members such as weaponNode and attackBaseNode.
Ref<PropertyNode> MainAttacker::GetAttackNode() {
    SpellPropertyHandler& spell = *spellProp;
    const HeroTable& hero = *heroPropertyHandler;
    const GroupBonus group = GetGroupBonus(skill->GetGroupId());
    spell.baseAttack->Set(attack);
    spell.weaponPower->Set(weaponPower);
    weaponNode = hero.weaponMain * spell.weaponPower;
    elementScaleNode = GetElementScale();
    // The element scale applies to the base attack but not to the weapon's part. A base of 10 at
    // 120 percent, plus a weapon of 50 at 40 percent, gives 12 + 20 = 32 before the spell's
    // attackScale.
    attackBaseNode = (spell.baseAttack * elementScaleNode + weaponNode) * spell.attackScale;

    // If the group has no power bonus, the powers are added up as whole numbers.
    Stat powers = group.power ? Stat(hero.*group.power) : Stat(MakeRef<IntPropertyNode>());
    // The bonus of a category is a share of the attack. The resulting number is then used as a percentage.
    powers = powers + SumBonuses(CategoryBonuses, GetDamageCategories(),
                                 [&](const CategoryBonus& bonus) { return attackBaseNode * hero.*bonus.power; });
    powers = powers + SumBonuses(FlagBonuses, GetDamageFlags(),
                                 [&](const FlagBonus& bonus) -> Stat { return hero.*bonus.power; });
    // The hero's element bonuses count just for attacks that have an element.
    if (!GetDamageElements().empty()) powers = powers + Plus(hero.elementPower, hero, group.elementPower);
    powers = powers + chargePowerNode;
    if (IsOfServant()) powers = powers + hero.servantAttackPower;
    // The bonuses are added to one another, not multiplied. With a hero scale of 100, bonuses of
    // 20 and 30 give 150 percent, not 156.
    attackScaleNode = hero.attackScale + powers;
    return attackBaseNode * attackScaleNode;
}

Ref<PropertyNode> MainAttacker::GetElementScale() {
    const SharedList<ElementType> own = GetDamageElements();
    // An attack without elements gets 100 percent, which leaves its base attack unchanged.
    if (own.empty()) return Constant(100);
    Stat scale = heroPropertyHandler->elementScale;
    for (std::size_t i = 0; i < ElementFamilies.size(); ++i) {
        const ElementFamily& family = ElementFamilies[i];
        // A family counts once even if the attack has both of its elements: `metal` and `electric`
        // together add metalElementScale a single time.
        if (own.Contains(family.first) || own.Contains(family.second))
            elementNodes[i] = *heroPropertyHandler.*family.scale;
        // Entries of elementNodes are not cleared here, so a family that has been set once is also
        // part of the sum in later builds.
        if (elementNodes[i]) scale = scale + elementNodes[i];
    }
    return scale;
}

bool MainAttacker::IsOfServant() const { return Cast<Servant>(GetOwner()) != nullptr; }

void MainAttacker::BuildDamage(Damage& damage) {
    // This comes first because it resets the record. Values written before it would be lost.
    damage.SetCreater(this);
    // During the guard time the record keeps the values of the reset, such as a baseValue of 0 and
    // empty lists. It is still a valid record with a creater.
    if (Time::GetNow() < attackGuardEnd) return;
    damage.categories = GetDamageCategories();
    damage.flags = GetDamageFlags();
    damage.elements = GetDamageElements();

    RandInt value = GetAttackRange();
    // With a high scale, the range shrinks to one number based on its upper end. A range of 10 to
    // 20 and a picked scale of 150 percent give 30.
    if (const RandFloat highScale = GetWeaponHighScale(); highScale.GetLow() > 0.01f)
        value = NumberExtention::MulPercent(value.GetHigh(), highScale.Get());
    // The upper end is raised by a share of itself while the lower end stays. At 25 percent, a
    // range of 10 to 20 becomes 10 to 25.
    value.SetHigh(value.GetHigh() + NumberExtention::MulPercent(value.GetHigh(), GetAttackHighScale()));
    const Hero* hero = GetHero();
    // The role's bonus comes last, so it applies to the range that already includes the high
    // scales.
    damage.baseValue = hero ? AddRoleBonus(*hero, value) : value;

    // The nodes are read again for each record, so a record that is filled later picks up stats
    // that have changed in between.
    damage.directRate = directRateNode->GetFloat();
    damage.criticalRate = criticalRateNode->GetFloat();
    damage.criticalPower = criticalPowerNode->GetFloat();
    damage.procedureRate = procedureRateNode->GetFloat();
    damage.elitePower = elitePowerNode->GetFloat();
    damage.armorCrack = armorCrackNode->GetInt();
    damage.armorBreak = armorBreakNode->GetInt();
    damage.hitStun = hitStun.Get();
    damage.breakStun = breakStun.Get();
    damage.attackDead = _attackDead;
}

void MainAttacker::AttackEnd(Skill* target, Damage& damage) {
    // A hit within the guard time does not extend it. With a duration of 0.5, a hit at second 2.0
    // guards until 2.5, and a hit at 2.3 changes nothing. The time is set before the base class
    // raises its event, so listeners already find the guard running.
    if (_attackGuardDuration > 0.01f && Time::GetNow() >= attackGuardEnd)
        attackGuardEnd = Time::GetNow() + _attackGuardDuration;
    Attacker::AttackEnd(target, damage);
}

float MainAttacker::GetAttackScale() const { return spellProp ? spellProp->attackScale->GetFloat() : 100; }
// The default is 0, not 100, because BuildDamage adds this share on top of the upper end.
float MainAttacker::GetAttackHighScale() const { return spellProp ? spellProp->attackHighScale->GetFloat() : 0; }

float MainAttacker::GetAttackSpan() const {
    const float speed = GetAttackSpeed();
    // A speed of 2.5 attacks per second gives 0.4 seconds. Speeds near 0 return 0, which also
    // avoids a division by zero.
    return speed > 0.01f ? 1 / speed : 0;
}

float MainAttacker::GetAttackSpeed() const {
    const float speed = attackSpeedNode ? attackSpeedNode->GetFloat() : _attackSpeed;
    // A maximum of 0 means that there is no limit. With a maximum of 3, a speed of 4 becomes 3.
    return _attackSpeedMax > 0.01f ? std::min(speed, _attackSpeedMax) : speed;
}

void MainAttacker::SetAttackSpeed(float value) {
    if (attackSpeedNode) attackSpeedNode->Set(value);
}

RandFloat MainAttacker::GetWeaponHighScale() const {
    return heroPropertyHandler && spellProp ? _weaponHighScale + spellProp->weaponHighScale->GetFloat()
                                            : _weaponHighScale;
}

SharedList<DamageCategory> MainAttacker::GetDamageCategories() const { return Share(categories, _damageCategories); }
SharedList<DamageFlag> MainAttacker::GetDamageFlags() const { return Share(flags, _damageFlags); }
SharedList<ElementType> MainAttacker::GetDamageElements() const { return Share(elements, _damageElements); }

void MainAttacker::SetSpellPropertyHandler(SpellPropertyHandler* value) {
    // With useSkillProperty, a table from outside is ignored, so that the root skill's table from
    // BuildEquation stays in use.
    if (!useSkillProperty) spellProp = value;
}

void MainAttacker::ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation) {
    // A rank is based on the spell's stats, so without a table nothing changes. Keys other than
    // the two below are ignored as well.
    if (!spellProp) return;
    // The rank changes the base value, which must not include the changes made by affixes. The attacker keeps the new
    // value, since each BuildEquation sets the stat to the attacker's own value again.
    const auto rank = [&](auto& own, auto& node) {
        own = PromoRankFunction::CalculateRank(node.source, rankValue, operation);
        node.Set(own);
    };
    if (key == "attack") rank(attack, *spellProp->baseAttack);
    if (key == "weaponPower") rank(weaponPower, *spellProp->weaponPower);
}

std::string MainAttacker::GetAttributeName() const {
    // The order decides which attribute is named if several are set: armorBreak goes before
    // elitePower, and elitePower before criticalRate. `attack` is the answer if none of them is
    // above its limit.
    if (armorBreakNode->GetInt() > 0) return "armorBreak";
    if (elitePower > 0.01f) return "elitePower";
    return criticalRate > 0.01f ? "criticalRate" : "attack";
}

std::string MainAttacker::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                       ItemQuality quality) {
    using NumberExtention::ToText;
    // With channel data, the text shows the values for a rank instead of the current stats. Names
    // unknown to that function yield NullAttribute and do not reach the base class.
    if (stream && stream->GetPromoChannelData()) return GetRankedAttribute(*stream, name, index);
    if (name == "attack") {
        // Without a hero or a built equation there is nothing to combine, so the authored range is
        // shown.
        if (!heroPropertyHandler || !attackNode) return ToText(attack);
        const RandFloat highScale = GetWeaponHighScale();
        if (highScale.GetHigh() <= 0.01f) return attackNode->ToString();
        // The text names a single number, the upper end at the lowest high scale. A range of 10 to
        // 20 at 150 percent is shown as 30.
        return ToText(NumberExtention::MulPercent(GetAttackRange().GetHigh(), highScale.GetLow()));
    }
    // With a hero this is the speed after bonuses and the maximum, otherwise the authored number.
    if (name == "attackSpeed") return ToText(heroPropertyHandler ? GetAttackSpeed() : _attackSpeed);
    if (name == "attackSpan") return ToText(GetAttackSpan());
    if (name == "weaponPower")
        return PercentText(heroPropertyHandler && spellProp ? spellProp->weaponPower->GetFloat() : weaponPower);
    if (name == "armorCrack") return armorCrackNode->ToString();
    if (name == "armorBreak") return armorBreakNode->ToString();
    if (name == "elitePower") return PercentText(elitePower);
    if (name == "criticalRate") return PercentText(criticalRate);
    return Attacker::GetAttribute(stream, name, index, quality);
}

// The stream must have channel data, which GetAttribute checks before the call. The ranks are
// calculated from copies of the authored values, so showing a text does not change the attacker,
// unlike ApplyRank.
std::string MainAttacker::GetRankedAttribute(const DescriptionStream& stream, std::string_view name, int index) const {
    const PromoChannelData& channels = *stream.GetPromoChannelData();
    const auto ranked = [&](auto value) {
        return PromoRankFunction::CalculateRank(value, channels.GetRankRange(name, index, stream.GetPromo()),
                                                channels.GetOperation(name, index));
    };
    if (name == "attack") return NumberExtention::ToText(ranked(attack));
    if (name == "weaponPower") return PercentText(ranked(weaponPower));
    if (name == "attackSpeed") return NumberExtention::ToText(ranked(_attackSpeed));
    return std::string(NullAttribute);
}

} // namespace Zorvan::Game::Earlier
