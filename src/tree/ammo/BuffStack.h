#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/stat/Observer.h"

namespace Zorvan::Game {

class BuffLeaf;

/// The stacking settings of a buff: how many levels it has and how fast its level changes.
class FBuffStackDefine : public PlainObject {
    ZORVAN_CLASS(FBuffStackDefine, PlainObject)
public:
    int stackStep = 0;  ///< How many levels one call of Refresh adds.
    int reduceStep = 0; ///< How many levels one call of Reduce removes.
    int stackMax = 0;   ///< The number of levels. The level runs from 0 to stackMax - 1.
};

/// A component that holds the stacking settings of a buff.
class BuffStackSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffStackSourceBranch, AmmoSourceBranch)
public:
    FBuffStackDefine* GetStackDefine() const { return stack; }

private:
    FBuffStackDefine* stack = New<FBuffStackDefine>();
};

/// Base class for leaves that count how often a buff was applied. The base class itself does not count.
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

/// Counts the stack level of a buff. Each refresh raises the level until the top is reached, and Reduce lowers it. When
/// Reduce reaches level 0, the buff's affixes are detached.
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

/// Lets formulas use the stack level of a buff.
class BuffStackObserver : public ObserverLeaf {
    ZORVAN_CLASS(BuffStackObserver, ObserverLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    std::string GetSymbol() const override { return "BuffStackObserver"; }

private:
    std::string className;
};
/// Base class for assets that create BuffStackObserver leaves.
class BuffStackObserverSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(BuffStackObserverSourceAsset, AffixSourceAsset)
};

} // namespace Zorvan::Game
