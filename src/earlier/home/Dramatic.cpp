/*
 * Plays scripted walks of a friend at home. StartControl lets the scene load its data and play;
 * the welcome scene then hands its path back to the controller. OnFrame walks towards one point at
 * a time, and each arrival calls MoveNextPath until the path ends and the conversation starts.
 */
#include "earlier/home/Dramatic.h"

#include <algorithm>

#include "earlier/dungeon/HomeRoom.h"
#include "earlier/guide/HomeCinema.h"
#include "earlier/home/Friend.h"
#include "earlier/scenery/MovieStage.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(WelcomeFriendDramatic);
ZORVAN_FIELDS(DramaticAIController, dramatic, _stopDistance);

Pawn* FriendDramatic::GetPawn() const { return friendPawn; }
void FriendDramatic::SetPawn(Pawn* value) { friendPawn = Cast<Friend>(value); }

void WelcomeFriendDramatic::Load() {
    const HomeGameMode* home = HomeGameMode::GetMain();
    const HomeRoom* room = home && home->stage ? home->stage->room.Get() : nullptr;
    if (room && room->welcomeMovieStage) movePath = room->welcomeMovieStage->welcomeMovePath;
}

void WelcomeFriendDramatic::Play() {
    if (!friendPawn) return;
    // With an empty path there is nothing to walk, so the conversation starts at once.
    friendPawn->dramaticAIController->MoveAlongPath(movePath, [] {
        const HomeGameMode* home = HomeGameMode::GetMain();
        if (home && home->homeCinema) home->homeCinema->PlayWelcomeConversation();
    });
}

// The controller.

void DramaticAIController::OnCreate() {
    if (!dramatic) dramatic = Get<Dramatic>();
}

void DramaticAIController::OnPossess() {
    OnCreate(); // If the friend was created first, OnCreate has not run yet.
    pawn = Cast<Friend>(GetPawn());
    if (dramatic) dramatic->SetPawn(pawn);
}

// Needs the pawn from OnPossess. Without a movement the friend doesn't walk, but can still look at
// her target.
void DramaticAIController::Init() { _movement = pawn ? Cast<KinematicMovement>(pawn->GetMovement()) : nullptr; }

void DramaticAIController::StartControl() {
    if (!dramatic) return;
    dramatic->Load();
    dramatic->Play();
}

void DramaticAIController::MoveTo(Vec3 position, bool ahead) {
    moveTargetPosition = position;
    moving = true;
    movingAhead = ahead;
}

void DramaticAIController::MoveToThen(Vec3 position, bool ahead, std::function<void()> moveFinished) {
    moveFinishedDelegate = std::move(moveFinished);
    MoveTo(position, ahead);
}

void DramaticAIController::MoveAlongPath(std::vector<Ptr<Node>> path, std::function<void()> movePathFinished) {
    movePathFinishedDelegate = std::move(movePathFinished);
    movePath = std::move(path);
    // MoveNextPath uses each node without a check, so null nodes have to go first.
    std::erase(movePath, nullptr);
    nextPathPoint = 0;
    MoveNextPath();
}

void DramaticAIController::MoveNextPath() {
    // The index moves on before the walk starts, so the next arrival finds the following node. For
    // two nodes this runs three times: twice to walk and once to call the final action.
    if (nextPathPoint < movePath.size())
        MoveToThen(movePath[nextPathPoint++]->GetPosition(), true, [this] { MoveNextPath(); });
    else if (const std::function<void()> action = movePathFinishedDelegate)
        action();
}

void DramaticAIController::OnFrame() {
    if (!pawn) return;
    // Walking comes first, so a look target that is near enough overrides the walking direction.
    if (moving && _movement) Walk();
    AimTarget();
}

void DramaticAIController::Walk() {
    const Vec2 position = pawn->GetNode().GetPosition();
    const Vec2 way = Vec2(moveTargetPosition) - position;
    if (LengthSquared(way) < _stopDistance * _stopDistance) {
        // Cleared before the action runs, because the action may start the next walk and set it to
        // true again.
        moving = false;
        if (const std::function<void()> action = moveFinishedDelegate) action(); // The action may set the next action.
    }
    if (movingAhead) pawn->SetAimDirection(Normalized(way));
    // A step must not go past the target.
    const Vec2 rest = Vec2(moveTargetPosition) - position;
    // Uses the distance to the target as it is now, which the action may have changed. At speed 3
    // and 0.02 seconds a step is 0.06, but with 0.04 left it is cut to 0.04.
    _movement->MoveDelta(rest, std::min(pawn->moveSpeed * Time::GetDelta(), Length(rest)));
}

void DramaticAIController::AimTarget() {
    if (!pawn->aimTarget) return;
    const Vec2 way = Vec2(pawn->aimTarget->GetPosition() - pawn->GetNode().GetPosition());
    if (LengthSquared(way) >= pawn->GetSqrLookTargetDistance()) return pawn->ResetFaceDirection();
    pawn->SetAimDirection(Normalized(way));
    pawn->UpdateFaceDirection();
}

} // namespace Zorvan::Game::Earlier
