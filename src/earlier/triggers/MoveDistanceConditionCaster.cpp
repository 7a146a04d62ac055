/*
 * Compares the position of one object from frame to frame and turns its movement into casts.
 * Attach and StartCast choose the object by setting the skill's target, store its position and
 * enable the caster. OnLateFrame then measures the step and passes it to CountDistance if
 * moveDistance is set, otherwise to CountTime if moveTime is set. previousPosition, moveLength and
 * moveDuration carry the state between frames.
 */
#include "earlier/triggers/MoveDistanceConditionCaster.h"

#include <cmath>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(MoveDistanceConditionCaster, moveDistance, moveTime, _invert);

void MoveDistanceConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (!parent) return;
    skill->SetTarget(parent);
    previousPosition = Vec2(parent->GetNode().GetPosition());
    moveLength = moveDuration = 0;
    SetEnabled(true);
}

void MoveDistanceConditionCaster::Detach(Skill* parent) {
    ConditionCaster::Detach(parent);
    SetEnabled(false);
}

void MoveDistanceConditionCaster::DetachAll() {
    // With moveTime, the spell would have been ended by the next rest or step, which is no longer watched.
    if (IsEnabled() && skill && moveDistance <= 0.01f) StopCast(GetProxy());
    SetEnabled(false);
    ConditionCaster::DetachAll();
}

std::string MoveDistanceConditionCaster::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                                      ItemQuality quality) {
    if (name == "moveDistance") return NumberExtention::ToText(moveDistance);
    if (name == "moveTime") return NumberExtention::ToText(moveTime);
    return ConditionCaster::GetAttribute(stream, name, index, quality);
}

void MoveDistanceConditionCaster::StartCast(Skill*) {
    if (!skill->Is<ProcedureNode>()) return;
    skill->SetTarget(skill);
    SetEnabled(true);
    if (const ProxySkill* body = GetProxy()) previousPosition = Vec2(body->GetNode().GetPosition());
}

// A procedure node that is its own target was set up by StartCast, so stopping just ends the
// measuring. In the other case, the effect of the spell is ended.
void MoveDistanceConditionCaster::StopCast(Skill*) {
    if (skill == skill->GetTarget() && skill->Is<ProcedureNode>())
        SetEnabled(false);
    else if (skill->spell)
        skill->spell->Defect(GetProxy());
}

void MoveDistanceConditionCaster::OnLateFrame() {
    const Skill* target = skill ? skill->GetTarget() : nullptr;
    // previousPosition stays as it is while time stands still, so a move made in a pause is
    // counted in the first frame after it.
    if (!target || Time::GetScale() == 0) return;
    const Vec2 position(target->GetNode().GetPosition());
    const float step = Length(position - previousPosition);
    const bool hasMoved = step > 0.01f;
    // Smaller steps leave previousPosition alone, so slow movement adds up. At 0.004 units per
    // frame, the third frame measures 0.012 and counts as a move.
    if (hasMoved) previousPosition = position;
    if (moveDistance > 0.01f)
        CountDistance(step, hasMoved);
    else if (moveTime > 0.01f)
        CountTime(hasMoved);
}

void MoveDistanceConditionCaster::CountDistance(float step, bool hasMoved) {
    if (hasMoved) moveLength += step;
    // With moveDistance 5, a moveLength of 4 and a step of 2 make 6, and ceil(2 / 5) gives one
    // cast. A step of 12 gives ceil(2.4), three casts. The surplus is dropped.
    if (moveLength <= moveDistance) return;
    // One long step can lead to several casts. The distance from earlier frames isn't counted here.
    for (int casts = static_cast<int>(std::ceil(step / moveDistance)); casts > 0; --casts) Answer();
    moveLength = 0;
}

void MoveDistanceConditionCaster::CountTime(bool hasMoved) {
    if (!hasMoved) {
        moveDuration += Time::GetDelta();
        if (moveDuration <= moveTime) return;
        moveDuration = 0;
    }
    // A moving frame gets here at once, a resting frame only when moveDuration has passed
    // moveTime. Without _invert, the first casts and the second stops; with _invert, they swap.
    if (hasMoved != _invert)
        Answer();
    else
        StopCast(GetProxy());
}

} // namespace Zorvan::Game::Earlier
