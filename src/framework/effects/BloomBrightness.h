#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Runtime {

/// Makes a sprite so bright that it glows.
class BloomBrightness : public ActorComponent {
    ZORVAN_CLASS(BloomBrightness, ActorComponent)
public:
    float strength = 1; ///< 0 leaves the sprite as bright as it is, 1 makes it twice as bright.

    void OnCreate() override;
    void OnStart() override;

    /// Returns the id of the shader property that gets the strength, or 0 if the color of the sprite is made brighter
    /// instead.
    virtual int GetShaderStrengthId() const { return 0; }

    static void SetBrightness(SpriteRenderer& sprite, const Color& tintColor, float strength);
    static void SetBrightness(SpriteRenderer& sprite, int shaderStrengthId, float strength);

private:
    Ptr<SpriteRenderer> sprite;
    Color tintColor;
};

} // namespace Zorvan::Runtime
