#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "earlier/spells/AimType.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game::Earlier {

class DamageCondition;

/// When a bullet, area or buff plays a spell.
enum class SpellProcedureType {
    skill = 0, ///< Bullets, areas and buffs never play the spell. A skill or a caster plays it.
    emit = 1,
    hit = 2,
    direct = 3,
    critical = 4,
    fade = 5,
    act = 6,
    tick = 7,
    stackMax = 8,
    penerate = 101, ///< The spell is played when a bullet pierces a target.
};

/// The rules by which bullets, areas and buffs play a spell: when, how likely, how often and where.
class SpellAffection {
public:
    std::string name; ///< If set, the spell can be found by this name in the hero's inventory.
    SpellProcedureType type = SpellProcedureType::skill;
    /// Further moments at which the spell is played, in addition to `type`.
    std::vector<SpellProcedureType> extraTypes;
    AimType aimType = AimType::skill;
    float rate = 100;    ///< The chance that the spell is played, in percent. Only used for spells of heroes.
    int affectCount = 0; ///< How often one bullet, area or buff may play the spell. 0 means no limit.
    /// How often all bullets together may play the spell until Reset is called. 0 means no limit.
    int procedureCount = 0;
    /// Makes the spell play less often. With 3, bullets, areas and buffs play the spell every third time. An
    /// AttackConditionCaster skips three casts before each cast that plays the spell. With 0, the spell is played every
    /// time.
    int repeat = 0;
    /// For spells of the type "act": the spell is played when an animation clip sends an act event with this id.
    int actId = 0;
    int order = 0; ///< Spells with a lower order are played first.
    /// If true, a bullet that replaces or continues an older bullet inherits this spell from the older bullet.
    bool inherit = true;
    /// If true, affixes on the skill can change how likely and how often the spell is played.
    bool useSkillProperty = true;

    int id = 0;         ///< The hash of the name. Set by Init.
    int proceedNum = 0; ///< How often the spell has been played since the last Reset.
    /// The conditions that the triggering hit must meet. Empty until Init.
    std::vector<Ptr<DamageCondition>> conditions;
    VoidEvent onProcedure; ///< Raised each time the spell is played.

    void Init(Spell& spell);
    bool CanAffect() const { return procedureCount == 0 || proceedNum < procedureCount; }
    /// Counts one more play of the spell, and raises onProcedure.
    void Proceed();
    void Reset() { proceedNum = 0; }

    static void Describe(RecordBuilder<SpellAffection>& record);

private:
    std::vector<Ptr<DamageCondition>> _conditions;
};

} // namespace Zorvan::Game::Earlier
