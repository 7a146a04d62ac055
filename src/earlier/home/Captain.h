#pragma once

#include "earlier/characters/Character.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class CultivationEffectPlayer;

/// The captain, who meditates on the cushion at home. He earns wisdom for the player from the moment he first appears,
/// even while he is hidden or the game is paused.
class Captain : public HomeCharacter {
    ZORVAN_CLASS(Captain, HomeCharacter)
public:
    float wisdomRecoverSpan = 12; ///< Seconds of real time in which the player gets one point of wisdom.
    Ptr<Captain> source;          ///< The template of this captain. Written, but never read.

    void Init() override;
    void OnStart() override;
    /// Returns whether the captain is enabled. Nothing calls this.
    bool IsAlive() const { return IsEnabled(); }
    /// Shows or hides the captain. While hidden, he has no collision.
    void SetAlive(bool value);
    void SpawnCultivationEffect(Node* slot);
    void Dead() { GetNode().Destroy(); }

private:
    float _cultivatingSpeed = 1; ///< Playback speed of the idle animation.
    /// Template of the effect that SpawnCultivationEffect plays.
    Ptr<CultivationEffectPlayer> _cultivationEffectPlayer;

    Ptr<CultivationEffectPlayer> cultivationEffectPlayerCom;
    CoroutineTask wisdomRecoverTask{*this};

    void WriteAnimation();
    Routine TickRecoverWisdom();
};

} // namespace Zorvan::Game::Earlier
