/*
 * Tests armor and weapons in the hall: how they are rolled, saved, sorted, worn and described.
 * Pieces come either from the item director with random values or from an archive record with
 * chosen ones, and Write turns them back into records, so two states can be compared as JSON.
 * Wearing a piece changes the battle stats and the lines of its suite, and taking it off must undo
 * both. The last tests cover the small tables and name helpers that the descriptions fall back on.
 */
#include <set>

#include "ItemsTest.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/HeroCultivationDescriptor.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/ItemArchive.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/SuiteFilter.h"
#include "game/items/equipment/Weapon.h"
#include "game/stats/EquipAttribute.h"
#include "game/stats/SuiteAffix.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

namespace {

// Every test begins in the hall, where the bags and the cultivated hero exist.
class EquipmentTest : public ItemsTest {
protected:
    EquipmentTest() { ReachHome(); }

    // A dropped piece also goes into the armor bag, which is where WriteBag finds it.
    static CultivateItemChunk* Drop(const std::string& itemName) {
        return CultivateItemDirectorLeaf::Get()->GenerateEquip(ArmorTableAsset::Get()->GetClass(itemName));
    }
    static ArmorLeaf& ArmorOf(const CultivateItemChunk* item) { return *Cast<ArmorLeaf>(item->GetRoot()->GetEquip()); }
    // The serializer is shared by the whole inventory and writes into whatever record it is
    // pointed at. The pointer is cleared again because the record is a local variable that is gone
    // after the return.
    static FArmorArchive Write(const CultivateItemChunk* item) {
        FArmorArchive record;
        CultivateItemArchiveSerializer* serializer = CultivateItemInventoryLeaf::Get()->itemArchiveSerializer;
        serializer->armorArchiveData = &record;
        item->GetRoot()->Serialize(serializer);
        serializer->armorArchiveData = nullptr;
        return record;
    }
    // The record is taken by value, so the caller's copy stays as it was whatever loading does to
    // it. The piece is created by the name in the record and only then filled from it.
    static CultivateItemChunk* Load(FArmorArchive record) {
        CultivateItemChunk* item = CultivateItemDirectorLeaf::Get()->SpawnArmorByName(record.source);
        CultivateItemArchiveSerializer* serializer = CultivateItemInventoryLeaf::Get()->itemArchiveSerializer;
        serializer->armorArchiveData = &record;
        item->GetRoot()->Deserialize(serializer);
        serializer->armorArchiveData = nullptr;
        return item;
    }
    // Joins the records in the order of the bag, so equal strings mean the same pieces with the
    // same values in the same order.
    static std::string WriteBag() {
        std::string records;
        for (const CultivateItemChunk* item : CultivateItemInventoryLeaf::Get()->armorBagLeaf->itemList)
            records += ToData(Write(item)).ToJson();
        return records;
    }
    // Stands for the hero of the hall, who puts a piece on or takes it off.
    static Ref<FHeroPawnProbeContext> Wearer() {
        const Ref<FHeroPawnProbeContext> context = MakeRef<FHeroPawnProbeContext>();
        context->heroClass = HeroCultivationLeaf::Get()->heroClassChunk;
        return context;
    }
};

} // namespace

TEST_F(EquipmentTest, RolledArmorKeepsToItsRulesAndComesBackFromItsSave) {
    std::set<ItemQuality> qualities;
    for (int i = 0; i < 60; ++i) {
        ArmorLeaf& armor = ArmorOf(Drop("Armor_ember_hand"));
        // Remainders other than 0 count as true. Pieces 0 to 3 already cover all four pairs of new
        // and locked, so each pair has to survive the save.
        armor.GetState()->newFlag = i % 2;
        armor.GetState()->lockedFlag = i % 3;
        const int potential = armor.GetPotential().max;
        EXPECT_TRUE(potential >= 20 && potential <= 200 && potential % 5 == 0 && armor.GetPotential().IsFull());
        qualities.insert(armor.GetQuality());
        std::set<std::string> symbols;
        // A piece has one main attribute and two others, all different. The main one starts
        // without any fraction, the others with at most 0.066.
        for (const EquipAttributeLeaf* attribute : armor.GetEquipAttributes()) {
            symbols.insert(attribute->GetSymbol());
            EXPECT_LE(attribute->rankFraction, attribute == armor.mainAttributeLeaf ? 0 : 0.066f);
        }
        EXPECT_EQ(symbols.size(), 3u);
    }
    // Sixty rolls are enough for each of the five qualities to turn up.
    EXPECT_EQ(qualities.size(), 5u);

    const std::string before = WriteBag();
    // Without such a piece the comparison below would pass and never try the name that differs
    // between attribute and save.
    ASSERT_NE(before.find("attackLow"), std::string::npos) << "the one attribute that is saved under another name";
    CultivateItemInventoryLeaf::Get()->SaveArchive();
    Restart();
    ReachHome();
    EXPECT_EQ(WriteBag(), before);
}

