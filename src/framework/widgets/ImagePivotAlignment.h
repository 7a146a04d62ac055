#pragma once

#include "framework/actors/PlayableComponent.h"

namespace Zorvan {
class Image;
}

namespace Zorvan::Runtime {

/// Puts the pivot of its rectangle where the picture that is shown has its own, so that pictures of different sizes
/// stand in the same place.
class ImagePivotAlignment : public PlayableComponent {
    ZORVAN_CLASS(ImagePivotAlignment, PlayableComponent)
public:
    void OnCreate() override;
    void Play() override;

private:
    Ptr<Image> image;
};

} // namespace Zorvan::Runtime
