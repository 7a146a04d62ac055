#pragma once

#include <vector>

#include "earlier/effects/SpriteModel.h"
#include "earlier/procedures/LifeProcedure.h"

namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

/// An area, such as a pool of fire. It hits and affects whoever enters its triggers, again and again at its attacker's
/// speed, and withdraws its affixes and its spell from whoever leaves.
class CollisionProcedure : public LifeProcedure {
    ZORVAN_CLASS(CollisionProcedure, LifeProcedure)
public:
    void Init() override;
    void Emit() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnDestroy() override;

    std::vector<Skill*> GetAffectTargets() const override;
    /// Shows it while it is alive, and hides it otherwise.
    void SetAlive(bool value) override;
    void Fade() override;
    void Dead() override { Kill(); }
    void KillDelay(float seconds) override;
    /// Sets the animator's parameter "fade". The clip that follows must end the AnimationEffect.
    void PlayFadeEffect() override;

    /// Switches its colliders off. Any act of its clip does so too.
    void CollideEnd();
    /// Hits and affects all who are inside.
    void TickTargets();

protected:
    /// Returns whether a contact counts: it is alive, and the other is a trigger of its own or of the opposite side.
    bool Meets(const Collider& other, bool ownSide) const;
    /// Notes whoever stands behind the collider as being inside. Returns null if that is nobody, or nobody new.
    Skill* Admit(const Collider& other);
    /// Lets go of whoever stands behind the collider.
    void Release(const Collider& other, bool ownSide);

private:
    bool _affectFriend = false; ///< Affects its own side instead of the opposite one.
    SpriteModel _model;
    bool _fade = false;        ///< Ends with a clip instead of vanishing.
    bool _hitOnlyOnce = false; ///< Ends its contacts after the first target.

    Ptr<AnimationEffect> animationEffect;
    float tickSpan = 0; ///< Seconds.
    CoroutineTask hitTask{*this};
    double startTime = 0; ///< The game time of its emission, or of the last entry.
    std::vector<Ptr<Skill>> targets;

    Routine HitJob();
};

/// The shield of the device in SixFire's lair. It affects the friends inside it, and the shots of the boss's burst
/// splash on its top. Its trigger lies on the layer of fighters, so that shots meet it.
class SixFireProtectionProcedure : public CollisionProcedure {
    ZORVAN_CLASS(SixFireProtectionProcedure, CollisionProcedure)
public:
    void Init() override;
    /// Emits it at once.
    void Use() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override { Release(other, true); }

private:
    Ptr<Collider> protectionCollider;

    void Splash(const Bullet& bullet);
};

} // namespace Zorvan::Game::Earlier
