#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/TickEffectPlayer.h"

namespace Zorvan {
class BoxCollider;
}

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Celebrates a cleared room: the enemies freeze, the hero flies out and bullets rain all over the screen. At its end
/// the enemies die and the hero lands at the chests.
class StageClearEffectPlayer : public TickEffectPlayer {
    ZORVAN_CLASS(StageClearEffectPlayer, TickEffectPlayer)
public:
    void Init() override;
    /// Emits one bullet somewhere in the box of its node, which is moved by the given offset.
    void Emit(Vec3 offset);

protected:
    void TickBegin(Vec3 position, const Quat& rotation) override;
    void Tick(Vec3 position, const Quat& rotation) override;
    void TickEnd(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Bullet> _effectSource;
    int _loopCount = 1; ///< Bullets for each tick.
    Ptr<SoundPlayer> _soundPlayer;
    Ptr<BoxCollider> boundingBox;
};

} // namespace Zorvan::Game::Earlier
