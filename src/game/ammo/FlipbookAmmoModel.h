#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/ammo/Ammo.h"
#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

class AmmoBodyBehaviorLeaf;
class BattleRoleBranch;
class CommonBulletBranch;
class FlipbookAmmoModelLeaf;
class FlipbookParticleBranch;

/// Says how the body of an ammo is animated.
class FFlipbookAmmoArgumentDefine : public PlainObject {
    ZORVAN_CLASS(FFlipbookAmmoArgumentDefine, PlainObject)
public:
    /// The clip that plays while the ammo flies, in place of the clip "Effect" of its animator.
    Ptr<AnimationClip> _idleAnimation;
    /// Speed factors of the three phases of the animation. A phase with 0.01 or less keeps its own speed.
    float _appearSpeed = 0, _idleSpeed = 0, _fadeSpeed = 0;
    /// The pictures of the idle clip at which the collider is switched on and off, counted from 0. With -1 that never
    /// happens, and neither does it in a clip that loops.
    int enableCollisionFrame = -1, disableCollisionFrame = -1;
    /// Whether the ammo returns to the pool when its body has ended.
    bool _ruinOnClear = true;
};

/// Holds the animation of the body for a class of ammo.
class FlipbookAmmoArgumentSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(FlipbookAmmoArgumentSourceBranch, AmmoSourceBranch)
public:
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const { return _bodyArgument; }

private:
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
};

/// Receives the calls that the clips of an ammo make. It also knows the short names that animators use.
class FlipbookAmmoAnimationNotify : public AnimationNotify {
    ZORVAN_CLASS(FlipbookAmmoAnimationNotify, AnimationNotify)
public:
    Ptr<Collider> colliderComponent;

    void EnableCollision();
    void DisableCollision();
    void Drag() {}
};

/// Carries the phases through which the body of an ammo goes. The clips call them without saying where the ammo is, so
/// the hooks get the ammo's own context.
class FlipbookAmmoModelAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(FlipbookAmmoModelAffectorLeaf, AffectorLeaf)
public:
    FlipbookAmmoModelAffectorLeaf() { MakeProcedures(); }
    FProcedure* NewProcedure() final { return New<FFlipbookProcedure>(); }
    void Started(FProbe* probe) override;
    void Finished(FProbe* probe) override;
    void Stopped(FProbe* probe) override;

private:
    FProbe* GetAmmoProbe(FProbe* probe) const;
};

/// Tells an ammo about the phases of its body. A bullet starts, finishes and stops together with its body, and every
/// kind of ammo ends when the body stops.
class FlipbookAmmoModelBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(FlipbookAmmoModelBehaviorLeaf, ModelBehavior)
public:
    explicit FlipbookAmmoModelBehaviorLeaf(FlipbookAmmoModelLeaf* model = nullptr) : thisAmmoModel(model) {}

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return modelAffectorLeaf->IsCleared(); }
    void Play(FProbe* probe) { modelAffectorLeaf->Play(probe); }
    void Start(FProbe* probe) { modelAffectorLeaf->Start(probe); }
    void ExecuteFinish(FProbe* probe) { modelAffectorLeaf->ExecuteFinish(probe); }
    void ExecuteStop(FProbe* probe) { modelAffectorLeaf->onStop->Perform(probe); }

    FlipbookAmmoModelAffectorLeaf* GetAffector() const { return modelAffectorLeaf; }
    EAffectFlag GetAffectFlag() const { return modelAffectorLeaf->affectFlagValue; }
    CommonBulletBranch* GetBullet() const;
    FlipbookParticleBranch* GetParticle() const;

private:
    FlipbookAmmoModelLeaf* thisAmmoModel;
    FlipbookAmmoModelAffectorLeaf* modelAffectorLeaf = New<FlipbookAmmoModelAffectorLeaf>();

    void FlipbookStarted(FProbe* probe);
    void FlipbookFinished(FProbe* probe);
    void FlipbookStopped(FProbe* probe);
};

/// The animated picture of an ammo. The animator may have the states "Appear" and "Fade", the switch "fade", the
/// factors "appearSpeed", "speed" and "fadeSpeed", and a clip "Effect" for the time in between. An ammo whose idle clip
/// does not loop ends with that clip.
class FlipbookAmmoModelLeaf : public AmmoModelLeaf {
    ZORVAN_CLASS(FlipbookAmmoModelLeaf, AmmoModelLeaf)
public:
    FFlipbookAmmoArgumentDefine* flipbookArgumentData = nullptr;

    FlipbookAmmoModelLeaf();

    /// Binds the animator and the renderer. Without a renderer nobody is told about the phases of the body.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return flipbookModelBehaviorLeaf->IsCleared(); }
    /// Returns where the ammo hits a role: on the role's pivot, turned away from the role that has fired. If no role
    /// has fired, the place is the origin.
    FTransform GetImpact(const BattleRoleBranch& target) const;
    bool HasAppear() const;
    bool HasFade() const;
    void PlayAppear();
    void PlayFade();

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return thisBodyBehavior; }
    /// Sets the behaviour, and takes over its object.
    void SetBodyBehavior(AmmoBodyBehaviorLeaf* value);
    FlipbookAmmoModelBehaviorLeaf* GetFlipbookModelBehavior() const { return flipbookModelBehaviorLeaf; }
    /// Returns the role that has fired the ammo, or null.
    BattleRoleBranch* GetBattleRole() const;

    // These add calls to a clip. All who play a clip share it, so ask first whether it has the call already.
    static bool HasNotify(const AnimationClip& clip, std::string_view function);
    static bool HasEndNotify(const AnimationClip& clip);
    static void AddEndNotify(AnimationClip& clip);
    static void AddFrameNotify(AnimationClip& clip, std::string function, int frame);

private:
    AmmoBodyBehaviorLeaf* thisBodyBehavior = nullptr;
    FlipbookAmmoModelBehaviorLeaf* flipbookModelBehaviorLeaf = New<FlipbookAmmoModelBehaviorLeaf>(this);
    Ptr<Collider> colliderRoot;

    void ConstructIdleClip();
    void ConstructSpeeds();
};

/// Finds the components that show a body.
class FFlipbookModelPrimitiveScriptLibrary {
public:
    /// Returns the component of a node or, without one, of the first child that has one.
    template<class T> static T* GetBodyComponent(const Node* node) {
        if (!node) return nullptr;
        T* found = node->Get<T>();
        for (Node* child = node->GetFirstChild(); child && !found; child = child->GetNextSibling())
            found = child->Get<T>();
        return found;
    }
};

} // namespace Zorvan::Game
