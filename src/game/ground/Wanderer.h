#pragma once

#include "framework/basics/RandRange.h"
#include "game/ground/Walker.h"

namespace Zorvan::Game {

/// Strolls about the place where it began: it walks a little, looks around, and walks on.
class Wanderer final : public Walker {
    ZORVAN_CLASS(Wanderer, Walker)
public:
    void OnStart() override;
    void OnFrame() override;

private:
    /// How far it goes from its home, and how many seconds it walks and rests at a time.
    float reach = 2;
    Runtime::RandFloat walkTime{0.5f, 1.5f}, restTime{1, 3};

    Vec2 home = Vec2(0), direction = Vec2(0);
    double nextTurn = 0;

    void Turn();
};

} // namespace Zorvan::Game
