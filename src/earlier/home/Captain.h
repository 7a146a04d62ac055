#pragma once

#include "earlier/characters/Character.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

class CultivationEffectPlayer;

/// Meditates on the cushion at home. From his first showing on he gains wisdom for the player, also while he is hidden
/// and while the game is paused.
class Captain : public HomeCharacter {
    ZORVAN_CLASS(Captain, HomeCharacter)
public:
    float wisdomRecoverSpan = 12; ///< Seconds of real time for each point.
    Ptr<Captain> source;          ///< The template that it was made from.

    void Init() override;
    void OnStart() override;
    bool IsAlive() const { return IsEnabled(); }
    /// Shows it and makes it solid, or the opposite.
    void SetAlive(bool value);
    void SpawnCultivationEffect(Node* slot);
    void Dead() { GetNode().Destroy(); }

private:
    float _cultivatingSpeed = 1;                           ///< The speed of its idle clip.
    Ptr<CultivationEffectPlayer> _cultivationEffectPlayer; ///< A template.

    Ptr<CultivationEffectPlayer> cultivationEffectPlayerCom;
    CoroutineTask wisdomRecoverTask{*this};

    void WriteAnimation();
    Routine TickRecoverWisdom();
};

} // namespace Zorvan::Game::Earlier
