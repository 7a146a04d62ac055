#pragma once

#include <vector>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// A leaf of a gameplay object. It can be updated every frame and can have hooks. If a subclass overrides Construct or
/// Init, the override must first call the function of the base class.
class SkillLeaf : public Leaf {
    ZORVAN_CLASS(SkillLeaf, Leaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Called by the owning branch every frame. `deltaTime` is in seconds.
    virtual void Update(float deltaTime, FProbe* probe) {}
    /// Creates an empty procedure. A subclass can return a more specific class of procedure; see WithProcedure.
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

    /// Constructs a hook that other code supplied. Does nothing if `procedure` is null.
    void ConstructProcedure(FProcedure* procedure);
    /// Initialises a hook that other code supplied. Does nothing if `procedure` is null.
    static void InitProcedure(FProcedure* procedure, FProbe* probe);
    /// Performs a hook that other code supplied. Does nothing if `procedure` is null.
    static void PerformProcedure(FProcedure* procedure, FProbe* probe);

private:
    std::vector<FProcedure*> ownHooks;
};

/// A subclass of `Base` whose NewProcedure creates hooks of class P instead of plain FProcedures.
template<class Base, class P> class WithProcedure : public Base {
public:
    using Base::Base;
    FProcedure* NewProcedure() override { return NewOwned<P>(this); }
};

} // namespace Zorvan::Game
