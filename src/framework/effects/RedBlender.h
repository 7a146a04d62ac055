#pragma once

#include <memory>

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Image;
class Material;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Lays a second picture over the image on its node.
class RedBlender : public ActorComponent {
    ZORVAN_CLASS(RedBlender, ActorComponent)
public:
    RedBlender();
    ~RedBlender() override;

    void OnCreate() override;
    void OnFrame() override { RefreshTexture(); }

    /// Shows the second picture from the next frame on. Without a sprite the last picture stays.
    void RefreshTexture();

private:
    Ptr<Sprite> destSprite, currentSprite;
    Ptr<Image> image;
    std::unique_ptr<Material> material;
};

} // namespace Zorvan::Runtime