// Values out of range are moved to the nearest allowed one: main level 99 becomes 5, sub level -1
// becomes 0, and a date of -5 becomes 0. An unreadable id becomes the empty one, and an unknown
// attribute is dropped with an error while the valid one beside it stays.
TEST_F(EquipmentTest, ADamagedRecordLoadsAsFarAsItMakesSense) {
    const FArmorArchive back = Write(Load({.source = "Armor_ember_hand",
                                           .guid = "none",
                                           .mainLevel = 99,
                                           .subLevel = -1,
                                           .potential = 10,
                                           .potentialMax = 40,
                                           .main = {"attackLow", 42},
                                           .subs = {{"luck", 1}, {"stamina", 7}},
                                           .dropDate = -5,
                                           .flags = {"locked"}}));
    EXPECT_NE(TakeErrors().find("Invalid armor attribute: 'luck'."), std::string::npos);
    const FArmorArchive expected = {"Armor_ember_hand", Guid().ToString(), 5, 0,         10, 40,
                                    {"attackLow", 42},  {{"stamina", 7}},  0, {"locked"}};
    EXPECT_EQ(ToData(back).ToJson(), ToData(expected).ToJson());
    // The same from the other side: a sub level of 5 falls to 4, and a date one tick past the last
    // possible falls back to that.
    FArmorArchive late = expected;
    late.subLevel = 5;
    late.dropDate = DateTime::MaxTicks + 1;
    late = Write(Load(late));
    EXPECT_EQ(late.subLevel, 4);
    EXPECT_EQ(late.dropDate, DateTime::MaxTicks);
    // Potentials come in steps of 5, so 35 and 40 are neighbors on both sides of the border
    // between normal and advance.
    for (const auto& [potential, quality] : {std::pair(35, ItemQuality::Normal),
                                             {40, ItemQuality::Advance},
                                             {159, ItemQuality::Epic},
                                             {200, ItemQuality::Legend}})
        EXPECT_EQ(ArmorSourceBranch::GetPotentialQuality(potential), quality) << potential;
}

TEST_F(EquipmentTest, TheFilterSortsByItsPagesAndThenBySuiteAndPlace) {
    std::map<const ItemAbility*, char> letters;
    std::vector<CultivateItemChunk*> items;
    // Loads a piece and gives it the next letter: the first is a, the fifth e. The orders expected
    // below are spelled in these letters.
    auto add = [&](const char* name, int potential, const char* main, int rank) {
        FArmorArchive record;
        record.source = name;
        record.potentialMax = potential;
        record.main = {main, rank};
        items.push_back(Load(record));
        letters[items.back()] = static_cast<char>('a' + items.size() - 1);
    };
    add("Armor_frost_hand", 50, "attackLow", 100);
    add("Armor_ember_hand", 50, "attackLow", 900);
    add("Armor_ember_head", 45, "stamina", 0);
    add("Armor_frost_hand", 170, "strength", 0);
    add("Armor_frost_hand", 70, "attackLow", 500);
    auto* filter = New<SuiteFilter>();
    auto shown = [&] {
        // Sorts the list in place, so each call starts from the order that the last one left, and
        // then leaves out what the filter rejects.
        std::ranges::stable_sort(items, [&](auto* x, auto* y) { return filter->GetComparer()->Compare(x, y) < 0; });
        std::string order;
        for (CultivateItemChunk* item : items)
            if (filter->GetFilter()->CanPass(item)) order += letters[item];
        return order;
    };
    filter->InitRoot();
    filter->ResetRoot(false);
    // Piece d leads with its potential of 170. Next come the ember pieces, head before hand, and
    // then those of frost. So e with 70 stands behind c with 45, and the bare number does not
    // decide.
    EXPECT_EQ(shown(), "dcbea");
    // After the sort the last item is a, not the piece that was added last. Resetting with true
    // puts new pieces in front, so a moves ahead of d.
    items.back()->GetRoot()->GetState()->newFlag = true;
    filter->ResetRoot(true);
    EXPECT_EQ(shown(), "adcbe");

    AffixSuiteFilterItemPage* first = filter->GetAffixPage(0);
    ASSERT_EQ(first->items[0]->attribute->_symbol, "attack");
    first->orderMode = AffixSuiteFilterItemPage::OrderMode::None;
    first->selectedItem = first->items[0];
    filter->RefreshRoot();
    // The chosen attribute now outranks the mark for new pieces: b, e and a follow by their ranks
    // 900, 500 and 100, and the two without attack come last.
    EXPECT_EQ(shown(), "beadc");
    first->downOrder = false;
    filter->GetSourcePage()->selectedItem = filter->GetSourcePage()->items[1];
    filter->RefreshRoot();
    // Upwards a with 100 comes before e with 500, and d leads because having no attack counts as
    // lowest. The source page now lets only frost pass, so b and c are gone.
    EXPECT_EQ(shown(), "dae");
    EXPECT_EQ(filter->GetAffixPage(3), nullptr);
}

