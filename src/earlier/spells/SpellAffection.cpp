/*
 * Takes the configured rules of a spell, prepares them for use and counts the plays. Init must run
 * before conditions or id are read. Proceed has to follow each play, because CanAffect compares
 * its count with procedureCount.
 */
#include "earlier/spells/SpellAffection.h"

#include "earlier/triggers/DamageCondition.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/animation/NameHash.h"

namespace Zorvan::Game::Earlier {

void SpellAffection::Describe(RecordBuilder<SpellAffection>& type) {
    using ClassType = SpellAffection;
    type.Field("_name", &SpellAffection::name);
    type.Field("_type", &SpellAffection::type);
    type.Field("_aim", &SpellAffection::aimType);
    ZORVAN_OPTIONAL(rate, affectCount, procedureCount, repeat, actId, order, inherit, useSkillProperty, _conditions,
                    extraTypes);
}

void SpellAffection::Init(Spell& spell) {
    // Starting from a fresh copy means that a repeated Init can't add the conditions twice. Null
    // entries are dropped before the loop, which calls each one.
    conditions = _conditions;
    std::erase(conditions, nullptr);
    for (DamageCondition* condition : conditions) condition->Init(spell);
    if (!name.empty()) id = NameHash::Get(name);
}

void SpellAffection::Proceed() {
    ++proceedNum;
    onProcedure.Invoke();
    // The count also rises without a limit, but is then not logged.
    if (procedureCount >= 1) Log::Info("procedureCount = ", proceedNum, "/", procedureCount);
}

} // namespace Zorvan::Game::Earlier
