/*
 * Checks when wands fire, in which order and at what price. The tests write wands and cards as
 * JSON whose spells add a word to one shared string, so a whole course of events can be compared
 * as text. A press goes to an item group and from there to its wand, which casts its pose, barrel
 * or spell, and the words follow from that. The string outlives a single test, so the fixture
 * clears it at the start, and reading it through TakeStory empties it.
 */
#include "ItemsTest.h"
#include "engine/core/Describe.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/wands/CardWand.h"
#include "game/items/wands/HeroWand.h"
#include "game/roles/PoseCache.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/spells/CooldownCondition.h"

namespace Zorvan::Game {

namespace {

/// The words of the spells that have been played, in this order.
std::string wandStory;

// Adds its word and a space to the story each time it is played, whatever the probe. This is why
// the expected stories end in a space.
class WandWordLeaf : public SpellLeaf {
    ZORVAN_CLASS(WandWordLeaf, SpellLeaf)
public:
    explicit WandWordLeaf(std::string word) : word(std::move(word)) {}
    void Play(FProbe*) override { wandStory += word + " "; }

private:
    std::string word;
};

// Lets JSON ask for a word spell by the type "WandWord". Each request creates a new leaf through
// the skill that asks.
class WandWordSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(WandWordSourceBranch, SpellSourceBranch)
public:
    std::string word;
    SpellLeaf* CreateSpell(SkillLeaf* asking, FProbe*) override { return asking->NewLeaf<WandWordLeaf>(word); }
};
ZORVAN_FIELDS(WandWordSourceBranch, word);

// Gives a JSON list with one spell. The word goes in unescaped, so it must hold no quotes or
// backslashes.
std::string Says(const std::string& word) { return R"([{"type": "WandWord", "word": ")" + word + "\"}]"; }
// Gives a key with its value and no braces around them, to be set among the other members of an
// object.
std::string BarrelThatSays(const std::string& word) {
    return R"("barrel": {"bulletClass": "ammo/hero/ember.json", "ammoTicker": {"duration": 0.1}, "onEmit": )" +
           Says(word) + "}";
}

class WandTest : public ItemsTest {
protected:
    HeroBranch* hero = ReachDungeon();
    int wandCount = 0;

    // The hero has already entered the dungeon when this runs, so words spoken on the way are
    // dropped too.
    WandTest() { wandStory.clear(); }
    static std::string TakeStory() { return std::exchange(wandStory, {}); }

