/*
 * Turns a direction into movement and animation. OnCreate looks up the animator and the length of
 * its running clip once, and Walk uses both. Without an animator the character still moves.
 */
#include "game/ground/Walker.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/StateController.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(Walker);

namespace {

constexpr int MoveId = HashName("move"), RunSpeedId = HashName("runSpeed");
constexpr int Obstacles = 1 << Layers::Sprite | 1 << Layers::Block | 1 << Layers::Wall;
/// Slower than this counts as standing.
constexpr float LeastPace = 0.1f;

float GetLengthOfRun(const Animator& body) {
    const AnimatorController* controller = body.GetController();
    const StateController* states = controller ? controller->GetStates() : nullptr;
    const int run = states ? states->FindClip("CharacterRun") : -1;
    return run >= 0 ? controller->GetClip(run)->GetLength() : 0;
}

} // namespace

void Walker::OnCreate() {
    KinematicMovement::OnCreate();
    SetLayerMask(Obstacles);
    body = GetNode().GetBelow<Animator>();
    if (body) runLength = GetLengthOfRun(*body);
}

void Walker::Walk(Vec2 direction) {
    // Longer directions count as 1: (1, 1) is about 1.41 long but gives a pace of 1.
    const float pace = std::min(Length(direction), 1.0f);
    const bool isWalking = pace > LeastPace;
    if (isWalking) Move2D(direction, pace * GetSpeed());
    if (!body) return;
    // Set before the return below, so that the body also learns that it stands.
    body->SetInteger(MoveId, isWalking);
    if (!isWalking) return;
    // One round of the clip for each unit of the way.
    body->SetFloat(RunSpeedId, runLength * pace * GetSpeed());
    // On a nearly vertical way the body keeps the side it faced last.
    if (std::abs(direction.x) > LeastPace)
        body->GetNode().SetLocalRotation(RotationAbout({0, 1, 0}, direction.x < 0 ? 180 : 0));
}

} // namespace Zorvan::Game
