/*
 * Exercises helpers for lists, dictionaries, random picks, geometry and rotations, and the copying
 * of described records. The list test runs one list through a chain of calls, so an expectation
 * depends on what the calls above it left behind. Random results are checked by range or by
 * counting many draws, except in the shuffle test, where restoring the generator's state makes two
 * runs equal.
 */
#include <map>
#include <numeric>
#include <set>

#include <gtest/gtest.h>

#include "engine/core/Describe.h"
#include "engine/core/Random.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/GeometryFunction.h"
#include "framework/basics/ObjectCopier.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

using namespace CollectionExtention;
using Numbers = std::vector<int>;

TEST(CollectionExtention, FillsListsWithoutSurprises) {
    Numbers list = {1, 2};
    EXPECT_FALSE(AddUnique(list, 2));
    AddUniqueRange(list, Numbers{2, 3, 3});
    EXPECT_EQ(list, Numbers({1, 2, 3}));
    // The last argument caps how many values are taken: 2 takes 7 and 8, 9 exceeds the source and
    // takes its single 5, and -1 takes none.
    AddRange(list, Numbers{7, 8, 9}, 2);
    AddRange(list, Numbers{5}, 9);
    AddRange(list, Numbers{5}, -1);
    EXPECT_EQ(list, Numbers({1, 2, 3, 7, 8, 5}));
    Init(list, std::set<int>{4, 2});
    AddN(list, 6, 2);
    InsertN(list, 0, 1);
    InsertN(list, 0, -1);
    EXPECT_EQ(list, Numbers({0, 2, 4, 6, 6}));
    FillN(list, 9, 2);
    FillRange(list, 3, Numbers{1, 2});
    EXPECT_EQ(list, Numbers({9, 9, 4, 1, 2}));
    Resize(list, 2);
    Set(list, 4, 5);
    EXPECT_EQ(list, Numbers({9, 9, 0, 0, 5}));
    Numbers growing = {7};
    Set(growing, 1, growing[0]); // the list moves in memory, and the value with it
    EXPECT_EQ(growing, Numbers({7, 7}));
    int next = 1;
    // Shrinking to 3 does not call the maker, so next is still 1 when growing to 5 asks for two
    // values.
    ResizeWith(list, 3, [&] { return next++; });
    ResizeWith(list, 5, [&] { return next++; });
    EXPECT_EQ(list, Numbers({9, 9, 0, 1, 2}));
    EXPECT_EQ(Pop(list) + First(list) + Last(list), 12);
    EXPECT_EQ(Get(list, -1) + Get(list, 4) + First(Numbers()) + Last(Numbers()), 0);
    Numbers empty;
    SetFirst(empty, 3);
    SetFirst(empty, 4);
    EXPECT_EQ(empty, Numbers({4}));

    std::map<std::string, int> dictionary = {{"a", 1}, {"b", 2}};
    // A later pair replaces an earlier one with the same key: b goes from 2 to 3 to 4.
    AddRange(dictionary, std::vector<std::pair<std::string, int>>{{"b", 3}, {"b", 4}, {"c", 5}});
    RemoveAll(dictionary, [](const std::string& key, int value) { return key == "a" || value == 5; });
    EXPECT_EQ(dictionary, (std::map<std::string, int>{{"b", 4}}));
    EXPECT_EQ(++FindOrNew(dictionary, "d"), 1);
}

TEST(CollectionExtention, BoundsOnAscendingData) {
    const std::vector<float> list = {1, 2, 3};
    struct Case {
        float value;
        int bound, boundLess;
    };
    // bound is the index of the first value not below the given one, boundLess of the last value
    // not above it, and -1 means there is none. 2.5 lies between 2 and 3, hence 2 and 1.
    for (const Case& c : {Case{0.5f, 0, -1}, {1, 0, 0}, {2.5f, 2, 1}, {3, 2, 2}, {4, -1, 2}}) {
        EXPECT_EQ(LowerBound(list, c.value), c.bound) << c.value;
        EXPECT_EQ(LowerBoundLess(list, c.value), c.boundLess) << c.value;
    }
}

