/*
 * Brightens a sprite either through a shader value or, if the shader id is 0, by scaling its
 * material's color. OnCreate must run before OnStart, which uses the sprite and color it saved.
 */
#include "framework/effects/BloomBrightness.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(BloomBrightness, sprite, strength);

void BloomBrightness::OnCreate() {
    if (!sprite) sprite = GetNode().GetBelow<SpriteRenderer>();
    // Saves the color before it is scaled, so the brightness is based on the unscaled color.
    if (GetShaderStrengthId() == 0) tintColor = sprite->GetMaterial().GetColor();
}

void BloomBrightness::OnStart() {
    if (const int id = GetShaderStrengthId(); id != 0)
        SetBrightness(*sprite, id, strength);
    else
        SetBrightness(*sprite, tintColor, strength);
}

void BloomBrightness::SetBrightness(SpriteRenderer& sprite, const Color& tintColor, float strength) {
    // A strength of 0.5 multiplies red, green and blue by 1.5. Alpha is put back so that the
    // opacity stays the same.
    sprite.GetMaterial().SetColor((tintColor * (1 + strength)).WithAlpha(tintColor.a));
}

void BloomBrightness::SetBrightness(SpriteRenderer& sprite, int shaderStrengthId, float strength) {
    sprite.GetMaterial().SetFloat(shaderStrengthId, strength);
}

} // namespace Zorvan::Runtime
