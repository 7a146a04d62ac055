/*
 * Counts casts of the hero's amulets and answers with this caster's own spell. WatchCasters
 * subscribes ListenCast to the amulets' casters, FindCounter picks the shared or the per-amulet
 * count and aims the spell, and ListenCast then decides between casting the spell and ending it.
 * The awaitsStop flag tells DetachAll whether an effect must still be ended.
 */
#include "earlier/triggers/AmuletCastConditionCaster.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/skills/ChainGuard.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AmuletCastConditionCaster, _castCount, _stopCastCount, _listenTarget);

void AmuletCastConditionCaster::Init() {
    ConditionCaster::Init();
    ResetListenTarget();
}

void AmuletCastConditionCaster::Attach(Skill*) { FollowSkills({this, &AmuletCastConditionCaster::WatchCasters}); }

void AmuletCastConditionCaster::DetachAll() {
    // Clearing the flag in the same step keeps a second DetachAll from ending the effect again.
    if (std::exchange(awaitsStop, false)) DefectSpell(skill->GetTarget());
    ConditionCaster::DetachAll();
}

void AmuletCastConditionCaster::WatchCasters() {
    allCast.Reset(_castCount, _stopCastCount);
    const SkillGroup* amulets = GetHero() ? GetHero()->GetSkillGroup(static_cast<int>(SkillGroupId::amulet)) : nullptr;
    if (!amulets) return;
    std::erase_if(_treasureDict, [](const auto& entry) { return !entry.first; });
    for (const Skill* amulet : amulets->useableSkills) {
        Caster* caster = amulet ? amulet->GetCaster() : nullptr;
        if (!caster) continue;
        // An existing count is left alone, so an amulet that stays keeps its progress, while a new
        // one starts from the freshly reset allCast.
        _treasureDict.try_emplace(caster, allCast);
        subscriptions.Add(*caster, caster->onCast, {this, &AmuletCastConditionCaster::ListenCast});
    }
}

AmuletCastConditionCaster::TreasureCastCount* AmuletCastConditionCaster::FindCounter(Caster& caster) {
    if (listenTarget == ListenTarget::all) {
        skill->SetTarget(GetProxy());
        return &allCast;
    }
    if (listenTarget != ListenTarget::current) return nullptr;
    skill->SetTarget(caster.skill);
    const auto found = _treasureDict.find(&caster);
    return found != _treasureDict.end() ? &found->second : nullptr;
}

void AmuletCastConditionCaster::ListenCast(CastArg arg) {
    const ChainGuard guard(isPlaying);
    TreasureCastCount* counter = guard && arg.caster ? FindCounter(*arg.caster) : nullptr;
    // With _castCount 3 and _stopCastCount 2, maxCount is 3 and nextCount is 5: casts 3 and 4 play
    // the spell, and cast 5 ends it and resets the count. With _stopCastCount 0, cast 3 plays the
    // spell and resets at once.
    if (!counter || ++counter->count < counter->maxCount) return;
    const bool hasStop = _stopCastCount >= 1;
    const bool stops = hasStop && counter->count >= counter->nextCount;
    if (stops || !hasStop) counter->Reset(_castCount, _stopCastCount);
    awaitsStop = hasStop && !stops;
    if (stops)
        CastEnd(false);
    else
        Cast(true);
}

} // namespace Zorvan::Game::Earlier
