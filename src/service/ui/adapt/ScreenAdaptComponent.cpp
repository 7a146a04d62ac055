#include "service/ui/adapt/ScreenAdaptComponent.h"

#include "engine/core/Describe.h"
#include "engine/scene/Node.h"

namespace Quorlimend::ScreenAdapt {

ZORVAN_FIELDS(ScreenAdaptComponent, scaleOfLandScape, scaleOfPortrait);

void ScreenAdaptComponent::OnFrame() {
    const Zorvan::ScreenOrientation orientation = Zorvan::Screen::GetOrientation();
    if (orientation == mCurrentScreenOrientation) return;
    mCurrentScreenOrientation = orientation;
    if (onOrientationChange) onOrientationChange(orientation);
    ApplyScale();
}

void ScreenAdaptComponent::ApplyScale() {
    using enum Zorvan::ScreenOrientation;
    const bool isLandscape = mCurrentScreenOrientation == LandscapeLeft || mCurrentScreenOrientation == LandscapeRight;
    currentLocalScale = isLandscape ? scaleOfLandScape : scaleOfPortrait;
    GetNode().SetLocalScale(currentLocalScale);
}

} // namespace Quorlimend::ScreenAdapt
