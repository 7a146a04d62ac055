#pragma once

#include "game/roles/enemies/IntellectState.h"

namespace Zorvan::Game {

/// The hero has come into sight.
class TargetDetectIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetDetectIntellectTransit, IntellectTransit)
public:
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
};

/// A hit has broken the enemy's poise. It does not listen: the survive behaviour takes it.
class HurtIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(HurtIntellectTransit, IntellectTransit)
public:
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
};

/// The hero has been out of sight for a while.
class TargetLostIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetLostIntellectTransit, IntellectTransit)
public:
    static constexpr float LostSeconds = 5;

    void Init(FProbe* probe = nullptr) override;
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    void ResetTimer() { lostTimer.Reset(LostSeconds); }

private:
    FIntellectTimer lostTimer;
};

/// The hero is well within the range of the basic attack.
class TargetLockIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetLockIntellectTransit, IntellectTransit)
public:
    /// How far inside the range a fight begins and how far outside it ends, so that the mind does not waver at the
    /// edge.
    static constexpr float Margin = 0.5f;

    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    virtual bool CheckDistance(float squared, float range) const {
        return squared < (range - Margin) * (range - Margin);
    }
};

/// The hero is well beyond it.
class TargetEscapeIntellectTransit : public TargetLockIntellectTransit {
    ZORVAN_CLASS(TargetEscapeIntellectTransit, TargetLockIntellectTransit)
public:
    bool CheckDistance(float squared, float range) const override {
        return squared > (range + Margin) * (range + Margin);
    }
};

/// There is no living hero.
class TargetDeadIntellectTransit : public IntellectTransit {
    ZORVAN_CLASS(TargetDeadIntellectTransit, IntellectTransit)
public:
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
};

} // namespace Zorvan::Game
