#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// Lets a caster cast for as long as it plays, so that a list of effects can also do something.
class CasterEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(CasterEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<Caster> _caster; ///< The one on its own node when content names none.
};

} // namespace Zorvan::Game::Earlier
