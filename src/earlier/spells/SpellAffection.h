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

/// Names the moment in the life of a bullet, an area or a buff at which it plays a spell.
enum class SpellProcedureType {
    skill = 0, ///< No such moment: the spell is that of a skill or a caster.
    emit = 1,
    hit = 2,
    direct = 3,
    critical = 4,
    fade = 5,
    act = 6,
    tick = 7,
    stackMax = 8,
    penerate = 101,
};

/// Holds the rules by which procedures play a spell: at which moment, how likely, how often and where.
class SpellAffection {
public:
    std::string name; ///< A spell that has a name can be found by it in the hero's inventory.
    SpellProcedureType type = SpellProcedureType::skill;
    std::vector<SpellProcedureType> extraTypes; ///< Further moments.
    AimType aimType = AimType::skill;
    float rate = 100;       ///< The chance in percent, which only counts for a hero's spell.
    int affectCount = 0;    ///< How often one procedure may play it; 0 is no limit.
    int procedureCount = 0; ///< How often all procedures together may play it until Reset; 0 is no limit.
    int repeat = 0;         ///< Above 0, the spell is only played at every so-manieth moment.
    int actId = 0;          ///< The act of a clip that plays a spell of the type "act".
    int order = 0;          ///< An emitter hands its spells on in ascending order.
    bool inherit = true;    ///< A procedure that continues another takes the spell over.
    /// Puts the chance and the count into the stat table of the skill, where affixes reach them.
    bool useSkillProperty = true;

    int id = 0;                                   ///< The hash of the name, after Init.
    int proceedNum = 0;                           ///< The plays since the last Reset.
    std::vector<Ptr<DamageCondition>> conditions; ///< What the damage record must pass. Empty until Init.
    VoidEvent onProcedure;

    void Init(Spell& spell);
    bool CanAffect() const { return procedureCount == 0 || proceedNum < procedureCount; }
    /// Counts one play.
    void Proceed();
    void Reset() { proceedNum = 0; }

    static void Describe(RecordBuilder<SpellAffection>& record);

private:
    std::vector<Ptr<DamageCondition>> _conditions;
};

} // namespace Zorvan::Game::Earlier
