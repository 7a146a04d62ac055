/*
 * Draws a band behind a moving node from a list of timed points. Emit starts a fresh path, and
 * UpdateTrail then records new points, drops outdated ones and redraws the line if either step
 * changed the list. pathLength is the sum of all nextDistance values, so code that adds or removes
 * points must keep the two in step. Finish disables the line, which also ends the recording.
 */
#include "game/ammo/LineTrail.h"

#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Time.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(LineTrailBranch) {
    ZORVAN_REQUIRED(_lineRender);
    ZORVAN_OPTIONAL(_spriteRender, _flipSpeed, _trailLength, _trailStartWidth, _trailEndWidth, _emitLength,
                    _emitTrailDelay, _pathRecordDistance, _pathFadeDuration, _fixedSegment);
    ZORVAN_METHODS(Dead, Drag, Flip);
}

void LineTrailBranch::Construct() {
    SkillBranch::Construct();
    // GetMaxPathRecordCount divides by this distance, so it must not be 0.
    _pathRecordDistance = std::max(_pathRecordDistance, 0.01f);
    // Reserves memory for the longest trail, so that no more is allocated while the trail is drawn.
    pathVertexList.reserve(static_cast<std::size_t>(GetMaxPathRecordCount()) + 2);
    _lineRender->SetPointCount(GetMaxPathRecordCount() + 1);
    ClearPath();
    if (_spriteRender) {
        spriteAnimator = _spriteRender->Get<Animator>();
        SetMaterialSpriteTexture(_lineRender->GetMaterial(), _spriteRender->sprite);
    }
    SetEnabled(false);
}

void LineTrailBranch::Init(FProbe* probe) {
    SkillBranch::Init(probe);
    _lineRender->SetEnabled(false);
    if (!_spriteRender) return;
    // The sprite stays hidden while the band is drawn, until Finish shows it. The flag below may
    // still be set from the Finish of an earlier life.
    _spriteRender->SetEnabled(false);
    SetSpriteFading(false);
}

void LineTrailBranch::Clear(FProbe* probe) {
    // The routine holds a pointer to this object and may still run if the trail is cleared without
    // Finish.
    flipTask.Stop();
    ClearPath();
    SkillBranch::Clear(probe);
}

void LineTrailBranch::Emit(FProbe*) {
    InitTrail();
    if (spriteAnimator && spriteAnimator->HasState(HashName("Idle"))) spriteAnimator->Play(HashName("Idle"));
    // Ends the routine of an earlier Emit, since two of them would flip the sprite too often.
    flipTask.Stop();
    // A speed of 4 flips the sprite every 0.25 seconds, the first time without delay. The limit
    // also keeps the division away from 0.
    if (_spriteRender && _flipSpeed > 0.01f)
        flipTask = ComponentExtension::InvokeRepeating(
            *this, [this] { Flip(); }, 0, 1 / _flipSpeed);
}

void LineTrailBranch::Emit(Vec2 direction, FProbe*) {
    InitTrail();
    // Must follow InitTrail, which empties the list. With a length of 5 and a direction of length
    // 1, the point lies 2.5 units away.
    pathVertexList.push_back(
        {Vec2(_lineRender->GetNode().GetPosition()) + direction * _trailLength * 0.5f, 0, Time::GetNow()});
}

void LineTrailBranch::Finish(FProbe* probe) {
    _lineRender->SetEnabled(false);
    ClearPath();
    if (!_spriteRender) return stopEvent(probe);
    _spriteRender->SetEnabled(true);
    SetSpriteFading(true);
    flipTask.Stop();
}

void LineTrailBranch::Flip() {
    if (_spriteRender) _spriteRender->isFlippedY = !_spriteRender->isFlippedY;
}

void LineTrailBranch::SetSpriteFading(bool value) {
    if (spriteAnimator && spriteAnimator->HasState(HashName("Fade"))) spriteAnimator->SetBool(HashName("fade"), value);
}

void LineTrailBranch::SetMaterialSpriteTexture(Material& material, const Sprite* sprite) {
    if (!sprite) return;
    // A sprite can be a part of a larger texture, so offset and scale limit the material to that
    // part.
    const Rect part = sprite->GetTextureRect();
    material.SetTexture(&sprite->GetTexture());
    material.SetTextureOffset(Vec2(part.x, part.y));
    material.SetTextureScale(part.GetSize());
}

int LineTrailBranch::GetMaxPathRecordCount() const {
    // Rounds up: a length of 5 with a distance of 0.3 gives 17.
    return static_cast<int>(std::ceil(_trailLength / _pathRecordDistance));
}

void LineTrailBranch::InitTrail() {
    _lineRender->SetEnabled(true);
    _lineRender->startWidth = _trailStartWidth;
    _lineRender->endWidth = _trailEndWidth;
    InitVertex();
    if (!_spriteRender) return;
    _lineRender->startColor = _spriteRender->color;
    _lineRender->endColor = _spriteRender->color;
}

