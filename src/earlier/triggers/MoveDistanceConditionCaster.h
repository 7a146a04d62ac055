#pragma once

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Reacts to the movement of the fighter to whom this caster is attached. If moveDistance is set, casts each time the
/// fighter has covered that distance. Otherwise casts while the fighter moves, and ends the effect of the spell when
/// the fighter has rested for moveTime seconds.
class MoveDistanceConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(MoveDistanceConditionCaster, ConditionCaster)
public:
    float moveDistance = 0; ///< The distance, in units, after which the spell is cast. If it is 0, moveTime is used.
    /// How long the fighter must rest, in seconds, before the effect of the spell is ended. Only used if moveDistance
    /// is 0.
    float moveTime = 0;

    void OnCreate() override { SetEnabled(false); }
    void OnLateFrame() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    /// If this caster belongs to a bullet, area or buff, starts to measure the movement of that object. Does nothing if
    /// the caster belongs to any other skill.
    void StartCast(Skill* user) override;
    void StopCast(Skill* user) override;

private:
    /// If true, moveTime works the other way round: casts when the fighter has rested, and ends the effect when the
    /// fighter moves.
    bool _invert = false;
    Vec2 previousPosition = Vec2(0);
    float moveLength = 0, moveDuration = 0;

    void CountDistance(float step, bool hasMoved);
    void CountTime(bool hasMoved);
};

} // namespace Zorvan::Game::Earlier
