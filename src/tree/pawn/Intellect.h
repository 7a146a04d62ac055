#pragma once

#include <vector>

#include "tree/base/Probe.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class IntellectState;

/// The artificial intelligence of an enemy, a state machine. Every frame the transits of the current state check their
/// conditions. If a condition holds, the machine changes to the transit's next state. Subclasses build the machine.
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

/// A transition from one state to another. A transit that waits for an event adds its listener in Init and removes this
/// listener in Clear. So only the transits of the current state react.
class IntellectTransit : public Leaf {
    ZORVAN_CLASS(IntellectTransit, Leaf)
public:
    IntellectState* destineState = nullptr; ///< The state that the transit leads to.
    IntellectLeaf* intellectPointer = nullptr;

    void Construct() override;
    /// Called every frame. Subclasses override this function to call Transit when it is time for the transition.
    virtual void Listen(float deltaTime, FProbe* probe = nullptr) {}
    void Transit(FProbe* probe = nullptr);
};

/// A state of an enemy's artificial intelligence, such as patrolling or chasing the hero.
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

/// The component that owns the artificial intelligence of an enemy.
class IntellectBranch : public SkillRootBranch {
    ZORVAN_CLASS(IntellectBranch, SkillRootBranch)
public:
    Leaf* GetRootLeaf() const override { return intellectPointer; }
    IntellectLeaf* GetLeaf() const { return intellectPointer; }
    void EnrolLeaf(IntellectLeaf* leaf) { intellectPointer = leaf; }

private:
    IntellectLeaf* intellectPointer = nullptr;
};
/// An IntellectBranch that creates its own IntellectLeaf.
class IntellectConcreteBranch : public Concrete<IntellectBranch, IntellectLeaf> {
    ZORVAN_CLASS(IntellectConcreteBranch, Concrete<IntellectBranch, IntellectLeaf>)
};

/// Base class for components that create the artificial intelligence of enemies.
class IntellectSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(IntellectSourceBranch, SkillSourceBranch)
public:
    virtual IntellectLeaf* CreateIntellectLeaf(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
};

} // namespace Zorvan::Game
