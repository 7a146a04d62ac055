#pragma once

#include <vector>

#include "engine/core/Text.h"
#include "game/GameTest.h"
#include "game/HeroAttributes.h"
#include "game/ammo/AmmoTarget.h"
#include "game/damage/DungeonDamage.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/items/cards/Card.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/enemies/Enemy.h"
#include "game/stats/VesselBattle.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Plays in a room of the real dungeon, with the real hero and with enemies that do nothing.
class StatsTest : public GameTest, public ISkillListener, protected HeroAttributes {
protected:
    /// A hit on an enemy, as it is reported to listeners.
    struct Hit {
        const BattleRoleBranch* target;
        float result;
        EElemental elemental;
        bool isDirect, isCritical;
    };

    HeroBranch* hero = nullptr;
    std::vector<Hit> hits;

    void EnterRoom() {
        hero = ReachDungeon();
        EnemyDirectorLeaf::Get()->Finish(nullptr);
        for (EnemyPawnChunk* early : std::vector(EnemyDirectorLeaf::Get()->GetEnemyPawns())) early->Ruin();
        EnemyDirectorLeaf::Get()->ForgetRuinedEnemies();
        hero->GetNode().SetPosition(Vec3(-2, 0, 0));
        hero->GetHeroFight()->StartFight();
        DungeonPlayerControllerBranch::Get()->GetEnemyHurtNotify()->BindListener(this);
    }

    /// Places an enemy. The offset is in units to the right of the hero and above.
    EnemyBranch* AddEnemy(Vec2 offset, float healthFactor = 1000) {
        auto* pawnClass = Assets::Load<EnemyPawnChunk>("enemies/troll/beast.json");
        pawnClass->LoadData();
        DungeonArenaLeaf* arena = StageDirectorLeaf::Get()->GetCurrentArena();
        EnemyBranch* enemy = EnemyDirectorLeaf::Get()->SpawnEnemyInternal(arena, pawnClass, nullptr)->GetEnemyObject();
        PlayUntil("an enemy's birth", [&] { return enemy->IsAlive(); });
        enemy->GetBattleRoleBehavior()->SetControllable(false);
        enemy->GetEnemyState()->AddHealthMaxScale(enemy->NewLeaf<FloatAttributeLeaf>(healthFactor - 1));
        enemy->GetNode().SetPosition(hero->GetNode().GetPosition() + Vec3(offset, 0));
        Driver::Step(3);
        return enemy;
    }

    /// Offers a card as a chest would. If the hero has the card already, the offer contains that one.
    static Ref<FGeneratedCardContent> Offer(const std::string& file) {
        auto* cardClass = Assets::Load<CardChunk>(file);
        cardClass->LoadData();
        return CardDirectorLeaf::Get()->FindOrSpawnItem(cardClass, -1, nullptr);
    }
    static void Pick(const std::string& file) { CardDirectorLeaf::Get()->ExecutePickCard(Offer(file), nullptr); }
    static void PickRune(const std::string& name) { Pick("cards/runes/card_" + name + ".json"); }

    static VesselBattleLeaf& Battle() { return *VesselBattleLeaf::Get(); }

    /// Fires the main wand once, and waits until the bullets have hit.
    static void Shoot() {
        Driver::Hold("Fire0");
        Driver::Step(2);
        Driver::Release("Fire0");
        Driver::Play(1, 30);
    }
    std::vector<float> ResultsOf(EElemental elemental) const {
        std::vector<float> results;
        for (const Hit& hit : hits)
            if (hit.elemental == elemental) results.push_back(hit.result);
        return results;
    }

    void Receive(SkillBranch*, FProbe* probe) override {
        const auto* hit = Cast<FAmmoTargetProbeContext>(probe);
        const FDungeonDamage& damage = *hit->GetDamage();
        hits.push_back(
            {hit->GetTargetRole(), damage.resultValue, damage.elementalType, damage.IsDirect(), damage.IsCritical()});
    }
};

} // namespace Zorvan::Game
