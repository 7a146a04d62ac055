#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/ui/Screen.h"

namespace Quorlimend::ScreenAdapt {

/// Gives its node one scale while the device lies on either side, and another while it stands either way up.
class ScreenAdaptComponent final : public Zorvan::Component {
    ZORVAN_CLASS(ScreenAdaptComponent, Zorvan::Component)
public:
    Zorvan::Vec3 scaleOfLandScape{1, 1, 1}, scaleOfPortrait{1, 1, 1};
    /// The scale that was applied last.
    Zorvan::Vec3 currentLocalScale{1, 1, 1};
    std::function<void(Zorvan::ScreenOrientation)> onOrientationChange;

    void OnCreate() override { mCurrentScreenOrientation = Zorvan::Screen::GetOrientation(); }
    void OnStart() override { ApplyScale(); }
    void OnFrame() override;

private:
    Zorvan::ScreenOrientation mCurrentScreenOrientation = Zorvan::ScreenOrientation::LandscapeLeft;

    void ApplyScale();
};

} // namespace Quorlimend::ScreenAdapt
