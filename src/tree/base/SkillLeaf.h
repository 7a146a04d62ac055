#pragma once

#include <vector>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// A leaf that belongs to a gameplay object: it can be ticked, and it has hooks. Overrides of Construct and Init call
/// the base first.
class SkillLeaf : public Leaf {
    ZORVAN_CLASS(SkillLeaf, Leaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Is called by the owning branch every frame, with the seconds that have passed for its object.
    virtual void Update(float deltaTime, FProbe* probe) {}
    /// Makes an empty procedure. Leaves whose hooks need a richer kind return that; see WithProcedure.
    virtual FProcedure* NewProcedure();

protected:
    /// Makes a hook that is constructed and initialised together with this leaf:
    ///
    ///     FProcedure* onHit = NewHook<FProcedure>();
    template<class P> P* NewHook() {
        P* hook = New<P>();
        ownHooks.push_back(hook);
        return hook;
    }

    /// Constructs a hook that was handed in from outside. Null is ignored.
    void ConstructProcedure(FProcedure* procedure);
    /// Initialises a hook that was handed in from outside. Null is ignored.
    static void InitProcedure(FProcedure* procedure, FProbe* probe);
    /// Performs a hook that was handed in from outside. Null is ignored.
    static void PerformProcedure(FProcedure* procedure, FProbe* probe);

private:
    std::vector<FProcedure*> ownHooks;
};

/// A leaf like its base, except that all hooks which the base makes are of a richer kind.
template<class Base, class P> class WithProcedure : public Base {
public:
    using Base::Base;
    FProcedure* NewProcedure() override { return NewOwned<P>(this); }
};

} // namespace Zorvan::Game
