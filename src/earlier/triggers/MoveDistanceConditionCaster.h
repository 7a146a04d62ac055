#pragma once

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Watches its parent move. With a distance it casts each time that much way is covered. With a time it casts while the
/// parent moves and withdraws its skill's spell after that long a rest; with invert it casts after the rest instead,
/// and withdraws at the first step.
class MoveDistanceConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(MoveDistanceConditionCaster, ConditionCaster)
public:
    float moveDistance = 0;
    float moveTime = 0; ///< Seconds.

    void OnCreate() override { SetEnabled(false); }
    void OnLateFrame() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    /// On a procedure, it watches that procedure from now on.
    void StartCast(Skill* user) override;
    void StopCast(Skill* user) override;

private:
    bool _invert = false;
    Vec2 previousPosition = Vec2(0);
    float moveLength = 0, moveDuration = 0;

    void CountDistance(float step, bool hasMoved);
    void CountTime(bool hasMoved);
};

} // namespace Zorvan::Game::Earlier
