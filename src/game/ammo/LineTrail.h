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

/// A band along the way that an ammo has come. It records a point whenever it has moved far enough, and drops the
/// oldest when the way grows too long or too old. With a sprite the band shows that sprite's picture, and at the end
/// the sprite itself plays out. The ammo drives it; it gets no frames of its own.
class LineTrailBranch : public SkillBranch {
    ZORVAN_CLASS(LineTrailBranch, SkillBranch)
public:
    struct Vertex {
        Vec2 position;
        /// To the point that was recorded after it; 0 until there is one.
        float nextDistance;
        double time;
    };

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Begins to draw where it stands.
    void Emit(FProbe* probe);
    /// The same, reaching half its length ahead from the start.
    void Emit(Vec2 direction, FProbe* probe);
    void UpdateTrail();
    /// The stop event comes at once, or with a sprite when its clip calls Dead.
    void Finish(FProbe* probe);
    void Dead() { stopEvent(nullptr); }
    void Drag() {}
    void Flip();
    static void SetMaterialSpriteTexture(Material& material, const Sprite* sprite);

    CallbackList<FProbe*>& OnStop() { return stopEvent; }
    float _trailLength = 5;
    int GetMaxPathRecordCount() const;

private:
    Ptr<SpriteRenderer> _spriteRender;
    Ptr<LineRenderer> _lineRender;
    /// How often in a second the sprite turns over.
    float _flipSpeed = 0;
    float _trailStartWidth = 1, _trailEndWidth = 1;
    /// How much of it is there from the start.
    float _emitLength = 0;
    float _emitTrailDelay = 0;
    /// Units between two points.
    float _pathRecordDistance = 0.2f;
    /// Seconds that a point lasts; 0.01 or less is for ever.
    float _pathFadeDuration = 0;
    /// Points lie exactly that far apart, however fast it moves.
    bool _fixedSegment = false;

    Ptr<Animator> spriteAnimator;
    /// The oldest first.
    std::vector<Vertex> pathVertexList;
    float pathLength = 0;
    CallbackList<FProbe*> stopEvent;
    RoutineHandle flipTask;

    void InitTrail();
    void InitVertex();
    void UpdateVertex();
    /// Each says whether it has changed the path.
    bool RecordVertices(Vec2 position);
    bool DropVertices();
    void Append(Vec2 position, float distance);
    void Redraw();
    void ClearPath();
    void SetSpriteFading(bool value);
};

} // namespace Zorvan::Game
