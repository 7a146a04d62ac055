#pragma once

#include <vector>

#include "earlier/stats/PropertyNode.h"
#include "framework/actors/ActorComponent.h"
#include "framework/animation/Timeline.h"

namespace Zorvan {
class CapsuleCollider;
class Renderer;
} // namespace Zorvan
namespace Zorvan::Runtime {
class FanMesh;
}

namespace Zorvan::Game::Earlier {

/// Changes a procedure over time. Once the procedure has started it, it hands a progress to its subclass in each frame,
/// which rises from 0 to about 1 at the usual speed.
class ProcedureAffector : public ActorComponent {
    ZORVAN_CLASS(ProcedureAffector, ActorComponent)
public:
    enum class State { none = 0, affect = 1, fade = 2 };

    Ptr<Skill> skill;                     ///< The skill that it works for.
    Ptr<ProcedureNode> procedure;         ///< The procedure that has bound it last, or null.
    Ref<FloatPropertyNode> affectorSpeed; ///< Null until it is started.

    /// Lets the procedure bind it, and waits to be started.
    void OnCreate() override;
    void OnFrame() override;
    /// Takes its procedure as its skill, unless it has one.
    virtual void Init();
    virtual void StartAffect();
    virtual void UpdateAffect(float value) {}
    virtual void FinishAffect();

private:
    Ptr<ProcedureNode> _procedure; ///< Null stands for the one on its node.
    float _affectDuration = 1;     ///< Seconds.
    float _affectSpeed = 1;
    Timeline _affectCurve; ///< Its first curve, if any, shapes the progress.
    Event<> _onAffectFinish;

    float time = 0; ///< Seconds that it has run.
    State state = State::none;
};

/// Changes the opacity of a renderer.
class OpaqueProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(OpaqueProcedureAffector, ProcedureAffector)
public:
    void OnCreate() override;
    void StartAffect() override;
    void UpdateAffect(float value) override;

private:
    Ptr<Renderer> _renderer; ///< Null stands for the one on its node.
    float _strength = 0;     ///< What is added to the opacity at progress 1.
    Ptr<Renderer> localRenderer;
    float startAlpha = 1;
};

/// Lets nodes, capsules and rings grow. Each entry's scale is what it gains at progress 1; a capsule gains that on both
/// sides.
class ScaleProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(ScaleProcedureAffector, ProcedureAffector)
public:
    struct TransformScale {
        Ptr<Node> transform;
        Vec2 scale = Vec2(0);
        Vec2 start = Vec2(0);
        static void Describe(RecordBuilder<TransformScale>& record);
    };
    struct CapsuleScale {
        Ptr<CapsuleCollider> collider;
        Vec2 scale = Vec2(0);
        Vec2 start = Vec2(0);
        static void Describe(RecordBuilder<CapsuleScale>& record);
    };
    struct FanMeshScale {
        Ptr<FanMesh> mesh;
        float scale = 0;
        float start = 0;
        static void Describe(RecordBuilder<FanMeshScale>& record);
    };

    /// The first start notes the sizes that they grow from.
    void StartAffect() override;
    void UpdateAffect(float value) override;

private:
    std::vector<TransformScale> _transforms;
    std::vector<CapsuleScale> _capsules;
    std::vector<FanMeshScale> _fanMeshes;
    bool hasStartSizes = false;
};

} // namespace Zorvan::Game::Earlier
