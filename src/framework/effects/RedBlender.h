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
    Ptr<Sprite> destSprite; ///< The second picture. Without a sprite the last picture stays.

    RedBlender();
    ~RedBlender() override;

    void OnCreate() override;
    void OnFrame() override { RefreshTexture(); }

    /// Shows the second picture now, if it is another one than before.
    void RefreshTexture();

private:
    Ptr<Sprite> currentSprite;
    Ptr<Image> image;
    std::unique_ptr<Material> material;
};

} // namespace Zorvan::Runtime
