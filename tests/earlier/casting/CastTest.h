#pragma once

#include "earlier/damage/MainAttacker.h"
#include "earlier/skills/SkillTest.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// A fight with items that the test writes itself. Their usual spell gives one stone, so the stones count its plays.
class CastTest : public SkillTest {
protected:
    /// Mounts an item that has the given members. It is the main skill of its slot, if that has one and is empty.
    Item& Make(const std::string& members, const std::string& slot = "amulet") {
        return GiveMade(R"("Item": {"groupId": ")" + slot + "\"}, " + members);
    }
    /// Mounts such an item with the spell that gives one stone.
    Item& MakeCounting(const std::string& members, const std::string& slot = "amulet") {
        return Make(members + R"(, "StoneChargeSpell": {"value": 1})", slot);
    }
    int GetPlays() const { return hero->inventory->stone.value; }

    /// Returns an attacker of the hero's that hits for exactly 100, never luckily, and has the given further members.
    MainAttacker& MakeAttacker(const std::string& members = R"("procedureRate": 100)") {
        const std::string plain = R"("attack": 100, "criticalWeaponScale": 0, "directWeaponScale": 0, )";
        return *Make(R"("MainAttacker": {)" + plain + members + "}", "passiveSpell").Get<MainAttacker>();
    }
    /// Lets an attacker hit a fighter once.
    static void Strike(MainAttacker& attacker, const BattleCharacter& victim) {
        const Ref<Damage> damage = MakeRef<Damage>();
        attacker.BuildDamage(*damage);
        damage->skill = attacker.skill;
        damage->target = damage->aimTarget = victim.proxySkill;
        attacker.AttackBegin(victim.proxySkill, *damage);
        attacker.Attack(victim.proxySkill, *damage);
        attacker.AttackEnd(victim.proxySkill, *damage);
    }
};

} // namespace Zorvan::Game::Earlier
