/*
 * Holds five independent movements and the follow step that FaceFollowMovement uses.
 * OwnerFaceMovement turns its node once. Each of the others records a reference in OnStart or
 * Init, such as a start position, an offset or a parent, and works from it in OnFrame. The
 * movements share no state with each other.
 */
#include "earlier/bullets/ProcedureMovement.h"

#include <algorithm>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/monsters/Servant.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CapsuleStrengthMovement, strengthMax);
ZORVAN_FIELDS(EchoTrailSlotMovement, _trailLength, _fadeDuration, _pathDeltaDistance);
ZORVAN_FIELDS(FaceFollowMovement, _distanceAcceleration, _faceTransform, _aimTransform);
ZORVAN_REGISTER(OwnerFaceMovement, ProcedureInheritMovement);

namespace {

/// Mirrors an offset while the character looks to the left.
Vec3 MirrorForFace(Vec3 offset, const BattleCharacter& character) {
    return character.faceDirection > 0 ? offset : Vec3(-offset.x, offset.y, offset.z);
}

} // namespace

// The speed grows with the lag: speed 4, acceleration 2 and a lag of 3 give 10 units per second,
// which the frame time then scales.
Vec2 FollowGoal(Vec2 point, Vec2 goal, float speed, float distanceAcceleration) {
    const float lag = Length(goal - point);
    return lag > 0.1f ? MoveTowards(point, goal, (speed + lag * distanceAcceleration) * Time::GetDelta()) : point;
}

void CapsuleStrengthMovement::OnCreate() {
    Movement::OnCreate();
    capsuleCollider = Get<CapsuleCollider>();
}

void CapsuleStrengthMovement::OnStart() {
    startPosition = GetNode().GetPosition();
    // Read once, because OnFrame adds the stretch to this size. Adding it to the current size
    // would make the capsule grow in every frame.
    if (capsuleCollider) startSize = capsuleCollider->GetSize();
}

// One end of the stretch stays at the parent. With a start at (0, 0), the parent at (6, 0) and a
// strengthMax of 4, the length is 4 and the node is centred at (4, 0), so the stretch covers x
// from 2 to 6.
void CapsuleStrengthMovement::OnFrame() {
    if (!GetNode().GetParent()) return;
    const Vec2 head = GetNode().GetParent()->GetPosition();
    const Vec2 direction = Normalized(head - startPosition);
    float length = Length(head - startPosition);
    if (strengthMax > 0.01f) length = std::min(length, strengthMax);
    GetNode().SetRotation(TransformExtention::Rotation2D(direction));
    TransformExtention::SetPosition2D(GetNode(), head - direction * length / 2.0f);
    if (capsuleCollider) capsuleCollider->SetSize(startSize + Vec2(length, 0));
}

void EchoTrailSlotMovement::StartMove() {
    lastPointTime = 0;
    lastPoint = GetNode().GetPosition();
    moving = true;
}

void EchoTrailSlotMovement::OnFrame() {
    const Vec3 position = GetNode().GetPosition();
    const Vec3 back = lastPoint - position;
    if (!moving) {
        // With a threshold of 0 or less, only StartMove can begin a move.
        if (_pathDeltaDistance <= 0 || Length(back) <= _pathDeltaDistance) return;
        moving = true;
        lastPointTime = 0;
    }

    const float length = _fadeDuration > 0 ? Length(back) * (1 - lastPointTime / _fadeDuration) : 0;
    // The move is over when the remaining trail is shorter than the threshold. The current
    // position becomes the point from which the next move is measured.
    if (_pathDeltaDistance > 0 && length < _pathDeltaDistance) {
        lastPoint = position;
        moving = false;
        return;
    }
    // A length of 3, a _trailLength of 1 and 4 children give a gap of 0.25, so the last child is 1
    // unit behind the node. The max avoids a division by 0 when there are no children.
    const float gap =
        std::clamp(length, 0.0f, _trailLength) / static_cast<float>(std::max(GetNode().GetChildCount(), 1));
    Vec3 place = position;
    for (Node* echo = GetNode().GetFirstChild(); echo; echo = echo->GetNextSibling())
        echo->SetPosition(place += Normalized(back) * gap);
    lastPointTime += Time::GetDelta();
}

void FaceFollowMovement::OnStart() {
    if (auto* procedure = Get<ProcedureNode>()) followTarget = procedure->GetProxy();
    auto* const body = Get<ServantProxySkill>();
    const Servant* servant = body ? Cast<Servant>(body->GetOwner()) : nullptr;
    // A servant that follows its master replaces any target found through a procedure, and uses a
    // slot instead of the offset.
    if (servant && servant->enableFollow && body->GetMaster()) {
        followTarget = body->GetMaster()->proxySkill;
        body->AttachSlot();
        followSlot = body->GetSlot();
    }
    // Stores the offset for a leader who looks right, whichever way the leader looks now, so that
    // OnFrame needs to mirror it only for the left.
    if (const BattleCharacter* leader = followTarget ? followTarget->GetOwner() : nullptr)
        followOffset = MirrorForFace(GetNode().GetPosition() - leader->skillRoot->GetPosition(), *leader);
}

void FaceFollowMovement::OnFrame() {
    const BattleCharacter* leader = followTarget ? followTarget->GetOwner() : nullptr;
    if (!leader) return;
    const Vec2 position = GetNode().GetPosition();
    const Vec2 goal = followSlot ? followSlot->GetPosition()
                                 : leader->skillRoot->GetPosition() + MirrorForFace(followOffset, *leader);
    if (const Vec2 next = FollowGoal(position, goal, GetSpeed(), _distanceAcceleration); next != position) {
        TransformExtention::SetPosition2D(GetNode(), next);
        if (_faceTransform)
            _faceTransform->SetRotation(RotationAbout(Vec3(0, 1, 0), leader->faceDirection < 0 ? 180 : 0));
    }

    // From here on the aim node is turned even if the node itself has not moved. Without a target
    // it goes back to its parent's rotation.
    if (!_aimTransform) return;
    if (const Skill* target = leader->GetAimTarget())
        _aimTransform->SetRotation(
            TransformExtention::Rotation2D(target->GetNode().GetPosition() - _aimTransform->GetPosition()));
    else
        _aimTransform->SetLocalRotation(Quat(1, 0, 0, 0));
}

void OwnerFaceMovement::OnStart() {
    const ProcedureNode* procedure = Get<ProcedureNode>();
    const BattleCharacter* owner = procedure ? procedure->GetOwner() : nullptr;
    if (owner && owner->body) GetNode().SetRotation(owner->body->GetRotation());
}

void ProcedureInheritMovement::Init(ProcedureNode& procedure) {
    localProcedure = &procedure;
    parentProcedure = procedure.GetCreater() ? procedure.GetCreater()->GetParentProcedure() : nullptr;
    // Records that a parent was found. If the pointer is null later, OnFrame takes this as the
    // parent's end.
    hasParent = static_cast<bool>(parentProcedure);
    if (!hasParent) return;
    GetNode().SetPosition(parentProcedure->GetNode().GetPosition());
    SetEnabled(true);
}

void ProcedureInheritMovement::OnFrame() {
    if (!hasParent) return;
    // Done before the check for life, so that a procedure whose dead parent still exists ends at
    // the parent's last position.
    if (parentProcedure) GetNode().SetPosition(parentProcedure->GetNode().GetPosition());
    if (parentProcedure && parentProcedure->IsAlive()) return;
    hasParent = false;
    localProcedure->Dead();
}

} // namespace Zorvan::Game::Earlier
