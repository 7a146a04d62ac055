/*
 * Surrounds a move that is forced on a role with events and spells. Construct prepares the route,
 * the effect player and the optional builder, and Init passes the probe on to the player and the
 * builder. StartTransport and FinishTransport then mark the role as dashing or not, and inform
 * first the listeners and then the builders. Both hand over the role's own transform probe, with
 * the caller's probe as its parent, so that the cause of the move can still be found.
 */
#include "game/effects/Transport.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "game/roles/BattleRole.h"
#include "game/spells/CommonAffectBuilder.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FTransportDefineBase, affectBulderSource);
ZORVAN_FIELDS(TransportSourceBranch, _affectBulder);

void TransportLeaf::Construct() {
    SpellLeaf::Construct();
    chunkRouteLeaf->SetSkill(this);
    ConstructLeaf(chunkRouteLeaf);
    // A route that was set before Construct is kept. Only a leaf without one uses its own.
    if (!GetRoute()) SetRoute(chunkRouteLeaf);
    ConstructLeaf(effectPlayerLeaf);
    CommonAffectBuilderSourceBranch* source =
        tansportDefineBase ? tansportDefineBase->affectBulderSource.Get() : nullptr;
    if (auto* builder = source ? source->GetSpell<CommonAffectBuilderLeaf>(this, nullptr) : nullptr)
        affectBuilderList.push_back(builder);
}

void TransportLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    effectPlayerLeaf->Init(probe);
    for (CommonAffectBuilderLeaf* builder : affectBuilderList) builder->Init(probe);
}

void TransportLeaf::StartTransport(BattleRoleBranch& role, FProbe* probe) {
    role.movement->SetDashment(true);
    FTransformProbeContext* place = role.GetTransformProcedure();
    place->SetParent(probe);
    place->SetWorldPosition(role._slots._pivot->GetPosition());
    // Dust and sparks fly opposite to the move.
    place->SetWorldRotation(TransformExtention::Rotation2D(-role.GetAim()->GetInputDirection()));
    startAction(place);
    for (CommonAffectBuilderLeaf* builder : affectBuilderList) builder->OnStart()->Perform(place);
}

void TransportLeaf::FinishTransport(BattleRoleBranch& role, FProbe* probe) {
    // The mark is removed before the event, so a listener of OnFinish that starts another move
    // does not have its mark cleared by this call.
    role.movement->SetDashment(false);
    FTransformProbeContext* place = role.GetTransformProcedure();
    place->SetParent(probe);
    finishAction(place);
    for (CommonAffectBuilderLeaf* builder : affectBuilderList) builder->OnFinish()->Perform(place);
}

void TransportSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    if (_affectBulder) _affectBulder->LoadData();
}

} // namespace Zorvan::Game
