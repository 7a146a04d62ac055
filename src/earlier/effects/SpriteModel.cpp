/*
 * Completes a record of renderer, sprite and animator, and passes calls on to the renderer.
 * Without a renderer, GetComponents stops early, SetEnabled does nothing and the material is null.
 */
#include "earlier/effects/SpriteModel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteRenderer.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SpriteModel, renderer, sprite, animator);

void SpriteModel::GetComponents(const Component& owner) {
    if (!renderer) renderer = owner.Get<SpriteRenderer>();
    if (!renderer) return;
    if (!animator) animator = renderer->Get<Animator>();
    // Afterwards the record and the renderer hold the same picture. A later call therefore puts
    // this picture back if the renderer has changed its own.
    if (sprite)
        renderer->sprite = sprite;
    else
        sprite = renderer->sprite;
}

Material* SpriteModel::GetMaterial() const { return renderer ? &renderer->GetMaterial() : nullptr; }

bool SpriteModel::IsEnabled() const { return renderer && renderer->IsEnabled(); }

void SpriteModel::SetEnabled(bool value) const {
    if (renderer) renderer->SetEnabled(value);
}

bool SpriteModel::HasAnimation() const {
    return animator && animator->GetController() && animator->GetNode().IsActive();
}

} // namespace Zorvan::Game::Earlier
