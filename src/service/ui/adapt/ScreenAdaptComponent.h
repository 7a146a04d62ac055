#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/ui/Screen.h"

namespace Quorlimend::ScreenAdapt {

/// Gives its node one scale in landscape and another in portrait orientation. At the start everything but LandscapeLeft
/// counts as portrait. When the screen is turned later, everything but Portrait counts as landscape. The game never
/// uses this class.
class ScreenAdaptComponent final : public Zorvan::Component {
    ZORVAN_CLASS(ScreenAdaptComponent, Zorvan::Component)
public:
    Zorvan::Vec3 scaleOfLandScape{1, 1, 1}, scaleOfPortrait{1, 1, 1};
    /// The scale that this component has given to its node most recently.
    Zorvan::Vec3 currentLocalScale{1, 1, 1};
    std::function<void(Zorvan::ScreenOrientation)> onOrientationChange;

    /// Returns the orientation that this component has seen most recently. The game never calls this.
    Zorvan::ScreenOrientation GetScreenOrientation() const { return mCurrentScreenOrientation; }

    void OnCreate() override { mCurrentScreenOrientation = Zorvan::Screen::GetOrientation(); }
    void OnStart() override;
    void OnFrame() override;

private:
    Zorvan::ScreenOrientation mCurrentScreenOrientation = Zorvan::ScreenOrientation::LandscapeLeft;

    void ApplyScale(const Zorvan::Vec3& scale);
};

} // namespace Quorlimend::ScreenAdapt
