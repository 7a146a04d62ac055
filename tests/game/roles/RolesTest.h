#pragma once

#include <array>
#include <string>

#include "game/GameTest.h"
#include "game/HeroAttributes.h"
#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/roles/enemies/Enemy.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

/// The real hero on the empty floor of a run's first room. It never evades, and nothing reduces what it takes.
class RolesTest : public GameTest, protected HeroAttributes {
protected:
    static constexpr Vec2 Spot = Vec2(-2, -2);
    static constexpr std::array Beasts = {"rat",    "bat",   "goblin", "skeleton", "archer", "adept",
                                          "spider", "ghost", "mire",   "cinder",   "boar",   "troll"};

    struct Blow {
        float value = 1;
        bool isOverTime = false, isFatal = true;
        float knockBack = 0;
        /// Who deals the blow. Null means the hero.
        BattleRoleBranch* from = nullptr;
    };

    HeroBranch* hero = nullptr;

    void Begin() {
        hero = ReachDungeon();
        PlaceHero(Vec2(0));
        Force("agility", 0);
        Force("hurtReduce", 0);
    }
    void PlaceHero(Vec2 offset) { hero->GetNode().SetPosition(Vec3(Spot + offset, 0)); }
    float GetHeroLoss() const { return hero->GetHeroState()->GetHealthMax() - hero->GetHeroState()->GetHealth(); }

    static FEnemyGradeData& GradesOf(const std::string& kind) {
        auto* grades = Assets::Load<EnemyGradeAsset>("enemies/" + kind + "/grades.json");
        grades->LoadData();
        return grades->grade;
    }
    /// Spawns an enemy at an offset from the spot. Its birth has only begun.
    static EnemyBranch* Summon(const std::string& kind, Vec2 offset, int grade = 0, float rank = 0) {
        DungeonArenaLeaf* arena = StageDirectorLeaf::Get()->GetCurrentArena();
        EnemyPawnChunk* pawn = EnemyDirectorLeaf::Get()->SpawnEnemy(arena, &GradesOf(kind), grade, rank, nullptr);
        pawn->GetNode().SetPosition(Vec3(Spot + offset, 0));
        return pawn->GetEnemyObject();
    }
    /// Spawns an enemy, and waits for the end of its birth.
    static EnemyBranch* AddEnemy(const std::string& kind, Vec2 offset, int grade = 0, float rank = 0) {
        EnemyBranch* enemy = Summon(kind, offset, grade, rank);
        PlayUntil("the birth of a " + kind, [&] { return enemy->IsAlive(); });
        return enemy;
    }
    static void WaitUntilGone(EnemyBranch* enemy) {
        PlayUntil("an enemy's death", [&] { return enemy->GetRole()->GetStage() == ERoleStage::Dead; });
    }

    /// Hits a role, and returns the record of the damage.
    Ref<FDungeonDamage> Hit(BattleRoleBranch* target, const Blow& blow) {
        const auto damage = MakeRef<FDungeonDamage>();
        damage->valueData = blow.value;
        damage->fatalFlag = blow.isFatal;
        damage->knockBackDistanceValue = blow.knockBack;
        if (blow.isOverTime) damage->GetTags().push_back(EDamageTag::Dot);
        const auto context = MakeRef<FAmmoTargetProbeContext>();
        context->SetObject(blow.from ? blow.from : hero);
        context->SetDamage(damage);
        context->SetTargetRole(target);
        target->GetBattleSurvive()->Hurt(context);
        return damage;
    }
};

} // namespace Zorvan::Game