TEST_F(EquipmentTest, WornPiecesCountAndLightUpTheLinesOfTheirSuite) {
    const Ref<FHeroItemDescribeProbeContext> counting = MakeRef<FHeroItemDescribeProbeContext>();
    counting->showSuiteCount = true;
    // Writes each line as the number of pieces it needs and a sign, + when it is lit. "2+4-" means
    // that the bonus for two pieces works and the one for four does not yet.
    auto suiteLines = [&](CultivateItemChunk* item) {
        CultivateItemWidgetStream* view = item->GetCultivateDescribeSerializer();
        item->Describe(view, counting);
        std::string lines;
        for (const SuitePropertyText& line : view->GetSuiteArticles()) {
            EXPECT_TRUE(!line.text.empty() && line.text.find("<null>") == std::string::npos) << line.text;
            lines += Concat(line.count, line.quality == ItemQuality::Suite ? "+" : "-");
        }
        return lines;
    };
    VesselBattleLeaf* battle = HeroCultivationLeaf::Get()->vesselBattleLeaf;
    // Joins three battle values into one string, so a change in one of them shows.
    auto strength = [&] { return Concat(battle->GetHealthMax(), battle->GetHurtReduce(), battle->GetManaMax()); };
    const std::string bare = strength();
    std::vector<CultivateItemChunk*> worn;
    std::string story;
    for (const char* place : {"body", "head", "hand", "foot"}) {
        worn.push_back(Drop(Concat("Armor_frost_", place)));
        worn.back()->Mount(Wearer());
        // The first piece is described again after each new one. It does not change itself, but
        // the count of worn pieces does: the second lights the line for two, the third nothing,
        // the fourth the line for four.
        story += suiteLines(worn.front()) + " ";
    }
    EXPECT_EQ(story, "2-4- 2+4- 2+4- 2+4+ ");
    EXPECT_NE(strength(), bare);

    const CultivateItemWidgetStream* view = worn.front()->GetCultivateDescribeSerializer();
    EXPECT_TRUE(view->IsSuite() && !view->IsCraft() && view->holderPawnClass && view->GetIcon());
    EXPECT_EQ(view->GetAttributeArticles().size(), 2u);
    EXPECT_EQ(view->potentialPercent, ArmorOf(worn.front()).GetPotential());

    auto* descriptor = New<HeroCultivationDescriptorLeaf>();
    auto* sheet = New<HeroCultivationWidgetStream>();
    descriptor->cultivationLeaf = HeroCultivationLeaf::Get();
    descriptor->Describe(sheet);
    EXPECT_EQ(sheet->GetVesselSummaryAttributes().size(), 4u);
    // All four pieces belong to one suite, so there is a single entry, and it holds both its
    // lines.
    ASSERT_EQ(sheet->GetSuiteAffixSerializer()->GetAffixes().size(), 1u);
    EXPECT_EQ(sheet->GetSuiteAffixSerializer()->GetAffixes()[0].second.size(), 2u);

    for (CultivateItemChunk* item : worn) item->Unload(Wearer());
    // Taking off the whole suite has to restore the values exactly, and the lines go dark again.
    EXPECT_EQ(strength(), bare);
    EXPECT_EQ(suiteLines(worn.front()), "2-4-");
}

