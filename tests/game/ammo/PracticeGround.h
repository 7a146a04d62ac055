#pragma once

#include <vector>

#include "../GameTest.h"
#include "../HeroAttributes.h"
#include "engine/core/Text.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/DungeonPlayerController.h"
#include "game/player/HeroInventory.h"
#include "game/practice/PracticeMode.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Plays on an empty practice ground. The hero stands at the origin, and a test writes its own wands.
class PracticeGround : public GameTest, public ISkillListener, protected HeroAttributes {
protected:
    struct Hit {
        const BattleRoleBranch* target;
        float result;
        bool isImmediate;
        /// The name of the bullet or buff that has hit.
        std::string ammo;
    };

    const TemporaryFolder content;
    HeroBranch* hero = nullptr;
    std::vector<Hit> hits;

    PracticeGround() { Assets::AddFolder(content.GetPath()); }

    /// Loads the ground. `rules` are the fields of its game mode, as JSON.
    void Enter(const std::string& rules = "") {
        content.Write("scenes/empty.json", R"({"children": {
            "Room": {"from": "rooms/hall_3.json"},
            "Practice": {"from": "game/practice.json", "children": {"Rules": {"PracticeModeBranch": {)" +
                                               rules + "}}}}}}");
        Driver::Load("empty");
        hero = WaitForDungeon();
        DungeonPlayerControllerBranch::Get()->GetEnemyHurtNotify()->BindListener(this);
    }

    /// Places enemies that do nothing, and returns them in the order of the places.
    static std::vector<EnemyBranch*> SetUpDummies(const std::vector<Vec2>& places) {
        for (const Vec2 place : places)
            PracticeModeBranch::Get()->Invite({Assets::Load<EnemyGradeAsset>("enemies/dummy/grades.json"), 0, place});
        Driver::Step();
        std::vector<EnemyBranch*> dummies;
        for (const EnemyPawnChunk* pawn : EnemyDirectorLeaf::Get()->GetEnemyPawns())
            dummies.push_back(pawn->GetEnemyObject());
        PlayUntil("the dummies", [&] { return std::ranges::all_of(dummies, &EnemyBranch::IsAlive); });
        Driver::Step(3); // the hero needs these frames to aim
        return dummies;
    }

    /// Gives the hero a wand that fires as soon as it is used. `barrel` are the fields of its barrel, as JSON.
    HeroWandLeaf* Wield(const std::string& barrel, const std::string& group = "sub") {
        const std::string file = Concat("wand", ++wandCount, ".json");
        content.Write(file, R"({"from": "cards/hero_wand.json", "HeroWandSourceBranch": {
            "heroWand": {"group": "cards/groups.json#)" +
                                group + R"("}, "barrel": {)" + barrel + "}}}");
        auto* wandClass = Assets::Load<HeroWandChunk>(file);
        wandClass->LoadData();
        auto* item = ItemSourceChunk::SpawnItem<CommonItemChunk>(wandClass, nullptr, nullptr, nullptr);
        HeroInventoryLeaf::Get()->AddItem(item);
        item->SetRoleObject(hero);
        item->GetHeroWand()->Mount();
        return item->GetHeroWand();
    }

    /// Returns the objects of a kind that are not in their pool.
    template<class Root> static std::vector<Root*> FindLive() {
        std::vector<Root*> roots = Scenes::FindAll<Root>();
        std::erase_if(roots, [](const Root* root) { return !IsLive(root->ammoAbility); });
        return roots;
    }
    /// Returns who was hit since the last call: one digit for each hit, which is the index of the enemy in the list.
    std::string TakeHits(const std::vector<EnemyBranch*>& enemies) {
        std::string digits;
        for (const Hit& hit : std::exchange(hits, {}))
            digits += std::to_string(std::ranges::find(enemies, hit.target) - enemies.begin());
        return digits;
    }

    void Receive(SkillBranch*, FProbe* probe) override {
        const auto* hit = Cast<FAmmoTargetProbeContext>(probe);
        hits.push_back({hit->GetTargetRole(), hit->GetDamage()->resultValue, hit->GetDamage()->IsImmediate(),
                        hit->GetObject()->GetNode().name});
    }

private:
    int wandCount = 0;
};

} // namespace Zorvan::Game
