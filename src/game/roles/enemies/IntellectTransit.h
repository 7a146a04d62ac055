#pragma once

#include "game/roles/enemies/IntellectState.h"

namespace Zorvan::Game {

/// Opens when the enemy sees the hero.
class TargetDetectIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetDetectIntellectTransit, IntellectTransit)
public:
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
};

/// Opens when a hit has interrupted the enemy. The enemy's survive behaviour calls it.
class HurtIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(HurtIntellectTransit, IntellectTransit)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
};

/// Opens when the enemy hasn't seen the hero for a while.
class TargetLostIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetLostIntellectTransit, IntellectTransit)
public:
    /// How long the hero has to be out of sight, in seconds.
    static constexpr float LostSeconds = 5;

    void Init(FProbe* probe = nullptr) override;
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    void ResetTimer() { lostTimer.Reset(LostSeconds); }

private:
    FIntellectTimer lostTimer;
};

/// Opens when the hero is well within the range of the enemy's basic attack.
class TargetLockIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetLockIntellectTransit, IntellectTransit)
public:
    /// How far inside the range a fight begins, and how far outside it ends, in units. The gap keeps the mind from
    /// wavering at the edge of the range.
    static constexpr float Margin = 0.5f;

    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    /// Tells whether the transit opens at a distance, which is given as its square.
    virtual bool CheckDistance(float squared, float range) const {
        return squared < (range - Margin) * (range - Margin);
    }
};

/// Opens when the hero is well beyond the range of the enemy's basic attack.
class TargetEscapeIntellectTransit : public TargetLockIntellectTransit {
    ZORVAN_CLASS(TargetEscapeIntellectTransit, TargetLockIntellectTransit)
public:
    bool CheckDistance(float squared, float range) const override {
        return squared > (range + Margin) * (range + Margin);
    }
};

/// Opens when there is no living hero.
class TargetDeadIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetDeadIntellectTransit, IntellectTransit)
public:
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
};

} // namespace Zorvan::Game
