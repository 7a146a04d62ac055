/*
 * Checks how attribute leaves turn operands into numbers and texts. Expressions are read again
 * after each change of their operands, so the expected values follow from the operands held at
 * that moment. A formula passes modifiers on to expressions by symbol, a range asks its operands
 * once for each end, and descriptions put such values into sentences.
 */
#include "TreeTest.h"
#include "engine/core/Random.h"
#include "tree/stat/AffixBuilder.h"
#include "tree/stat/Descriptor.h"
#include "tree/stat/Formula.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

TEST_F(TreeTest, ExpressionsCombineTheirOperands) {
    auto* two = New<FloatAttributeLeaf>(2.0f);
    auto* half = New<FloatAttributeLeaf>(0.5f);

    auto* sum = New<AccumulateExpressLeaf>(1.0f);
    sum->AddAttribute(two);
    // A second plain add of the same operand does not count: 1 + 2 = 3.
    sum->AddAttribute(two);
    EXPECT_EQ(sum->GetValue(), 3);
    // This call does let an operand count again: 1 + 2 + 2 = 5. The removal below takes out just
    // one of the two entries.
    sum->AddMultipleAttribute(two);
    EXPECT_EQ(sum->GetValue(), 5);
    sum->RemoveAttribute(two);
    EXPECT_EQ(sum->GetValue(), 3);

    auto* increased = New<AccumulateIncreaseExpressLeaf>();
    increased->SetInitial(4);
    EXPECT_EQ(increased->GetValue(), 4);
    increased->GetScaleAttribute()->AddAttribute(half);
    increased->AddAttribute(two);
    // The added operand is scaled along with the initial value: (4 + 2) * (1 + 0.5) = 9.
    EXPECT_EQ(increased->GetValue(), 9);

    auto* scaled = New<FloatScaleExpressLeaf>(4.0f);
    EXPECT_EQ(scaled->GetValue(), 0); // nothing until its scale has operands
    scaled->AddAttribute(half);
    EXPECT_EQ(scaled->GetValue(), 2);

    auto* product = New<MultipleExpressLeaf>(3.0f);
    product->AddAttribute(two);
    product->AddAttribute(half);
    EXPECT_EQ(product->GetValue(), 3);
}

namespace {

class Strength : public FloatAttributeLeaf {
    ZORVAN_CLASS(Strength, FloatAttributeLeaf)
public:
    using FloatAttributeLeaf::FloatAttributeLeaf;
    std::string GetSymbol() const override { return "strength"; }
};

/// An operand that only adds to the upper end of a range.
class HighOnly : public AttributeLeaf {
    ZORVAN_CLASS(HighOnly, AttributeLeaf)
public:
    // The type of the probe tells which end is being asked for, so one operand can give each end a
    // different value.
    float GetValue(FProbe* probe) override { return Cast<FRandHighContext>(probe) ? 3.0f : 0.0f; }
};

} // namespace

TEST_F(TreeTest, FormulasBringModifiersWhereTheyBelong) {
    auto* formula = New<FormulaLeaf>();
    auto* attack = New<AccumulateExpressLeaf>(10.0f);
    int changes = 0;
    formula->BindDelegate(
        "strength", attack, [&](auto*, auto*) { ++changes; }, [&](auto*, auto*) { ++changes; });
    auto* rune = New<Strength>(5.0f);
    formula->AddAttribute(rune);
    formula->AddAttribute(New<FloatAttributeLeaf>(99.0f)); // a symbol that nobody has bound
    EXPECT_EQ(attack->GetValue(), 15);
    formula->RemoveAttribute(rune);
    EXPECT_EQ(attack->GetValue(), 10);
    // One call for adding the rune and one for removing it; the leaf with the unbound symbol
    // causes none.
    EXPECT_EQ(changes, 2);
    // Clearing drops the binding too, so the rune added next no longer reaches `attack`.
    formula->Clear();
    formula->AddAttribute(rune);
    EXPECT_EQ(attack->GetValue(), 10);
}

TEST_F(TreeTest, ARangeAsksForEachEndApart) {
    auto* range = New<RandAccumulateExpressLeaf>();
    range->GetLowAttribute()->SetInitial(2);
    range->GetHighAttribute()->SetInitial(2);
    const Random::State state = Random::GetState();
    EXPECT_EQ(range->GetValue(), 2);
    // Equal ends leave nothing to choose, and other users of the random sequence must not notice
    // the call.
    EXPECT_EQ(Random::GetState(), state); // no random number was taken
    auto* high = New<HighOnly>();
    range->GetLowAttribute()->AddAttribute(high);
    range->GetHighAttribute()->AddAttribute(high);
    // The same operand hangs on both ends: 2 + 0 for the low one, 2 + 3 for the high one.
    EXPECT_EQ(range->GetValueLow(), 2);
    EXPECT_EQ(range->GetValueHigh(), 5);
    for (int i = 0; i < 50; ++i) EXPECT_TRUE(range->GetValue() >= 2 && range->GetValue() <= 5);
}

namespace {

class Blade : public IPropertyDescribable {
public:
    std::string DescribeProperty(const std::string& property, const std::string& part, FProbe*) override {
        // Echoes how a placeholder was split, so the tests can see which part and which property
        // arrived.
        return part.empty() ? "12" : part + ":" + property;
    }
};

} // namespace

TEST_F(TreeTest, DescriptionsFillTheirPlaceholders) {
    Blade blade;
    auto fill = [&](const char* sentence) {
        return DescriptorLeaf::FillProperties(sentence, blade, {"Fire", "Ice"}, nullptr);
    };
    EXPECT_EQ(fill("Deals {damage} damage"), "Deals 12 damage");
    // A number before the dot picks from the list, counted from 0, so 1 is Ice. A word such as
    // wand is passed on as it stands.
    EXPECT_EQ(fill("{1.speed} and {wand.cost}"), "Ice:speed and wand:cost");
    EXPECT_EQ(fill("{5.speed}"), "<index 5 out of range>:speed");
    EXPECT_EQ(fill("{{literal}}"), "{literal}");
    EXPECT_EQ(DescriptorLeaf::ToColorText("12", {1, 0, 0, 1}), "<color=#FF0000>12</color>");
    // The text up to the underscore goes and the next letter becomes small. With nothing behind
    // the underscore there is no symbol, only the error mark.
    EXPECT_EQ(PropertyAsset::CalculateSymbol("Attribute_MaxHealth"), "maxHealth");
    EXPECT_EQ(PropertyAsset::CalculateSymbol("Attribute_"), "<format error>");
}

} // namespace Zorvan::Game
