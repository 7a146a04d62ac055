#include <gtest/gtest.h>

#include "tree/base/DigitScriptLibrary.h"
#include "tree/base/Percent.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

TEST(Values, APercentStaysBetweenNothingAndItsMost) {
    Percent health(10, 20);
    EXPECT_EQ(health.Add(15), 10);
    EXPECT_TRUE(health.IsFull());
    EXPECT_EQ(health.Add(-30), -20);
    EXPECT_EQ(health.AddFraction(0.25f), 5);
    EXPECT_EQ(health.ToFractionText(), "5/20");
    health.max = 3;
    health.Fix();
    EXPECT_EQ(health.GetFraction(), 1);
}

TEST(Values, NumbersBecomeThousandthsAndRemaindersStayPositive) {
    const std::pair<float, int> fixed[] = {
        {0.0025f, 2}, {0.0015f, 2}, {-0.0035f, -4}, {12.5f, 12500}, {1e30f, 2147483647}};
    for (const auto& [value, expected] : fixed) EXPECT_EQ(DigitScriptLibrary::FloatToFixed(value), expected) << value;
    EXPECT_FLOAT_EQ(DigitScriptLibrary::FixedToFloat(2), 0.002f);
    const int modulo[][3] = {{-1, 5, 4}, {7, 5, 2}, {7, 0, 7}, {-2147483647 - 1, -1, 0}};
    for (const auto& [a, b, expected] : modulo) EXPECT_EQ(DigitScriptLibrary::Modulo(a, b), expected) << a << " " << b;
}

TEST(Values, AParentsScaleDoesNotStretchTheWay) {
    const FTransform parent(RotationZ(90), Vec3(5, 0, 0), Vec3(2));
    const FTransform place =
        TransformScriptLibrary::Multiply(parent, FTransform(RotationZ(90), Vec3(1, 0, 0), Vec3(7)));
    EXPECT_NEAR(Length(place.position - Vec3(5, 1, 0)), 0, 1e-5);
    EXPECT_NEAR(Length(place.TransformVector(Vec3(1, 0, 0)) - Vec3(-1, 0, 0)), 0, 1e-5);
    EXPECT_EQ(place.scale, Vec3(2));
}

} // namespace Zorvan::Game
