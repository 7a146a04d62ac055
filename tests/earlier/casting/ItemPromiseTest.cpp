/*
 * Checks what items promise, mostly by playing the same scene without and with an item and
 * demanding a greater number from the second. Measure builds the scene and calls a function that
 * plays and returns one reading, such as a dummy's loss or the hero's mana; After and the local
 * lambdas make these functions. The scenes share the two dummies and the hit counter of the
 * fixture, which Measure or the scene sets anew each time. The later tests follow single items
 * through behaviour that one number can't show, such as cooldowns, replaced spells and effects
 * that run out.
 */
#include "CastTest.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletMovement.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/monsters/Servant.h"
#include "earlier/triggers/ConditionCaster.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {
namespace {

/// Plays one scene with an item and without it, and compares what its description promises.
class ItemPromiseTest : public CastTest {
protected:
    // Spawned anew by each Measure. The scenes reach them through the fixture instead of capturing
    // a dummy, because they are written before any dummy exists.
    Ptr<Enemy> first, second; ///< Two dummies in a row.
    // A member and not a local, because the listener that counts into it is still attached when
    // the scene function returns.
    int hits = 0;

    struct Case {
        std::string item;
        std::vector<std::string> others; ///< What the hero has in both scenes, besides his bolt.
        std::function<int()> measure;    ///< The item must raise it.
    };

