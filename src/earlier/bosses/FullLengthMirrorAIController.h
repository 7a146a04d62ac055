#pragma once

#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {

/// An attack whose cooldown goes on while the boss is stunned.
class FullLengthMirrorAttackAIBehaviour : public AttackAIBehaviour {
    ZORVAN_CLASS(FullLengthMirrorAttackAIBehaviour, AttackAIBehaviour)
public:
    static constexpr int attackSkill = 0;

protected:
    bool IsBusy() const override;
};

/// The mirror's mind. All turrets of the scene start and stop with it.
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
