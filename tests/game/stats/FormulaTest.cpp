/*
 * Checks damage ranges, rune ranks, value texts, equipment growth, damage records and play
 * conditions on single objects. Each test fills in the defines by hand and then calls Construct
 * where the object needs it, in place of loading an asset. Operands from MakeOperand are plugged
 * into formulas and conditions, where their symbol decides what they change. CountPlays hangs a
 * counter on a condition, so a test can play it and see how often it let the play through.
 */
#include "SceneTest.h"
#include "engine/core/Text.h"
#include "game/damage/DamageBuilder.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/spells/AttributeSluice.h"
#include "game/spells/ChanceCondition.h"
#include "game/stats/AttackFormula.h"
#include "game/stats/EquipAttribute.h"
#include "game/stats/WandStatistic.h"

// These tests need no hero: ranges, ranks, conditions and records by themselves.

namespace Zorvan::Game {

namespace {

using FormulaTest = SceneTest;

// The symbol must be set before the operand is added, because the receiver sorts it by that name.
AttributeLeaf* MakeOperand(const char* symbol, float value) {
    auto* operand = New<EmbedAttribueLeaf>(value);
    operand->SetSymbol(symbol);
    return operand;
}

// Strips opening and closing color tags but leaves other tags, so "<color=red>5</color>" becomes
// "5".
std::string WithoutColors(const std::string& text) {
    static const Pattern tag("</?color[^>]*>");
    return tag.ReplaceAll(text, [](const Pattern::Match&) { return std::string(); });
}

/// Constructs a condition, and counts how often it holds.
void CountPlays(SpellLeaf* gate, int& plays) {
    // The counter is captured by reference, so it must outlive the condition. Delegates add up:
    // another one bound to onPlay later does not replace this count.
    gate->Construct();
    gate->Init();
    gate->onPlay->BindDelegate([&plays](FProbe*) { ++plays; });
}

} // namespace

TEST_F(FormulaTest, ARangeScalesItsEndsApart) {
    auto* range = New<AttackAttributeLeaf>();
    range->SetInitial(10);
    range->SetInitialHigh(3);
    // An upper end below the lower one reads as the lower one, so 3 becomes 10.
    EXPECT_EQ(range->GetInitialHigh(), 10);
    range->SetInitialHigh(20);
    range->GetScaleAttribute()->SetInitial(0.5f);
    range->GetScaleHighAttribute()->SetInitial(0.5f);
    // The lower end takes only its own scale, 10 * (1 + 0.5) = 15. The upper end takes both, 20 *
    // (1 + 0.5 + 0.5) = 40.
    EXPECT_EQ(range->GetAttack(), RandFloat(15, 40));
}

TEST_F(FormulaTest, EachSymbolReachesItsPlaceInAMagicalAttack) {
    // The base range is 10 to 20. A flat attack of 5 moves both ends, attackHigh only the upper
    // one, and a power of 0.5 multiplies both by 1.5. Unknown symbols and wandPower leave this
    // magical attack as it was.
    const struct {
        const char* symbol;
        float value, low, high;
    } cases[] = {{"unknown", 5, 10, 20},        {"attack", 5, 15, 25},      {"attackHigh", 5, 10, 25},
                 {"attackPower", 0.5f, 15, 30}, {"spiritPower", 1, 20, 40}, {"elementalEnergy", 0.5f, 15, 30},
                 {"attackPlus", 3, 13, 23},     {"wandPower", 1, 10, 20}};
    auto* define = New<FHeroDamageDefine>();
    define->attack = 10;
    define->attackHigh = 20;
    define->_wandPower = define->wandPowerHigh = 0.01f; // too little for a physical attack
    auto* builder = New<HeroDamageBuilderLeaf>();
    builder->damageDefineData = define;
    builder->Construct();
    HeroAttackFormulaLeaf* formula = builder->attackFormulaPointer;

    for (const auto& [symbol, value, low, high] : cases) {
        AttributeLeaf* operand = MakeOperand(symbol, value);
        builder->AddPortElement(operand);
        EXPECT_EQ(formula->CalculateAttack(nullptr), RandFloat(low, high)) << symbol;
        // Without the removal, the operands would pile up and each case would be measured on top
        // of the earlier ones.
        formula->RemoveAttribute(operand);
    }

    auto* range = New<AttackAttributeLeaf>();
    range->SetInitial(1);
    range->SetInitialHigh(4);
    formula->AddAttribute(range);
    // The lower end of the added range counts for both ends, and its upper end comes on top: 10 +
    // 1 = 11 and 20 + 1 + 4 = 25.
    EXPECT_EQ(formula->CalculateAttack(nullptr), RandFloat(11, 25));
}

TEST_F(FormulaTest, AnUpgradePassesOverRanksWithoutAValue) {
    // Ranks count from zero and a zero value marks one to skip, so {0.1, 0, 0, 0.3} goes from rank
    // 0 to rank 3 in one upgrade. When only zeros follow, the last rank is reached all the same,
    // as {0.1, 0, 0} shows with rank 2.
    const struct {
        std::vector<float> values;
        std::vector<int> ranksReached;
    } cases[] = {{{0.1f, 0.2f, 0.3f}, {1, 2}}, {{0.1f, 0, 0, 0.3f}, {3}}, {{0.1f, 0, 0}, {2}}, {{0.1f}, {}}, {{}, {}}};
    for (const auto& [values, ranksReached] : cases) {
        auto* modifier = New<AdvanceModifierLeaf>();
        modifier->SetDefine(New<FAdvanceModifierDefine>());
        modifier->GetDefine()->_valueRanks = values;
        modifier->Construct();
        std::vector<int> reached;
        // The limit of 9 makes the test fail instead of hanging if HasNextRank stays true.
        while (modifier->HasNextRank() && reached.size() < 9) {
            modifier->Upgrade();
            reached.push_back(modifier->rankIndex);
        }
        EXPECT_EQ(reached, ranksReached);
        modifier->Upgrade(); // there is no further rank, so this changes nothing
        EXPECT_EQ(modifier->GetValue(), values.empty() ? 0 : values.back());
    }

    auto* range = New<AdvanceModifierLeaf>();
    range->SetDefine(New<FAdvanceModifierDefine>());
    // Rank 1 is empty, so one upgrade leads to rank 2, where the upper value is 5.
    range->GetDefine()->_valueRanks = {1, 0, 2};
    range->GetDefine()->_valueHighRanks = {3, 0, 5};
    range->Construct();
    range->Upgrade();
    EXPECT_EQ(range->highAttributeLeaf->GetValueHigh(), 5) << "the upper end rises with the lower one";
}

TEST_F(FormulaTest, ValuesAreWrittenInTheFormatThatIsAskedFor) {
    EXPECT_EQ(WithoutColors(ModifierLeaf::GetValueString(5, 10, "value")), "5-10");
    // An upper end below the lower one is left out of the text.
    EXPECT_EQ(WithoutColors(ModifierLeaf::GetValueString(10, 5, "value")), "10");
    EXPECT_EQ(WithoutColors(ModifierLeaf::GetValueString(0.125f, "percent")), "12.5%");
    EXPECT_EQ(WithoutColors(ModifierLeaf::GetValueString(0.25f, "value2")), "0.25");
    // A format that is not known gives "<null>", the mark by which HitTest finds broken card
    // texts.
    EXPECT_EQ(ModifierLeaf::GetValueString(5, 10, "attack"), "<null>");

    ModifierPropertyDescriptor own(3), piece(std::string("piece")), parent(std::string("parent"));
    // A property that the descriptor does not know itself is passed on. The piece is asked before
    // the parent, and "value" is answered from its own 3.
    own.parentDescribePointer = &parent;
    EXPECT_EQ(own.DescribeProperty("cooldown", "", nullptr), "parent");
    own.pieceDescribePointer = &piece;
    EXPECT_EQ(own.DescribeProperty("cooldown", "", nullptr), "piece");
    EXPECT_EQ(WithoutColors(own.DescribeProperty("value", "", nullptr)), "3");
}

TEST_F(FormulaTest, EquipmentGrowsFromItsBasicValueToItsTopAndNoFurther) {
    const FEquipAttributeProperty property{nullptr, 10, 20, nullptr};
    EXPECT_EQ(property.GetValueAt(-1), 10);
    // The value lies on a straight line between the two: 10 + 0.4 * (20 - 10) = 14. Positions
    // outside 0 to 1 are held at the nearer end.
    EXPECT_EQ(property.GetValueAt(0.4f), 14);
    EXPECT_EQ(property.GetValueAt(1.5f), 20);
}

TEST_F(FormulaTest, ARecordBeginsEachHitAnewAndAnEvadedOneIsPlain) {
    const Ref<FDungeonDamage> damage = MakeRef<FDungeonDamage>();
    damage->SetDirect(true);
    damage->SetCritical(true);
    // Set against its default, so that the check after Init shows that it was restored.
    damage->fatalFlag = false;
    damage->GetTags().push_back(EDamageTag::Dot);
    EXPECT_TRUE(damage->IsDirectCritical());
    EXPECT_EQ(damage->GetPoiseDamage(), 0);
    damage->evadeFlag = true;
    EXPECT_FALSE(damage->IsDirect() || damage->IsCritical());

    damage->Init(nullptr);
    EXPECT_TRUE(damage->fatalFlag && damage->IsImmediate());
    // evadeFlag is off again here, so direct and critical must really have been cleared and not
    // just hidden by it.
    EXPECT_FALSE(damage->IsDirect() || damage->IsCritical() || damage->evadeFlag);

    auto* builder = New<EnemyDamageBuilderLeaf>();
    builder->statisticData = New<FEnemyWandStatisticDefine>();
    builder->statisticData->attack = -1;
    builder->statisticData->high.attack = 5;
    builder->Build(damage);
    // A negative attack goes into the record unchanged, although the upper end is 5.
    EXPECT_EQ(damage->valueData, -1);
}

TEST_F(FormulaTest, AChanceTriesAsOftenAsItSaysAndRestsAfterASuccess) {
    const struct {
        // The limits lie 60 plays around the expected count of 1000 tries, over four standard
        // deviations, so chance hardly ever breaks them. The added operand is summed with the
        // rate: 0.3 + 0.4 gives about 700. Rates of 0 and 1 must be exact.
        float rate, added;
        int least, most;
    } cases[] = {{0, 0, 0, 0}, {0.3f, 0, 240, 360}, {0.3f, 0.4f, 640, 760}, {1, 0, 1000, 1000}};
    for (const auto& [rate, added, least, most] : cases) {
        int plays = 0;
        auto* chance = New<ChanceConditionLeaf>();
        chance->defineData = {rate, 0, nullptr};
        CountPlays(chance, plays);
        chance->AddPortElement(MakeOperand("chanceRate", added), nullptr);
        for (int i = 0; i < 1000; ++i) chance->Play(nullptr);
        EXPECT_TRUE(plays >= least && plays <= most) << plays << " plays at " << rate + added;
    }

    int plays = 0;
    auto* chance = New<ChanceConditionLeaf>();
    chance->defineData = {1, 0.5f, nullptr};
    CountPlays(chance, plays);
    // With a rate of 1, this inner play would recurse without end if the rest began only after the
    // listeners had run.
    chance->onPlay->BindDelegate(
        [chance](FProbe*) { chance->Play(nullptr); }); // a hit that the condition causes would do the same
    for (int frame = 0; frame < 45; ++frame) {
        chance->Play(nullptr);
        Step();
    }
    // One play comes at once and one after the rest of 0.5, which ends within the 45 steps.
    EXPECT_EQ(plays, 2);
}

TEST_F(FormulaTest, ASluiceOpensAboveAHundredth) {
    int plays = 0;
    auto* sluice = New<AttributeSluiceLeaf>();
    CountPlays(sluice, plays);
    sluice->AddPortElement(MakeOperand("any", 0.01f), nullptr);
    sluice->Play(nullptr);
    EXPECT_EQ(plays, 0);
    // Exactly 0.01 keeps it shut. The operands are summed, so the second one brings it to 0.02 and
    // opens it.
    sluice->AddPortElement(MakeOperand("any", 0.01f), nullptr);
    sluice->Play(nullptr);
    EXPECT_EQ(plays, 1);
}

} // namespace Zorvan::Game
