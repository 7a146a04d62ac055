/*
 * Keeps the points of a jagged line in lineVertexList. A repeating routine rebuilds the whole list
 * with random offsets, while OnFrame overwrites just the first and last point and passes the list
 * to the LineRenderer.
 */
#include "framework/effects/Lightning.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/LineRenderer.h"
#include "framework/basics/Utility.h"
#include "framework/effects/ChildCollision.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(Lightning, trembleAnimation, vertexDistance, tremble, trembleScale, maxTremble, trembleSpeed,
              lightningWidth);

void Lightning::OnCreate() {
    line = Get<LineRenderer>();
    collider = GetNode().GetBelow<ChildCollision>();
    if (vertexDistance > 0) return;
    Log::Error(GetNode().GetPath(), ": vertexDistance must be above 0, or the line would be split forever");
    vertexDistance = 1;
}

void Lightning::OnEnable() {
    TargetLineComponent::OnEnable();
    // The list is still empty when the component is enabled before its first start, and OnStart
    // then starts the routine itself.
    if (!lineVertexList.empty()) OnStart();
}

void Lightning::OnStart() {
    // OnFrame writes to front() and back(), so the list must never be empty there.
    lineVertexList.resize(2);
    SetTrembleAnimation(trembleAnimation);
}

void Lightning::SetTrembleAnimation(bool value) {
    trembleAnimation = value;
    trembleRoutine.Stop();
    if (value)
        trembleRoutine = ComponentExtension::InvokeRepeating(
            *this, [this] { TrembleAnimation(); }, 0, 1 / trembleSpeed);
    else
        lineVertexList.resize(2);
}

void Lightning::OnFrame() {
    TargetLineComponent::OnFrame();
    lineVertexList.front() = GetStartPosition();
    lineVertexList.back() = GetTargetPosition();
    line->SetPoints(lineVertexList);
}

void Lightning::TrembleAnimation() {
    lineVertexList.clear();
    CollectVertex(GetStartPosition(), GetTargetPosition(), std::min(GetLength() * tremble * trembleScale, maxTremble));
    // CollectVertex adds just the start of each part, so the end of the line is still missing.
    lineVertexList.push_back(GetTargetPosition());
    if (collider) collider->CollisionContinue();
}

// Splits recursively, adding points in order from start to end. With an amplitude of 4 and a
// vertexDistance of 1, it splits at 4, 2 and 1 and stops at 0.5, which gives 8 parts.
void Lightning::CollectVertex(Vec3 from, Vec3 to, float amplitude) {
    if (amplitude < vertexDistance) {
        lineVertexList.push_back(from);
        return;
    }
    // Moves the middle aside, and then the middles of both halves by half as much.
    const float aside = Utility::Rand(0.0f, 1.0f) - 0.5f, upwards = Utility::Rand(0.0f, 1.0f) - 0.5f;
    const Vec3 middle((from.x + to.x) / 2 + aside * amplitude, (from.y + to.y) / 2 + upwards * amplitude, 0);
    CollectVertex(from, middle, amplitude / 2);
    CollectVertex(middle, to, amplitude / 2);
}

} // namespace Zorvan::Runtime
