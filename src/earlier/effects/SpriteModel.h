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

/// What a character, a bullet or an effect is drawn and animated with. Effect players get a copy, to flash or fade it.
struct SpriteModel {
    Ptr<SpriteRenderer> renderer;
    Ptr<Sprite> sprite; ///< The picture that it starts with.
    Ptr<Animator> animator;

    /// Finds what content has left out: the renderer on the owner's node, the animator and the picture on the renderer.
    void GetComponents(const Component& owner);
    /// Returns the renderer's own copy of its material, or null without a renderer.
    Material* GetMaterial() const;
    bool IsValid() const { return static_cast<bool>(renderer); }
    bool IsEnabled() const;
    void SetEnabled(bool value) const;
    /// Returns whether there is an active animator with something to play.
    bool HasAnimation() const;

    static void Describe(RecordBuilder<SpriteModel>& record);
};

} // namespace Zorvan::Game::Earlier
