#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

class BulletTrail;

/// Draws a bullet trail behind something that isn't a bullet, such as a dashing hero.
class BulletTrailEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(BulletTrailEffectPlayer, EffectPlayer)
public:
    Ptr<BulletTrail> bulletTrail; ///< If not set before Init, the BulletTrail on this node is used.

    void Init() override;
    using EffectPlayer::Play;
    /// Starts the trail. The first parameter is the direction in which the trail begins, not a position.
    void Play(Vec3 position, const Quat& rotation) override;
    void SetVisible(bool value);
};

} // namespace Zorvan::Game::Earlier
