#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/TickEffectPlayer.h"

namespace Zorvan {
class BoxCollider;
}

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Celebrates a cleared room: the enemies freeze, the hero flies out and bullets rain all over the screen. Then the
/// enemies die and the hero lands at the chests.
class StageClearEffectPlayer : public TickEffectPlayer {
    ZORVAN_CLASS(StageClearEffectPlayer, TickEffectPlayer)
public:
    void Init() override;
    /// Spawns one bullet at a random point of this node's BoxCollider. The point is then moved by `offset`.
    void Emit(Vec3 offset);

protected:
    void TickBegin(Vec3 position, const Quat& rotation) override;
    void Tick(Vec3 position, const Quat& rotation) override;
    void TickEnd(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Bullet> _effectSource;
    int _loopCount = 1; ///< How many bullets are spawned at each tick.
    Ptr<SoundPlayer> _soundPlayer;
    Ptr<BoxCollider> boundingBox;
};

} // namespace Zorvan::Game::Earlier
