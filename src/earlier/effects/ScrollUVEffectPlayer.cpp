/*
 * Hands the start offset and the scroll speed to the renderer's material in a single vector;
 * without a renderer, Play does nothing, and no code here runs per frame.
 */
#include "earlier/effects/ScrollUVEffectPlayer.h"

#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ScrollUVEffectPlayer, _renderer, _startOffset, _scrollSpeed, _playOnAwake);

void ScrollUVEffectPlayer::OnCreate() {
    if (!_renderer) _renderer = Get<Renderer>();
    if (_playOnAwake) Play();
}

void ScrollUVEffectPlayer::Play(Vec3, const Quat&) {
    if (_renderer) _renderer->GetMaterial().SetVector(SpriteShaderId::scroll, Vec4(_startOffset, _scrollSpeed));
}

} // namespace Zorvan::Game::Earlier
