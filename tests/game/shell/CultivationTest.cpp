/*
 * Checks how a hero grows outside battle: the ladder of levels and its costs, stacks of crafts,
 * armor suites and their affixes, sorting and filtering, and the return of wisdom. Most tests call
 * ReachHome first and then change the live state through Level, Crafts, Worn and Belongings,
 * reading the results back from the same objects. Some go on to Restart and ReachHome again, so
 * that the same results must come out of the save files. Costs are set to the exact amount, so
 * that a balance of 0 afterwards proves the price.
 */
#include "engine/core/Random.h"
#include "game/cultivation/CultivateItemComparer.h"
#include "game/cultivation/CultivateItemFilter.h"
#include "game/debug/GameDebug.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/shell/ShellTest.h"
#include "game/stats/SuiteAffix.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CultivationTest : public ShellTest {
protected:
    // Keeps the order of the list, so a test also sees that the incomplete stack comes last.
    static std::vector<int> Stacks() {
        std::vector<int> sizes;
        for (const Ptr<CultivateItemChunk>& item : Crafts().itemList)
            sizes.push_back(item->GetRoot()->GetCraft()->stackValue);
        return sizes;
    }
    // Names each active affix by the number of worn pieces it needs: 2 and 4 mean that both
    // thresholds are met.
    static std::vector<int> UnlockedAffixes() {
        std::vector<int> piecesNeeded;
        for (const SuiteAffixLeaf* affix : Worn().suiteAffixList)
            piecesNeeded.push_back(affix->GetSource()->armorMountRequire);
        return piecesNeeded;
    }
};

TEST_F(CultivationTest, StepsAskForWhatTheFormulaSays) {
    RoleCultivationLevelData* table = new RoleCultivationLevelData();
    Assets::Add("test/ladder", *table);
    EXPECT_EQ(table->GetDivineRequire(0, 0), 4800);
    EXPECT_EQ(table->GetDivineRequire(0, 1), 6030);
    EXPECT_EQ(table->GetDivineRequire(0, 9), 16180);
    EXPECT_EQ(table->GetDivineRequire(1, 0), 45220);
    EXPECT_EQ(table->GetDivineRequire(11, 19), 0) << "the denominator is 0";
    table->_levelRequireCoeffD = 0;
    // With a D of 0, the first step shows how C is rounded: 12.5 becomes 12 and then 120, while
    // 13.5 becomes 14 and then 140. Halves go to the even number; rounding them up would give 130
    // for the first.
    for (const auto& [raw, required] : {std::pair(12.5f, 120), std::pair(13.5f, 140)}) {
        table->_levelRequireCoeffC = raw;
        EXPECT_EQ(table->GetDivineRequire(0, 0), required);
    }
}

TEST_F(CultivationTest, ExpLeadsUpTheWholeLadder) {
    ReachHome();
    DivineStateLeaf& level = Level();
    const int required = level.GetSubDivineRequire();
    EXPECT_EQ(level.shortDivineCost, required / 25) << "already for a new player";
    // The experience is exactly the price of a short step. The long step must refuse without
    // taking anything, or the short one could not be paid.
    Crafts().SetExp(level.shortDivineCost);
    level.LongCultivate();
    EXPECT_EQ(level.divine, 0) << "it cannot be paid";
    level.ShortCultivate();
    EXPECT_EQ(level.divine, required / 25);
    EXPECT_EQ(Crafts().GetExp(), 0);

    // The points lie 100 above the requirement, and this surplus must be carried into the next
    // sub-level.
    level.divine = required + 100;
    Crafts().SetExp(level.subLevelUpCost);
    level.SubLevelUp();
    EXPECT_EQ(std::tuple(level.GetSubLevel(), level.divine, Crafts().GetExp()), std::tuple(1, 100, 0));

    for (int steps = 0; !level.IsMainLevelFull(); ++steps) {
        // Without this bound, a step that refuses to rise would keep the loop going forever.
        ASSERT_LT(steps, 100);
        const int main = level.GetMainLevel();
        level.divine = level.GetSubDivineRequire();
        if (level.CanMainLevelUp()) {
            Crafts().SetExp(level.mainLevelUpCost);
            level.MainLevelUp();
            EXPECT_EQ(level.GetMainLevel(), main + 1);
        } else {
            Crafts().SetExp(level.subLevelUpCost);
            // The main level cannot rise at this step, so the call must spend nothing: SubLevelUp
            // needs the whole amount that was set.
            level.MainLevelUp();
            level.SubLevelUp();
            EXPECT_EQ(level.GetMainLevel(), main);
        }
        EXPECT_EQ(Crafts().GetExp(), 0) << "the cost that was shown is the one that is paid";
    }
    EXPECT_EQ(level.GetDivinePercent(), PercentInt(1, 1));
    Crafts().SetExp(1'000'000);
    level.divine = 1'000'000;
    level.MainLevelUp();
    // Two sub-levels in the last main level make a further step seem possible. SubLevelUp must
    // still refuse it and leave the experience untouched.
    level.GetLevelData()->mainLevels.back().subLevels.resize(2);
    level.SubLevelUp();
    EXPECT_EQ(Crafts().GetExp(), 1'000'000) << "there is nothing above, whatever the last level lists";
}

