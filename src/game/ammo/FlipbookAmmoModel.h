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

/// The settings of the animation of an ammo's body.
class FFlipbookAmmoArgumentDefine : public PlainObject {
    ZORVAN_CLASS(FFlipbookAmmoArgumentDefine, PlainObject)
public:
    /// The clip that plays while the ammo flies. It replaces the clip "Effect" of the animator.
    Ptr<AnimationClip> _idleAnimation;
    /// The speeds of the three phases of the animation: 1 is the normal speed. If a value is 0.01 or less, the speed of
    /// the animator is not changed.
    float _appearSpeed = 0, _idleSpeed = 0, _fadeSpeed = 0;
    /// The indexes of the pictures in the idle clip at which the collider is enabled and disabled. By default, it is
    /// enabled from the start and stays enabled. Set these values only if the clip does not loop.
    int enableCollisionFrame = -1, disableCollisionFrame = -1;
    /// If true, the ammo returns to the pool when the animation of its body has ended.
    bool _ruinOnClear = true;
};

/// A component with the animation settings that all ammo of one class share.
class FlipbookAmmoArgumentSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(FlipbookAmmoArgumentSourceBranch, AmmoSourceBranch)
public:
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const { return _bodyArgument; }

private:
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
};

/// Receives the calls that the animation clips of an ammo make. Clips can also use short names for these calls, such as
/// "Fade" instead of "NotifyFinish".
class FlipbookAmmoAnimationNotify : public AnimationNotify {
    ZORVAN_CLASS(FlipbookAmmoAnimationNotify, AnimationNotify)
public:
    Ptr<Collider> colliderComponent;

    void EnableCollision();
    void DisableCollision();
    void Drag() {}
};

/// Plays hooks when the body of an ammo has appeared, begins to fade, or ends. If an animation clip has caused this,
/// the hooks get the context of the ammo as their probe. Otherwise they get the caller's probe.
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

/// Connects an ammo to its animated body. If the ammo is a bullet, it starts and finishes together with the body. Any
/// ammo ends when the body stops.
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

/// The animated picture of an ammo. All parts of its animator are optional:
///
///     states       "Appear" and "Fade"
///     parameters   "fade" begins the state "Fade"; "appearSpeed", "speed" and "fadeSpeed" set the phases' speeds
///     clip         "Effect" plays while the ammo flies; if it does not loop, the ammo ends with it
class FlipbookAmmoModelLeaf : public AmmoModelLeaf {
    ZORVAN_CLASS(FlipbookAmmoModelLeaf, AmmoModelLeaf)
public:
    FFlipbookAmmoArgumentDefine* flipbookArgumentData = nullptr;

    FlipbookAmmoModelLeaf();

    /// Connects this leaf to the animator and the renderer of the ammo. If there is no renderer, the ammo is not
    /// notified of the phases of its body.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return flipbookModelBehaviorLeaf->IsCleared(); }
    /// Returns the place where the ammo hits `target`: the pivot of `target`, with a rotation that points away from the
    /// role that has fired the ammo. Returns the world's origin if no role has fired the ammo.
    FTransform GetImpact(const BattleRoleBranch& target) const;
    bool HasAppear() const;
    bool HasFade() const;
    void PlayAppear();
    void PlayFade();

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return thisBodyBehavior; }
    /// Sets the behaviour, and makes this leaf belong to the behaviour's object.
    void SetBodyBehavior(AmmoBodyBehaviorLeaf* value);
    FlipbookAmmoModelBehaviorLeaf* GetFlipbookModelBehavior() const { return flipbookModelBehaviorLeaf; }
    /// Returns the role that has fired the ammo, or null.
    BattleRoleBranch* GetBattleRole() const;

    // The functions below check and add the calls that a clip makes. Many objects share one clip, so a call must only
    // be added if the clip does not have it yet.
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

/// Finds the component that draws a bullet or other ammo.
class FFlipbookModelPrimitiveScriptLibrary {
public:
    /// Returns the T on the node. If the node has none, returns the T on the first child that has one. Returns null if
    /// no child has one either.
    template<class T> static T* GetBodyComponent(const Node* node) {
        if (!node) return nullptr;
        T* found = node->Get<T>();
        for (Node* child = node->GetFirstChild(); child && !found; child = child->GetNextSibling())
            found = child->Get<T>();
        return found;
    }
};

} // namespace Zorvan::Game
