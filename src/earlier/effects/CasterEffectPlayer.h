#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// An effect that starts a cast when it plays, and stops the cast when it stops.
class CasterEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(CasterEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<Caster> _caster; ///< If content doesn't set it, the caster on this node is used.
};

} // namespace Zorvan::Game::Earlier
