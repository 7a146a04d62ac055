#include <map>

#include <gmock/gmock.h>

#include "earlier/FightTest.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/items/Supply.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

/// Lists a table's stats, which the game itself only ever asks for by key.
struct StatList : PropertyHandler {
    static const auto& Of(const Skill& skill) { return *(*skill.propertyHandler.*&StatList::_properties); }
};

class RemovedItemTest : public FightTest {
protected:
    /// Returns all stats of the hero and of his main spell.
    std::map<std::string, std::string> ReadStats() const {
        std::map<std::string, std::string> stats;
        const Skill& bolt = *hero->GetSkillGroup(SkillGroupId::mainSpell)->skill;
        for (const auto& [key, node] : StatList::Of(GetBody())) stats["hero " + key] = node->ToString();
        for (const auto& [key, node] : StatList::Of(bolt)) stats["bolt " + key] = node->ToString();
        return stats;
    }

    /// Does all that items listen for: casting, hitting, killing, being hit, walking and standing still.
    void Fight() {
        GetBody().FillProperties();
        GetBody().ChargeTreasures(10000);
        hero->inventory->AddStone(500);
        const Ptr<Enemy> dummy = &Spawn("monsters/dummy", GetPlace(*hero) + Vec2(2, 0));
        const Ptr<Enemy> goblin = &SpawnFighting("monsters/goblin", GetPlace(*hero) + Vec2(-1, 0));
        Play(2);
        GetBody().SetHealth(200);
        for (const Button button : {FirstTreasure, MainSpell, DashSpell, MainSpell}) Fire(button, 1.2f);
        Driver::MoveStick(-GetPlace(*hero));
        Play(0.5f);
        Driver::MoveStick({0, 0});
        Play(1);
        for (const Enemy* enemy : {dummy, goblin})
            if (enemy) enemy->GetNode().Destroy();
        GetBody().FillProperties();
    }
};

TEST_F(RemovedItemTest, NoAmuletOrTreasureLeavesATrace) {
    frameRate = 30;
    int tried = 0;
    for (const std::string& file : Assets::List(".json")) {
        if (!file.starts_with("earlier/items/amulets/") && !file.starts_with("earlier/items/treasures/")) continue;
        SCOPED_TRACE(file);
        ++tried;
        Begin();
        Give("items/spells/bolt");
        Give("items/spells/dash");
        hero->ApplyProperties();
        const auto before = ReadStats();
        const Ptr<Item> item = &Give(file.substr(8, file.size() - 8 - 5));
        if (item->As<Supply>()) continue; // It stays once taken.
        Fight();
        item->Unload();
        // A treasure is unloaded only to give its button to another.
        if (item->group->skill == item.Get()) item->group->skill = &GetBody();
        Play(12); // Its shots and buffs run out.
        hero->ApplyProperties();
        EXPECT_THAT(ReadStats(), testing::ContainerEq(before));

        int shots = 0;
        const auto isItems = [&](const Component* part) {
            return part && part->GetNode().GetAbove<Item>() == item.Get();
        };
        GetBody().onEmitBullet.AddListener([&](ProcedureNode* shot) { shots += isItems(shot->GetCreater()); });
        GetBody().onHitTarget.AddListener([&](Damage* hit) { shots += isItems(hit->GetCreater()); });
        Fight();
        EXPECT_EQ(shots, 0);
        EXPECT_THAT(ReadStats(), testing::ContainerEq(before));
        EXPECT_EQ(TakeErrors(), "");
    }
    EXPECT_GE(tried, 15);
}

} // namespace Zorvan::Game::Earlier
