#pragma once

#include <vector>

#include "earlier/effects/SpriteModel.h"
#include "earlier/procedures/LifeProcedure.h"

namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

/// An area on the ground, such as a pool of fire. It hits everybody who enters, and repeats this at regular intervals.
/// Effects on a fighter end when the fighter leaves.
class CollisionProcedure : public LifeProcedure {
    ZORVAN_CLASS(CollisionProcedure, LifeProcedure)
public:
    void Init() override;
    void Emit() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnDestroy() override;

    std::vector<Skill*> GetAffectTargets() const override;
    /// Shows the area if the value is true, and hides it otherwise.
    void SetAlive(bool value) override;
    void Fade() override;
    void Dead() override { Kill(); }
    void KillDelay(float seconds) override;
    /// Starts the clip that ends the area, by setting the animator's parameter "fade". The area is destroyed when the
    /// AnimationEffect ends.
    void PlayFadeEffect() override;

    /// Disables the area's colliders. Called at every act event of the area's clip.
    void CollideEnd();
    /// Hits and affects all fighters who are in the area.
    void TickTargets();

protected:
    /// Returns whether the area reacts to the given collider. The collider must be a trigger that belongs to the area's
    /// own side if ownSide is true, and to the opposite side if ownSide is false. While the area isn't alive, it reacts
    /// to nothing.
    bool Meets(const Collider& other, bool ownSide) const;
    /// Adds the collider's fighter to `targets` and returns the fighter. Returns null if there is no fighter, or if the
    /// fighter was already in the area.
    Skill* Admit(const Collider& other);
    /// Removes the fighter of this collider from the area, and ends the effects on that fighter.
    void Release(const Collider& other, bool ownSide);

private:
    bool _affectFriend = false; ///< If true, the area affects its own side instead of the opposite side.
    SpriteModel _model;
    bool _fade = false;        ///< If true, the area ends with a clip. Otherwise it vanishes at once.
    bool _hitOnlyOnce = false; ///< If true, the area has no more effect after it has hit its first target.

    Ptr<AnimationEffect> animationEffect;
    float tickSpan = 0; ///< Seconds between two hits on the fighters in the area.
    CoroutineTask hitTask{*this};
    /// The game time in seconds at which the area was emitted. It is set again whenever a fighter enters.
    double startTime = 0;
    std::vector<Ptr<Skill>> targets;

    Routine HitJob();
};

/// The shield in the lair of the boss SixFire. It protects the hero's side from the boss's burst, and shows a splash
/// where a shot of the burst hits the top of the shield. The shield must be on the collision layer of fighters, or the
/// shots don't hit it.
class SixFireProtectionProcedure : public CollisionProcedure {
    ZORVAN_CLASS(SixFireProtectionProcedure, CollisionProcedure)
public:
    void Init() override;
    /// Starts the shield at once, without the delay of other areas.
    void Use() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override { Release(other, true); }

private:
    Ptr<Collider> protectionCollider;

    void Splash(const Bullet& bullet);
};

} // namespace Zorvan::Game::Earlier
