/*
 * Loads the authored rooms, fights, bosses, pickups and heroes of a run and checks the data they
 * carry, without playing the run. The helpers at the top reduce the events of animation clips to a
 * set of strings, which the tests compare with the calls they require. ForEachRoom walks the room
 * tables and hands loaded templates to a check, while HasSureChest judges the pickups of a room
 * order. Both read the generators that SetUp loads, so they work only after it. Authored reads
 * fields by name, so renaming such a field means changing its string here too.
 */
#include <set>

#include "earlier/bosses/FullLengthMirrorEffectPlayer.h"
#include "earlier/bosses/HuanglongEffectPlayer.h"
#include "earlier/bosses/SixFireEffectPlayer.h"
#include "earlier/buildings/BuildingGenerator.h"
#include "earlier/buildings/GachaEffectPlayer.h"
#include "earlier/buildings/GateBuilding.h"
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/dungeon/RoomEnemyTable.h"
#include "earlier/dungeon/RoomEnterEffectPlayer.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/CameraLookEffectPlayer.h"
#include "earlier/effects/HeroLifeEffectPlayer.h"
#include "earlier/spells/SpawnField.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/render/SpriteRenderer.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

namespace {

using Calls = std::set<std::string>;

/// Adds the calls of a clip, as "Show" or "AnimAct 1".
void AddCalls(const AnimationClip* clip, Calls& calls) {
    if (!clip) return;
    for (const AnimationEvent& event : clip->GetEvents()) {
        // An event whose argument is no int goes in under its method alone, so an int of 1 gives
        // "NotifyInt 1" while a string or no argument gives just "Notify". As the number is part
        // of the entry, "NotifyInt 0" does not meet a need for "NotifyInt 1".
        const int* code = std::get_if<int>(&event.argument);
        calls.insert(code ? Concat(event.method, " ", *code) : event.method);
    }
}

Calls CallsOf(const Animator* animator) {
    // An animator that is null or has no controller gives an empty set. ExpectCalls then names the
    // calls it needed, instead of the test crashing on a null pointer.
    Calls calls;
    if (animator && animator->GetController())
        for (const AnimationClip* clip : animator->GetController()->GetClips()) AddCalls(clip, calls);
    return calls;
}

Calls CallsOf(const AnimationInstanceEffectPlayer* player) {
    Calls calls;
    if (player && !player->animations.empty()) {
        // Just the first animation of the player counts. A clip set on the source itself goes
        // before the one of its effect, so the effect must be set whenever the source has no clip.
        const AnimationEffectSource& source = player->animations.front();
        AddCalls(source.animation ? source.animation.Get() : source.effect->GetAnimation(), calls);
    }
    return calls;
}

void ExpectCalls(const Calls& calls, const Calls& needed) {
    // Further calls in the clips are allowed. EXPECT rather than ASSERT lets one run report the
    // whole list of calls that no clip makes.
    for (const std::string& call : needed) EXPECT_TRUE(calls.contains(call)) << "no clip calls " << call;
}

/// Looks for the mistakes of content that would leave a player stuck in a run.
class RunContentTest : public DungeonTest {
protected:
    void SetUp() override {
        StartGame();
        rooms = &Load<RoomGenerator>("stages/room_generator.json");
        pickups = &Load<PickupGenerator>("stages/pickup_generator.json");
    }

    /// Calls the function with each template of the given type that a run or the first battle may use.
    void ForEachRoom(RoomType type, const std::function<void(Room&)>& check) {
        // The table of the new player comes first, then those of the stage table. A template that
        // several tables share is checked once for each mention.
        std::vector<StageRoomTable*> tables = {Authored<Ptr<StageRoomTable>>(*rooms, "_newPlayerRoomTable")};
        for (const StageRoomTablePrior& entry : Authored<Ptr<StageTable>>(*rooms, "_stageTable")->roomTables)
            tables.push_back(entry.roomTable);
        for (const StageRoomTable* table : tables) {
            // The single enter room is wrapped in a list so that it can be walked like the others.
            // The map knows these four types; at() throws for another one, such as elite or shop.
            const std::map<RoomType, std::vector<RoomSource>> sources = {{RoomType::enter, {table->enterRoom}},
                                                                         {RoomType::normal, table->normalRoomRands},
                                                                         {RoomType::midBoss, table->midBossRoomRands},
                                                                         {RoomType::boss, table->bossRoomRands}};
            for (const RoomSource& source : sources.at(type)) {
                SCOPED_TRACE(source.room.GetId());
                Room* room = Assets::Load<Room>(source.room.GetId());
                // A template that fails to load ends this walk, so the rooms after it go
                // unchecked. An ASSERT inside the check returns from that call alone, and the walk
                // goes on with the next room.
                ASSERT_TRUE(room);
                check(*room);
            }
        }
    }
    static RoomEnemySpawnArea* AreaOf(Room& room) { return Authored<Ptr<RoomEnemySpawnArea>>(room, "_enemySpawnArea"); }
    const std::vector<RoomOrder>& GetFirstBattle() const {
        return Authored<Ptr<RoomOrderTable>>(*rooms, "_newPlayerRoomOrder")->roomOrders;
    }
    /// Returns whether a room is sure to get a chest that can be taken without paying.
    bool HasSureChest(const RoomOrder& order) const {
        // A group counts when its spawn rate is at least 100, it has pickups and none of them is a
        // shop. The test for emptiness is needed because none_of is true for an empty list. A
        // group with rate 50 does not count, nor does one with rate 100 that has one shop among
        // ten pickups.
        return std::ranges::any_of(order.pickupGroups, [&](const RoomPickupGroupData& entry) {
            const std::vector<Pickup*> all = pickups->GetAllPickups({entry.group});
            return entry.spawnRate >= 100 && !all.empty() && std::ranges::none_of(all, IsShop);
        });
    }
    static bool IsShop(const Pickup* pickup) { return pickup->type == PickupType::shop; }