TEST_F(EquipmentTest, TheSheetListsSuitesInTheOrderOfTheTable) {
    auto* view = New<SuiteAffixWidgetStream>();
    const ArmorLeaf &storm = ArmorOf(Drop("Armor_storm_head")), &ember = ArmorOf(Drop("Armor_ember_head"));
    // The storm suite is added first, yet ember must come first, as in the table. Within a suite
    // the affixes keep the order in which they were added, so storm lists 1 before 0.
    for (SuiteAffixLeaf* affix : {storm.GetSuiteAffix(1), ember.GetSuiteAffix(0), storm.GetSuiteAffix(0)})
        view->AddAffix(affix);
    const std::vector<SuiteAffixWidgetStream::Entry> expected = {
        {ember.defineData->suiteDefineData->sourceBranch, {ember.GetSuiteAffix(0)}},
        {storm.defineData->suiteDefineData->sourceBranch, {storm.GetSuiteAffix(1), storm.GetSuiteAffix(0)}}};
    EXPECT_TRUE(view->GetAffixes() == expected);
}

TEST_F(EquipmentTest, AWeaponShowsItsRangeAndAddsItToItsWielder) {
    auto* weaponClass = Author<WeaponChunk>("test/weapon_rod.json", R"({"from": "equipment/weapon.json",
        "WeaponSourceBranch": {"description": {"title": {"en": "Rod", "zh": "Rod"}},
            "attribute": {"mainAttribute": {"asset": "stats/attributes.json#attack", "basic": 30,
                "high": {"asset": "stats/attributes.json#attackHigh", "basic": 50}}}}})");
    const HeroCultivationLeaf* hero = HeroCultivationLeaf::Get();
    // The weapon worn so far is taken off before the attack is read. Otherwise its own share would
    // be lost at the change and the difference would not be 30 and 50.
    hero->equipInventoryLeaf->weaponItemChunk->Unload(Wearer());
    const RandFloat bare = hero->vesselBattleLeaf->GetAttack();
    CultivateItemChunk* rod = CultivateItemDirectorLeaf::Get()->GenerateEquip(weaponClass);
    // Nothing has described the rod yet, so generating it must have filled the stream already.
    EXPECT_EQ(rod->GetCultivateDescribeSerializer()->GetAttributeArticle().text, "30-50");
    // The name comes from the file: weapon_rod gives "Weapon_rod", with a capital letter.
    EXPECT_EQ(rod->GetRoot()->GetEquip()->GetCommonEquipSource()->GetItemName(), "Weapon_rod");
    EXPECT_EQ(rod->GetGroup(), EHeroItemGroupType::Weapon);

    rod->Mount(Wearer());
    EXPECT_EQ(hero->equipInventoryLeaf->weaponItemChunk, rod);
    // Low and high end of the range are raised separately, by 30 and by 50.
    EXPECT_FLOAT_EQ(hero->vesselBattleLeaf->GetAttack().GetLow(), bare.GetLow() + 30);
    EXPECT_FLOAT_EQ(hero->vesselBattleLeaf->GetAttack().GetHigh(), bare.GetHigh() + 50);
    EXPECT_TRUE(Read(Look(rod, false)).ends_with("30-50|")) << Read(Look(rod, false));
}