TEST_F(CultivationTest, SavedLevelsReachTheHeroThatTheyNameAndStayOnTheLadder) {
    ReachHome();
    const auto& heroes = HeroTableAsset::Get()->_heroes;
    const std::string first = heroes.front()->_heroSource->_roleName, last = heroes.back()->_heroSource->_roleName;
    Restart();
    // The records are in reverse order behind an unknown hero, so matching them by position would
    // go wrong. Main level 99 must come down to the top and -3 up to 0, while sub-level 1 and the
    // 7 points are valid and stay.
    WriteSave("admin/Cultivate_admin.sav1", R"({"heroes": [{"source": "Nobody"},
        {"source": ")" + last + R"(", "divineState": {"mainLevel": 99}},
        {"source": ")" + first + R"(", "divineState": {"divine": 7, "mainLevel": -3, "subLevel": 1}}]})");
    ReachHome();
    EXPECT_EQ(std::tuple(Level().GetMainLevel(), Level().GetSubLevel(), Level().divine), std::tuple(0, 1, 7));
    EXPECT_TRUE(CultivateStateLeaf::Get()->GetCultivations().back()->divineStateLeaf->IsMainLevelFull());
}

TEST_F(CultivationTest, SubstancesLieInStacks) {
    ReachHome();
    const int full = Substance()->GetCraftDefine()->GetStackMax();
    Crafts().SetCraft(Substance(), 2 * full + 2);
    EXPECT_THAT(Stacks(), ElementsAre(full, full, 2));
    Crafts().SetCraft(Substance(), 4 * full + 1);
    EXPECT_THAT(Stacks(), ElementsAre(full, full, full, full, 1));
    // An exact multiple must not leave an empty stack behind the two full ones.
    Crafts().SetCraft(Substance(), 2 * full);
    EXPECT_THAT(Stacks(), ElementsAre(full, full));

    Crafts().SaveArchive();
    Restart();
    ReachHome();
    EXPECT_THAT(Stacks(), ElementsAre(full, full));
    // Five stacks are taken where two exist, and the amount must stop at 0 instead of going to
    // minus three stacks.
    Crafts().AddCraft(Substance(), -5 * full);
    EXPECT_THAT(Stacks(), IsEmpty());
    EXPECT_EQ(Crafts().GetAmount(Substance()), 0);
}

TEST_F(CultivationTest, PiecesOfOneSuiteUnlockItsAffixes) {
    ReachHome();
    // The two pieces belong to different suites and so do not count together. The next one is the
    // second of its suite and reaches the first threshold.
    WearArmor(0, 0);
    WearArmor(1, 4);
    EXPECT_THAT(UnlockedAffixes(), IsEmpty());
    WearArmor(0, 1);
    EXPECT_THAT(UnlockedAffixes(), ElementsAre(2));
    WearArmor(0, 2);
    WearArmor(0, 3);
    EXPECT_THAT(UnlockedAffixes(), ElementsAre(2, 4));

    EnterDungeon();
    QuitDungeon();
    EXPECT_THAT(UnlockedAffixes(), ElementsAre(2, 4)) << "they outlive the scene in which they were made";
    Restart();
    ReachHome();
    EXPECT_THAT(UnlockedAffixes(), ElementsAre(2, 4));
    // Three of the four pieces remain, which is enough for the affix at 2 but not for the one at
    // 4.
    CultivateItemDirectorLeaf::Get()->RuinItem(Belongings().armorBagLeaf->itemList.front());
    EXPECT_THAT(UnlockedAffixes(), ElementsAre(2)) << "what is ruined is no longer worn";
}

TEST_F(CultivationTest, ANewPieceHasNothingOfTheOneThatWasDissolvedBeforeIt) {
    ReachHome();
    CultivateItemChunk* old = WearArmor(0, 0);
    // The guid and the drop date differ between any two pieces, so they are blanked. What remains,
    // together with the hero's maximum health, should depend on the random seed alone.
    const auto withoutIdentity = [this] {
        Data record = ReadSave("admin/Armor_admin.sav1")["armors"].GetItems().at(0);
        for (const char* name : {"guid", "dropDate"}) record.Set(name, "");
        return Concat(record.ToJson(), HeroCultivationLeaf::Get()->vesselBattleLeaf->GetHealthMax());
    };
    std::vector<std::string> rolls;
    // Seed 5 comes first and last, with different pieces dissolved before it. Equal results then
    // mean that nothing was left over, and the different result of seed 6 shows that the
    // comparison can fail at all.
    for (const int seed : {5, 6, 7, 5}) {
        // The lock is set just before the piece is ruined, so that it would show on the next piece
        // if the state were not reset.
        old->GetRoot()->GetState()->lockedFlag = true;
        CultivateItemDirectorLeaf::Get()->RuinItem(old);
        Random::Seed(seed);
        old = WearArmor(0, 0);
        rolls.push_back(withoutIdentity());
    }
    EXPECT_NE(rolls[0], rolls[1]);
    EXPECT_EQ(rolls[0], rolls[3]);
    EXPECT_FALSE(old->GetRoot()->GetState()->lockedFlag);

    const Ptr<CultivateItemChunk> piece = old;
    LogOut();
    EXPECT_TRUE(IsLive(piece)) << "one that came out of the scene's pool outlives the scene as well";
}

