#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan {
class Animator;
class LineRenderer;
class Material;
class Sprite;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

/// The trail of a bullet: a band through the points where the bullet has been. The oldest points are removed when the
/// band is too long or the points are too old. If there is a sprite, the band shows its picture. When the bullet ends,
/// the sprite itself replaces the band and plays its animation. The bullet must call UpdateTrail in every frame.
class LineTrailBranch : public SkillBranch {
    ZORVAN_CLASS(LineTrailBranch, SkillBranch)
public:
    struct Vertex {
        Vec2 position;
        /// The distance to the next newer point, in units. 0 for the newest point.
        float nextDistance;
        double time;
    };

    /// The maximum length of the trail, in units.
    float _trailLength = 5;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Begins the trail anew at the current position of the bullet.
    void Emit(FProbe* probe);
    /// Begins the trail anew, and adds a point in `direction`. The distance of this point from the bullet is half of
    /// _trailLength.
    void Emit(Vec2 direction, FProbe* probe);
    void UpdateTrail();
    /// Hides the band. If there is a sprite, calls the OnStop callbacks when the sprite's animation calls Dead.
    /// Otherwise calls them at once.
    void Finish(FProbe* probe);
    void Dead() { stopEvent(nullptr); }
    void Drag() {}
    void Flip();
    static void SetMaterialSpriteTexture(Material& material, const Sprite* sprite);

    CallbackList<FProbe*>& OnStop() { return stopEvent; }
    int GetMaxPathRecordCount() const;

private:
    Ptr<SpriteRenderer> _spriteRender;
    Ptr<LineRenderer> _lineRender;
    /// How many times per second the sprite is mirrored.
    float _flipSpeed = 0;
    float _trailStartWidth = 1, _trailEndWidth = 1;
    /// The length that the trail already has when it begins, in units.
    float _emitLength = 0;
    /// Content can set this delay, but it has no effect.
    float _emitTrailDelay = 0;
    /// The minimum distance between two points, in units.
    float _pathRecordDistance = 0.2f;
    /// Each point of the trail is removed after this many seconds. With 0.01 or less, points are only removed when the
    /// trail is too long.
    float _pathFadeDuration = 0;
    /// If true, the distance between two points is always _pathRecordDistance, however fast the bullet flies.
    bool _fixedSegment = false;

    Ptr<Animator> spriteAnimator;
    /// The points of the band, the oldest first.
    std::vector<Vertex> pathVertexList;
    float pathLength = 0;
    CallbackList<FProbe*> stopEvent;
    RoutineHandle flipTask;

    void InitTrail();
    void InitVertex();
    void UpdateVertex();
    /// Adds points until the path reaches `position`. Returns false if no point was added.
    bool RecordVertices(Vec2 position);
    /// Removes the points that are too old or make the band too long. Returns false if no point was removed.
    bool DropVertices();
    void Append(Vec2 position, float distance);
    void Redraw();
    void ClearPath();
    void SetSpriteFading(bool value);
};

} // namespace Zorvan::Game
