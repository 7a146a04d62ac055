#pragma once

#include <filesystem>
#include <fstream>

#include "earlier/FightTest.h"
#include "earlier/damage/Damage.h"
#include "earlier/damage/MainAttacker.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// A fight with items that the test writes itself. Their usual spell gives one stone, so the stones count its plays.
class CastTest : public FightTest {
protected:
    /// Writes a template, and returns its path below "earlier/" without the ending.
    std::string Write(const std::string& text) {
        const std::string name = "made" + std::to_string(++madeCount), root = folder.GetPath();
        std::filesystem::create_directories(root + "/earlier");
        std::ofstream(root + "/earlier/" + name + ".json") << text;
        if (std::ranges::count(Assets::GetFolders(), root) == 0) Assets::AddFolder(root);
        return name;
    }
    /// Mounts an item that has the given members. It is the main skill of its slot, if that has one and is empty.
    Item& Make(const std::string& members, const std::string& slot = "amulet") {
        return Give(Write(R"({"from": "earlier/items/item.json", "children": {"Item": {"Item": {"groupId": ")" + slot +
                          "\"}, " + members + "}}}"));
    }
    /// The same with the spell that gives one stone.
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

private:
    const TemporaryFolder folder;
    int madeCount = 0;
};

} // namespace Zorvan::Game::Earlier
