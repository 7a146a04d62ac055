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

/// The base of components that gradually change a bullet, area or buff, for example its size. UpdateAffect is called in
/// each frame with the progress, which goes from 0 to about 1.
class ProcedureAffector : public ActorComponent {
    ZORVAN_CLASS(ProcedureAffector, ActorComponent)
public:
    enum class State { none = 0, affect = 1, fade = 2 };

    /// The skill to which this component belongs. If neither content nor the emitter has set it, Init sets it to
    /// `procedure`.
    Ptr<Skill> skill;
    Ptr<ProcedureNode> procedure; ///< The bullet, area or buff that is changed. Null until AddAffector.
    /// A stat with the speed of the change: at 2, the change runs twice as fast. Null until StartAffect.
    Ref<FloatPropertyNode> affectorSpeed;

    /// Adds this component to the bullet, area or buff that it changes. The component stays disabled until StartAffect.
    void OnCreate() override;
    void OnFrame() override;
    /// If `skill` is null, sets it to `procedure`.
    virtual void Init();
    virtual void StartAffect();
    virtual void UpdateAffect(float value) {}
    virtual void FinishAffect();

private:
    /// The bullet, area or buff to change. If null, the component changes the one on its own node.
    Ptr<ProcedureNode> _procedure;
    float _affectDuration = 1; ///< Seconds that the change takes.
    float _affectSpeed = 1;
    Timeline _affectCurve; ///< Changes how the progress rises over time. If there is no curve, it rises evenly.
    Event<> _onAffectFinish;

    float time = 0; ///< Seconds since StartAffect.
    State state = State::none;
};

/// Changes the opacity of a renderer over time.
class OpaqueProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(OpaqueProcedureAffector, ProcedureAffector)
public:
    void OnCreate() override;
    void StartAffect() override;
    void UpdateAffect(float value) override;

private:
    Ptr<Renderer> _renderer; ///< If null, the renderer on this node is used.
    /// How much the opacity changes in total. A negative value makes the renderer more transparent.
    float _strength = 0;
    Ptr<Renderer> localRenderer;
    float startAlpha = 1;
};

/// Gradually changes the size of nodes, capsule colliders and rings. For a node or a ring, `scale` is the total change
/// of the node's scale or of the ring's radius. For a capsule collider, the size changes by twice `scale`.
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

    /// Starts the change. The first call stores the present sizes, from which every change begins.
    void StartAffect() override;
    void UpdateAffect(float value) override;

private:
    std::vector<TransformScale> _transforms;
    std::vector<CapsuleScale> _capsules;
    std::vector<FanMeshScale> _fanMeshes;
    bool hasStartSizes = false;
};

} // namespace Zorvan::Game::Earlier
