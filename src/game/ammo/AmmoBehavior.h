#pragma once

#include "game/ammo/CommonAmmo.h"
#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

class AmmoTickerPropertyLeaf;
class FAffectBuilderDefine;
class FlipbookAmmoModelLeaf;
class HostileCollectorLeaf;
class PeriodTickerLeaf;
class PeriodTickerSourceBranch;

/// The visible body of an ammo, and the way in which the ammo ends: clearing the body with its own context returns the
/// object to the pool; a clear from anywhere else only tidies up.
class AmmoBodyBehaviorLeaf : public ModelBehavior {
    ZORVAN_CLASS(AmmoBodyBehaviorLeaf, ModelBehavior)
public:
    explicit AmmoBodyBehaviorLeaf(AmmoLeaf* ammo = nullptr) : thisAmmoRoot(ammo) {}

    /// Needs its slots and its argument before.
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return isCleared; }
    void Play(FProbe* probe);
    /// Lets the root's animation fade, or the affector finish; with neither the ammo ends at once.
    void Finish(FProbe* probe);
    /// The body is done: the ammo goes back to the pool, or is only cleared where its argument says so.
    void End();

    AmmoLeaf* GetAmmoRoot() const { return thisAmmoRoot; }
    FCommonAmmoSlotProperty slotsData;
    /// None for an ammo without a body node.
    FlipbookAmmoModelLeaf* GetModel() const { return modelLeaf; }
    AnimationNotify* GetRootAnimationNotify() const { return rootAnimationNotifyComponent; }
    AnimationNotify* GetAnimationNotify() const;
    /// None stands for the usual values.
    FFlipbookAmmoArgumentDefine* GetArgument() const { return argumentData; }
    void SetArgument(FFlipbookAmmoArgumentDefine* value) { argumentData = value; }
    bool IsRuinOnClear() const;
    /// An effect that plays with the ammo; its stop clears the body, and ends an ammo that has finished.
    void SetAffector(AffectorBranch* value);

    /// Each life begins without one.
    HostileCollectorLeaf* hostileCollectorPtr = nullptr;
    /// Gives this life the collector that the body keeps for all its lives: constructed, not yet initialised.
    HostileCollectorLeaf* BuildHostileCollector();

private:
    AmmoLeaf* thisAmmoRoot;
    FlipbookAmmoModelLeaf* modelLeaf = nullptr;
    Ptr<Animator> rootAnimatorComponent;
    Ptr<AnimationNotify> rootAnimationNotifyComponent;
    FFlipbookAmmoArgumentDefine* argumentData = nullptr;
    Ptr<AffectorBranch> affectorBranch;
    HostileCollectorLeaf* keptCollector = nullptr;
    Ref<FProbeContext> bodyContext = MakeRef<FProbeContext>();
    bool isCleared = true, isFinishing = false, hasAffectorStopped = false;

    void AffectorStopped(FProbe* probe);
    void ConstructModel(Node& body);
};

/// The lifetime of an ammo. The barrel builds it anew for each life; one that does not leaves the ammo without an end.
/// Since a ticker brings the hooks of its source, there is one for each source that the ammo has met.
class AmmoTimerBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AmmoTimerBehaviorLeaf, SkillLeaf)
public:
    explicit AmmoTimerBehaviorLeaf(ParticleLeaf* ammo = nullptr) : thisAmmo(ammo) {}

    /// Takes the ticker of the last life away from the ammo.
    void Init(FProbe* probe = nullptr) override;
    /// Lets a ticker with the numbers of the ticker property drive the ammo.
    void Build(FProbe* probe);

    Ptr<AmmoTickerPropertyLeaf> tickerPropertyPtr;
    FAffectBuilderDefine* affectBuilderData = nullptr;

private:
    struct KeptTicker {
        Ptr<PeriodTickerSourceBranch> source;
        PeriodTickerLeaf* ticker;
    };

    ParticleLeaf* thisAmmo;
    /// That of this life.
    PeriodTickerLeaf* periodTickerLeaf = nullptr;
    std::vector<KeptTicker> keptTickers;

    PeriodTickerLeaf* GetTickerOf(PeriodTickerSourceBranch& source, FProbe* probe);
};

} // namespace Zorvan::Game
