/*
 * Gives the Image its own material and puts the texture of destSprite into it whenever that sprite
 * changes.
 */
#include "framework/effects/RedBlender.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"
#include "engine/ui/Image.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(RedBlender, destSprite);

RedBlender::RedBlender() = default;
// Defined here because unique_ptr needs the complete Material class to delete it.
RedBlender::~RedBlender() = default;

void RedBlender::OnCreate() {
    image = Get<Image>();
    // Works on a copy, so that other users of the same material keep their texture.
    material = image->GetMaterial() ? image->GetMaterial()->Copy() : std::make_unique<Material>();
    image->SetMaterial(material.get());
    RefreshTexture();
}

void RedBlender::RefreshTexture() {
    if (currentSprite == destSprite) return;
    currentSprite = destSprite;
    if (currentSprite) material->SetTexture("_ColorTex", &currentSprite->GetTexture());
}

} // namespace Zorvan::Runtime
