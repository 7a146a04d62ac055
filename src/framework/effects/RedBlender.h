#pragma once

#include <memory>

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Image;
class Material;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Draws a second picture on top of the Image on its node.
class RedBlender : public ActorComponent {
    ZORVAN_CLASS(RedBlender, ActorComponent)
public:
    Ptr<Sprite> destSprite; ///< The second picture. If set to null, the last one stays.

    RedBlender();
    ~RedBlender() override;

    void OnCreate() override;
    void OnFrame() override { RefreshTexture(); }

    /// Updates the second picture if destSprite has changed.
    void RefreshTexture();

private:
    Ptr<Sprite> currentSprite;
    Ptr<Image> image;
    std::unique_ptr<Material> material;
};

} // namespace Zorvan::Runtime
