#pragma once

#include <vector>

#include "earlier/effects/SpriteModel.h"
#include "framework/actors/ActorComponent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class EdgeCollider;
class LineRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class BulletTrailEffectPlayer;

/// Draws a bullet's sprite stretched along the path that the bullet has flown. BulletTrailEffectPlayer uses this class
/// to draw a trail without a bullet.
class BulletTrail : public ActorComponent {
    ZORVAN_CLASS(BulletTrail, ActorComponent)
public:
    /// A point of the path that the bullet has flown.
    struct Vertex {
        Vec3 position;
        float nextDistance = 0; ///< The distance to the next newer point.
        double time = 0;        ///< The game time at which the point was added.
    };

    Ptr<Bullet> bullet;
    SpriteModel model;        ///< The bullet's sprite. Its renderer is hidden while the line shows the sprite.
    float trailLength = 5;    ///< The maximum length of the path.
    float emitTrailDelay = 0; ///< Seconds from the start of the movement until the trail is drawn.

    void OnCreate() override;
    void OnFrame() override;

    void Init(Bullet& newBullet);
    void Init(BulletTrailEffectPlayer& effectPlayer);
    void InitTrail();
    /// Creates a path behind the bullet, as if the bullet had already flown _emitLength units.
    void InitVertex();
    /// Starts to draw the trail of a bullet.
    void Emit(Bullet& newBullet);
    /// Starts to draw a trail without a bullet. The first point of the trail is half of trailLength away from the
    /// line's node, in the given direction.
    void Emit(Vec2 direction);
    /// Nothing calls this function.
    void Stop() {}
    void SetVisible(bool value);

    /// Adds the current position to the path, and removes points that are too old or too far back.
    void UpdateVertex();
    void UpdateCollider();
    /// Flips the sprite vertically.
    void Flip();

    /// Hides the trail and shows the sprite again. The sprite's fade clip then ends the bullet.
    void SpriteFade(Bullet& newBullet);
    /// Stops the bullet, waits until the end of the trail has reached it, and then ends the bullet.
    void DurationFade(Bullet& newBullet);
    /// Called by a clip. Pushes the bullet forwards by _fadeDragSpeed, and stops it.
    void Drag();
    /// Called by a clip. Ends the bullet.
    void Dead();

    /// Returns whether there is a sprite, and an active line on which it can be drawn.
    bool IsTrailValid() const;
    int GetMaxPathRecordCount() const;

    static void SetMaterialSpriteTexture(Material& material, const Sprite& sprite);

private:
    Ptr<LineRenderer> _trail;         ///< If null, the line on this node is used.
    Ptr<EdgeCollider> _trailCollider; ///< This collider takes the shape of the path. May be null.
    float _flipSpeed = 0;             ///< How often the sprite is flipped per second.
    float _fadeDragSpeed = 1;         ///< How far Drag pushes the bullet forwards.
    float _trailStartWidth = 1, _trailEndWidth = 1;
    float _emitLength = 0;            ///< The trail of a new bullet already has this length.
    float _pathRecordDistance = 0.5f; ///< The distance between two points. Must be above 0.
    float _pathFadeDuration = 0;      ///< Seconds after which a point is removed. 0 means never.
    /// If true, the points are exactly _pathRecordDistance apart, whatever the frame rate is.
    bool _fixedSegment = false;

    CoroutineTask flipTask{*this};
    std::vector<Vertex> pathVertexList; ///< The points of the path, the oldest first.
    /// A copy of the newest point's position.
    Vec3 newestPosition = Vec3(0);
    float pathLength = 0;
    /// The sprite in the line's material, or null. The pointer is only compared with other pointers and never
    /// dereferenced, since the sprite may no longer exist.
    const Sprite* shownSprite = nullptr;
    bool isShownFlipped = false;
    bool isAnimated = false; ///< True if a clip may change the sprite while the trail is drawn.

    Vec3 GetLinePosition() const;
    void Append(Vec3 position, float distance);
    /// Adds the points that the bullet has passed. Returns whether the path has changed.
    bool Record();
    /// Removes points that are too old or too far back. Returns whether the path has changed.
    bool Trim();
    void StartDrawing();
    /// Copies the renderer's sprite into the line's material, unless the line already shows it.
    void ShowPicture();
};

} // namespace Zorvan::Game::Earlier