TEST_F(EquipmentTest, TheSheetFollowsAnAttributeIntoBattle) {
    auto* descriptor = New<HeroCultivationDescriptorLeaf>();
    auto* view = New<VesselAttributeWidgetStream>();
    descriptor->cultivationLeaf = HeroCultivationLeaf::Get();
    descriptor->FillAttribute(view, "strength");
    // Strength is not used in battle itself but turned into another attribute. So the converted
    // entry and the battle entry share a title, and the cultivated one has its own.
    EXPECT_EQ(view->GetConvertSerializer()->titleString, view->GetBattleSerializer()->titleString);
    EXPECT_NE(view->GetCultivateSerializer()->titleString, view->GetBattleSerializer()->titleString);
    EXPECT_TRUE(view->GetBattleSerializer()->valueTextString.ends_with("%"));
    EXPECT_EQ(view->fireFormulaArticleStruct.title, "");

    descriptor->FillAttribute(view, "criticalRate");
    // The critical rate goes into battle as it is, so both ends show the same attribute and
    // nothing is converted. The view is reused, so this also proves that the conversion of
    // strength was cleared.
    EXPECT_EQ(view->GetCultivateSerializer()->attributeLeaf, view->GetBattleSerializer()->attributeLeaf);
    EXPECT_EQ(view->GetConvertSerializer()->attributeLeaf, nullptr);
    descriptor->FillAttribute(view, "elementalPower");
    EXPECT_NE(view->fireFormulaArticleStruct.title, "");

    // An unknown attribute is logged as an error, and the entry is emptied instead of keeping the
    // attribute from the call before.
    descriptor->FillAttribute(view, "luck");
    EXPECT_NE(TakeErrors().find("Battle attribute 'luck' not found."), std::string::npos);
    EXPECT_EQ(view->GetBattleSerializer()->attributeLeaf, nullptr);
}

TEST_F(ItemsTest, TheTablesOfQualitiesAndLevelsFallBack) {
    // The tables are left incomplete on purpose, so that each lookup below shows what takes the
    // place of an absent entry.
    content.Write("tables.json", R"({"assets": {
        "lines": {"type": "ItemColorDefinition", "normal": "#ff0000", "apex": "#0000ff"},
        "titles": {"type": "WareQualityColorDefinition", "normal": "#ff0000", "suite": "#00ff00"},
        "grounds": {"type": "WareQualityBackgroundDefinition", "normal": "items/key.png", "legend": "items/bomb.png"},
        "names": {"type": "WareQualityNameDefinition", "normal": {"en": "plain", "zh": "plain"}},
        "levels": {"type": "WareLevelColorDefinition", "levels": ["#ff000033", "#00ff0033"]}
    }})");
    const Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, grey{0.5f, 0.5f, 0.5f, 1};
    const ItemColorDefinition* lines = Assets::Load<ItemColorDefinition>("tables.json#lines");
    const WareQualityColorDefinition* titles = Assets::Load<WareQualityColorDefinition>("tables.json#titles");
    using enum ItemQuality;
    // In the table of lines a quality without a color falls back to normal. The table of titles
    // does so for a number beyond the qualities, but gives white for an absent apex. Invalid is
    // grey in both.
    for (const auto& [quality, line, title] : {std::tuple(Apex, blue, Color{1, 1, 1, 1}),
                                               {Suite, red, green},
                                               {Invalid, grey, grey},
                                               {ItemQuality{9}, red, red}})
        EXPECT_TRUE(lines->GetColor(quality) == line && titles->GetColor(quality) == title)
            << static_cast<int>(quality);

    const WareQualityBackgroundDefinition* grounds =
        Assets::Load<WareQualityBackgroundDefinition>("tables.json#grounds");
    // An absent apex background borrows that of legend, while an absent suite background uses the
    // normal one.
    EXPECT_EQ(grounds->GetSprite(Apex), grounds->legend.Get());
    EXPECT_EQ(grounds->GetSprite(Suite), grounds->normal.Get());
    const WareQualityNameDefinition* names = Assets::Load<WareQualityNameDefinition>("tables.json#names");
    EXPECT_EQ(names->GetName(Suite).GetText(), "plain");
    // The last two digits of the level's color are not kept: "#00ff0033" comes back as full green.
    EXPECT_TRUE(Assets::Load<WareLevelColorDefinition>("tables.json#levels")->Get(1) == green);
}

// The given prefix replaces what stands before the first underscore, and the rest is kept whole:
// "card_Fire_Ball" gives "Card_Fire_Ball", not "Card_Ball". A name without an underscore gives an
// error text.
TEST(AutoFillDescription, TheBodyOfANameBeginsAtItsFirstUnderscore) {
    EXPECT_EQ(AutoFillDescriptionLibrary::GenerateName("Card", "card_Fire_Ball"), "Card_Fire_Ball");
    EXPECT_EQ(AutoFillDescriptionLibrary::GenerateName("Card", "CardFireball"), "<format error>");
    CultureText text;
    AutoFillDescriptionLibrary::AutoFill(text, "plain", "Tag", "Hint");
    EXPECT_EQ(text.id, "Tag_Hint");
}

} // namespace Zorvan::Game
