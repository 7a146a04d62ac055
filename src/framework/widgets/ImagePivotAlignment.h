#pragma once

#include "framework/actors/PlayableComponent.h"

namespace Zorvan {
class Image;
}

namespace Zorvan::Runtime {

/// Copies the pivot of the shown sprite to its node's rectangle, so that sprites of different sizes have the same
/// position.
class ImagePivotAlignment : public PlayableComponent {
    ZORVAN_CLASS(ImagePivotAlignment, PlayableComponent)
public:
    void OnCreate() override;
    void Play() override;

private:
    Ptr<Image> image;
};

} // namespace Zorvan::Runtime
