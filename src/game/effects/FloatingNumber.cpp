/*
 * Turns damage, heals and messages into floating texts and finds a place for each. The Play
 * methods pick a look, and TakeLook stores its colors, particle and group of movements in the
 * leaf. Show then stores the movement, fills the probe with role and text, and plays it. When the
 * particle appears, EntityEmitted estimates its size and moves it to where it covers little of the
 * remembered texts. Each new text overwrites the stored look, movement and probe, so they describe
 * only the latest one.
 */
#include "game/effects/FloatingNumber.h"

#include "engine/core/Describe.h"
#include "engine/core/Random.h"
#include "engine/render/WorldText.h"
#include "game/ammo/FloatingNumberParticle.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FFloatingNumberDefine) {
    ZORVAN_OPTIONAL(_barrel, _textColor, _outlineColor);
    type.Main("_barrel");
}
ZORVAN_DESCRIBE(FloatingNumberEffectBranch) {
    ZORVAN_OPTIONAL(_define);
    ZORVAN_REQUIRED(_emissionGroup);
    type.Main("_define");
}
ZORVAN_DESCRIBE(FloatingNumberEffectGroupAsset) {
    ZORVAN_REQUIRED(_enemyDamage, _enemyDamageEarth, _enemyDamageElectric, _enemyDamageFire, _enemyDamageFlower,
                    _enemyDamageIce, _enemyDamageMetal, _enemyDamagePoison, _enemyDamageWind, _enemyDamageMagical,
                    _heroDamage, _heroRecoverHeal);
    ZORVAN_OPTIONAL(_heroRecoverMana, _evadeText, _manaOutMessage);
}
void FFloatingMessageDefine::Describe(RecordBuilder<FFloatingMessageDefine>& record) {
    record.Inherit<CultureText>().Field("_effect", &FFloatingMessageDefine::_effect);
}

// The barrel is created here because the header itself only declares FParticleBarrelData.
FFloatingNumberDefine::FFloatingNumberDefine() : _barrel(New<FParticleBarrelData>()) {}

BattleRoleBranch* FFloatingNumberProbeContext::GetBattleRole() const { return Cast<BattleRoleBranch>(GetObject()); }

// Uses the slot of the health bar, then the pivot slot, then the role's own node. Without a battle
// role, the result is a default transform.
FTransform FFloatingNumberProbeContext::GetWorldTransform() const {
    const BattleRoleBranch* role = GetBattleRole();
    if (!role) return {};
    const Node* slot = role->_stateWidget._healthBarSlot;
    if (!slot) slot = role->_slots._pivot;
    // The text stays upright and keeps its size, however the slot is turned or scaled.
    return FTransform((slot ? *slot : role->GetNode()).GetPosition());
}

// A hero's damage has one look for all elements. For enemies the element comes before
// `physicalFlag`: physical fire damage gets _enemyDamageFire, and the flag decides only if no
// listed element applies. Null makes TakeLook fail, so that nothing is shown.
FloatingNumberEffectBranch* FloatingNumberEffectLeaf::GetDamageEffectBranch(const FDungeonDamage& damage) const {
    if (!effectGroupAsset) return nullptr;
    const FloatingNumberEffectGroupAsset& looks = *effectGroupAsset;
    if (Cast<HeroBranch>(damage.targetRoleBranch)) return looks._heroDamage;
    if (!Cast<EnemyBranch>(damage.targetRoleBranch)) return nullptr;
    switch (damage.elementalType) {
    case EElemental::Earth: return looks._enemyDamageEarth;
    case EElemental::Electric: return looks._enemyDamageElectric;
    case EElemental::Fire: return looks._enemyDamageFire;
    case EElemental::Flower: return looks._enemyDamageFlower;
    case EElemental::Ice: return looks._enemyDamageIce;
    case EElemental::Metal: return looks._enemyDamageMetal;
    case EElemental::Poison: return looks._enemyDamagePoison;
    case EElemental::Wind: return looks._enemyDamageWind;
    default: return damage.physicalFlag ? looks._enemyDamage : looks._enemyDamageMagical;
    }
}