TEST(CollectionExtention, WeightedPicksFollowTheirWeights) {
    const std::vector<float> weights = {1, 0, 3};
    auto weight = [](float value) { return value; };
    std::array<int, 4> picked{}, ofEight{};
    for (int i = 0; i < 8000; ++i) {
        // The pick is an index, or -1 for none, so adding 1 keeps the misses in slot 0.
        ++picked[static_cast<std::size_t>(RandomElementAt(weights, weight) + 1)];
        // A total of 8 against weights that sum to 4 leaves half the draws without a pick and
        // gives index 2 three eighths, 3000 of 8000.
        ++ofEight[static_cast<std::size_t>(RandomElementAt(weights, weight, 8) + 1)];
    }
    EXPECT_EQ(picked[0], 0);
    // 200 is more than four standard deviations in these counts, the largest being about 45, so
    // chance rarely fails the test.
    EXPECT_NEAR(picked[1], 2000, 200);
    EXPECT_LT(picked[2], 5);
    EXPECT_NEAR(ofEight[0], 4000, 200);
    EXPECT_NEAR(ofEight[3], 3000, 200);
    EXPECT_EQ(RandomElement(Numbers(), [](int) { return 1; }), 0);
}

TEST(CollectionExtention, TheSameStateShufflesAlike) {
    const Random::State state = Random::GetState();
    Numbers empty;
    Shuffle(empty);
    // An empty list must not use up random numbers; the first run below also relies on this to
    // start from state.
    EXPECT_EQ(Random::GetState(), state);
    Numbers first = {7}, second = {7};
    GenerateRandomIndices(first, 0, 7);
    Random::SetState(state);
    GenerateRandomIndices(second, 0, 7);
    EXPECT_EQ(first, second);
    std::sort(first.begin(), first.end());
    EXPECT_EQ(first, Numbers({0, 1, 2, 3, 4, 5, 6, 7}));
}

TEST(GeometryFunction, PointsLieInTheirShape) {
    for (int i = 0; i < 500; ++i) {
        const Vec3 ring = GeometryFunction::RandomPointInCylinder({5, 5, 1}, {2, 4, 0.5f}, 0.5f);
        // Dividing by the two radii turns the ellipse back into a unit circle, where the ring lies
        // between 0.5 and 1.
        const float radius = Length(Vec2((ring.x - 5) / 2, (ring.y - 5) / 4));
        ASSERT_TRUE(radius > 0.499f && radius < 1.001f && std::abs(ring.z - 1) <= 0.5f) << radius;
        const Vec3 box = GeometryFunction::RandomPointInBox({5, 5, 1}, {2, 4, 0});
        ASSERT_TRUE(std::abs(box.x - 5) <= 2 && std::abs(box.y - 5) <= 4 && box.z == 1);
    }
}

TEST(TransformExtention, DirectionsAndRotations) {
    using namespace TransformExtention;
    const Quat mirrored = MirrorRotation2D({1, 0}, true);
    EXPECT_LT(Length(mirrored * Vec3(1, 0, 0) - Vec3(1, 0, 0)), 1e-6f);
    EXPECT_LT(Length(mirrored * Vec3(0, 1, 0) - Vec3(0, -1, 0)), 1e-6f);
    EXPECT_NEAR(Angle2D({-1, 1}), 135, 1e-4f);
    EXPECT_LT(Length(Rotate2D(Vec2(1, 0), 90) - Vec3(0, 1, 0)), 1e-6f);
    EXPECT_TRUE(IsInRange2D(Vec3(0), Vec3(3, 4, 100), 5.1f));
    EXPECT_FALSE(IsInRange2D(Vec2(0), Vec2(3, 4), 5));
}

namespace {

struct Chest : Counted {
    ZORVAN_CLASS(Chest, Counted)
public:
    RandInt coins;
    std::vector<Ref<Chest>> inner;
};
ZORVAN_DESCRIBE(Chest) { type.Field("coins", &Chest::coins).Field("inner", &Chest::inner); }

} // namespace

TEST(ObjectCopier, CopiesAllThatARecordHolds) {
    const Ref<Chest> chest = MakeRef<Chest>();
    chest->inner.push_back(MakeRef<Chest>());
    chest->inner[0]->coins = {2, 5};
    const Ref<Chest> copy = ObjectCopier::Clone(chest);
    // Changed after the copy was made: a copy that shared the inner chest would now show 0.
    chest->inner[0]->coins = 0;
    EXPECT_EQ(copy->inner.at(0)->coins, RandInt(2, 5));
    EXPECT_FALSE(ObjectCopier::Clone(Ref<Chest>()));
    EXPECT_EQ(ObjectCopier::Clone(RandInt(2, 5)), RandInt(2, 5));
}

} // namespace Zorvan::Runtime
