/*
 * Changes attributes of the hero, through the vessel, through forced values, runes, suites and
 * providers, and reads what the fight makes of them. The vessel holds what cultivation gives, and
 * the battle formula returned by Battle derives health, mana and damage from it. Tests enter a
 * dungeon room, the home or just the started game, depending on how much of the hero they need.
 * Expected numbers are built from values read beforehand or from the content's own tables, so most
 * changes of balance leave them valid.
 */
#include "game/stats/Vessel.h"
#include "StatsTest.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/DivineState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/equipment/Suite.h"
#include "game/player/HeroInventory.h"
#include "game/spells/CooldownCondition.h"
#include "game/spells/HealthMaxProvider.h"
#include "game/spells/HealthProvider.h"
#include "game/spells/HurtProvider.h"
#include "game/spells/IncollidableSpell.h"
#include "game/spells/ManaCost.h"
#include "game/spells/ManaProvider.h"
#include "game/spells/StoneProvider.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/SuiteAffix.h"
#include "game/stats/WandStatistic.h"

// These tests look at the hero's own attributes, and at what reads or changes them directly.

namespace Zorvan::Game {

namespace {

using VesselTest = StatsTest;

// Takes a snapshot that can be compared as a whole, keyed by symbol. The tests compare such maps
// exactly, which works because the one entry that may differ from read to read is left out.
std::map<std::string, float> ValuesOf(FormulaLeaf& formula) {
    std::map<std::string, float> values;
    for (const auto& [symbol, binding] : formula.GetBindings())
        if (symbol != "attack") values[symbol] = binding.entity->GetValue(); // a range would pick a random value
    return values;
}

/// Creates a provider with one number, as content does.
template<class Provider, class Record> Provider& MakeProvider(const Record& record) {
    auto& provider = Node::Make("Provider").Add<Provider>();
    // The record goes in by the name of the field and by address, so the caller has to choose the
    // record type that this provider's field has.
    provider.GetType().FindField("provider")->Set(&provider, &record);
    return provider;
}

} // namespace

TEST_F(VesselTest, PrimaryAttributesReachTheFightThroughTheirRules) {
    EnterRoom();
    VesselLeaf& vessel = *HeroCultivationLeaf::Get()->vesselLeaf;
    auto add = [&](const char* symbol, float value) {
        vessel.InsertAttribute(symbol, hero->NewLeaf<FloatAttributeLeaf>(value), nullptr);
    };
    // Reads the scale from the attribute table instead of repeating it here. For strength and
    // stamina it is a factor, while for defence it is a summand in the divisor.
    auto rate = [](const char* symbol) {
        return CommonAttributeTableAsset::Get()->GetSource<VesselAttributeSourceAsset>(symbol)->_convert._convertScale;
    };
    auto value = [&](const char* symbol) { return vessel.GetAttribute(symbol)->GetValue(); };
    // Both are read before anything is added, because the expectations start from the untouched
    // values.
    const float health = value("healthMax"), mana = Battle().GetManaMax();
    add("strength", 40);
    add("stamina", 30);
    add("defence", 60);
    add("healthMax", 1000); // this must change nothing
    add("manaMax", 0.5f);   // and this as a fraction

    EXPECT_FLOAT_EQ(Battle().GetDamageIncreaseAttribute()->GetValue(), value("strength") * rate("strength"));
    EXPECT_FLOAT_EQ(Battle().GetHealthMax(), health * (1 + value("stamina") * rate("stamina")));
    // Defence counts against itself plus health, so the reduction nears 1 but does not reach it.
    // With a health of 100, a rate of 40 and a defence of 60 it would be 60 / 200 = 0.3.
    EXPECT_NEAR(Battle().GetHurtReduce(), value("defence") / (health + rate("defence") + value("defence")), 1e-6);
    EXPECT_FLOAT_EQ(Battle().GetManaMax(), mana * 1.5f);

    const float elemental = value("elementalPower");
    vessel.elementalRootData->_fire = 80;
    add("firePower", 50);
    // The fire root of 80 acts as a percentage: 50 points of fire power raise the elemental power
    // by 50 * 80 / 100 = 40.
    EXPECT_NEAR(value("elementalPower") - elemental, 40, 1e-3);
}

TEST_F(VesselTest, LevelsLeadToTheTopAndNeverWeaken) {
    StartGame();
    CultivateStateLeaf::Get()->ConstructCultivations();
    const RoleCultivationLevelData& ladder = *RoleCultivationLevelData::Get();
    for (HeroCultivationLeaf* cultivation : CultivateStateLeaf::Get()->GetCultivations()) {
        VesselLeaf& vessel = *cultivation->vesselLeaf;
        // A new cultivation stands at level 0.0, where just the lowest value counts.
        EXPECT_EQ(vessel.CalculateLevelValue(10, 110, 20), 10);
        // Each hero starts with an empty map, so no hero is measured against another. A symbol
        // seen for the first time is compared with 0.
        std::map<std::string, float> before;
        // The sub levels run inside the main levels, so the step from the last sub level to the
        // next main level is checked too, where the sub level falls back to 0.
        for (int main = 0; main < ladder.GetMainLevelMax(); ++main)
            for (int sub = 0; sub < ladder.GetSubLevelMax(); ++sub) {
                cultivation->divineStateLeaf->SetMainLevel(main);
                cultivation->divineStateLeaf->SetSubLevel(sub);
                // Both levels are set before the attributes are filled, so the values belong to
                // one step of the ladder.
                vessel.FillProperties();
                for (const auto& [symbol, value] : ValuesOf(vessel))
                    EXPECT_GE(value, std::exchange(before[symbol], value)) << symbol << " at " << main << "." << sub;
                if (main != 2 || sub != 1) continue;
                // The span of 100 is spread over the main levels, and the extra 20 over the sub
                // levels. With 10 main and 4 sub levels, 2.1 would give 10 + 20 + 5 = 35.
                EXPECT_FLOAT_EQ(vessel.CalculateLevelValue(10, 110, 20),
                                10 + 200.0f / ladder.GetMainLevelMax() + 20.0f / ladder.GetSubLevelMax());
            }
    }
}

TEST_F(VesselTest, ALevelThatIsPaidForCountsAtOnce) {
    ReachHome();
    const HeroCultivationLeaf& cultivation = *HeroCultivationLeaf::Get();
    DivineStateLeaf& level = *cultivation.divineStateLeaf;
    CultivateItemInventoryLeaf::Get()->craftBagLeaf->SetExp(1'000'000);

    // This is exactly the price of the next sub level, with nothing to spare.
    level.divine = level.GetSubDivineRequire();
    const float first = cultivation.vesselBattleLeaf->GetHealthMax();
    level.SubLevelUp();
    const float second = cultivation.vesselBattleLeaf->GetHealthMax();
    EXPECT_GT(second, first);
    // Sub levels count from 0, so this is the last one, from which the main level is raised.
    level.SetSubLevel(level.GetLevelData()->GetSubLevelMax() - 1);
    level.MainLevelUp();
    EXPECT_GT(cultivation.vesselBattleLeaf->GetHealthMax(), second);
}

TEST_F(VesselTest, NeitherARunNorASecondLoadLeavesAnythingBehind) {
    EnterRoom();
    const auto fresh = ValuesOf(Battle());
    // Building the attributes a second time must replace the first set. If it added to them, the
    // values would double.
    CultivateStateLeaf::Get()->ConstructVesselAttributes();
    EXPECT_EQ(ValuesOf(Battle()), fresh);

    for (const auto& [symbol, value] : fresh) Force(symbol, value + 1);
    // Shows that the forced values did arrive. Without this, the comparison after the clearing
    // would also pass if nothing had happened.
    EXPECT_NE(ValuesOf(Battle()), fresh);
    Battle().ClearAffixes();
    EXPECT_EQ(ValuesOf(Battle()), fresh);
}

TEST_F(VesselTest, ASuiteGivesItsGiftWhileItIsAttached) {
    EnterRoom();
    const auto wearer = MakeRef<FHeroPawnProbeContext>();
    wearer->SetHero(hero->GetHero());
    for (const char* gift : {"Ember2", "Ember4", "Frost2", "Frost4", "Storm2", "Storm4"}) {
        auto* source = Assets::Load<SuiteAffixSourceBranch>(std::string("stats/suite_affixes.json#") + gift);
        AttributeLeaf* attribute = Battle().GetAttribute(source->_attribute._asset->_symbol);
        const float before = attribute->GetValue();
        SuiteAffixLeaf* affix = source->CreateSuiteAffix();
        // Without a context there is no wearer, so the gift must not count yet.
        affix->Attach(nullptr);
        EXPECT_EQ(attribute->GetValue(), before) << gift;
        affix->Attach(wearer);
        EXPECT_FLOAT_EQ(attribute->GetValue(), before + source->_attribute.value) << gift;
        // The detaching names the same context as the attaching, and the value has to return
        // exactly, without a rest from rounding.
        affix->Detach(wearer);
        EXPECT_EQ(attribute->GetValue(), before) << gift;
    }
}

TEST_F(VesselTest, EachRankOfHealthHealsByWhatItAdds) {
    EnterRoom();
    HeroRoleStateLeaf& state = *hero->GetHeroState();
    state.AddHealth(-60);
    for (int rank = 0; rank < 3; ++rank) {
        // If the maximum were 100 with 40 left, a rank worth 20 would have to lead to 120 and 60,
        // so the gap of 60 stays through all ranks.
        const float most = state.GetHealthMax();
        PickRune("vigor");
        EXPECT_GT(state.GetHealthMax(), most);
        EXPECT_NEAR(state.GetHealthMax() - state.GetHealth(), 60, 1e-3) << rank;
    }
}

TEST_F(VesselTest, ProvidersGiveOnceAndOnlyTheMaximumComesBackWithASavedRun) {
    EnterRoom();
    Force("healthRecover", 0.5f);
    Force("agility", 0);
    HeroRoleStateLeaf& state = *hero->GetHeroState();
    const HeroCraftBagLeaf& bag = *HeroInventoryLeaf::Get()->craftBagLeaf;
    // The mana starts from nothing, so that the quarter given later can be read off directly.
    state.AddMana(-state.GetManaMax());
    const float most = state.GetHealthMax();
    const auto stones = bag.GetStone();
    // The order matters for the sums below: the hurt comes first and leaves 1 health, and the
    // others build on that.
    ProviderSourceBranch* providers[] = {&MakeProvider<HurtProviderSourceBranch>(FProviderData{9999}),
                                         &MakeProvider<HealthProviderSourceBranch>(FProviderData{10}),
                                         &MakeProvider<ManaProviderSourceBranch>(FProviderData{0.25f}),
                                         &MakeProvider<StoneProviderSourceBranch>(FStoneProviderData{2.5f}),
                                         &MakeProvider<HealthMaxProviderSourceBranch>(FHealthMaxProviderData{7})};

    for (ProviderSourceBranch* provider : providers) provider->Provide(nullptr);
    // The heal of 10 is raised by the forced half to 15, and the new maximum brings its 7 along.
    EXPECT_NEAR(state.GetHealth(), 1 + 15 + 7, 1e-3);
    // The inventory's context stands for a saved run being loaded. Another hurt would show as a
    // health of about 1, and another heal as 15 more.
    for (ProviderSourceBranch* provider : providers) provider->Provide(HeroInventoryLeaf::Get()->GetContext());
    EXPECT_NEAR(state.GetHealth(), 1 + 15 + 7 + 7, 1e-3);
    EXPECT_FLOAT_EQ(state.GetHealthMax(), most + 14);
    EXPECT_FLOAT_EQ(state.GetMana(), state.GetManaMax() / 4);
    // Stones are whole, so 2.5 counts as 2, and once only.
    EXPECT_EQ(bag.GetStone(), stones + 2);

    // The factor is now 1 - 1.35, which would turn the heal of 10 into -3.5.
    Force("healthRecover", -1.35f);
    const float health = state.GetHealth();
    providers[1]->Provide(nullptr);
    EXPECT_EQ(state.GetHealth(), health) << "no heal hurts";
    state.AddHealth(10 - health);
    // Health stands at 10 here, so a maximum that sinks by 15 would take it to -5.
    MakeProvider<HealthMaxProviderSourceBranch>(FHealthMaxProviderData{-15}).Provide(nullptr);
    EXPECT_EQ(state.GetHealth(), 1) << "the hero is alive";
}

TEST_F(VesselTest, AMaximumThatShrinksIsWrittenInTheColorOfHarm) {
    EnterRoom();
    const auto colorOf = [](IPropertyDescribable& provider) {
        const std::string text = provider.DescribeProperty("value", "", nullptr);
        // Keeps the opening tag, which carries the color, and drops the number behind it. A text
        // without a tag would be returned whole.
        return text.substr(0, text.find('>'));
    };
    const std::string harm = colorOf(MakeProvider<HurtProviderSourceBranch>(FProviderData{9}));
    EXPECT_EQ(colorOf(MakeProvider<HealthMaxProviderSourceBranch>(FHealthMaxProviderData{-15})), harm);
    EXPECT_NE(colorOf(MakeProvider<HealthMaxProviderSourceBranch>(FHealthMaxProviderData{15})), harm);
}

TEST_F(VesselTest, ACooldownIsCutFirstAndHastenedThen) {
    EnterRoom();
    Force("cooldownSpeed", 0.5f);
    auto* statistic = NewOwned<FHeroWandStatisticDefine>(hero);
    statistic->_cooldown = 2;
    statistic->_cooldownScale = 1;
    auto* cooldown = hero->NewLeaf<CooldownConditionLeaf>();
    auto* formula = hero->NewLeaf<CommonFormulaLeaf>();
    cooldown->wandStatisticData = statistic;
    cooldown->AttachFormula(formula, nullptr);
    auto* cut = hero->NewLeaf<FloatAttributeLeaf>(0.5f);
    // The cut is in seconds: (2 - 0.5) / 1.5 = 1 s. In the other order it would be 2 / 1.5 - 0.5 =
    // 0.83 s, and the check after 0.9 s would fail.
    formula->InsertAttribute("cooldownReduce", cut, nullptr);

    cooldown->Play(nullptr);
    cooldown->Update(0.9f, nullptr);
    EXPECT_FALSE(cooldown->CanUse());
    cooldown->Update(0.1f, nullptr);
    EXPECT_TRUE(cooldown->CanUse());
    cut->SetValue(3);
    // A cut of 3 s would make the cooldown negative, so it stops at 0.001 s, and the haste still
    // divides that.
    EXPECT_FLOAT_EQ(cooldown->GetDuration(), 0.001f / 1.5f);
}

TEST_F(VesselTest, ManaIsPaidToTheLastDropAndStatesHoldUntilTheLastStop) {
    EnterRoom();
    auto* cost = hero->NewLeaf<ManaCostLeaf>();
    const float mana = hero->GetHeroState()->GetMana();
    cost->SetInitPrice(mana + 1);
    cost->Play(nullptr);
    // A price that is one too high takes nothing at all, not even the mana that is there.
    EXPECT_EQ(hero->GetHeroState()->GetMana(), mana);
    cost->SetInitPrice(mana);
    cost->Play(nullptr);
    EXPECT_EQ(hero->GetHeroState()->GetMana(), 0);

    TaskSpellLeaf *first = hero->NewLeaf<IncollidableSpellLeaf>(), *second = hero->NewLeaf<InvincibleSpellLeaf>();
    first->Play(nullptr);
    second->Play(nullptr);
    // Both spells hold the same state, so the first stop must not end it while the second still
    // runs.
    first->Stop(nullptr);
    EXPECT_TRUE(hero->GetHeroSurvive()->IsIncollideble());
    second->Stop(nullptr);
    EXPECT_FALSE(hero->GetHeroSurvive()->IsIncollideble());
}

} // namespace Zorvan::Game
