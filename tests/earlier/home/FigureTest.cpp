/*
 * Checks two figures of the home: the captain, who earns wisdom over time, and the friend, who
 * comes, walks a path and leaves. Both tests let frames pass and then read the state of the figure
 * or of the purse.
 */
#include "earlier/EarlierGameTest.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/home/Captain.h"
#include "earlier/home/Dramatic.h"
#include "earlier/home/Friend.h"
#include "earlier/player/PlayerInventory.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

using FigureTest = EarlierGameTest;

TEST_F(FigureTest, TheCaptainGainsWisdomWhileHiddenAndDuringAPause) {
    Captain& captain = *ReachHome().playerController->captain;
    PlayerInventory& inventory = *PlayerInventory::GetMain();
    // Taking far more than there is empties the purse, so the 2 at the end is the captain's gain
    // alone.
    inventory.AddWisdom(-100000);
    captain.SetAlive(false);
    EXPECT_FALSE(captain.body->IsActive());
    EXPECT_FALSE(captain.bodyCollider->HasCollision());

    Time::SetScale(0);
    Driver::Play(24, 10);
    // The scale is shared by the whole game and has to be put back, or it would stand still for
    // whatever runs next.
    Time::SetScale(1);
    EXPECT_EQ(inventory.wisdom.value, 2);
}

TEST_F(FigureTest, TheFriendArrivesWalksHerPathOnceAndLeaves) {
    const Ptr<Friend> visitor = &Instantiate(*Assets::Load<Friend>("earlier/home/friend.json"));
    visitor->Init();
    EXPECT_FALSE(visitor->model.IsEnabled());
    PlayUntil("her arrival", [&] { return visitor->model.IsEnabled(); });

    std::vector<Ptr<Node>> path;
    for (const Vec3 point : {Vec3(4.4f, 0, 0), Vec3(4.4f, 2, 0), Vec3(-1, 2, 0)})
        path.emplace_back(&Node::Make("Point"))->SetPosition(point);
    visitor->moveSpeed = 8; // At 30 frames a second, whole steps would jump over the first point.
    int arrivals = 0;
    visitor->dramaticAIController->MoveAlongPath(path, [&] { ++arrivals; });
    // From the origin the path is 4.4 + 2 + 5.4 = 11.8 long, about 1.5 seconds at this speed. The
    // remaining time would show a second arrival.
    Driver::Play(3, 30);
    EXPECT_EQ(arrivals, 1);
    EXPECT_LT(Length(visitor->GetNode().GetPosition() - Vec3(-1, 2, 0)), 0.1f);

    // She turns to whoever stands near, and back when that one leaves.
    visitor->aimTarget = path[0];
    // She stands at -1. At -2 the target is close on her left and she faces it; at -7 it is six
    // away, so she turns back to the right.
    for (const auto& [x, facing] : {std::pair(-2.0f, -1.0f), {-7.0f, 1.0f}}) {
        path[0]->SetPosition({x, 2, 0});
        Driver::Step();
        EXPECT_NEAR(visitor->body->GetRight().x, facing, 0.01f);
    }

    visitor->FlyOut();
    PlayUntil("her to be gone", [&] { return !visitor; });
}

} // namespace Zorvan::Game::Earlier
