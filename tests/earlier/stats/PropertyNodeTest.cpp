/*
 * Checks the arithmetic of stats: how entries combine with a base, how a stat built from others
 * follows them, and what a cloned table shares with its source. A node holds its base and the
 * entries attached to it, and works out its value from both. An entry keeps its effect until it is
 * removed, so the first test also takes the entries away again and expects the starting value.
 */
#include "earlier/stats/PropertyNode.h"

#include <gtest/gtest.h>

#include <climits>

#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

TEST(PropertyNode, EntriesApplyByOperationWhateverTheOrderOfAttaching) {
    using enum PropertyOp;
    // The expectation is a range in each case; a plain number counts as a range whose ends are
    // equal.
    struct Case {
        const char* what;
        Ref<PropertyNode> node;
        std::vector<std::pair<PropertyOp, int>> entries;
        RandInt expected;
    };
    const auto whole = [](int base) { return MakeRef<IntPropertyNode>(base); };
    const auto range = [](int low, int high) { return MakeRef<RandIntPropertyNode>(RandInt(low, high)); };
    // The order is replace, add, summed percentages, then single scales: (10 + 10) * 1.5 * 2 = 60.
    // Each scale drops the fraction at once: 5 becomes 7, then 10. The upper end takes its own
    // additions first, (20 + 5) * 1.5 = 37. Its own percentage counts from the unscaled value: 20
    // * 2 + 20 * 0.5 = 50.
    for (const Case& c : std::vector<Case>{
             {"the last replacement counts", whole(7), {{add, 3}, {replace, 10}, {replace, 20}}, {23, 23}},
             {"percentages are summed", whole(100), {{scaleAdd, 20}, {scaleAdd, 30}}, {150, 150}},
             {"each scale rounds down", whole(5), {{scale, 150}, {scale, 150}}, {10, 10}},
             {"adding comes before scaling", whole(10), {{scale, 200}, {scaleAdd, 50}, {add, 10}}, {60, 60}},
             {"a number has no upper end", whole(5), {{highAdd, 9}, {highScaleAdd, 50}}, {5, 5}},
             {"the upper end grows alone", range(10, 20), {{highScaleAdd, 50}, {highAdd, 5}}, {10, 37}},
             {"it grows by its unscaled value", range(10, 20), {{scaleAdd, 100}, {highScaleAdd, 50}}, {20, 50}},
             {"a bonus moves both ends", range(10, 20), {{add, 5}}, {15, 25}},
             {"a penalty lowers the low end", range(10, 20), {{add, -5}}, {5, 20}},
             {"a number has a limit", whole(9), {{add, INT_MAX}, {scaleAdd, 50}}, {INT_MAX, INT_MAX}},
         }) {
        const std::string before = c.node->ToString();
        std::vector<Ref<IntProperty>> entries;
        for (const auto& [operation, value] : c.entries) {
            entries.push_back(MakeRef<IntProperty>(value, operation));
            c.node->AddProperty(*entries.back());
            c.node->AddProperty(*entries.back()); // The second time changes nothing.
        }
        EXPECT_EQ(c.node->ToString(), c.expected.ToString()) << c.what;
        // One removal per entry has to restore the start although each was added twice, so a node
        // may hold the same entry only once.
        for (const Ref<IntProperty>& entry : entries) c.node->RemoveProperty(*entry);
        EXPECT_EQ(c.node->ToString(), before) << c.what;
    }
}

TEST(PropertyNode, ACombinedStatFollowsItsOperandsAndIgnoresItsOwnEntries) {
    const auto bonus = MakeRef<FloatPropertyNode>(50.9f);
    const Ref<PropertyNode> damage = (MakeRef<IntPropertyNode>(150) + bonus) * MakeRef<FloatPropertyNode>(150.0f);
    // The sum drops the fraction of the bonus: 150 + 50 = 200, and 150 % of that is 300. With the
    // fraction kept it would be 301.
    EXPECT_EQ(damage->GetInt(), 300);

    const auto entry = MakeRef<IntProperty>(100);
    damage->AddProperty(*entry);
    EXPECT_EQ(damage->GetInt(), 300);
    bonus->AddProperty(*entry);
    // The entry now raises the operand from 50.9 to 150.9, and the result follows: (150 + 150) *
    // 1.5 = 450.
    EXPECT_EQ(damage->GetInt(), 450);
}

TEST(PropertyHandler, ACloneSharesItsStatsButNotTheKeysThatAreStoredLater) {
    SpellPropertyHandler table;
    table.SetItem("attackScale", MakeRef<FloatPropertyNode>(80.0f));
    const Ref<SkillPropertyHandler> clone = table.Clone();
    clone->SetItem("cooldown", MakeRef<FloatPropertyNode>(2.0f));
    EXPECT_FALSE(table.Contains("cooldown"));

    EXPECT_TRUE(clone->Add("attackScale", *MakeRef<IntProperty>(40)));
    // Names are matched with their case, so this entry finds no stat and is refused; the shared
    // node rises only from 80 to 120.
    EXPECT_FALSE(clone->Add("attackscale", *MakeRef<IntProperty>(40)));
    EXPECT_EQ(table.attackScale->GetInt(), 120);
}

} // namespace Zorvan::Game::Earlier
