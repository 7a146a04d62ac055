#pragma once

#include <filesystem>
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
    /// Writes a template, and returns its path below "earlier/" without the ending.
    std::string Write(const std::string& text) {
        const std::string name = Concat("made", ++madeCount), root = folder.GetPath();
        std::filesystem::create_directories(root + "/earlier");
        std::ofstream(root + "/earlier/" + name + ".json") << text;
        if (std::ranges::count(Assets::GetFolders(), root) == 0) Assets::AddFolder(root);
        return name;
    }
    /// Mounts an item whose node has the given members.
    Item& GiveMade(const std::string& members) {
        return Give(Write(R"({"from": "earlier/items/item.json", "children": {"Item": {)" + members + "}}}"));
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
    int madeCount = 0;
};

} // namespace Zorvan::Game::Earlier
