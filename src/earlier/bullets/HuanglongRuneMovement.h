#pragma once

#include "earlier/Forward.h"
#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Game::Earlier {

class HuanglongRuneField;

/// Makes a rune of the boss Huanglong slide across the arena when the boss's wind hits it.
class HuanglongRuneMovement : public TranslateMovement {
    ZORVAN_CLASS(HuanglongRuneMovement, TranslateMovement)
public:
    Ptr<Bullet> bullet;
    Int2 cell = Int2(0); ///< The rune's cell in the grid, or the cell to which the rune is sliding.

    void OnCreate() override;
    void OnFrame() override;
    /// Slides the rune by cellOffset cells: to the right if cellOffset is positive, and to the left if it is negative.
    /// The slide takes 1 / speed seconds.
    void Blow(HuanglongRuneField& runeField, int cellOffset);

private:
    Ptr<Node> _effectTransform; ///< The node of the rune's visual effect. Hidden while the rune slides.

    bool moving = false;
    float moveTime = 0, duration = 0;
    Vec2 startPosition = Vec2(0), targetPosition = Vec2(0);

    void ShowSliding(bool isSliding, bool isFlipped);
};

} // namespace Zorvan::Game::Earlier
