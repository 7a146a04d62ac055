#pragma once

#include "game/roles/enemies/IntellectState.h"

namespace Zorvan::Game {

/// The transition that happens when the enemy sees the hero.
class TargetDetectIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetDetectIntellectTransit, IntellectTransit)
public:
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
};

/// The transition that happens when a hit interrupts the enemy. EnemySurviveBehaviorLeaf triggers it.
class HurtIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(HurtIntellectTransit, IntellectTransit)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
};

/// The transition that happens when the enemy has not seen the hero for LostSeconds.
class TargetLostIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetLostIntellectTransit, IntellectTransit)
public:
    /// How many seconds the hero must be out of sight.
    static constexpr float LostSeconds = 5;

    void Init(FProbe* probe = nullptr) override;
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    void ResetTimer() { lostTimer.Reset(LostSeconds); }

private:
    FIntellectTimer lostTimer;
};

/// The transition that happens when the hero is well within the range of the enemy's basic attack; see Margin.
class TargetLockIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetLockIntellectTransit, IntellectTransit)
public:
    /// A distance in units. A fight begins when the hero is this far inside the attack's range, and ends when the hero
    /// is this far outside it. The gap prevents the enemy from switching back and forth at the edge of the range.
    static constexpr float Margin = 0.5f;

    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    /// Returns true if the hero's distance makes the transition happen. `squared` is the square of the distance, and
    /// `range` is the range of the attack.
    virtual bool CheckDistance(float squared, float range) const {
        return squared < (range - Margin) * (range - Margin);
    }
};

/// The transition that happens when the hero is well outside the range of the enemy's basic attack; see Margin.
class TargetEscapeIntellectTransit : public TargetLockIntellectTransit {
    ZORVAN_CLASS(TargetEscapeIntellectTransit, TargetLockIntellectTransit)
public:
    bool CheckDistance(float squared, float range) const override {
        return squared > (range + Margin) * (range + Margin);
    }
};

/// The transition that happens when there is no living hero.
class TargetDeadIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetDeadIntellectTransit, IntellectTransit)
public:
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
};

} // namespace Zorvan::Game