// Needs the group of movements that TakeLook stores. Critical is tested before direct, so a hit
// that is both moves like a critical one, and only the "!!" in its text tells the two apart.
FloatingNumberEmissionSourceBranch* FloatingNumberEffectLeaf::GetDamageEmissionAsset(
    const FDungeonDamage& damage) const {
    if (Cast<HeroBranch>(damage.targetRoleBranch)) return emissionGroupAsset->_hurt;
    if (damage.IsCritical()) return emissionGroupAsset->_critical;
    return damage.IsDirect() ? emissionGroupAsset->_direct : emissionGroupAsset->_usual;
}

// An evaded hit never shows a number. Otherwise 12.6 becomes "13", "13!" if direct, and "13!!" if
// also critical. A critical hit that is not direct gets no mark.
std::string FloatingNumberEffectLeaf::GetDamageText(const FDungeonDamage& damage) const {
    if (damage.evadeFlag) return effectGroupAsset->_evadeText.GetText();
    return std::to_string(RoundToInt(damage.resultValue)) + (damage.IsDirectCritical() ? "!!"
                                                             : damage.IsDirect()       ? "!"
                                                                                       : "");
}

void FloatingNumberEffectLeaf::PlayDamage(const FDungeonDamage& damage) {
    // The movement is looked up only after TakeLook has succeeded, because it comes from the group
    // that TakeLook stores.
    if (TakeLook(GetDamageEffectBranch(damage))) ShowResult(damage, GetDamageEmissionAsset(damage));
}

void FloatingNumberEffectLeaf::PlayRecover(const FDungeonDamage& damage) {
    if (effectGroupAsset && TakeLook(effectGroupAsset->_heroRecoverHeal)) ShowResult(damage, emissionGroupAsset->_heal);
}

void FloatingNumberEffectLeaf::PlayMessage(const FFloatingMessageDefine& message, BattleRoleBranch* role) {
    // All messages share the movement `_mana`, whatever they say. It is tested after TakeLook,
    // which sets the group.
    if (TakeLook(message._effect) && emissionGroupAsset->_mana)
        Show(role, message.GetText(), *emissionGroupAsset->_mana);
}

// If this fails, the settings of the previous text remain, so callers must not go on to show
// anything. Loading the group also loads its movements, whose muzzles ShowResult needs.
bool FloatingNumberEffectLeaf::TakeLook(FloatingNumberEffectBranch* look) {
    if (!look || !look->GetEmissionGroup()) return false;
    effectDefineData = look->GetDefine();
    emissionGroupAsset = look->GetEmissionGroup();
    emissionGroupAsset->LoadData();
    SetAmmoClass(effectDefineData->_barrel->GetAmmoClass());
    return true;
}

void FloatingNumberEffectLeaf::ShowResult(const FDungeonDamage& damage, FloatingNumberEmissionSourceBranch* emission) {
    if (!emission) return;
    ChangeMuzzle(emission->GetMuzzleShape(), nullptr);
    Show(damage.targetRoleBranch, GetDamageText(damage), *emission);
}

// The same probe object serves every text, so role and text must be set before Play.
void FloatingNumberEffectLeaf::Show(ObjectBase* role, const std::string& text,
                                    FloatingNumberEmissionSourceBranch& emission) {
    emissionData = emission.GetEmission();
    floatingNumberProbeContext->SetObject(role);
    floatingNumberProbeContext->text = text;
    Play(floatingNumberProbeContext);
}

