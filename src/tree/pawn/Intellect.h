#pragma once

#include <vector>

#include "tree/base/Probe.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class IntellectState;

/// The mind of an enemy: a machine of states. Every frame the current state lets its transits listen for their
/// conditions, and one whose condition holds leads on to the next state. Subclasses build the machine.
class IntellectLeaf : public SkillLeaf {
    ZORVAN_CLASS(IntellectLeaf, SkillLeaf)
public:
    IntellectState* currentState = nullptr;

    void Update(float deltaTime, FProbe* probe) override;
    virtual void BuildStateMachine() {}
    virtual void Start(FProbe* probe);
    virtual void Idle(FProbe* probe) {}
    virtual void Finished(FProbe* probe) {}
};

/// The way from one state to another. A transit that waits for an event adds its listener in Init and removes it in
/// Clear, so that only the ways out of the current state are open.
class IntellectTransit : public Leaf {
    ZORVAN_CLASS(IntellectTransit, Leaf)
public:
    IntellectState* destineState = nullptr; ///< The state that the transit leads to.
    IntellectLeaf* intellectPointer = nullptr;

    void Construct() override;
    /// Is called every frame. Tests the condition, and calls Transit when it holds.
    virtual void Listen(float deltaTime, FProbe* probe = nullptr) {}
    void Transit(FProbe* probe = nullptr);
};

/// Stands for what an enemy is doing, such as patrolling or chasing the hero.
class IntellectState : public SkillLeaf {
    ZORVAN_CLASS(IntellectState, SkillLeaf)
public:
    IntellectLeaf* intellectPointer = nullptr;

    void Construct() override;
    virtual void Enter(FProbe* probe);
    virtual void Transit(float deltaTime, FProbe* probe);
    virtual void Idle(float deltaTime, FProbe* probe) {}
    virtual void Exit(FProbe* probe);
    void AddTransit(IntellectTransit* transit) { transitList.push_back(transit); }
    template<class T> T* AddTransit(IntellectState* destination) {
        T* transit = NewLeaf<T>();
        transit->destineState = destination;
        transit->intellectPointer = intellectPointer;
        AddTransit(transit);
        return transit;
    }
    void RemoveTransit(IntellectTransit* transit);

private:
    std::vector<IntellectTransit*> transitList;
};

/// The branch that owns the mind of an enemy.
class IntellectBranch : public SkillRootBranch {
    ZORVAN_CLASS(IntellectBranch, SkillRootBranch)
public:
    Leaf* GetRootLeaf() const override { return intellectPointer; }
    IntellectLeaf* GetLeaf() const { return intellectPointer; }
    void EnrolLeaf(IntellectLeaf* leaf) { intellectPointer = leaf; }

private:
    IntellectLeaf* intellectPointer = nullptr;
};
/// A mind with a plain leaf of its own.
class IntellectConcreteBranch : public Concrete<IntellectBranch, IntellectLeaf> {
    ZORVAN_CLASS(IntellectConcreteBranch, Concrete<IntellectBranch, IntellectLeaf>)
};

/// The base of the sources that make minds for leaves that ask.
class IntellectSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(IntellectSourceBranch, SkillSourceBranch)
public:
    virtual IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
};

} // namespace Zorvan::Game
