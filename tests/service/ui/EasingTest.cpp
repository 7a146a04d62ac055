#include <gtest/gtest.h>

#include "service/ui/ConcreteEaseMethods.h"
#include "service/ui/EaseMethods.h"

namespace OstraCloudSave::UI::Tween {
namespace {

TEST(Easing, EveryStyleGoesFromItsStartToItsEnd) {
    for (int number = 0; number < 37; ++number) {
        const auto style = static_cast<EaseStyle>(number);
        const Ease& ease = *EaseMethods::GetEase(style);
        EXPECT_NEAR(ease(0, 10, 100, 2), 10, 1e-3) << number;
        EXPECT_NEAR(ease(2, 10, 100, 2), style == EaseStyle::ExpoEaseIn ? 109.9 : 110, 1e-3) << number;
    }
    EXPECT_EQ(EaseMethods::GetEase(static_cast<EaseStyle>(37)), nullptr);
    EXPECT_EQ(EaseMethods::GetEase(static_cast<EaseStyle>(-1)), nullptr);
}

TEST(Easing, EachFamilyHasItsOwnWay) {
    // The shares of "in" and "out" at a quarter of the time, and of "in-out" at a quarter and at three quarters.
    const struct {
        EaseStyle first;
        double in, out, early, late;
    } families[] = {
        {EaseStyle::LinearEaseIn, 0.25, 0.25, 0.25, 0.75},
        {EaseStyle::BackEaseIn, -0.064137, 0.817410, -0.099682, 1.099682},
        {EaseStyle::BounceEaseIn, 0.027344, 0.472656, 0.117188, 0.882813},
        {EaseStyle::CircleEaseIn, 0.031754, 0.661438, 0.066987, 0.933013},
        {EaseStyle::CubicEaseIn, 0.015625, 0.578125, 0.0625, 0.9375},
        {EaseStyle::ElasticEaseIn, -0.005524, 0.911612, 0.011969, 0.988031},
        {EaseStyle::ExpoEaseIn, 0.004524, 0.823223, 0.015625, 0.984375},
        {EaseStyle::QuadEaseIn, 0.0625, 0.4375, 0.125, 0.875},
        {EaseStyle::QuartEaseIn, 0.003906, 0.683594, 0.03125, 0.96875},
        {EaseStyle::QuintEaseIn, 0.000977, 0.762695, 0.015625, 0.984375},
        {EaseStyle::SineEaseIn, 0.076120, 0.382683, 0.146447, 0.853553},
        {EaseStyle::StrongEaseIn, 0.000977, 0.762695, 0.015625, 0.984375},
    };
    for (const auto& family : families) {
        const int first = static_cast<int>(family.first);
        const auto share = [&](int form, float t) {
            return ((*EaseMethods::GetEase(static_cast<EaseStyle>(first + form)))(t, 1, 2, 4) - 1) / 2;
        };
        SCOPED_TRACE(first);
        EXPECT_NEAR(share(0, 1), family.in, 1e-5);
        EXPECT_NEAR(share(1, 1), family.out, 1e-5);
        EXPECT_NEAR(share(2, 1), family.early, 1e-5);
        EXPECT_NEAR(share(2, 3), family.late, 1e-5);
    }
    // An amplitude of 2 shifts the swing by a twelfth of its period, so that it has its peak at a third.
    EXPECT_NEAR(ConcreteEaseMethods::ElasticEaseOutFull(0.1f, 0, 1, 1, 2, 0.3f), 2, 1e-5);
}

TEST(Easing, CurvesVectorsAndRotationsFollowAnEasing) {
    using namespace Zorvan;
    EXPECT_EQ(EaseMethods::EasedLerp(EaseMethods::QuadEaseIn(), 10, 20, 0.5f), 12.5f);
    const Curve rise = Curve::Linear(0, 0, 1, 1);
    EXPECT_NEAR(EaseMethods::FromAnimationCurve(rise)(0.5f, 7, 8, 9), 0.5f, 1e-6);
    EXPECT_NEAR(EaseMethods::FromScalingAnimationCurve(rise)(1, 10, 30, 4), 15, 1e-5);
    EXPECT_EQ(EaseMethods::FromVerticalScalingAnimationCurve(rise)(1, 10, 30, 0), 30);
    EXPECT_EQ(EaseMethods::CubicBezier(0, 1, 2, 7)(1, 1, 2, 2), 5);
    EXPECT_EQ(EaseMethods::EaseVector2(EaseMethods::QuadEaseIn(), {0, 4}, {8, 0}, 1, 2), Vec2(2, 3));

    const Quat still(1, 0, 0, 0);
    EXPECT_EQ(EaseMethods::EaseQuaternion(EaseMethods::BackEaseIn(), still, RotationZ(90), 1, 2), still);
}

} // namespace
} // namespace OstraCloudSave::UI::Tween