    /// Makes a wand the main wand of a group. It says its word with each shot.
    HeroWandLeaf* Wield(const std::string& group, const std::string& word, const std::string& parts) {
        // The parts are one or more JSON members without outer braces. They follow a comma, so
        // they must not be empty. The counter gives each wand of a test its own file.
        auto* wandClass = Author<HeroWandChunk>(
            Concat("test/wand", ++wandCount, ".json"),
            Concat(R"({"from": "cards/hero_wand.json", "HeroWandSourceBranch": {"heroWand": {"group": )",
                   R"("cards/groups.json#)", group, "\"}, ", BarrelThatSays(word), ", ", parts, "}}"));
        auto* item = ItemSourceChunk::SpawnItem<CommonItemChunk>(wandClass, nullptr, nullptr, nullptr);
        HeroInventoryLeaf::Get()->AddItem(item);
        item->SetRoleObject(hero);
        // The wand is mounted before this returns, so the order of the calls to Wield is the order
        // of mounting.
        item->GetHeroWand()->Mount();
        return item->GetHeroWand();
    }
    static void Press(EHeroItemGroupType group) { HeroInventoryLeaf::Get()->GetGroup(group)->Use(); }
    static void Release(EHeroItemGroupType group) { HeroInventoryLeaf::Get()->GetGroup(group)->Cancel(); }
    // Presses anew before each frame, as a held button does, and releases after the last one. The
    // tests count sixty frames to a second.
    static void Hold(EHeroItemGroupType group, int frames) {
        for (int i = 0; i < frames; ++i) {
            Press(group);
            Driver::Step();
        }
        Release(group);
    }
};

} // namespace

TEST_F(WandTest, AHeavierPoseBreaksInAndAnyOtherWaitsForAMoment) {
    struct Case {
        const char* weight;
        /// When the second button is pressed, in seconds from the start of the first pose. That pose takes a second,
        /// fires in its first half and can be broken off in its second half.
        float pressedAfter;
        const char* expected;
    };
    // A press that cannot break in is remembered only briefly. The medium one at 0.05 would have
    // to wait 0.45 seconds for the second half and is lost, but at 0.7 it gets in at once. The
    // very low one has to wait for the end of the pose: 0.3 seconds from 0.7 is too long, 0.1 from
    // 0.9 is not.
    const Case cases[] = {
        {"high", 0.05f, "second "},  {"medium", 0.05f, "first "},        {"medium", 0.7f, "first second "},
        {"veryLow", 0.7f, "first "}, {"veryLow", 0.9f, "first second "},
    };
    // The wand that waits is mounted once before and once after the one that it waits for, since both hear the same
    // animation.
    for (const bool isSecondEarlier : {false, true}) {
        for (const Case& c : cases) {
            auto wieldSecond = [&] {
                Wield("magic", "second", Concat(R"("poseCaster": {"weightLevel": ")", c.weight, "\"}"));
            };
            if (isSecondEarlier) wieldSecond();
            Wield("sub", "first", R"("poseCaster": {})");
            if (!isSecondEarlier) wieldSecond();

            Press(EHeroItemGroupType::Sub);
            Driver::Play(c.pressedAfter);
            Press(EHeroItemGroupType::Magic);
            Driver::Play(2.2f);
            EXPECT_EQ(TakeStory(), c.expected) << c.weight << " after " << c.pressedAfter;
            // The cases share one hero, so each has to leave him without a pose for the next.
            EXPECT_EQ(hero->GetPoseCache()->GetCurrentWand(), nullptr);
        }
    }
}

TEST_F(WandTest, AWandWhosePoseHasFadedBreaksInAgainTheNextTime) {
    Wield("sub", "light", R"("poseCaster": {"weightLevel": "low"})");
    Wield("magic", "heavy", R"("poseCaster": {})");
    for (int use = 0; use < 2; ++use) {
        Press(EHeroItemGroupType::Sub);
        Driver::Play(0.05f);
        Press(EHeroItemGroupType::Magic);
        Driver::Play(1.3f, 30);
        // The light wand is broken off before it fires, so its word is missing. The second round
        // shows that nothing of the first pose lingers.
        EXPECT_EQ(TakeStory(), "heavy ") << use;
    }
}

TEST_F(WandTest, AComboWalksThroughItsStepsAndBeginsAnewAfterARest) {
    ASSERT_EQ(hero->GetHeroClass()->_heroSource->GetSkillAnimations(EHeroItemGroupType::Main)->size(), 3u);
    // Each pose plays the wand's own start spell, then that of its step, then the shot. With three
    // clips and two steps, the third clip repeats the last step, and the fourth pose begins again
    // with the first.
    Wield("main", "shot",
          Concat(R"("statistic": {"attackSpeed": 2, "attackSpeedScale": 0, "poseMoveScale": 0.5},)",
                 R"("poseCaster": {"poseBuilder": {"start": )", Says("own"), "}},",
                 R"("combo": [{"poseBuilder": {"start": )", Says("one"), R"(}}, {"poseBuilder": {"start": )",
                 Says("two"), "}}]"));
    const float speed = hero->movement->GetSpeed();
    Hold(EHeroItemGroupType::Main, 110);
    EXPECT_FLOAT_EQ(hero->movement->GetSpeed(), speed / 2);
    Driver::Play(1.5f);
    EXPECT_EQ(TakeStory(), "own one shot own two shot own two shot own one shot ") << "the third clip has no step";
    EXPECT_FLOAT_EQ(hero->movement->GetSpeed(), speed);

    // The last pose used step one, so without the rest this press would say "two".
    Hold(EHeroItemGroupType::Main, 1);
    Driver::Play(1);
    EXPECT_EQ(TakeStory(), "own one shot ");
}

