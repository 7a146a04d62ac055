#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

class BuffLeaf;

/// Says how a buff stacks.
class FBuffStackDefine : public PlainObject {
    ZORVAN_CLASS(FBuffStackDefine, PlainObject)
public:
    int stackStep = 0;  ///< The levels that one refresh adds.
    int reduceStep = 0; ///< The levels that one reduction takes away.
    int stackMax = 0;   ///< The number of levels; the count runs from 0 to one below it.
};

/// Holds how a buff stacks.
class BuffStackSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffStackSourceBranch, AmmoSourceBranch)
public:
    FBuffStackDefine* GetStackDefine() const { return stack; }

private:
    FBuffStackDefine* stack = New<FBuffStackDefine>();
};

/// The base of what counts how often a buff was applied. This class does not count.
class BuffStackBehavior : public SkillLeaf {
    ZORVAN_CLASS(BuffStackBehavior, SkillLeaf)
public:
    BuffLeaf* buffLeaf = nullptr;
    FBuffStackDefine* defineData = nullptr;

    virtual void Refresh(FProbe* probe) {}
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    virtual int GetStackMax() const { return defineData ? defineData->stackMax : 0; }
    virtual void SetStackMax(int value) {}
};

/// Each refresh of the buff goes one step up, until the top is reached; Reduce goes down again, and at the bottom the
/// buff lets go of its target.
class RefreshBuffStackBehavior : public BuffStackBehavior {
    ZORVAN_CLASS(RefreshBuffStackBehavior, BuffStackBehavior)
public:
    void Init(FProbe* probe = nullptr) override;
    void Refresh(FProbe* probe) override { Stack(probe); }
    int GetStack() const override { return stackValue; }
    void SetStack(int value) override { stackValue = value; }
    virtual bool CanStack(FProbe* probe) { return GetStack() < GetStackMax(); }
    virtual bool IsStackTop(FProbe* probe) { return GetStack() + 1 == GetStackMax(); }
    virtual bool CanReduce(FProbe* probe) { return GetStack() > 0; }
    virtual bool IsStackBottom(FProbe* probe) { return GetStack() == 0; }
    virtual int GetStackStep() const { return defineData->stackStep; }
    virtual void SetStackStep(int value) {}
    virtual int GetReduceStep() const { return defineData->reduceStep; }
    virtual void SetReduceStep(int value) {}

    void Stack(FProbe* probe);
    void Reduce(FProbe* probe);

private:
    int stackValue = 0;
};

/// Tells formulas how far a buff has stacked.
class BuffStackObserver : public ObserverLeaf {
    ZORVAN_CLASS(BuffStackObserver, ObserverLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override { return "BuffStackObserver"; }

private:
    std::string className;
};
/// The base of the assets that make observers of a buff's stack.
class BuffStackObserverSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(BuffStackObserverSourceAsset, AffixSourceAsset)
};

} // namespace Zorvan::Game
