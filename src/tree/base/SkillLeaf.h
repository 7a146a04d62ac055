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
    /// The owning branch calls it every frame with the seconds that have passed for its object.
    virtual void Update(float deltaTime, FProbe* probe) {}
    /// A new empty procedure. Leaves whose hooks need a richer kind return that; see WithProcedure.
    virtual FProcedure* NewProcedure();

protected:
    /// A hook that is constructed and initialised with this leaf, with nothing more to write:
    ///
    ///     FProcedure* hitProcedure = NewHook<FProcedure>();
    template<class P> P* NewHook() {
        P* hook = New<P>();
        ownHooks.push_back(hook);
        return hook;
    }

    /// The same steps for hooks that are handed in from outside. Each may be none.
    void ConstructProcedure(FProcedure* procedure);
    static void InitProcedure(FProcedure* procedure, FProbe* probe);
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
