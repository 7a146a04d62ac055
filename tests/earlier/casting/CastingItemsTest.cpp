/*
 * Gives a hero one item at a time and checks, by playing the scene on, whether it hurts a dummy,
 * is heard or casts as often as it should. The loops over items run inside a single test, so each
 * round calls Begin before it gives or spawns anything. Results are read as a dummy's loss or
 * counted by listeners on onCast. Two tests then unload the item and repeat the same input, which
 * must leave the reading unchanged.
 */
#include "CastTest.h"
#include "earlier/triggers/ConditionCaster.h"
#include "engine/audio/AudioSource.h"

namespace Zorvan::Game::Earlier {
namespace {

using CastingItemsTest = CastTest;

TEST_F(CastingItemsTest, EachSpellAndTreasureHurtsADummyUntilItIsTakenAway) {
    struct Case {
        std::string path;
        Button button;
        float holding;
    };
    for (const auto& [path, button, holding] : {
             Case{"spells/combo", SubSpell, 1.2f},
             Case{"spells/frost_combo", SubSpell, 1.2f},
             Case{"spells/charged", SubSpell, 1.2f},
             Case{"spells/gun", SubSpell, 0.1f},
             Case{"treasures/lantern", DashSpell, 0.1f},
             Case{"treasures/hourglass", DashSpell, 0.1f},
             Case{"treasures/gong", FirstTreasure, 0.1f},
             Case{"amulets/halo", DashSpell, 0.1f},
         }) {
        SCOPED_TRACE(path);
        Begin();
        Give("items/spells/bolt");
        // The charged spell is given with a bare caster already in the sub slot; the other paths
        // go without one.
        if (path == "spells/charged") Make(R"("Caster": {})", "subSpell");
        const Enemy& dummy = Spawn("monsters/dummy", {1.4f, 0});
        Item& item = Give("items/" + path);
        Play(0.1f);
        Fire(button, holding);
        Play(2);
        EXPECT_GT(GetLoss(dummy), 0);

        item.Unload();
        // A main item leaves its slot only to its successor.
        if (item.group->skill == &item) item.group->skill = hero->proxySkill;
        // Six seconds let what the first use left behind run out before the loss is read, so that
        // a later rise would have to come from the second press.
        Play(6);
        const int loss = GetLoss(dummy);
        Fire(button, holding);
        Play(4);
        EXPECT_EQ(GetLoss(dummy), loss);
    }
}

TEST_F(CastingItemsTest, EachShotAndDashOfAHeroIsHeard) {
    struct Case {
        const char* name;
        Button button;
    };
    for (const auto& [name, button] :
         {Case{"bolt", MainSpell}, Case{"frost_bolt", MainSpell}, Case{"combo", SubSpell},
          Case{"frost_combo", SubSpell}, Case{"charged", SubSpell}, Case{"gun", SubSpell}, Case{"dash", DashSpell},
          Case{"frost_dash", DashSpell}, Case{"teleport", DashSpell}}) {
        Begin();
        if (name == std::string("charged")) Make(R"("Caster": {})", "subSpell");
        Give(std::string("items/spells/") + name);
        Play(0.1f);
        const auto isHeard = [] {
            return std::ranges::any_of(Scenes::FindAll<AudioSource>(), &AudioSource::IsPlaying);
        };
        // Silence before the press is what lets a sound after it count as the spell's.
        EXPECT_FALSE(isHeard()) << name;
        Fire(button, name == std::string("charged") ? 1.2f : 0.1f);
        bool wasHeard = false;
        // Looks before each step, up to 20 times 0.05 s, so a sound that ends soon after the press
        // is not missed.
        for (int i = 0; i < 20 && !wasHeard; ++i) {
            wasHeard = isHeard();
            Play(0.05f);
        }
        EXPECT_TRUE(wasHeard) << name;
    }
}

TEST_F(CastingItemsTest, EachTriggerAmuletFiresInAFightUntilItIsTakenAway) {
    for (const char* name : {"storm", "executioner", "thorns", "last_stand", "rhythm", "pilgrim", "scholar", "leech"}) {
        SCOPED_TRACE(name);
        Begin();
        Give("items/spells/bolt");
        Give("items/amulets/venom");
        const Enemy& dummy = Spawn("monsters/dummy", {2, 0});
        dummy.proxySkill->SetHealth(20000);
        Item& item = Give(std::string("items/amulets/") + name);
        MainAttacker& attacker = MakeAttacker();

        int casts = 0;
        for (ConditionCaster* caster : item.GetNode().GetAllBelow<ConditionCaster>())
            caster->onCast.AddListener([&casts](CastArg) { ++casts; });
        // One fight holds several kinds of events, since the amulets wait for different ones:
        // shots, a wound to the hero and a spent rune, which is invoked by hand.
        const auto fight = [&] {
            Fire(MainSpell, 6);
            Strike(attacker, *hero);
            GetBody().onOutOfRune.Invoke(nullptr);
            Play(1.5f);
        };
        fight();
        // Takes the first fight's count and sets it back to zero, so the check after the unload
        // sees the second fight alone.
        EXPECT_GT(std::exchange(casts, 0), 0);
        item.Unload();
        fight();
        EXPECT_EQ(casts, 0);
    }
}

TEST_F(CastingItemsTest, TheTitheTakesItsStonesAndCountsTheCastsOfTwoSlots) {
    hero->inventory->AddStone(20);
    Item &main = Make(R"("Caster": {})", "mainSpell"), &second = Make(R"("Caster": {})", "subSpell");
    int casts = 0;
    Give("items/treasures/tithe").GetCaster()->onCast.AddListener([&casts](CastArg) { ++casts; });
    // Giving the tithe costs 15 of the 20 stones.
    EXPECT_EQ(hero->inventory->stone.value, 5);
    // Five rounds make ten uses, five from each slot, and the tithe answers them twice in all.
    for (int i = 0; i < 5; ++i) {
        main.Use();
        second.Use();
    }
    EXPECT_EQ(casts, 2);
}

TEST_F(CastingItemsTest, TheGamblersTreasuresGoOffTogetherEvenAfterOneHasFailed) {
    Give("items/charms/gambler");
    Item& first = Make(R"("Caster": {}, "Magic": {"energy": 100})", "treasure0");
    int casts = 0;
    Make(R"("Caster": {})", "treasure1").GetCaster()->onCast.AddListener([&casts](CastArg) {
        // The count rises before the throw, so the failed cast is the first of the two expected at
        // the end.
        if (++casts == 1) throw std::runtime_error("a broken treasure");
    });
    GetBody().ChargeTreasures(100);
    EXPECT_THROW(first.Use(), std::runtime_error);
    // The exception has left through first.Use(). A new charge and a second use must still reach
    // the other treasure.
    GetBody().ChargeTreasures(100);
    first.Use();
    EXPECT_EQ(casts, 2);
}

TEST_F(CastingItemsTest, AnAffixOfNoKindOfNumberChangesNothing) {
    Give("items/spells/bolt");
    Give("items/upgrades/bursting");
    // The property affix names a key but no value, and the bolt must still hurt the dummy with all
    // this mounted.
    Make(R"("CompositeAffix": {}, "PropertyAffix": {"key": "affectCount"},
            "ProcedureSpellPropertyAttachAffix": {"procedureSpellSource": "earlier/items/upgrades/bursting.json"})",
         "mainSpell");
    const Enemy& dummy = Spawn("monsters/dummy", {2.5f, 0});
    Fire(MainSpell, 1);
    EXPECT_GT(GetLoss(dummy), 0);
}

} // namespace

} // namespace Zorvan::Game::Earlier
