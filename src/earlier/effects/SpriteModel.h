#pragma once

#include "earlier/Forward.h"
#include "engine/scene/Component.h"

namespace Zorvan {
class Animator;
class Material;
class Sprite;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// The renderer, the picture and the animator of a character, a bullet or an effect. Effects use a copy of this record
/// to make the object flash or fade.
struct SpriteModel {
    Ptr<SpriteRenderer> renderer;
    Ptr<Sprite> sprite; ///< The initial picture. If content doesn't set it, GetComponents takes the renderer's picture.
    Ptr<Animator> animator;

    /// Sets the members that are null. The renderer is taken from the owner's node, the animator from the renderer's
    /// node, and the sprite from the renderer.
    void GetComponents(const Component& owner);
    /// Returns the material that only this renderer uses, or null if there is no renderer.
    Material* GetMaterial() const;
    bool IsValid() const { return static_cast<bool>(renderer); }
    /// Returns whether the renderer is enabled. The game never calls this.
    bool IsEnabled() const;
    void SetEnabled(bool value) const;
    /// Returns true if there is an animator with a controller on an active node.
    bool HasAnimation() const;

    static void Describe(RecordBuilder<SpriteModel>& record);
};

} // namespace Zorvan::Game::Earlier
