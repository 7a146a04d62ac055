#pragma once

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan {
class Sprite;
class SpriteRenderer;
} // namespace Zorvan
namespace Zorvan::Game {
class MaskPercentBuildingBar;
}

namespace Zorvan::Game::Earlier {

class SixFireAttackAIBehaviour;

/// The device in the lair of the boss SixFire that shields the hero from the boss's burst. The boss's first skill
/// drains the device's mana. With 50 mana or less the device does not work.
class SixFireProtectionProxySkill : public ProxySkill {
    ZORVAN_CLASS(SixFireProtectionProxySkill, ProxySkill)
public:
    Ptr<SixFireAttackAIBehaviour> sixFireAttack; ///< The boss's attack behaviour, set by the boss's AI controller.

    void Init() override;
    void OnFrame() override;
    void Receive(Damage& damage) override;
    void StartRecover();
    /// Regains some mana, unless the boss is using its burst.
    void Recover();
    bool CanUse() const { return mana.value > 50; }

private:
    int _manaLose = 10;         ///< How much mana the device loses with each hit.
    int _manaRecover = 1;       ///< How much mana the device regains with each call of Recover.
    float _recoverTickSpan = 1; ///< Seconds between two calls of Recover.
    Ptr<MaskPercentBuildingBar> _energyBar;
    Ptr<SpriteRenderer> _ball;
    Ptr<Sprite> _validBallColor; ///< The sprite of the ball while the device works.
    Ptr<Item> _protectionGun;    ///< The template of the item that emits the shield.

    CoroutineTask recoverTask{*this};
    Ptr<Sprite> _inValidBallColor;
    Ptr<Item> protectionGun;

    bool IsBossBursting() const;
};

} // namespace Zorvan::Game::Earlier
