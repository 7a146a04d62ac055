/*
 * Play copies the pivot once, so it must be called again after the image gets another sprite.
 */
#include "framework/widgets/ImagePivotAlignment.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Image.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ImagePivotAlignment, image);

void ImagePivotAlignment::OnCreate() {
    // An image that is already set takes precedence.
    if (!image) image = Get<Image>();
}

void ImagePivotAlignment::Play() {
    if (const Sprite* sprite = image->GetSprite()) UiRect::Of(GetNode()).SetPivot(sprite->pivot);
}

} // namespace Zorvan::Runtime
