#pragma once

#include "earlier/Forward.h"
#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Game::Earlier {

class HuanglongRuneField;

/// Slides one of Huanglong's runes across the arena when the boss blows.
class HuanglongRuneMovement : public TranslateMovement {
    ZORVAN_CLASS(HuanglongRuneMovement, TranslateMovement)
public:
    Ptr<Bullet> bullet;
    Int2 cell = Int2(0); ///< Where in the arena's grid it lies, or is sliding to.

    void OnCreate() override;
    void OnFrame() override;
    /// Sends it two cells to the right for each step of the offset. That takes 1 / speed seconds.
    void Blow(HuanglongRuneField& runeField, int cellOffset);

private:
    Ptr<Node> _effectTransform; ///< Hidden while it slides.

    bool moving = false;
    float moveTime = 0, duration = 0;
    Vec2 startPosition = Vec2(0), targetPosition = Vec2(0);

    void ShowSliding(bool isSliding, bool isFlipped);
};

} // namespace Zorvan::Game::Earlier
