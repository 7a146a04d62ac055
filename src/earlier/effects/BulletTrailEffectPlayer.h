#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

class BulletTrail;

/// Draws a bullet's trail behind something that is no bullet, such as a dashing hero.
class BulletTrailEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(BulletTrailEffectPlayer, EffectPlayer)
public:
    Ptr<BulletTrail> bulletTrail; ///< The one on its own node, unless another was set before Init.

    void Init() override;
    using EffectPlayer::Play;
    /// The position is the direction in which the trail begins, not a place.
    void Play(Vec3 position, const Quat& rotation) override;
    void SetVisible(bool value);
};

} // namespace Zorvan::Game::Earlier
