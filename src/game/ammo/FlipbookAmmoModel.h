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

/// What content says about the animation of an ammo's body.
class FFlipbookAmmoArgumentDefine : public PlainObject {
    ZORVAN_CLASS(FFlipbookAmmoArgumentDefine, PlainObject)
public:
    /// Plays in place of the controller's clip "Effect".
    AnimationClip* GetIdleAnimation() const { return _idleAnimation; }
    /// Factors of the three phases; 0.01 or less leaves the controller's own.
    float GetAppearSpeed() const { return _appearSpeed; }
    float GetIdleSpeed() const { return _idleSpeed; }
    float GetFadeSpeed() const { return _fadeSpeed; }
    /// Pictures of an idle clip that does not loop, counted from 0; -1 is never.
    int GetCollisionEnableFrame() const { return enableCollisionFrame; }
    int GetCollisionDisableFrame() const { return disableCollisionFrame; }
    /// Without it the end of the body does not return the object to the pool.
    bool IsRuinOnClear() const { return _ruinOnClear; }

private:
    Ptr<AnimationClip> _idleAnimation;
    float _appearSpeed = 0, _idleSpeed = 0, _fadeSpeed = 0;
    int enableCollisionFrame = -1, disableCollisionFrame = -1;
    bool _ruinOnClear = true;
};

/// Holds that record for a class of ammo.
class FlipbookAmmoArgumentSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(FlipbookAmmoArgumentSourceBranch, AmmoSourceBranch)
public:
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const { return _bodyArgument; }

private:
    FFlipbookAmmoArgumentDefine* _bodyArgument = New<FFlipbookAmmoArgumentDefine>();
};

/// Receives the calls of an ammo's clips, also under the short names that animators use.
class FlipbookAmmoAnimationNotify : public AnimationNotify {
    ZORVAN_CLASS(FlipbookAmmoAnimationNotify, AnimationNotify)
public:
    void EnableCollision();
    void DisableCollision();
    void Drag() {}
    Ptr<Collider> colliderComponent;
};

/// The phases of a body, as the calls of its clips bring them. Its hooks get the ammo's context in place of such a
/// call's probe, so that their spells and effects know where the ammo is.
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

/// Passes the phases of a body on to its ammo: a bullet starts, finishes and stops with them, and the stop ends every
/// kind of ammo.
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
    void ExecuteStop(FProbe* probe) { modelAffectorLeaf->OnStop()->Perform(probe); }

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

/// The animated picture of an ammo. Its controller may have the states "Appear" and "Fade", the switch "fade", the
/// factors "appearSpeed", "speed" and "fadeSpeed", and a clip "Effect" for the time between. An idle clip that does not
/// loop ends the ammo by itself.
class FlipbookAmmoModelLeaf : public AmmoModelLeaf {
    ZORVAN_CLASS(FlipbookAmmoModelLeaf, AmmoModelLeaf)
public:
    FlipbookAmmoModelLeaf();

    /// Without a renderer only the animator is bound, and the phases reach nobody.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return flipbookModelBehaviorLeaf->IsCleared(); }
    /// On the target's pivot, pointing away from the role that fired; without such a role, at the origin.
    FTransform GetImpact(const BattleRoleBranch& target) const;
    bool HasAppear() const;
    bool HasFade() const;
    void PlayAppear();
    void PlayFade();

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return thisBodyBehavior; }
    /// Also takes the behaviour's object.
    void SetBodyBehavior(AmmoBodyBehaviorLeaf* value);
    FlipbookAmmoModelBehaviorLeaf* GetFlipbookModelBehavior() const { return flipbookModelBehaviorLeaf; }
    FFlipbookAmmoArgumentDefine* flipbookArgumentData = nullptr;
    /// The collider beside the renderer, or else the one beside the ammo's root branch.
    BattleRoleBranch* GetBattleRole() const;

    // A clip is shared by all who play it: look before adding.
    static bool HasNotify(const AnimationClip& clip, std::string_view function);
    static bool HasEndNotify(const AnimationClip& clip);
    static void AddEndNotify(AnimationClip& clip);
    static void AddFrameNotify(AnimationClip& clip, std::string function, int frame);

private:
    AmmoBodyBehaviorLeaf* thisBodyBehavior = nullptr;
    FlipbookAmmoModelBehaviorLeaf* flipbookModelBehaviorLeaf = New<FlipbookAmmoModelBehaviorLeaf>(this);
    Ptr<AnimationClip> idleAnimationClip;
    Ptr<Collider> colliderRoot;

    void ConstructIdleClip();
    void ConstructSpeeds();
};

/// Finds the parts that show a body.
class FFlipbookModelPrimitiveScriptLibrary {
public:
    /// The component of a node, or else of the first of its children that has one.
    template<class T> static T* GetBodyComponent(const Node* node) {
        if (!node) return nullptr;
        T* found = node->Get<T>();
        for (Node* child = node->GetFirstChild(); child && !found; child = child->GetNextSibling())
            found = child->Get<T>();
        return found;
    }
};

} // namespace Zorvan::Game
