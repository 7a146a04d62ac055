/*
 * Makes a node follow a leader that OnStart finds and OnFrame reads again in each frame. The goal
 * is either the slot of a servant's body or a place beside the leader's skill root. That place is
 * stored as if the leader looked to the right, so the goal changes sides when the leader turns
 * around. After the step, OnFrame turns the optional face and aim nodes.
 */
#include "earlier/bullets/FaceFollowMovement.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/bullets/FollowGoal.h"
#include "earlier/monsters/Servant.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FaceFollowMovement, _distanceAcceleration, _faceTransform, _aimTransform);

namespace {

/// Mirrors an offset if the character looks to the left.
Vec3 MirrorForFace(Vec3 offset, const BattleCharacter& character) {
    return character.faceDirection > 0 ? offset : Vec3(-offset.x, offset.y, offset.z);
}

} // namespace

void FaceFollowMovement::OnStart() {
    if (auto* procedure = Get<ProcedureNode>()) followTarget = procedure->GetProxy();
    auto* const body = Get<ServantProxySkill>();
    const Servant* servant = body ? Cast<Servant>(body->GetOwner()) : nullptr;
    if (servant && servant->enableFollow && body->GetMaster()) {
        followTarget = body->GetMaster()->proxySkill;
        body->AttachSlot();
        followSlot = body->GetSlot();
    }
    // Mirroring twice gives the offset back: a node 2 units to the left of a leader who looks left
    // is stored as +2, and OnFrame turns this into -2 again while the leader looks left.
    if (const BattleCharacter* leader = followTarget ? followTarget->GetOwner() : nullptr)
        followOffset = MirrorForFace(GetNode().GetPosition() - leader->skillRoot->GetPosition(), *leader);
}

void FaceFollowMovement::OnFrame() {
    const BattleCharacter* leader = followTarget ? followTarget->GetOwner() : nullptr;
    if (!leader) return;
    const Vec2 position = GetNode().GetPosition();
    const Vec2 goal = followSlot ? followSlot->GetPosition()
                                 : leader->skillRoot->GetPosition() + MirrorForFace(followOffset, *leader);
    // FollowGoal returns the same point when the goal is close enough, so the exact comparison
    // detects a resting node.
    if (const Vec2 next = FollowGoal(position, goal, GetSpeed(), _distanceAcceleration); next != position) {
        TransformExtention::SetPosition2D(GetNode(), next);
        if (_faceTransform)
            _faceTransform->SetRotation(RotationAbout(Vec3(0, 1, 0), leader->faceDirection < 0 ? 180 : 0));
    }

    if (!_aimTransform) return;
    if (const Skill* target = leader->GetAimTarget())
        _aimTransform->SetRotation(
            TransformExtention::Rotation2D(target->GetNode().GetPosition() - _aimTransform->GetPosition()));
    else
        _aimTransform->SetLocalRotation(Quat(1, 0, 0, 0));
}

} // namespace Zorvan::Game::Earlier
