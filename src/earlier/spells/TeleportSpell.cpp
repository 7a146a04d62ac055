/*
 * Runs a teleport in stages: Affect checks the target and plays the start effect, StartTeleport
 * moves a fighter and plays the finish effect, and FinishTeleport cleans up. The listeners added
 * in Init lead from one stage to the next when an animation ends, and if an effect isn't set, the
 * next stage follows at once. The target, the hidden character and the held body are remembered
 * between the stages, and Release resets all three.
 */
#include "earlier/spells/TeleportSpell.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/spells/Steering.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TransformExtention.h"
#include "game/common/GameUtility.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(TeleportSpell, _startEffect, _finishEffect, _emitEffect, _teleportStartDistance, _teleportMaxDistance,
              _teleportSelf, _controlDirection, _hideTarget);

namespace {

constexpr Quat Upright(1, 0, 0, 0);

/// Returns the point one unit away from `from` in the direction of `towards`. If a wall is in the way, returns the
/// point in front of the wall.
Vec3 StepTowards(Vec3 from, Vec3 towards) {
    // All calls share this buffer, so its memory is reused, and calls must not overlap on several
    // threads.
    static std::vector<RaycastHit> hits;
    ContactFilter filter{.layerMask = 0, .useTriggers = false};
    // Only x and y count for the direction, and the point keeps the z of `from`. From (2, 3)
    // towards (2, 8), the point is (2, 4).
    const Vec3 point = from + Vec3(Normalized(Vec2(towards - from)), 0);
    return GameUtility::GetBlockPosition(from, point, Upright, EmitBlockType::Wall, 0, filter, hits);
}

} // namespace

void TeleportSpell::Init() {
    Spell::Init();
    // The first animation alone gives the signal, however long the others run.
    if (_startEffect && !_startEffect->animations.empty())
        _startEffect->animations.front().onAnimationFinish.AddListener(this, &TeleportSpell::StartTeleport);
    if (_finishEffect && !_finishEffect->animations.empty())
        _finishEffect->animations.front().onAnimationFinish.AddListener(this, &TeleportSpell::FinishTeleport);
}

std::string TeleportSpell::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return NumberExtention::ToText(_teleportStartDistance);
}

void TeleportSpell::Affect(Skill* target, Vec3 position, const Quat&, Vec3) {
    if (const Enemy* enemy = target ? Zorvan::Cast<Enemy>(target->GetOwner()) : nullptr; enemy && enemy->IsBoss())
        return;
    // With its own body as the target, a jump without a target passes the null check in
    // StartTeleport.
    if (!target && _teleportSelf) target = GetProxy();
    const Node& node = GetNode();
    // Distances up to 0.01 switch this check off. With 3, a target 2 units away ends the call
    // here, before Release, so a teleport that is already running goes on.
    if (target && _teleportStartDistance > 0.01f &&
        TransformExtention::IsInRange2D(node.GetPosition(), target->GetNode().GetPosition(), _teleportStartDistance))
        return;

    // Ends a previous teleport before its state is overwritten. Otherwise its fighter could stay
    // stunned or invisible.
    Release();
    teleportTarget = target;
    ProcedureNode::PlayEffect(_emitEffect, node.GetPosition(), node.GetRotation());
    // Without a start effect the move happens within this call, and the target is never hidden.
    if (!_startEffect) {
        StartTeleport();
        return;
    }
    _startEffect->Play(_teleportSelf ? _startEffect->GetNode().GetPosition() : position, Upright);
    hiddenCharacter = _hideTarget && target ? target->GetOwner() : nullptr;
    if (hiddenCharacter) hiddenCharacter->SetModelVisible(false);
}

void TeleportSpell::StartTeleport() {
    // Release clears the target, so an animation that ends after a cancelled teleport moves
    // nobody.
    if (!teleportTarget) return;
    BattleCharacter* moved = _teleportSelf ? GetOwner() : teleportTarget->GetOwner();
    // No finish effect will follow in this case, so the state is cleared here.
    if (!moved || !moved->movement)
        Release();
    else if (!_teleportSelf)
        PlayFinish(Pull(*moved));
    else
        PlayFinish(_controlDirection ? JumpAhead(*moved) : JumpToTarget(*moved));
}

Vec3 TeleportSpell::JumpAhead(BattleCharacter& owner) {
    owner.movement->EnableCollision(false);
    owner.movement->MoveDelta(GetSteeredDirection(owner), _teleportMaxDistance);
    owner.movement->EnableCollision(true);
    Hold(owner);
    // The position is read after the move, because the owner may end up short of the full
    // distance.
    return owner.GetNode().GetPosition();
}

// Lands one unit from the target, on the side of the spell. With the spell at x = 0 and the target
// at x = 10, the landing is at 9. A maximum of 6 shortens that to 6. Unlike the other two moves,
// this one doesn't stun the fighter.
Vec3 TeleportSpell::JumpToTarget(BattleCharacter& owner) const {
    const Vec3 from = GetNode().GetPosition(), to = teleportTarget->GetNode().GetPosition();
    Vec3 landing = StepTowards(to, from);
    if (_teleportMaxDistance > 0 && Length(Vec2(landing - from)) > _teleportMaxDistance)
        landing = from + Vec3(Normalized(Vec2(to - from)) * _teleportMaxDistance, 0);
    owner.movement->SetPosition2D(landing);
    return landing;
}

// The mirror image of JumpToTarget: with the spell at x = 0 and the victim at x = 8, the victim
// lands at 1. It stays stunned until Release.
Vec3 TeleportSpell::Pull(BattleCharacter& victim) {
    const Vec3 landing = StepTowards(GetNode().GetPosition(), teleportTarget->GetNode().GetPosition());
    victim.movement->SetPosition2D(landing);
    Hold(victim);
    return landing;
}

void TeleportSpell::PlayFinish(Vec3 point) {
    if (_finishEffect)
        _finishEffect->Play(_teleportSelf && _startEffect ? _startEffect->GetNode().GetPosition() : point, Upright);
    else
        FinishTeleport();
}

void TeleportSpell::Hold(BattleCharacter& character) {
    heldBody = character.proxySkill;
    heldBody->breakStun = true;
}

// Each pointer is cleared as it is read, so further calls do nothing. That matters because a new
// Affect, OnDisable and the end of the teleport all come here.
void TeleportSpell::Release() {
    if (ProxySkill* body = std::exchange(heldBody, nullptr)) body->breakStun = false;
    if (BattleCharacter* character = std::exchange(hiddenCharacter, nullptr)) character->SetModelVisible(true);
    teleportTarget = nullptr;
}

} // namespace Zorvan::Game::Earlier