TEST_F(WandTest, ARuneCanJoinThePoseOfOneStepOfACombo) {
    Take(Author<CardChunk>(
        "test/card_flourish.json",
        Concat(R"({"from": "cards/card.json", "CardSourceBranch": {"rune": {"type": "BuilderRune", "builders": [{)",
               R"("attachment": {"group": "cards/groups.json#main",)",
               R"("parameter": "cards/runes/parameters.json#lastStep"},)",
               R"("builder": {"type": "PoseAffectBuilder", "start": )", Says("flourish"), "}},",
               R"({"attachment": {"group": "cards/groups.json#main"},)",
               R"("builder": {"type": "CommonBulletBuilder", "emit": )", Says("shot"), "}}]}}}")));
    // The hero's own wand says nothing here, as both words come from the rune. One builder serves
    // each shot of the group, the other only the last step, so "flourish" comes before every third
    // shot.
    Hold(EHeroItemGroupType::Main, 150);
    EXPECT_TRUE(wandStory.starts_with("shot shot flourish shot shot shot flourish shot ")) << wandStory;
}

TEST_F(WandTest, AHeldWandPaysForEachOfItsShotsUntilItCannot) {
    const float mana = hero->GetHeroState()->GetMana();
    Wield("sub", "shot",
          Concat(R"("poseCaster": {"animationSpeed": 4}, "statistic": {"cooldown": 0.3, "manaCost": )", mana * 0.3f,
                 "}"));
    // Half a second with a cooldown of 0.3 allows two shots, and at four times the speed the pose
    // is no longer than the cooldown. Two shots at 0.3 of the mana leave 0.4.
    Hold(EHeroItemGroupType::Sub, 30);
    Driver::Play(0.5f);
    EXPECT_EQ(TakeStory(), "shot shot ");
    EXPECT_NEAR(hero->GetHeroState()->GetMana(), mana * 0.4f, 0.01f);
    // One more shot leaves 0.1 of the mana, which is less than the price, so two seconds of
    // holding bring no other.
    Hold(EHeroItemGroupType::Sub, 120);
    EXPECT_EQ(TakeStory(), "shot ");
    EXPECT_NEAR(hero->GetHeroState()->GetMana(), mana * 0.1f, 0.01f);
}

TEST_F(WandTest, AHeldButtonGetsNoCastForNothingFromTheWandsOfAnyHero) {
    for (HeroPawnChunk* heroClass : HeroTableAsset::Get()->_heroes) {
        if (heroClass != hero->GetHeroClass()) {
            QuitDungeon();
            CultivateStateLeaf::Get()->SetActiveHeroClass(heroClass);
            // A new run has a new hero, so the pointer must be replaced before anything below uses
            // it.
            hero = EnterDungeon();
        }
        for (const EHeroItemGroupType group : {EHeroItemGroupType::Sub, EHeroItemGroupType::Magic}) {
            const HeroWandLeaf* wand = HeroInventoryLeaf::Get()->GetMainItem(group)->GetHeroWand();
            wand->GetBarrel()->onPlay->AddSpell(hero->NewLeaf<WandWordLeaf>("cast"));
            // Stops five frames before the cooldown ends: with two seconds that is 115 frames.
            // Only the first press may cast, and a second word would mean a cast that the player
            // did not pay time for.
            Hold(group, RoundToInt(wand->GetCooldownBehavior()->GetDuration() * 60) - 5);
            EXPECT_EQ(TakeStory(), "cast ") << heroClass->GetNode().name << " " << static_cast<int>(group);
        }
    }
}

