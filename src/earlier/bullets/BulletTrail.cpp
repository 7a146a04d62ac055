/*
 * Records the path of a moving node as a list of points and draws a line along it with the
 * bullet's sprite. Init prepares the line and the first points but leaves the component disabled;
 * Emit enables it. From then on OnFrame adds points at the newest end, removes them at the oldest
 * end, and rewrites the line and the collider if the path has changed. A bullet's trail ends
 * through SpriteFade, which brings the sprite back, or DurationFade, which lets the path run out
 * first.
 */
#include "earlier/bullets/BulletTrail.h"

#include <algorithm>

#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletMovement.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Time.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BulletTrail) {
    ZORVAN_OPTIONAL(model, _trail, _flipSpeed, _fadeDragSpeed, trailLength, _trailStartWidth, _trailEndWidth,
                    _emitLength, emitTrailDelay, _pathRecordDistance, _pathFadeDuration, _fixedSegment, _trailCollider);
    ZORVAN_METHODS(Drag, Dead);
}

void BulletTrail::OnCreate() {
    SetEnabled(false);
    // GetMaxPathRecordCount, InitVertex and Record divide by this distance, so it must not stay at
    // 0.
    if (_pathRecordDistance > 0) return;
    Log::Error(GetNode().GetPath(), ": pathRecordDistance must be above 0, or the way would have no end of points");
    _pathRecordDistance = 0.5f;
}

void BulletTrail::Init(Bullet& newBullet) {
    bullet = &newBullet;
    model.GetComponents(*this);
    model.SetEnabled(false);
    if (!_trail) _trail = Get<LineRenderer>();
    if (newBullet.GetNode().IsActive()) InitTrail();
    SetEnabled(false);
}

void BulletTrail::Init(BulletTrailEffectPlayer&) {
    if (!_trail) _trail = Get<LineRenderer>();
    InitTrail();
    SetEnabled(false);
}

void BulletTrail::InitTrail() {
    constexpr Vec3 ToTheFront(0, 0, -0.1f);
    GetNode().Translate(ToTheFront, Space::World);
    // A line on this same node has already been moved by the call above, and must not be shifted
    // twice.
    if (IsTrailValid() && &_trail->GetNode() != &GetNode()) _trail->GetNode().Translate(ToTheFront, Space::World);
    if (_trail) {
        _trail->startWidth = _trailStartWidth;
        _trail->endWidth = _trailEndWidth;
    }
    InitVertex();
    if (_flipSpeed > 0.01f) {
        Flip();
        // With a _flipSpeed of 4, the sprite flips once at the start and then every 0.25 seconds.
        flipTask.InvokeRepeating([this] { Flip(); }, 1 / _flipSpeed, 1 / _flipSpeed);
    }
}

void BulletTrail::InitVertex() {
    const int room = GetMaxPathRecordCount() + 2; // a new point is added before the oldest one is removed
    pathVertexList.reserve(room);
    if (_trail) _trail->ReservePoints(room);
    if (!bullet) return;
    const int count = static_cast<int>(std::ceil(_emitLength / _pathRecordDistance));
    const Vec3 forwards(Vec2(bullet->GetNode().GetRight()), 0);
    // With an _emitLength of 2 and a record distance of 0.5, count is 4, and the points lie 1.5,
    // 1, 0.5 and 0 units behind the line's node. If _emitLength is 0, the loop does not run, so
    // nothing is divided by 0. The distance 0 keeps these points out of pathLength.
    for (int i = count - 1; i >= 0; --i)
        Append(GetLinePosition() - forwards * (_emitLength * static_cast<float>(i) / static_cast<float>(count)), 0);
}

void BulletTrail::Emit(Bullet& newBullet) {
    bullet = &newBullet;
    if (IsTrailValid()) {
        _trail->startColor = model.renderer->color;
        _trail->endColor = model.renderer->color;
    } else {
        model.SetEnabled(true);
    }
    StartDrawing();
}

void BulletTrail::Emit(Vec2 direction) {
    // With a trailLength of 5, this point lies 2.5 units away. Record then continues the path from
    // here to the line's node.
    Append(GetLinePosition() + Vec3(Normalized(direction) * trailLength * 0.5f, 0), 0);
    StartDrawing();
}

void BulletTrail::StartDrawing() {
    if (IsTrailValid()) {
        ShowPicture();
        isAnimated = model.renderer->GetNode().GetAbove<Animator>();
    }
    SetEnabled(true);
}

void BulletTrail::SetVisible(bool value) {
    if (_trail) _trail->SetEnabled(value);
}

void BulletTrail::OnFrame() {
    if (isAnimated && IsTrailValid()) ShowPicture();
    UpdateVertex();
}

void BulletTrail::ShowPicture() {
    const Sprite* sprite = model.renderer->sprite;
    const bool isFlipped = model.renderer->isFlippedY;
    // Skips the material if nothing has changed, as this can run in each frame. Callers check
    // IsTrailValid first, because the renderer and the line are used here without a null check.
    if (!sprite || (sprite == shownSprite && isFlipped == isShownFlipped)) return;
    shownSprite = sprite;
    isShownFlipped = isFlipped;
    Material& material = _trail->GetMaterial();
    SetMaterialSpriteTexture(material, *sprite);
    if (!isFlipped) return;
    // A line in world space ignores the scale of its node, so the texture is flipped instead.
    const Vec2 size = material.GetTextureScale();
    // For a part that starts at 0.25 and is 0.5 high, the offset becomes 0.75 and the scale -0.5,
    // so the same part is read from top to bottom.
    material.SetTextureOffset(material.GetTextureOffset() + Vec2(0, size.y));
    material.SetTextureScale(Vec2(size.x, -size.y));
}