void LineTrailBranch::InitVertex() {
    ClearPath();
    const int count = static_cast<int>(std::ceil(_emitLength / _pathRecordDistance));
    // Without an emit length the path stays empty, and the next UpdateTrail adds the first point.
    if (count <= 0) return;
    // Dividing by the rounded count keeps the step at or below the record distance: 1 unit at 0.3
    // gives 4 points, 0.25 apart.
    const Vec3 back =
        -(GetOwner() ? GetOwner()->GetNode() : GetNode()).GetRight() * (_emitLength / static_cast<float>(count));
    // Counts down so that the farthest point goes in first and the last one lies at the line's
    // position, which keeps the oldest point at the front.
    for (int i = count; i-- > 0;)
        pathVertexList.push_back(
            {_lineRender->GetNode().GetPosition() + back * static_cast<float>(i), 0, Time::GetNow()});
}

void LineTrailBranch::ClearPath() {
    pathVertexList.clear();
    pathLength = 0;
    if (_lineRender) _lineRender->SetPointCount(0);
}

void LineTrailBranch::UpdateTrail() {
    if (!_lineRender->IsEnabled()) return;
    if (_spriteRender) {
        // Repeated on each update, because an animation can change the sprite's picture.
        SetMaterialSpriteTexture(_lineRender->GetMaterial(), _spriteRender->sprite);
        _lineRender->GetNode().SetLocalScale(Vec3(1, _spriteRender->isFlippedY ? -1 : 1, 1));
    }
    UpdateVertex();
}

void LineTrailBranch::UpdateVertex() {
    const bool hasGrown = RecordVertices(_lineRender->GetNode().GetPosition());
    // DropVertices stands first, because the || would otherwise skip it whenever a point was
    // added.
    if (DropVertices() || hasGrown) Redraw();
}

bool LineTrailBranch::RecordVertices(Vec2 position) {
    if (pathVertexList.empty()) {
        pathVertexList.push_back({position, 0, Time::GetNow()});
        return true;
    }
    const Vec2 last = pathVertexList.back().position;
    const float distance = Length(position - last);
    // The distance counts from the last recorded point, not from the last frame, so slow movement
    // adds up until it is enough.
    if (distance <= _pathRecordDistance) return false;
    if (!_fixedSegment) {
        Append(position, distance);
        return true;
    }
    // If the bullet has moved very far, omits the oldest new points, because DropVertices would remove them at once.
    const int count = static_cast<int>(distance / _pathRecordDistance);
    // A move of 0.5 with a record distance of 0.2 gives points at 0.2 and 0.4. The remaining 0.1
    // counts toward the next call.
    const Vec2 step = (position - last) * (_pathRecordDistance / distance);
    // With a maximum of 25 and a count of 40, the loop runs from 16 to 40 and adds 25 points.
    for (int i = std::max(count - GetMaxPathRecordCount(), 0) + 1; i <= count; ++i) {
        const Vec2 next = last + step * static_cast<float>(i);
        // Measured anew, because the first gap is longer when points were omitted: 3.2 units if
        // the loop starts at 16 with a distance of 0.2.
        Append(next, Length(next - pathVertexList.back().position));
    }
    return true;
}

void LineTrailBranch::Append(Vec2 position, float distance) {
    // The list must not be empty here. The point that was the newest now gets its distance to the
    // next one.
    pathVertexList.back().nextDistance = distance;
    pathLength += distance;
    pathVertexList.push_back({position, 0, Time::GetNow()});
}

bool LineTrailBranch::DropVertices() {
    const int most = GetMaxPathRecordCount();
    const auto isDue = [&](auto oldest) {
        const auto left = pathVertexList.end() - oldest;
        const bool isOld = _pathFadeDuration > 0.01f && Time::GetNow() - oldest->time > _pathFadeDuration;
        // The newest point always stays, so the loop below stops before the end and RecordVertices
        // has a point to measure from. The list must hold a point already, because isOld reads it
        // before this test.
        return left > 1 && (isOld || pathLength > _trailLength || left > most);
    };
    auto kept = pathVertexList.begin();
    // The length shrinks inside the loop, so each test sees what is left: with a limit of 5, a
    // length of 5.3 and gaps of 0.2, two points go and 4.9 remains.
    for (; isDue(kept); ++kept) pathLength -= kept->nextDistance;
    if (kept == pathVertexList.begin()) return false;
    pathVertexList.erase(pathVertexList.begin(), kept);
    return true;
}

void LineTrailBranch::Redraw() {
    const Chunk* owner = GetOwner();
    const float height = owner ? owner->GetNode().GetPosition().z + owner->GetNode().GetLocalPosition().z : 0;
    // Decides which end of the path gets index 0 and thus the start width. With three points and
    // the newest first, the oldest gets index 2.
    const bool isNewestFirst = !_spriteRender || _spriteRender->isFlippedX;
    const int count = static_cast<int>(pathVertexList.size());
    LineRenderer& line = *_lineRender;
    line.SetPointCount(count);
    for (int i = 0; i < count; ++i)
        line.SetPoint(isNewestFirst ? count - 1 - i : i,
                      Vec3(pathVertexList[static_cast<std::size_t>(i)].position, height));
}

} // namespace Zorvan::Game
