/*
 * Polls the screen orientation in every frame and rescales the node only when it differs from the
 * stored value. OnStart chooses the first scale from the value that OnCreate has read, so OnCreate
 * must run before it.
 */
#include "service/ui/adapt/ScreenAdaptComponent.h"

#include "engine/core/Describe.h"
#include "engine/scene/Node.h"

namespace Quorlimend::ScreenAdapt {

ZORVAN_FIELDS(ScreenAdaptComponent, scaleOfLandScape, scaleOfPortrait);

void ScreenAdaptComponent::OnStart() {
    ApplyScale(mCurrentScreenOrientation == Zorvan::ScreenOrientation::LandscapeLeft ? scaleOfLandScape
                                                                                     : scaleOfPortrait);
}

void ScreenAdaptComponent::OnFrame() {
    const Zorvan::ScreenOrientation orientation = Zorvan::Screen::GetOrientation();
    if (orientation == mCurrentScreenOrientation) return;
    // Stored before the callback, so a listener that asks this component gets the new orientation,
    // although the node still has its old scale.
    mCurrentScreenOrientation = orientation;
    if (onOrientationChange) onOrientationChange(orientation);
    ApplyScale(orientation == Zorvan::ScreenOrientation::Portrait ? scaleOfPortrait : scaleOfLandScape);
}

void ScreenAdaptComponent::ApplyScale(const Zorvan::Vec3& scale) {
    currentLocalScale = scale;
    GetNode().SetLocalScale(scale);
}

} // namespace Quorlimend::ScreenAdapt
