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

/// Stretches a bullet's picture along the way that it has flown. An effect player also uses it, without a bullet.
class BulletTrail : public ActorComponent {
    ZORVAN_CLASS(BulletTrail, ActorComponent)
public:
    /// A point of the way.
    struct Vertex {
        Vec3 position;
        float nextDistance = 0; ///< To the next newer point.
        double time = 0;        ///< The game time at which it was passed.
    };

    Ptr<Bullet> bullet;
    SpriteModel model;        ///< The picture. Its renderer is hidden while the line stands in for it.
    float trailLength = 5;    ///< The longest that the way gets.
    float emitTrailDelay = 0; ///< Seconds from the bullet's first move until the way is drawn.

    void OnCreate() override;
    void OnFrame() override;

    void Init(Bullet& newBullet);
    void Init(BulletTrailEffectPlayer& effectPlayer);
    void InitTrail();
    /// Lays a stretch of way behind the bullet, as if it had come from there.
    void InitVertex();
    /// Begins to draw.
    void Emit(Bullet& newBullet);
    /// Begins to draw, from a point half its length away in the given direction.
    void Emit(Vec2 direction);
    void Stop() {}
    void SetVisible(bool value);

    /// Follows the node, and drops the points that are too old or too far back.
    void UpdateVertex();
    void UpdateCollider();
    /// Turns the picture upside down, or back.
    void Flip();

    /// Shows the plain picture again, whose clip then ends the bullet.
    void SpriteFade(Bullet& newBullet);
    /// Stops the bullet, lets the tail catch up with it, and then ends it.
    void DurationFade(Bullet& newBullet);
    /// These are for a clip to call.
    void Drag();
    void Dead();

    /// Returns whether there is a picture and a line to draw it on.
    bool IsTrailValid() const;
    int GetMaxPathRecordCount() const;

    static void SetMaterialSpriteTexture(Material& material, const Sprite& sprite);

private:
    Ptr<LineRenderer> _trail;         ///< Null stands for the one on its node.
    Ptr<EdgeCollider> _trailCollider; ///< Follows the way. May be null.
    float _flipSpeed = 0;             ///< Flips a second.
    float _fadeDragSpeed = 1;         ///< How far Drag pushes the bullet.
    float _trailStartWidth = 1, _trailEndWidth = 1;
    float _emitLength = 0;            ///< How much way lies behind the bullet from the start.
    float _pathRecordDistance = 0.5f; ///< Between two points; above 0.
    float _pathFadeDuration = 0;      ///< Seconds after which a point is dropped; 0 is never.
    bool _fixedSegment = false;       ///< Points lie at exactly that distance, not where the frames find the bullet.

    CoroutineTask flipTask{*this};
    std::vector<Vertex> pathVertexList; ///< The oldest first.
    Vec3 newestPosition = Vec3(0);      ///< The newest point. Most frames need no more than this.
    float pathLength = 0;
    const Sprite* shownSprite = nullptr; ///< The picture that the line's material has. It is only ever compared.
    bool isShownFlipped = false;

    Vec3 GetLinePosition() const;
    void Append(Vec3 position, float distance);
    /// These return whether the way has changed.
    bool Record();
    bool Trim();
    void ShowPicture();
};

} // namespace Zorvan::Game::Earlier
