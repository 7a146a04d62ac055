#pragma once

#include "game/practice/Fighter.h"
#include "tree/pawn/Intellect.h"

namespace Zorvan::Game {

class BeastLeaf;

/// Rests a while, strolls a while in some direction, and so on.
class BeastMindLeaf : public IntellectLeaf {
    ZORVAN_CLASS(BeastMindLeaf, IntellectLeaf)
public:
    void BuildStateMachine() override;
};

/// Passes when its time has come.
class PatienceTransit : public IntellectTransit {
    ZORVAN_CLASS(PatienceTransit, IntellectTransit)
public:
    void Init(FProbe* probe = nullptr) override;
    void Listen(float deltaTime, FProbe* probe = nullptr) override;
    void SetSpan(const RandFloat& value) { span = value; }

private:
    RandFloat span;
    float left = 0;
};

class RestState : public IntellectState {
    ZORVAN_CLASS(RestState, IntellectState)
};

class StrollState : public IntellectState {
    ZORVAN_CLASS(StrollState, IntellectState)
public:
    void Enter(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe) override;
    void Exit(FProbe* probe) override;

private:
    Vec2 direction = Vec2(0);
};

/// A fighter that wanders about.
class BeastLeaf : public FighterLeaf {
    ZORVAN_CLASS(BeastLeaf, FighterLeaf)
public:
    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;

private:
    BeastMindLeaf* mind = New<BeastMindLeaf>();
};

class BeastBranch : public Concrete<FighterBranch, BeastLeaf> {
    ZORVAN_CLASS(BeastBranch, Concrete<FighterBranch, BeastLeaf>)
public:
    const RandFloat& GetRestSpan() const { return restSpan; }
    const RandFloat& GetStrollSpan() const { return strollSpan; }

private:
    /// Seconds that it rests and strolls.
    RandFloat restSpan = {0.5f, 2}, strollSpan = {1, 3};
};

} // namespace Zorvan::Game