void FloatingNumberEffectLeaf::EntityEmitted(SkillBranch* component, FProbe* probe) {
    if (auto* number = Cast<FloatingNumberParticleBranch>(component); number && emissionData) {
        // This must come before the search, which compares against the places that are refreshed
        // here. It also removes the particle's own older entry, so that the text does not avoid
        // itself.
        UpdateShownTexts(number);
        constexpr float LetterWidth = 0.6f, Margin = 0.25f; // fractions of the letters' height
        // The highest zoom is used, so that the space still suffices when the text is largest.
        // With a size of 0.5 and a highest zoom of 2, the height is 1, and "12!" is 0.6 * 3 + 0.25
        // = 2.05 wide.
        const float height = number->GetTextRender()->size * emissionData->_zoomSpeed.GetHigh();
        const Vec2 size = height * Vec2(LetterWidth * static_cast<float>(number->GetText().size()) + Margin, 1);
        number->GetNode().SetPosition(FindFreePlace(number->GetNode().GetPosition(), size));
        // `place` stays zero for now. The next UpdateShownTexts fills it in before anything reads
        // it.
        shownTexts.push_back({number, size});
    }
    CommonBulletBarrelLeaf::EntityEmitted(component, probe);
}

void FloatingNumberEffectLeaf::UpdateShownTexts(const FloatingNumberParticleBranch* emitted) {
    constexpr std::size_t MostRemembered = 40; // nobody can read more texts at once
    std::erase_if(shownTexts, [emitted](const ShownText& shown) {
        // Drops texts whose particle is gone, is showing the new text, or has an empty text.
        return !shown.number || shown.number == emitted || shown.number->GetText().empty();
    });
    // Removing one is enough, because each call is followed by one new entry: 41 texts become 40,
    // and then 41 again.
    if (shownTexts.size() > MostRemembered) shownTexts.erase(shownTexts.begin());
    for (ShownText& shown : shownTexts) shown.place = Vec2(shown.number->GetNode().GetPosition());
}

Vec3 FloatingNumberEffectLeaf::FindFreePlace(Vec3 drawn, Vec2 size) {
    // Tries FirstTries places. Then tries more, up to MostTries, while the text would still cover another text.
    constexpr int FirstTries = 5, MostTries = 32;
    // The best place is above the health bar and the debuffs. Covering another text costs much more than a greater
    // distance from the best place.
    constexpr float CoverCost = 1000;
    const Vec2 best = Vec2(floatingNumberProbeContext->GetWorldTransform().position) + Vec2(0, 0.45f);

    // The search must leave the random generator unchanged, so that a run with the same seed can be repeated.
    const Random::State state = Random::GetState();
    Vec3 chosen = drawn;
    float covered = GetCoveredArea(drawn, size), leastCost = Length(Vec2(drawn) - best) + CoverCost * covered;
    // The limit is checked anew each time. The search ends after 5 tries if the chosen place is
    // free by then, and otherwise at the first free place chosen or after 32 tries.
    for (int i = 0; i < (covered > 0 ? MostTries : FirstTries); ++i) {
        const Vec3 place = CalculateEmitTransform(floatingNumberProbeContext).position;
        const float distance = Length(Vec2(place) - best);
        // Covering can only add to the cost, so a place that is too far away needs no area test.
        if (distance >= leastCost) continue;
        const float area = GetCoveredArea(place, size);
        if (const float cost = distance + CoverCost * area; cost < leastCost) {
            chosen = place;
            covered = area;
            leastCost = cost;
        }
    }
    Random::SetState(state);
    return chosen;
}

// Places are the centers of the texts. Two texts overlap on an axis if their centers are closer
// than half the sum of their sizes: heights of 1 at a distance of 0.4 overlap by 0.6. If either
// axis has no overlap, the product is 0.
float FloatingNumberEffectLeaf::GetCoveredArea(Vec2 place, Vec2 size) const {
    float area = 0;
    for (const ShownText& other : shownTexts) {
        const Vec2 apart = place - other.place, reach = (size + other.size) / 2.0f;
        area += std::max(reach.x - std::abs(apart.x), 0.0f) * std::max(reach.y - std::abs(apart.y), 0.0f);
    }
    return area;
}

void FloatingNumberEffectBranch::Edit() {
    Concrete::Edit();
    if (_emissionGroup) _emissionGroup->LoadData();
}

// The leaf starts with this branch's own look. TakeLook replaces it as soon as a text with another
// look is shown.
void FloatingNumberEffectBranch::Construct() {
    leaf->effectDefineData = _define;
    leaf->emissionGroupAsset = _emissionGroup;
    Concrete::Construct();
}

} // namespace Zorvan::Game
