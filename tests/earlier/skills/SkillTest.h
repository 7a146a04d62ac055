#pragma once

#include <fstream>

#include "earlier/FightTest.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffEmitter.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/damage/Damage.h"

namespace Zorvan::Game::Earlier {

/// A fight in which the hero gets items that the test writes itself.
class SkillTest : public FightTest {
protected:
    /// Mounts an item whose node has the given members.
    Item& GiveMade(const std::string& members) {
        const std::string name = Concat("made", ++madeCount);
        std::filesystem::create_directories(folder.GetPath() + "/earlier");
        std::ofstream(folder.GetPath() + "/earlier/" + name + ".json")
            << R"({"from": "earlier/items/item.json", "children": {"Item": {)" << members << "}}}";
        Assets::AddFolder(folder.GetPath());
        return Give(name);
    }

    static std::vector<Buff*> GetBuffs(const BattleCharacter& fighter) {
        return fighter.proxySkill->buffHandler->GetBuffs();
    }
    /// Counts the hits that a fighter takes from now on.
    static std::shared_ptr<int> CountHurts(const BattleCharacter& fighter) {
        auto count = std::make_shared<int>(0);
        fighter.proxySkill->onHurt.AddListener([count](Damage*) { ++*count; });
        return count;
    }

private:
    const TemporaryFolder folder;
    static inline int madeCount = 0;
};

} // namespace Zorvan::Game::Earlier
