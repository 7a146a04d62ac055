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

/// A band that a bullet draws behind itself. It records a point whenever the bullet has moved far enough, and drops the
/// oldest points when the band grows too long or too old. A trail with a sprite shows the sprite's picture along the
/// band, and plays the sprite's animation at its end. The bullet updates the trail, which gets no frames of its own.
class LineTrailBranch : public SkillBranch {
    ZORVAN_CLASS(LineTrailBranch, SkillBranch)
public:
    struct Vertex {
        Vec2 position;
        /// Units to the point that was recorded next; 0 for the newest.
        float nextDistance;
        double time;
    };

    /// The longest that the band can get, in units.
    float _trailLength = 5;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Begins a new band where the trail is.
    void Emit(FProbe* probe);
    /// Begins a new band that already reaches half its length ahead.
    void Emit(Vec2 direction, FProbe* probe);
    void UpdateTrail();
    /// Ends the band. The stop event follows at once or, if there is a sprite, when the sprite's clip calls Dead.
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
    /// Units of the band that are there from the start.
    float _emitLength = 0;
    /// Content may set it, but the trail does not use it.
    float _emitTrailDelay = 0;
    /// Units between two points.
    float _pathRecordDistance = 0.2f;
    /// Seconds for which a point lasts. At 0.01 or less it lasts for ever.
    float _pathFadeDuration = 0;
    /// Whether the points lie exactly at that distance, however fast the bullet flies.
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
    /// Adds the points up to the given position. Returns false if the path stays the same.
    bool RecordVertices(Vec2 position);
    /// Drops the points that are too far back or too old. Returns false if the path stays the same.
    bool DropVertices();
    void Append(Vec2 position, float distance);
    void Redraw();
    void ClearPath();
    void SetSpriteFading(bool value);
};

} // namespace Zorvan::Game
