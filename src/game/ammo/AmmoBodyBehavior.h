#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

class FlipbookAmmoModelLeaf;
class HostileCollectorLeaf;

/// Shows an ammo, and decides how its life ends. When the body's animation has ended, the ammo returns to the pool;
/// clearing the body for any other reason only tidies it up.
class AmmoBodyBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(AmmoBodyBehaviorLeaf, ModelBehavior)
public:
    FCommonAmmoSlotProperty slotsData;
    /// Null plays the body with the usual values.
    FFlipbookAmmoArgumentDefine* argumentData = nullptr;
    /// Gathers the enemies that the ammo touches. It is null at the start of each life, until a builder gives the ammo
    /// one.
    HostileCollectorLeaf* hostileCollectorPtr = nullptr;

    explicit AmmoBodyBehaviorLeaf(AmmoLeaf* ammo = nullptr) : thisAmmoRoot(ammo) {}

    /// Builds the body from its nodes. The slots and the argument must be set before.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return isCleared; }
    void Play(FProbe* probe);
    /// Fades the body out, or lets its affector finish. An ammo that has neither ends at once.
    void Finish(FProbe* probe);
    /// Returns the ammo to the pool, or only clears it where its argument says so.
    void End();

    AmmoLeaf* GetAmmoRoot() const { return thisAmmoRoot; }
    /// Returns null for an ammo that nothing shows.
    FlipbookAmmoModelLeaf* GetModel() const { return modelLeaf; }
    AnimationNotify* GetRootAnimationNotify() const { return rootAnimationNotifyComponent; }
    AnimationNotify* GetAnimationNotify() const;
    bool IsRuinOnClear() const;
    /// Lets an effect play along with the ammo. When the effect stops, the body is cleared, and an ammo that has
    /// finished ends.
    void SetAffector(AffectorBranch* value);

    /// Gives the ammo a hostile collector for its present life, and returns it constructed but not yet initialised. The
    /// body uses the same one for all its lives.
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
