#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game::Earlier {

/// Lets a renderer's picture flow through it, as along a beam.
class ScrollUVEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ScrollUVEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Renderer> _renderer;
    Vec2 _startOffset = Vec2(0);
    Vec2 _scrollSpeed = Vec2(0); ///< Pictures a second.
    bool _playOnAwake = false;
};

} // namespace Zorvan::Game::Earlier
