/*
 * Gives items to the hero and checks what they change: a stat, the spells on a shot, the number of
 * shots or the health that a dummy loses. Most tests read a value, give the item and read again,
 * and some take the item off to see the value return. Measure does this for damage, with a new
 * fight for each call, so that its results can be compared with one another. Items given within
 * one fight add up, which is why the value before is read right before the item is given.
 */
#include "earlier/FightTest.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {
namespace {

class AffixTest : public FightTest {
protected:
    // Needs a spell in the main slot, so the test that uses it gives the bolt first.
    Emitter& GetMainEmitter() const {
        return *Cast<Emitter>(hero->GetSkillGroup(SkillGroupId::mainSpell)->skill->spell);
    }
    /// Returns what a button takes off a dummy in two bursts, with these items, in a fight of its own.
    int Measure(Button button, std::initializer_list<const char*> items) {
        Begin();
        Give("items/spells/bolt");
        Give("items/spells/fire_pool");
        for (const char* item : items) Give(std::string("items/") + item);
        const Enemy& dummy = Spawn("monsters/dummy", {2.5f, 0});
        Play(0.2f);
        // Twice, since what a great spell has cost counts for the next one.
        Fire(button, 3);
        Play(7);
        Fire(button, 3);
        return GetLoss(dummy);
    }
};

TEST_F(AffixTest, AnAmuletChangesItsStatUntilItIsTakenOff) {
    struct Case {
        const char *item, *key;
        int change;
    };
    for (const Case& c : {Case{"amulets/iron_heart", "healthMax", 150}, Case{"amulets/keen_edge", "weaponMain", 6},
                          Case{"charms/full_cup", "criticalRate", 20}, Case{"charms/collector", "criticalRate", 2}}) {
        Begin();
        // Reads the upper end because a stat such as weaponMain is a range; for a plain number it
        // is the number itself.
        const auto read = [&] { return static_cast<int>(GetBody().GetProperty(c.key)->GetRandFloat().GetHigh()); };
        const int before = read();
        Item& item = Give(std::string("items/") + c.item);
        EXPECT_EQ(read(), before + c.change) << c.item;
        item.Unload();
        GetBody().AddHealth(-1); // Nothing may listen any more.
        Give("items/upgrades/bursting");
        EXPECT_EQ(read(), before) << c.item;
    }
}

TEST_F(AffixTest, EveryPlainItemRaisesItsStat) {
    int tried = 0;
    for (const std::string folder :
         {"crystals/", "elements/", "elixirs/", "passives/", "plants/", "steles/", "stones/"}) {
        for (const std::string& file : Assets::List(".json")) {
            if (!file.starts_with("earlier/items/" + folder)) continue;
            // Drops "earlier/" with its 8 characters from the front and ".json" with its 5 from
            // the end, so "earlier/items/stones/x.json" becomes "items/stones/x".
            const std::string path = file.substr(8, file.size() - 8 - 5);
            const ItemSource& source = Load<ItemSource>(path);
            const auto* affix = source.item ? source.item->Get<PropertyAffix>() : nullptr;
            // Items without a PropertyAffix have no stat to compare, and those that are spells are
            // not plain items, so both are passed over without being counted.
            if (!affix || source.item->Get<Spell>()) continue;
            ++tried;
            const auto read = [&] { return GetBody().GetProperty(affix->key)->GetFloat(); };
            const float before = read();
            Give(path);
            EXPECT_GT(read(), before) << file;
        }
    }
    // Without this floor the test would also pass if the folders were renamed and the loop found
    // nothing to try.
    EXPECT_GE(tried, 17);
}

TEST_F(AffixTest, ACharmFollowsTheHealthOfItsHero) {
    const float plain = GetBody().GetHeroProp().criticalRate->GetFloat();
    Give("items/charms/full_cup");
    GetBody().AddHealthPercent(-75);
    // The full cup is worth 20 at full health, as the amulet test shows. At a quarter of the
    // health a quarter of that is left, 20 * 0.25 = 5.
    EXPECT_NEAR(GetBody().GetHeroProp().criticalRate->GetFloat(), plain + 5, 0.1);
}

TEST_F(AffixTest, AnUpgradeStandsOnceOnTheShotsOfItsSpellAndGoesWithItsItem) {
    Give("items/spells/bolt");
    const std::size_t before = GetMainEmitter().GetProcedureSpells()->size();
    Item& bursting = Give("items/upgrades/bursting");
    Give("items/upgrades/short_fuse");
    Give("items/amulets/iron_heart"); // Each change of the inventory is heard by the upgrade.
    // Two upgrades and an amulet have been given, yet the list is longer by one: short_fuse adds
    // no spell of its own, and hearing of later items does not make bursting add its spell again.
    ASSERT_EQ(GetMainEmitter().GetProcedureSpells()->size(), before + 1);
    EXPECT_EQ(GetMainEmitter().GetProcedureSpells()->back()->GetRate(), 50);
    bursting.Unload();
    EXPECT_EQ(GetMainEmitter().GetProcedureSpells()->size(), before);
}

TEST_F(AffixTest, EachUpgradeOfDamageMakesItsSpellHurtMore) {
    const int bolt = Measure(MainSpell, {});
    ASSERT_GT(bolt, 0);
    for (const char* item : {"crystals/whetstone", "amulets/keen_edge", "upgrades/comet", "upgrades/trident",
                             "crystals/amber", "elements/fire"})
        EXPECT_GT(Measure(MainSpell, {item}), bolt) << item;
    EXPECT_GT(Measure(MainSpell, {"upgrades/bursting", "upgrades/short_fuse"}), bolt);
    // The ring is measured against the venom alone and not against the bare bolt, as the gain from
    // the venom would otherwise hide a ring that does nothing.
    EXPECT_GT(Measure(MainSpell, {"amulets/venom", "charms/plague_ring"}), Measure(MainSpell, {"amulets/venom"}));
    const int pool = Measure(MagicSpell, {});
    for (const char* item : {"upgrades/overdraw", "crystals/star"})
        EXPECT_GT(Measure(MagicSpell, {item}), pool) << item;
}

TEST_F(AffixTest, FrostfirePassesThroughArmor) {
    Give("items/spells/bolt");
    const Enemy& dummy = Spawn("monsters/dummy", {2.5f, 0});
    dummy.proxySkill->SetArmor(100000);
    Fire(MainSpell, 2);
    Play(1);
    const int throughArmor = GetLoss(dummy);
    Give("items/upgrades/frostfire");
    Fire(MainSpell, 2);
    // GetLoss counts from full health, so the second reading includes the first burst. An equal
    // burst would bring it to twice the first reading; more than five times shows that the armor
    // no longer holds the damage back.
    EXPECT_GT(GetLoss(dummy), 5 * throughArmor);
}

TEST_F(AffixTest, QuickHandsCastMoreAndMakeRoom) {
    Give("items/spells/bolt");
    const SkillGroup& group = *hero->GetSkillGroup(SkillGroupId::mainSpell);
    const int space = group.GetMaxSpace();
    int shots = 0;
    GetBody().onEmitBullet.AddListener([&shots](ProcedureNode*) { ++shots; });
    // Starts from zero on each call, so the three counts can be compared. The second played after
    // the burst lets late shots still be counted.
    const auto countShots = [&] {
        shots = 0;
        Fire(MainSpell, 4);
        Play(1);
        return shots;
    };
    const int usual = countShots();
    Item& hands = Give("items/upgrades/quick_hands");
    EXPECT_EQ(group.GetMaxSpace(), space + 1);
    // A fifth more is asked for at least: with 10 shots before, 12 are enough.
    EXPECT_GE(countShots(), usual * 1.2f) << "instead of " << usual;
    hands.Unload();
    EXPECT_EQ(countShots(), usual);
    EXPECT_EQ(group.GetMaxSpace(), space);
}

TEST_F(AffixTest, TheGamblerWidensTheAttackOfTheWeapon) {
    const RandInt before = GetBody().GetHeroProp().weaponMain->GetRandInt();
    Give("items/charms/gambler");
    const RandInt after = GetBody().GetHeroProp().weaponMain->GetRandInt();
    // The upper end grows to 2.2 times its value, from 10 to 22 for example; the tolerance of 1
    // leaves room for rounding to whole points.
    EXPECT_EQ(after.GetLow(), 1);
    EXPECT_NEAR(after.GetHigh(), before.GetHigh() * 2.2, 1);
}

} // namespace
} // namespace Zorvan::Game::Earlier