TEST_F(CultivationTest, ItemsAreSortedAndFiltered) {
    ReachHome();
    // The two pieces rank one way by suite and the other way by category, so a comparer that looks
    // at the wrong key gives the wrong sign.
    CultivateItemChunk *firstSuite = WearArmor(0, 3), *secondSuite = WearArmor(1, 0), *weapon = Worn().weaponItemChunk;
    EXPECT_EQ(New<SuiteItemComparerLeaf>()->Compare(firstSuite, secondSuite), -1);
    EXPECT_EQ(New<ArmorCategoryItemComparerLeaf>()->Compare(firstSuite, secondSuite), 1);
    EXPECT_EQ(New<SuiteItemComparerLeaf>()->Compare(firstSuite, weapon), 0);
    firstSuite->GetRoot()->GetState()->dropDateTime = DateTime::Now().AddSeconds(300);
    EXPECT_EQ(New<DropDateCultivateItemComparerLeaf>()->Compare(firstSuite, secondSuite), 1);

    auto* filter = New<SuiteItemFilterLeaf>();
    // As long as no suite is chosen the filter lets everything through, even a weapon, which fails
    // as soon as one is.
    EXPECT_TRUE(filter->CanPass(weapon));
    filter->suites = {firstSuite->GetArmorDefine()->suiteDefineData->sourceBranch};
    EXPECT_EQ(std::tuple(filter->CanPass(firstSuite), filter->CanPass(secondSuite), filter->CanPass(weapon)),
              std::tuple(true, false, false));

    // This is a reference to the pointer inside the definition, so the exchange changes what the
    // comparer reads. The old value must be put back at the end, since the definition is not the
    // test's own.
    FSuiteData*& suite = firstSuite->GetArmorDefine()->suiteDefineData;
    FSuiteData* const usual = std::exchange(suite, nullptr);
    EXPECT_EQ(New<SuiteItemComparerLeaf>()->Compare(firstSuite, secondSuite), 0) << "armor can lack a suite";
    suite = usual;
}

TEST_F(CultivationTest, WisdomComesBackInRealTimeUntilTheLogout) {
    ReachHome();
    const float period = HeroTableAsset::Get()->defaultStatisticAsset->_defaultAttribute->wisdomRecoverPeriod;
    ASSERT_TRUE(Crafts().GetWisdomPercent().IsFull());
    Crafts().SetWisdom(0);
    // Wisdom must return in spite of the pause, so its clock cannot be the scaled game time.
    GameSystem::Get()->Pause(this);
    // Ten steps of a tenth add up to one period, and the extra step covers a sum that falls just
    // short of it.
    Driver::Step(10, period / 10);
    Driver::Step();
    EXPECT_EQ(Crafts().GetWisdom(), 1) << "already in a new player's first session";
    LogOut();
    const std::string saved = ReadBytes("admin/Craft_admin.sav1");
    // Two more periods pass, enough for two points if the recovery were still running and saving.
    Driver::Step(20, period / 10);
    EXPECT_EQ(ReadBytes("admin/Craft_admin.sav1"), saved);
}

TEST_F(CultivationTest, DebugItemsAreSavedInTheirOwnBagAndWornOnesAreNotTaken) {
    ReachHome();
    FDebugCultivateItemData& setting = GameConfigAsset::Get()->debug.home.cultivateItem;
    setting.lootType = EDebugCultivateItemLootType::Armor;
    GameDebugLeaf::Get()->GenerateCultivateItem();
    EXPECT_EQ(ReadSave("admin/Armor_admin.sav1")["armors"].GetItems().size(), 1u);
    const Ptr<CultivateItemChunk> worn = WearArmor(0, 0);
    // One free piece is in the bag for two calls: the first takes it, and the second finds nothing
    // but the worn one and must leave it.
    for (int i = 0; i < 2; ++i) GameDebugLeaf::Get()->RuinOneCultivateItem();
    EXPECT_THAT(Belongings().armorBagLeaf->itemList, ElementsAre(worn));
}

} // namespace
} // namespace Zorvan::Game