    // Both are null until SetUp has run. They point to what Load returned by reference, and the
    // fixture does not delete them.
    RoomGenerator* rooms = nullptr;
    PickupGenerator* pickups = nullptr;
};

TEST_F(RunContentTest, EveryRoomLetsTheHeroInAndOut) {
    for (const RoomType type : {RoomType::enter, RoomType::normal, RoomType::midBoss, RoomType::boss})
        ForEachRoom(type, [&](Room& room) {
            // An enter room must have an entrance effect; the other types may do without. Where
            // there is one, both its times must lie strictly before its duration, so a finish time
            // of 2 with a duration of 2 fails.
            EXPECT_TRUE(room.enterEffect || type != RoomType::enter);
            if (room.enterEffect) {
                for (const char* time : {"_teleportTime", "_finishTime"})
                    EXPECT_LT(Authored<float>(*room.enterEffect, time), Authored<float>(*room.enterEffect, "_duration"))
                        << time;
            }
            ASSERT_TRUE(room.gateSlots && room.chestSlots);
            // At the end of a stage two gates stand open together, one further down and one
            // homeward, so a single slot would not do.
            EXPECT_GE(room.gateSlots->GetChildCount(), 2);

            BuildingGenerator& buildings = *room.GetNode().GetBelow<BuildingGenerator>();
            PickupBuilding& gate = *Authored<Ptr<PickupBuilding>>(buildings, "_gate");
            ExpectCalls(CallsOf(Authored<Ptr<GateAppearAnimationEvent>>(gate, "_leftAppear")->Get<Animator>()),
                        {"Show"});
            // Counts through the enum by value, so it relies on finalExp being the last pickup
            // type and on the values having no gaps. A type added after finalExp would not be
            // visited.
            for (int kind = 0; kind <= static_cast<int>(PickupType::finalExp); ++kind) {
                ChestBuilding* chest = buildings.GetPickupBuilding(static_cast<PickupType>(kind));
                ASSERT_TRUE(chest) << "pickup type " << kind;
                EXPECT_TRUE(chest->GetNode().GetBelow<CameraLookEffectPlayer>());
                ExpectCalls(CallsOf(Authored<Ptr<Animator>>(*chest, "_effectAnimator")),
                            {"NotifyInt 0", "NotifyInt 1"});
            }
        });
}

TEST_F(RunContentTest, EveryFightHasEnemiesThatRiseAndComesToAnEnd) {
    EffectPlayer& clearEffect = *Authored<Ptr<EffectPlayer>>(*rooms, "_clearEffect");
    // The bound of 0.01 rules out a tick span or duration left at zero as well as one barely above
    // it.
    EXPECT_GT(Authored<float>(clearEffect, "_tickSpan"), 0.01f);
    EXPECT_GT(Authored<float>(clearEffect, "_duration"), 0.01f);

    ForEachRoom(RoomType::normal, [](Room& room) {
        RoomEnemySpawnArea* area = AreaOf(room);
        ASSERT_TRUE(area && area->GetNode().GetBelow<SpawnField>() && area->GetEnemyTable());
        // Goes from the level tables of the area through their groups down to single enemies, so
        // an enemy that stands in several groups is checked several times. One without a summon
        // effect fails too, since CallsOf gives an empty set for null.
        for (RoomEnemyTable* table : Authored<std::vector<Ptr<RoomEnemyTable>>>(*area, "_dungeonMainLevelEnemyTables"))
            for (const RoomEnemyGroup* group : Authored<std::vector<Ptr<RoomEnemyGroup>>>(*table, "_enemyGroups"))
                for (const EnemyGenerateStock& stock : group->enemies)
                    ExpectCalls(CallsOf(stock.enemy->summonEffect), {"AnimAct 0", "AnimAct 1"});
    });
}

TEST_F(RunContentTest, EveryBossEntersAndClearsItsRoomWhenItDies) {
    const auto checkBoss = [](const Enemy& boss) {
        const auto effectCalls = [](EffectPlayer& player) {
            return CallsOf(Authored<Ptr<Animator>>(player, "_effectAnimator"));
        };
        for (EffectPlayer* born : boss.bornEffects)
            if (born->As<SixFireBornEffectPlayer>()) ExpectCalls(effectCalls(*born), {"NotifyInt 0", "NotifyInt 1"});

        // One death effect of the four types named below is enough. Another type reaches the
        // continue and leaves the flag alone, so a boss that has just such effects, or none,
        // fails.
        bool clearsRoom = false;
        for (EffectPlayer* dead : boss.deadEffects) {
            if (dead->As<SixFireDeadEffectPlayer>())
                ExpectCalls(effectCalls(*dead), {"NotifyInt 2", "NotifyInt 3"});
            else if (dead->As<FullLengthMirrorDeadEffectPlayer>())
                ExpectCalls(CallsOf(boss.model.renderer->Get<Animator>()), {"Notify"});
            else if (!dead->As<HuanglongDeadEffectPlayer>() && !dead->As<DummyDeadEffectPlayer>())
                continue;
            clearsRoom = true;
        }
        EXPECT_TRUE(clearsRoom);
    };
    for (const RoomType type : {RoomType::midBoss, RoomType::boss})
        ForEachRoom(type, [&](Room& room) {
            // An area without bosses has to fail here, since the loop below would pass without
            // having checked one.
            ASSERT_TRUE(AreaOf(room) && !AreaOf(room)->bosses.empty());
            for (const BossGenerateNode& node : AreaOf(room)->bosses) {
                ASSERT_TRUE(node.boss && node.spawnNode);
                checkBoss(*node.boss);
            }
        });
}

TEST_F(RunContentTest, NoShopStandsAloneAndTheFirstBattleHasItsOneChest) {
    for (const RoomOrderTable* table : Authored<std::vector<Ptr<RoomOrderTable>>>(*rooms, "_stageRoomOrderTables"))
        for (const RoomOrder& order : table->roomOrders)
            for (const RoomPickupGroupData& entry : order.pickupGroups) {
                // One shop among the pickups of a group is enough to make it doubtful. A group
                // that holds a shop cannot satisfy HasSureChest, so the free chest must come from
                // another group of the same order: a shop group alone fails, while one beside a
                // group of plain pickups with rate 100 passes.
                const bool mayBeShop = std::ranges::any_of(pickups->GetAllPickups({entry.group}), IsShop);
                EXPECT_TRUE(!mayBeShop || HasSureChest(order)) << table->GetName();
            }
    // Entry 0 is the room of arrival, which holds no chest, and entry 1 is the first fight. at()
    // throws if the order is shorter than that.
    EXPECT_TRUE(GetFirstBattle().at(0).pickupGroups.empty());
    EXPECT_TRUE(HasSureChest(GetFirstBattle().at(1)));
}

TEST_F(RunContentTest, EveryHeroWakesFromTheFreezeOfItsDeathAndCanBeReborn) {
    for (const char* name : {"pyromancer", "warden"}) {
        SCOPED_TRACE(name);
        // The life effect has to be the first of the death effects, as just that entry is looked
        // at. If it is of another type, the ASSERT ends the test and the next hero goes unchecked.
        auto* life = Load<Hero>(Concat("heroes/", name, ".json")).deadEffects.at(0)->As<HeroLifeEffectPlayer>();
        ASSERT_TRUE(life);
        EXPECT_TRUE(Authored<Ptr<CameraLookEffectPlayer>>(*life, "_cameraLook"));
        const AnimationInstanceEffectPlayer* slash =
            Authored<Ptr<AnimationInstanceEffectPlayer>>(*life, "_killSlashEffect");
        Animator& animator = *slash->animations.at(0).effect->Get<Animator>();
        // An animator on scaled time would stand still while the game is frozen, so the slash
        // could not play to its end.
        EXPECT_EQ(Authored<AnimationUpdateMode>(animator, "updateMode"), AnimationUpdateMode::Unscaled);
        EXPECT_TRUE(slash->animations.at(0).autoDestroy);
        ExpectCalls(CallsOf(life->rebornEffect), {"AnimAct 0"});
    }
}

TEST_F(RunContentTest, TheGachaStationOpensAndClosesItsWindow) {
    // Takes the station from the home room as authored. Clips that open the window without closing
    // it fail, as both calls are needed.
    const auto* station = Load<Node>("shell/home_room.json").GetBelow<GachaEffectPlayer>();
    ASSERT_TRUE(station);
    ExpectCalls(CallsOf(station->Get<Animator>()), {"OpenGachaMachine", "CloseGachaMachine"});
}

} // namespace

} // namespace Zorvan::Game::Earlier
