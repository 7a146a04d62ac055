#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

class FlipbookAmmoModelLeaf;
class HostileCollectorLeaf;

/// Controls the visible body of an ammo. When the animation of the body has ended, the ammo returns to the pool.
class AmmoBodyBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(AmmoBodyBehaviorLeaf, ModelBehavior)
public:
    FCommonAmmoSlotProperty slotsData;
    /// The settings of the body's animation. Null if the default settings are used.
    FFlipbookAmmoArgumentDefine* argumentData = nullptr;
    /// Collects the enemies that the ammo touches. Null unless BuildHostileCollector was called in the current life.
    HostileCollectorLeaf* hostileCollectorPtr = nullptr;

    explicit AmmoBodyBehaviorLeaf(AmmoLeaf* ammo = nullptr) : thisAmmoRoot(ammo) {}

    /// Creates the model from the nodes in slotsData. Set slotsData and argumentData before this is called.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return isCleared; }
    void Play(FProbe* probe);
    /// Begins the end of the ammo. A body with an animator first fades out. If there is no body, the effect that
    /// was set with SetAffector first finishes. If there is nothing to wait for, the ammo ends at once.
    void Finish(FProbe* probe);
    /// Returns the ammo to the pool. If `_ruinOnClear` is false, only calls the ammo's Clear instead.
    void End();

    AmmoLeaf* GetAmmoRoot() const { return thisAmmoRoot; }
    /// Returns the model of the body, or null if the ammo is not visible.
    FlipbookAmmoModelLeaf* GetModel() const { return modelLeaf; }
    AnimationNotify* GetRootAnimationNotify() const { return rootAnimationNotifyComponent; }
    AnimationNotify* GetAnimationNotify() const;
    bool IsRuinOnClear() const;
    /// Sets an effect that plays while the ammo lives. When the effect stops, the body disappears. If Finish was
    /// already called by then, the ammo also ends.
    void SetAffector(AffectorBranch* value);

    /// Gives the ammo a hostile collector for its current life and returns the collector. The caller must call the
    /// collector's Init.
    HostileCollectorLeaf* BuildHostileCollector();

private:
    AmmoLeaf* thisAmmoRoot;
    FlipbookAmmoModelLeaf* modelLeaf = nullptr;
    Ptr<Animator> rootAnimatorComponent;
    Ptr<AnimationNotify> rootAnimationNotifyComponent;
    Ptr<AffectorBranch> affectorBranch;
    HostileCollectorLeaf* keptCollector = nullptr;
    Ref<FProbeContext> bodyContext = MakeRef<FProbeContext>();
    bool isCleared = true, isFinishing = false, hasAffectorStopped = false;

    void AffectorStopped(FProbe* probe);
    void ConstructModel(Node& body);
};

} // namespace Zorvan::Game
