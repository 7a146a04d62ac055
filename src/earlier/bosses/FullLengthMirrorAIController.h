#pragma once

#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {

/// The attack behaviour of the boss FullLengthMirror. The cooldown between two attacks continues while the boss is
/// stunned.
class FullLengthMirrorAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(FullLengthMirrorAttackAIBehaviour, AttackAIBehaviour)
public:
    /// The index of the boss's attack skill. Nothing uses this constant.
    static constexpr int attackSkill = 0;

protected:
    bool IsBusy() const override;
};

/// The AI of the boss FullLengthMirror. It also starts and stops all turrets of the scene.
class FullLengthMirrorAIController : public MonsterAIController {
    ZORVAN_CLASS(FullLengthMirrorAIController, MonsterAIController)
public:
    void Construct() override;
    void StartControl() override;
    void OnFrame() override;
    void Stop() override;

private:
    FullLengthMirrorAttackAIBehaviour* _attack = New<FullLengthMirrorAttackAIBehaviour>();
};

} // namespace Zorvan::Game::Earlier
