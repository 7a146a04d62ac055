/*
 * Checks small value types: random draws, rotations, curves, dates and ids. Random keeps its state
 * globally, so its test seeds it first and replays the draws from a saved state. The others
 * compare with fixed results or convert a value there and back.
 */
#include <gtest/gtest.h>

#include "engine/core/Curve.h"
#include "engine/core/DateTime.h"
#include "engine/core/Guid.h"
#include "engine/core/Math.h"
#include "engine/core/Random.h"

namespace Zorvan {

TEST(Random, TheSameStateGivesTheSameDraws) {
    Random::Seed(42);
    const Random::State start = Random::GetState();
    const int first = Random::Range(0, 1000000);
    const float second = Random::Range(0.0f, 1.0f);
    Random::Range(5, 5); // an empty range draws nothing
    Random::Range(2.0f, 1.0f);
    // Drawn after the two empty ranges. Had either used up a draw, the replay, which leaves them
    // out, would give another third number.
    const int third = Random::Range(0, 1000000);
    Random::SetState(start);
    EXPECT_EQ(Random::Range(0, 1000000), first);
    EXPECT_EQ(Random::Range(0.0f, 1.0f), second);
    EXPECT_EQ(Random::Range(0, 1000000), third);

    bool low = false, high = false;
    for (int i = 0; i < 1000; ++i) {
        const int value = Random::Range(-2, 2);
        ASSERT_TRUE(value >= -2 && value < 2);
        low |= value == -2;
        high |= value == 1;
        ASSERT_LE(LengthSquared(Random::InUnitDisc()), 1.0001f);
    }
    EXPECT_TRUE(low && high);
}

TEST(Math, EulerAnglesComeBack) {
    for (Vec3 degrees : {Vec3(0, 180, 0), Vec3(10, 20, 30), Vec3(-40, 170, -90), Vec3(0, 0, 179)}) {
        const Quat q = FromEuler(degrees), again = FromEuler(ToEuler(q));
        // The rotations are compared, not the angles, as different angles can describe the same
        // turn. The absolute value is needed because q and -q are the same rotation.
        EXPECT_GT(std::abs(glm::dot(q, again)), 0.99999f) << degrees.x << " " << degrees.y << " " << degrees.z;
    }
    const Vec3 turned = RotationZ(90) * Vec3(1, 0, 0);
    EXPECT_NEAR(turned.y, 1, 1e-6);
}

TEST(Curve, MeetsItsKeysAndStaysOutside) {
    const Curve curve({{0, 0, 0, 0}, {1, 1, 0, 0}});
    EXPECT_FLOAT_EQ(curve.Evaluate(0.5f), 0.5f);
    // With flat ends the curve follows 3t² - 2t³, which is 0.028 at 0.1; a straight line would
    // give 0.1.
    EXPECT_LT(curve.Evaluate(0.1f), 0.05f);
    EXPECT_EQ(curve.Evaluate(-1), 0);
    EXPECT_EQ(curve.Evaluate(2), 1);
    EXPECT_EQ(curve.Evaluate(std::nanf("")), 0) << "as in an animation that lasts no time at all";
    EXPECT_FLOAT_EQ(Curve::Linear(0, 2, 4, 4).Evaluate(1), 2.5f);
}

TEST(DateTime, CountsTicksSinceTheYearOne) {
    const DateTime time = DateTime::FromParts({2000, 2, 29, 23, 59, 58, 5});
    // A tick is 100 nanoseconds, and the final 5 of the parts is a count of ticks.
    EXPECT_EQ(time.ticks, 630'874'655'980'000'005);
    EXPECT_EQ(time.GetParts().day, 29);
    EXPECT_EQ(time.GetDayOfWeek(), 2);
    EXPECT_EQ(time.ToString("yyyy/MM/dd HH:mm"), "2000/02/29 23:59");
    EXPECT_EQ(DateTime{}.GetParts().year, 1);
}

TEST(Guid, TextsComeBack) {
    const Guid id = Guid::New();
    EXPECT_EQ(Guid::Parse(id.ToString()), id);
    EXPECT_TRUE(Guid::Parse("not an id").IsEmpty());
    // These are 36 characters, as long as an id with dashes, but without the dashes.
    EXPECT_TRUE(Guid::Parse("0123456789abcdef0123456789abcdef0123").IsEmpty());
}

} // namespace Zorvan