void BulletTrail::SetMaterialSpriteTexture(Material& material, const Sprite& sprite) {
    const Rect part = sprite.GetTextureRect();
    material.SetTexture(&sprite.GetTexture());
    material.SetTextureOffset(Vec2(part.x, part.y));
    material.SetTextureScale(part.GetSize());
}

void BulletTrail::UpdateVertex() {
    const bool hasGrown = Record();
    // Trim comes first in the condition so that it also runs when Record has added nothing. A
    // resting bullet's trail can thus still fade by age.
    if (!Trim() && !hasGrown) return;
    if (_trail) {
        const int count = static_cast<int>(pathVertexList.size());
        _trail->SetPointCount(count);
        // The line starts at the newest point, so its start width and start color belong to the
        // bullet's end.
        for (int i = 0; i < count; ++i) _trail->SetPoint(i, pathVertexList[count - 1 - i].position);
    }
    UpdateCollider();
}

bool BulletTrail::Record() {
    const Vec3 position = GetLinePosition();
    if (pathVertexList.empty()) {
        Append(position, 0);
        return true;
    }
    const Vec3 last = newestPosition;
    const float distance = Length(position - last);
    if (!_fixedSegment) {
        if (distance > _pathRecordDistance) Append(position, distance);
        return distance > _pathRecordDistance;
    }
    // If the bullet is 1.7 units past the last point and the record distance is 0.5, three points
    // are added, at 0.5, 1 and 1.5. The remaining 0.2 counts in the next frame, since
    // newestPosition is the last added point. A distance of 0 gives no points, so the loop never
    // divides by it.
    const int count = std::min(static_cast<int>(distance / _pathRecordDistance), GetMaxPathRecordCount());
    for (int i = 1; i <= count; ++i)
        Append(last + (position - last) / distance * _pathRecordDistance * static_cast<float>(i), _pathRecordDistance);
    return count >= 1;
}

bool BulletTrail::Trim() {
    const std::size_t before = pathVertexList.size();
    while (pathVertexList.size() > 1) {
        const Vertex& oldest = pathVertexList.front();
        const bool isTooOld = _pathFadeDuration > 0.01f && Time::GetNow() - oldest.time > _pathFadeDuration;
        if (!isTooOld && pathLength <= trailLength && std::ssize(pathVertexList) <= GetMaxPathRecordCount()) break;
        // Must happen before the erase, because oldest refers to an element of the list. It keeps
        // pathLength equal to the sum of the distances between the remaining points.
        pathLength -= oldest.nextDistance;
        pathVertexList.erase(pathVertexList.begin());
    }
    return pathVertexList.size() != before;
}

void BulletTrail::Append(Vec3 position, float distance) {
    if (!pathVertexList.empty()) pathVertexList.back().nextDistance = distance;
    pathLength += distance;
    pathVertexList.push_back({position, 0, Time::GetNow()});
    newestPosition = position;
}

void BulletTrail::UpdateCollider() {
    if (!_trailCollider) return;
    std::vector<Vec2> points;
    // The path is in world space, but the collider takes points in its node's local space.
    for (auto vertex = pathVertexList.rbegin(); vertex != pathVertexList.rend(); ++vertex)
        points.emplace_back(_trailCollider->GetNode().ToLocalPoint(vertex->position));
    _trailCollider->SetPoints(std::move(points));
}

void BulletTrail::Flip() {
    if (!model.renderer) return;
    model.renderer->isFlippedY = !model.renderer->isFlippedY;
    if (IsTrailValid()) ShowPicture();
}

void BulletTrail::SpriteFade(Bullet& newBullet) {
    bullet = &newBullet;
    SetVisible(false);
    model.SetEnabled(true);
    if (model.animator) model.animator->SetBool(BulletAnimationId::fade, true);
    // Otherwise the timer would go on flipping the sprite during its fade clip.
    flipTask.Stop();
    if (BulletProjectileMovement* movement = newBullet.GetMovement()) movement->FadeMove(0);
}

void BulletTrail::DurationFade(Bullet& newBullet) {
    bullet = &newBullet;
    newBullet.StopMove();
    const float speed = newBullet.GetMovement() ? newBullet.GetMovement()->GetSpeed() : 0;
    float seconds = 0;
    if (speed > 0.01f && pathVertexList.size() > 1) {
        // Gives the points times at which they disappear one after the other.
        seconds = _pathFadeDuration = pathLength / speed;
        // With a pathLength of 2, a speed of 4 and 4 points, seconds is 0.5 and the points appear
        // to be 0.5, 0.375, 0.25 and 0.125 seconds old. Trim then finds them too old one by one,
        // 0.125 seconds apart.
        double time = Time::GetNow() - seconds;
        for (Vertex& vertex : pathVertexList)
            vertex.time = std::exchange(time, time + seconds / static_cast<double>(pathVertexList.size()));
    }
    ComponentExtension::Invoke(
        *this, [this] { Dead(); }, seconds);
}

void BulletTrail::Drag() {
    if (BulletProjectileMovement* movement = bullet ? bullet->GetMovement() : nullptr)
        movement->FadeMove(_fadeDragSpeed);
}

void BulletTrail::Dead() {
    if (bullet) bullet->Dead();
}

bool BulletTrail::IsTrailValid() const { return model.IsValid() && _trail && _trail->GetNode().IsActive(); }

int BulletTrail::GetMaxPathRecordCount() const {
    return static_cast<int>(std::ceil(trailLength / _pathRecordDistance));
}

Vec3 BulletTrail::GetLinePosition() const { return (_trail ? _trail->GetNode() : GetNode()).GetPosition(); }

} // namespace Zorvan::Game::Earlier