TEST_F(WandTest, WhatFiresWithTheSecondWandIsReadyAsSoonAsThat) {
    const auto take = [](const std::string& card) {
        return Take(Assets::Load<Node>("cards/" + card + ".json")->Get<CardChunk>());
    };
    const auto addWord = [this](HeroWandLeafBase* wand, const char* word) {
        wand->GetBarrel()->onPlay->AddSpell(hero->NewLeaf<WandWordLeaf>(word));
    };
    const HeroItemGroupLeaf* group = HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType::Sub);
    HeroWandLeaf* wand = HeroInventoryLeaf::Get()->GetMainItem(EHeroItemGroupType::Sub)->GetHeroWand();
    addWord(wand, "cast");
    for (const char* card : {"needle_ring", "miasma", "wild_geese"}) take(Concat("wands/card_", card));
    // The words can be added only now, since the cards bring these wands into the group.
    for (CardWandLeaf* concert : group->concertWandList) addWord(concert, "card");
    for (int rank = 0; rank < 4; ++rank) {
        take("runes/card_breath");
        Driver::Play(4);
        // The cooldown is read again for each rank, after the rune was taken. Twenty frames more
        // than it are enough for a second cast but not for a third, and the three card wands must
        // be ready for both.
        Hold(EHeroItemGroupType::Sub, RoundToInt(wand->GetCooldownBehavior()->GetDuration() * 60) + 20);
        EXPECT_EQ(TakeStory(), "card card card cast card card card cast ") << "rank " << rank;
    }
}

TEST_F(WandTest, ASpellTakesThePlaceOfPoseAndBarrel) {
    Wield("sub", "shot", R"("poseCaster": {}, "spell": {"type": "WandWord", "word": "spell"})")->Use(nullptr);
    // A pose or a barrel would have a full second to say "shot".
    Driver::Play(1, 30);
    EXPECT_EQ(TakeStory(), "spell ");
}

TEST_F(WandTest, AWandThatPosesWithoutAClipFiresAtOnce) {
    HeroWandLeaf* wand = Wield("passive", "shot", R"("poseCaster": {}, "statistic": {"cooldown": 0.01})");
    Press(EHeroItemGroupType::Passive);
    // No frame has passed since the press, so the shot came from within it.
    EXPECT_EQ(TakeStory(), "shot ");
    EXPECT_EQ(hero->GetPoseCache()->GetCurrentWand(), nullptr);
    // A wand may have no cooldown behavior at all, so null has to be expected here.
    EXPECT_EQ(wand->GetCooldownBehavior(), nullptr);
}

TEST_F(WandTest, ConcertWandsFireFirstAndEachAtItsOwnPace) {
    Wield("sub", "master", R"("concertCaster": {}, "statistic": {"cooldown": 0.25})");
    Take(Author<CardChunk>("test/card_echo.json",
                           Concat(R"({"from": "cards/card.json", "CardSourceBranch": {"wand": {)",
                                  R"("type": "HeroWandSourceBranch", "heroWand": {"group": "cards/groups.json#sub"},)",
                                  R"("statistic": {"cooldown": 0.4}, )", BarrelThatSays("echo"), "}}}")));
    // The master fires at about 0, 0.25, 0.5 and 0.75 seconds. The echo fires only along with it:
    // ready again at 0.4, it waits for 0.5, and its next turn at 0.9 finds no further shot within
    // the 55 frames.
    Hold(EHeroItemGroupType::Sub, 55);
    EXPECT_EQ(TakeStory(), "echo master master echo master master ");
}

TEST_F(WandTest, ARuneThatComesBeforeItsWandWaitsForIt) {
    Take(Author<CardChunk>("test/card_trail.json",
                           Concat(R"({"from": "cards/card.json", "CardSourceBranch": {"rune": {"type": "BuilderRune",)",
                                  R"("group": "cards/groups.json#contract", "builders": [{"builder": {)",
                                  R"("type": "CommonBulletBuilder", "emit": )", Says("rune"), "}}]}}}")));
    Wield("contract", "shot", R"("statistic": {})");
    Press(EHeroItemGroupType::Contract);
    // The wand's own spell comes before the one that the rune adds.
    EXPECT_EQ(TakeStory(), "shot rune ");
}

} // namespace Zorvan::Game
