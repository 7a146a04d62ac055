#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game::Earlier {

/// Scrolls a renderer's texture, for example to make a beam flow.
class ScrollUVEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ScrollUVEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Renderer> _renderer;
    Vec2 _startOffset = Vec2(0);
    Vec2 _scrollSpeed = Vec2(0); ///< Texture widths and heights per second.
    bool _playOnAwake = false;   ///< If true, the scrolling starts when the component is created.
};

} // namespace Zorvan::Game::Earlier
