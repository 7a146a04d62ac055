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

/// The device in SixFire's lair that shields the hero from the boss's burst. The boss's first skill drains its mana,
/// and it works only while more than 50 are left.
class SixFireProtectionProxySkill : public ProxySkill {
    ZORVAN_CLASS(SixFireProtectionProxySkill, ProxySkill)
public:
    Ptr<SixFireAttackAIBehaviour> sixFireAttack; ///< The boss's controller sets it.

    void Init() override;
    void OnFrame() override;
    void Receive(Damage& damage) override;
    void StartRecover();
    /// Regains mana, unless the boss bursts.
    void Recover();
    bool CanUse() const { return mana.value > 50; }

private:
    int _manaLose = 10;         ///< The mana that each hit takes.
    int _manaRecover = 1;       ///< The mana that each tick gives back.
    float _recoverTickSpan = 1; ///< Seconds.
    Ptr<MaskPercentBuildingBar> _energyBar;
    Ptr<SpriteRenderer> _ball;
    Ptr<Sprite> _validBallColor; ///< The ball's picture while the device works.
    Ptr<Item> _protectionGun;    ///< The template of the item that emits the shield.

    CoroutineTask recoverTask{*this};
    Ptr<Sprite> _inValidBallColor;
    Ptr<Item> protectionGun;

    bool IsBossBursting() const;
};

} // namespace Zorvan::Game::Earlier
