/*
 * Runs the boss's attack and ties the turrets of the scene to it. Construct prepares the attack
 * behaviour and binds the entrance and death effects, StartControl enters the attack state, and
 * OnFrame then advances the attack.
 */
#include "earlier/bosses/FullLengthMirrorAIController.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bosses/FullLengthMirrorEffectPlayer.h"
#include "earlier/monsters/MonsterAIControllers.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(FullLengthMirrorAttackAIBehaviour);
ZORVAN_FIELDS(FullLengthMirrorAIController, _attack);

bool FullLengthMirrorAttackAIBehaviour::IsBusy() const { return GetBody().IsCasting(); }

void FullLengthMirrorAIController::Construct() {
    _attack->Init(*this);
    BossEffectPlayer::Bind(*GetMonster(), TypeOf<FullLengthMirrorBornEffectPlayer>,
                           TypeOf<FullLengthMirrorDeadEffectPlayer>);
}

void FullLengthMirrorAIController::StartControl() {
    SetState(AIState::attack);
    // The search happens at this moment, so a turret created later is not started by this call.
    for (TurretAIController* turret : Scenes::FindAll<TurretAIController>()) turret->StartControl();
}

void FullLengthMirrorAIController::OnFrame() {
    MonsterAIController::OnFrame();
    _attack->AIUpdate();
}

void FullLengthMirrorAIController::Stop() {
    MonsterAIController::Stop();
    // Searching again, instead of keeping a list, also reaches turrets that were added during the
    // fight.
    for (TurretAIController* turret : Scenes::FindAll<TurretAIController>()) turret->Stop();
}

} // namespace Zorvan::Game::Earlier