    // The tried item comes last, after the bolt and the others, so both scenes are the same up to
    // that point. The 0.2 s let it settle before the measuring starts.
    int Measure(const Case& tried, bool withItem) {
        Begin();
        first = &Spawn("monsters/dummy", {1.8f, 0});
        second = &Spawn("monsters/dummy", {3, 0});
        Give("items/spells/bolt");
        for (const std::string& other : tried.others) Give("items/" + other);
        if (withItem) Give("items/" + tried.item);
        Play(0.2f);
        return tried.measure();
    }
    /// Returns a scene in which the hero holds a button and waits, and which ends with a reading.
    std::function<int()> After(Button button, float holding, float waiting, const std::function<int()>& read) {
        // Copies its arguments, since the returned function runs long after the call that made it.
        return [=, this] {
            Fire(button, holding);
            Play(waiting);
            return read();
        };
    }
};

TEST_F(ItemPromiseTest, EachItemDoesWhatItSays) {
    frameRate = 30;
    const auto loss = [this] { return GetLoss(*first); };
    const auto shield = [this] { return GetBody().shield.value; };
    // Takes 70 mana away first, so that a gain has room and doesn't vanish against a full bar. The
    // scene's own result is dropped and the mana is returned instead.
    const auto manaFrom = [this](const std::function<int()>& scene) {
        return [=, this] {
            GetBody().AddMana(-70);
            scene();
            return GetBody().mana.value;
        };
    };
    // Takes a plain function pointer, so a filter must be a lambda that captures nothing. The hits
    // are counted while the main spell is held for 3 s.
    const auto hitsOf = [this](bool (*counts)(const Damage&)) {
        return [=, this] {
            hits = 0;
            GetBody().onHitTarget.AddListener([=, this](Damage* hit) { hits += counts(*hit); });
            Fire(MainSpell, 3);
            return hits;
        };
    };
    const auto ram = [this] {
        Driver::MoveStick({1, 0});
        Play(1);
        Driver::MoveStick({0, 0});
        return GetLoss(*second);
    };
    // A slowed dummy has a smaller moveScale, but a case passes only when its number rises, so the
    // sign is turned: a fall from 100 to 70 reads as -100 without the item and -70 with it.
    const auto lame = [this] {
        first->proxySkill->SetHealth(20000);
        Fire(MainSpell, 0.6f);
        return -first->proxySkill->GetProperty("moveScale")->GetInt();
    };
    // Casts first and then moves everyone, so the shots are fired from a new place with one dummy
    // 2 behind the hero and the other 11 ahead. Only hits flagged as dot are counted, and only
    // those after the move.
    const auto burnAndShoot = [&] {
        Fire(MagicSpell, 0.5f);
        Place(*first, {-6, 0});
        Place(*second, {7, 0});
        Place(*hero, {-4, 0});
        return hitsOf([](const Damage& hit) { return hit.flags.Contains(DamageFlag::dot); })();
    };
    // The second dummy stands 1.3 beside the line of fire. Its loss is read again after the magic
    // spell, so only what it loses during the shooting counts.
    const auto shootIntoTheCircle = [&] {
        Place(*second, {1.8f, 1.3f});
        Fire(MagicSpell, 0.5f);
        const int before = GetLoss(*second);
        Fire(MainSpell, 2);
        return GetLoss(*second) - before;
    };
    // The second dummy stands slightly behind the first and 0.9 to the side, where a shot straight
    // at the first has to do more than fly on to reach it.
    const auto shootPast = [this] {
        Place(*first, {4, 0});
        Place(*second, {4.2f, -0.9f});
        Fire(MainSpell, 2);
        return GetLoss(*second);
    };
    const auto bats = [this] {
        Fire(DashSpell, 0.1f);
        Play(1.5f);
        return static_cast<int>(Scenes::FindAll<Servant>().size());
    };
    // Dashes four times, 5.2 s apart, with no wait before the first. Hero and dummy go back to
    // their places and the mana is emptied before every dash, so the result is what the fourth one
    // alone brings in.
    const auto beatFourTimes = [this] {
        for (int beat = 0; beat < 4; ++beat) {
            Play(beat ? 5.2f : 0);
            Place(*hero, {0, 0});
            Place(*first, {0, 1});
            GetBody().AddMana(-GetBody().mana.value);
            Fire(DashSpell, 0.1f);
            Play(0.3f);
        }
        return GetBody().mana.value;
    };
    // Puts the second dummy behind the hero, while the first stays in front of him.
    const auto grindBehind = [this] {
        Place(*second, {-1.5f, 0});
        Fire(MainSpell, 2);
        return GetLoss(*second);
    };
    const auto wards = [] { return static_cast<int>(Scenes::FindAll<BulletDeadlineGuard>().size()); };
    // Counts the wards still standing after 4 s of shooting and 3 s of waiting, so a ward that
    // lasts longer gives the higher number.
    const auto feedTheWard = [&] {
        Fire(MagicSpell, 0.1f);
        return After(MainSpell, 4, 3, wards)();
    };
    // The hero returns to the origin after the dash, so the shots start from the same place
    // wherever it took him.
    const auto dashAndShoot = [this] {
        Place(*second, {1.8f, 1.2f});
        Fire(DashSpell, 0.1f);
        Play(0.6f);
        Place(*hero, {0, 0});
        Fire(MainSpell, 2);
        return GetLoss(*second);
    };
    const auto isAmulets = [](const Damage& hit) { return hit.categories.Contains(DamageCategory::amulet); };
    // Brings the hero back to 1.1 from the first dummy after the dash and lets him stand there for
    // 3 s without a shot.
    const auto dashAndStand = [this] {
        Fire(DashSpell, 0.1f);
        Play(0.6f);
        Place(*hero, {0.7f, 0});
        Play(3);
        return GetLoss(*first);
    };
    // The loss is read after the health has been cut to a quarter, so the cut itself isn't taken
    // for damage.
    const auto shootTheWeak = [this] {
        first->proxySkill->SetHealth(first->proxySkill->health.max / 4);
        const int before = GetLoss(*first);
        Fire(MainSpell, 3);
        return GetLoss(*first) - before;
    };
    const auto shootWeakly = [&] {
        GetBody().SetHealth(GetBody().health.max / 4);
        return After(MainSpell, 3, 1, loss)();
    };
    // Starts at half health, because a full hero could show no healing.
    const auto healWithPoison = [this] {
        GetBody().SetHealth(GetBody().health.max / 2);
        Fire(MainSpell, 4);
        return GetBody().health.value;
    };
    // One second up and two down: the way walked is three seconds long, though he ends only one
    // second's walk from his start.
    const auto walk = [this] {
        Driver::MoveStick({0, 1});
        Play(1);
        Driver::MoveStick({0, -1});
        Play(2);
        Driver::MoveStick({0, 0});
        return GetBody().mana.value;
    };
    // Invokes the event by hand, with no rune spent, and reads the greatest health instead of the
    // current one.
    const auto spendARune = [this] {
        GetBody().onOutOfRune.Invoke(nullptr);
        return GetBody().health.max;
    };
    // The goblin only provides the wound. What counts is the loss of the first dummy, which the
    // goblin's blow isn't aimed at.
    const auto takeAHit = [&] {
        SpawnFighting("monsters/goblin", {-1, 0});
        PlayUntil("a hurt", [&] { return GetLoss(*hero) > 0; });
        Play(0.5f);
        return GetLoss(*first);
    };
    // An item that promises several things has a row for each, since a row compares a single
    // number. Rows that hold SubSpell for 0 s without a sub spell among their items are there to
    // wait. The hub's first row reads the dummy's place in tenths, because an int would hide a
    // small shift: 2.35 becomes 23.
    const std::vector<Case> cases = {
        {"amulets/censer", {}, After(SubSpell, 0, 5, loss)},
        {"amulets/drum", {"spells/teleport"}, After(DashSpell, 0.1f, 8, loss)},
        {"amulets/drum", {"spells/teleport"}, beatFourTimes},
        {"amulets/echo", {"spells/teleport"}, dashAndStand},
        {"amulets/executioner", {}, shootTheWeak},
        {"amulets/fang", {}, After(MainSpell, 0.1f, 1, [this] { return second->proxySkill->buffHandler->GetCount(); })},
        {"amulets/hamstring", {}, lame},
        {"amulets/hex", {"spells/ward"}, shootIntoTheCircle},
        {"amulets/horn", {}, ram},
        {"amulets/last_stand", {}, shootWeakly},
        {"amulets/leech", {"amulets/venom"}, healWithPoison},
        {"amulets/millstone", {}, grindBehind},
        {"amulets/millstone", {"upgrades/trident"}, grindBehind},
        {"amulets/parting_shot", {"spells/teleport"}, After(DashSpell, 0.1f, 1.5f, loss)},
        {"amulets/pilgrim", {}, manaFrom(walk)},
        {"amulets/puffball", {"spells/teleport"}, dashAndShoot},
        {"amulets/rhythm", {}, hitsOf(isAmulets)},
        {"amulets/rosary", {"amulets/censer"}, After(SubSpell, 0, 13, shield)},
        {"amulets/scholar", {}, spendARune},
        {"amulets/sky_rod", {}, hitsOf([](const Damage& hit) { return hit.elements.Contains(ElementType::electric); })},
        {"amulets/storm", {}, hitsOf([](const Damage& hit) { return hit.elements.Contains(ElementType::electric); })},
        {"amulets/thorns", {}, takeAHit},
        {"charms/long_cord", {"amulets/censer", "amulets/sky_rod", "amulets/rosary"}, After(MainSpell, 6, 0, shield)},
        {"charms/myrrh", {"amulets/censer"}, manaFrom(After(SubSpell, 0, 5, loss))},
        {"elements/fire", {"spells/teleport", "amulets/echo"}, dashAndStand},
        {"upgrades/bellows", {"spells/fire_pool"}, After(MagicSpell, 0.5f, 2, loss)},
        {"upgrades/bellows", {"spells/fire_pool"}, burnAndShoot},
        {"upgrades/flock", {"spells/servant", "spells/dash"}, After(MagicSpell, 0.1f, 1, bats)},
        {"upgrades/frostfire", {}, After(MainSpell, 0.1f, 1, loss)},
        {"upgrades/hub", {"spells/gun"}, After(SubSpell, 0.1f, 1.5f, [this] { return int(GetPlace(*first).x * 10); })},
        {"upgrades/hub", {"spells/gun"}, manaFrom(After(SubSpell, 0.1f, 2, loss))},
        {"upgrades/hub", {"spells/gun"}, After(SubSpell, 0.1f, 3, shield)},
        {"upgrades/skewer", {}, hitsOf([](const Damage& hit) { return hit.flags.Contains(DamageFlag::physical); })},
        {"upgrades/skewer", {}, manaFrom(After(MainSpell, 0.1f, 1, loss))},
        {"upgrades/skewer", {}, After(MainSpell, 0.1f, 3, shield)},
        {"upgrades/vigil", {"spells/ward"}, feedTheWard},
        {"upgrades/vigil", {"spells/ward"}, After(MagicSpell, 0.1f, 0, [this] { return GetBody().mana.value; })},
        {"upgrades/winter_shot", {}, hitsOf([](const Damage& hit) { return hit.elements.Contains(ElementType::ice); })},
        {"upgrades/winter_shot", {}, shootPast},
    };
    for (const Case& tried : cases) {
        // Each case plays twice from the start, first without the item. Equal numbers fail, so a
        // scene in which the item does nothing can't pass.
        const int without = Measure(tried, false), with = Measure(tried, true);
        // An item can have several rows, so the message adds the row's index in the vector, with 0
        // for the first.
        EXPECT_GT(with, without) << tried.item << ", case " << &tried - cases.data();
        EXPECT_EQ(TakeErrors(), "") << tried.item;
    }
}

TEST_F(ItemPromiseTest, TheHourglassLetsThreeFlamesCircleTheHero) {
    Begin();
    Spawn("monsters/dummy", {3, 0});
    Give("items/treasures/hourglass");
    Play(1);
    EXPECT_EQ(Scenes::FindAll<BulletFollowOwnerTargetRotateMovement>().size(), 3u);
}

TEST_F(ItemPromiseTest, WhatWatchesASlotTurnsToItsNextSpell) {
    struct Case {
        const char *item, *before, *after;
        Button button;
    };
    // Each row gives the item while the old spell is in place and then gives the successor, which
    // may also be an upgrade that changes the main spell.
    for (const auto& [item, before, after, button] : {
             Case{"amulets/hex", "spells/fire_pool", "spells/ward", MagicSpell},
             Case{"amulets/echo", "spells/dash", "spells/teleport", DashSpell},
             Case{"upgrades/vigil", "spells/ward", "upgrades/comet", MainSpell},
             Case{"upgrades/vigil", "spells/ward", "upgrades/trident", MainSpell},
         }) {
        Begin();
        Spawn("monsters/dummy", {2, 0});
        for (const std::string spell : {"spells/bolt", before}) Give("items/" + spell);
        int casts = 0;
        // The listeners are attached before the successor arrives, so the casters found now are
        // the ones that must answer afterwards.
        for (ConditionCaster* caster : Give(std::string("items/") + item).GetNode().GetAllBelow<ConditionCaster>())
            caster->onCast.AddListener([&casts](CastArg) { ++casts; });
        Give(std::string("items/") + after);
        Play(0.2f);
        Fire(button, 0.5f);
        Play(1);
        EXPECT_GT(casts, 0) << item << " after " << after;
    }
}

TEST_F(ItemPromiseTest, CopiesOfTheMainSpellChangeWithIt) {
    for (const std::string item : {"treasures/lantern", "amulets/parting_shot"}) {
        Begin();
        for (const std::string& each :
             {std::string("spells/bolt"), std::string("spells/teleport"), item, std::string("upgrades/comet")})
            Give("items/" + each);
        Spawn("monsters/dummy", {3, 0});
        // Looked up after the comet has been given, so this is the emitter that the main slot
        // holds in the end.
        const auto& main = *Cast<Emitter>(hero->GetSkillGroup(SkillGroupId::mainSpell)->skill->spell);
        int comets = 0;
        // Compares each shot with what the main spell emits at that moment. Only the dash button
        // is pressed, so a match comes from the copy and not from the main spell's own button.
        GetBody().onEmitBullet.AddListener(
            [&](ProcedureNode* shot) { comets += shot->procedureSource == main.GetProcedure(); });
        Fire(DashSpell, 0.1f);
        Play(2);
        EXPECT_GT(comets, 0) << item;
    }
}

TEST_F(ItemPromiseTest, TheFlockTeachesABatToSpitThreeSparks) {
    Give("items/spells/servant");
    // The bat is summoned before the upgrade is given, so the upgrade has to reach a servant that
    // is already there.
    Fire(MagicSpell, 0.1f);
    Give("items/upgrades/flock");
    int sparks = 0;
    Scenes::Find<Servant>()->proxySkill->onEmitBullet.AddListener([&sparks](ProcedureNode*) { ++sparks; });
    Spawn("monsters/dummy", {4, 0});
    // Stops after the first step that brings any spark, at most 200 steps on. A count of exactly
    // three therefore means that all three leave within one step.
    for (int i = 0; i < 200 && sparks == 0; ++i) Driver::Step();
    EXPECT_EQ(sparks, 3);
}

TEST_F(ItemPromiseTest, TheMillstoneTurnsWithTheMainSpellAndRacesNowAndThen) {
    Give("items/spells/bolt");
    const Node& millstone = Give("items/amulets/millstone").GetNode();
    const Movement& axle = *millstone.GetBelow<Movement>();
    const SpriteRenderer& stone = *millstone.GetBelow<SpriteRenderer>();
    Fire(MainSpell, 0.1f);
    Play(1);
    // A second after the last shot the axle must be at rest. Its speed can still be read then and
    // serves as the calm value.
    EXPECT_FALSE(axle.IsEnabled());
    const float calm = axle.GetSpeed();
    // The shot above was the first. Shots two to six must leave the stone racing, and seven to
    // eleven must bring it back to calm. The blue part of its colour has to change along with the
    // speed.
    for (const bool races : {true, false}) {
        for (int shot = 0; shot < 5; ++shot) {
            Fire(MainSpell, 0.1f);
            Play(0.5f);
        }
        EXPECT_EQ(axle.GetSpeed() > calm, races);
        EXPECT_EQ(stone.color.b < 0.5f, races);
    }
}

TEST_F(ItemPromiseTest, TheDrumBringsOneCenserAndWakesIt) {
    for (const std::string item : {"spells/teleport", "amulets/drum"}) Give("items/" + item);
    const auto& amulets = hero->GetSkillGroup(SkillGroupId::amulet)->subSkills;
    Fire(DashSpell, 0.1f);
    // The drum and one censer. The check has to stop the test here, because the last entry is
    // taken for the censer below.
    ASSERT_EQ(amulets.size(), 2u);
    Play(5.2f);
    int puffs = 0;
    amulets.back()->GetCaster()->onCast.AddListener([&puffs](CastArg) { ++puffs; });
    // The second dash, 5.2 s later, must wake the censer that is already there: one puff, and
    // still two amulets.
    Fire(DashSpell, 0.1f);
    EXPECT_EQ(puffs, 1);
    EXPECT_EQ(amulets.size(), 2u);
}

TEST_F(ItemPromiseTest, APuffballAnswersWoundsUntilItShrivels) {
    for (const std::string item : {"spells/teleport", "amulets/puffball"}) Give("items/" + item);
    const Enemy& host = Spawn("monsters/dummy", {2, 0});
    MainAttacker& attacker = MakeAttacker();
    Play(0.2f);
    // The dash comes before the strikes, as it is what brings the puffball to the dummy.
    Fire(DashSpell, 0.1f);
    Play(0.6f);
    for (const bool bursts : {true, false}) {
        Strike(attacker, host);
        // Read after the strike, so the attacker's own hit isn't counted and a further loss must
        // come from the burst. The first wound is answered, the second no longer.
        const int before = GetLoss(host);
        Play(4);
        EXPECT_EQ(GetLoss(host) > before, bursts);
    }
}

TEST_F(ItemPromiseTest, TheEyeOfTheWheelLastsOnlyWhileThatTurns) {
    for (const std::string item : {"spells/bolt", "spells/gun", "spells/dash", "upgrades/hub"}) Give("items/" + item);
    Spawn("monsters/dummy", {0, 2});
    // Empties the mana first, so the result is what two seconds of shooting bring in and not what
    // was left before.
    const auto shootForMana = [this] {
        GetBody().AddMana(-GetBody().mana.value);
        Fire(MainSpell, 2);
        return GetBody().mana.value;
    };
    const int manaBefore = shootForMana();
    // The measurement above has used up the mana, so the hero is filled again before he casts.
    GetBody().FillProperties();
    Fire(SubSpell, 0.1f);
    Fire(DashSpell, 0.3f);
    // While the wheel turns, the dash must leave him within 0.1 of the origin. The same dash 2 s
    // later carries him more than 2 away.
    EXPECT_LT(Length(GetPlace(*hero)), 0.1f);
    Play(2);
    Fire(DashSpell, 0.3f);
    EXPECT_GT(Length(GetPlace(*hero)), 2);
    const int shield = GetBody().shield.value;
    Fire(SubSpell, 0.1f); // It is cooling down.
    EXPECT_EQ(GetBody().shield.value, shield);
    EXPECT_LE(shootForMana(), manaBefore);
}

TEST_F(ItemPromiseTest, ASigilOfTheAbbotKeepsHisOrbsOffForAWhile) {
    const auto isProtected = [this] { return GetBody().GetHeroProp().darkElementInvincible->GetInt() > 0; };
    Enemy& abbot = SpawnFighting("bosses/abbot", {3, 0});
    // Waits up to 15 s in steps of 0.1 s for the protection to appear, and goes on at the first
    // step that shows it.
    for (int i = 0; i < 150 && !isProtected(); ++i) Play(0.1f);
    ASSERT_TRUE(isProtected());
    Play(1);
    EXPECT_TRUE(isProtected());
    const int loss = GetLoss(*hero);
    // A dark hit during the protection must take nothing, which shows that the property has an
    // effect and isn't merely set.
    Strike(MakeAttacker(R"("damageElements": ["dark"])"), *hero);
    EXPECT_EQ(GetLoss(*hero), loss);
    // The abbot goes first, so that he can't renew the protection during the 12 s in which it has
    // to run out.
    abbot.GetNode().Destroy();
    Play(12);
    EXPECT_FALSE(isProtected());
}

TEST_F(ItemPromiseTest, AHeroWithAllSlotsFullAndEveryAmuletFightsWithoutAnError) {
    frameRate = 30;
    for (const char* item : {"spells/bolt", "spells/gun", "spells/dash", "spells/fire_pool", "treasures/gong",
                             "treasures/lantern", "treasures/hourglass"})
        Give(std::string("items/") + item);
    for (const std::string folder : {"items/amulets/", "items/charms/", "items/upgrades/"})
        for (const std::string& file : Assets::List(".json"))
            if (file.starts_with("earlier/" + folder)) Give(folder + std::filesystem::path(file).stem().string());

    int slain = 0;
    for (int wave = 0; wave < 4; ++wave) {
        std::vector<Ptr<Enemy>> enemies;
        // The size is read before the new enemy is added, so the four stand at heights -1.5, -0.5,
        // 0.5 and 1.5.
        for (const std::string kind : {"goblin", "archer", "troll", "adept"})
            enemies.emplace_back(&SpawnFighting("monsters/" + kind, {4, static_cast<float>(enemies.size()) - 1.5f}));
        Place(*hero, {0, 0});
        GetBody().FillProperties();
        for (const Button button : {MagicSpell, MainSpell, SubSpell, FirstTreasure, MainSpell, DashSpell, MainSpell})
            Fire(button, 1);
        // An enemy that is already destroyed leaves an empty pointer and counts as slain, so that
        // is tested before its alive flag. Four waves of four make 16, of which half must fall.
        for (const Enemy* enemy : enemies) slain += !enemy || !enemy->alive;
    }
    EXPECT_GE(slain, 8);
}

} // namespace
} // namespace Zorvan::Game::Earlier
