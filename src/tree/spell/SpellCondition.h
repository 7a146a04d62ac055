#pragma once

#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Decides whether an action may happen. For example, an emitter calls CanUse before it fires. Play is called after the
/// action has happened.
class SpellConditionLeaf : public Routable<SpellLeaf> {
    ZORVAN_CLASS(SpellConditionLeaf, Routable<SpellLeaf>)
public:
    virtual bool CanUse(FProbe* probe = nullptr) { return true; }
    /// Called when CanUse has returned false and the action will not happen.
    virtual void Abort(FProbe* probe = nullptr) {}
};

/// A component that holds a condition.
class SpellConditionBranch : public SpellBranch {
    ZORVAN_CLASS(SpellConditionBranch, SpellBranch)
public:
    SpellConditionLeaf* GetLeaf() const { return LeafAs<SpellConditionLeaf>(); }
};

/// Base class for components that create conditions.
class SpellConditionSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(SpellConditionSourceBranch, SpellSourceBranch)
};

/// A subclass of the spell class `Base` that creates its own play hook.
template<class Base> class NativeSpell : public Base {
protected:
    void SetUp() override {
        Base::SetUp();
        this->onPlay = this->NewProcedure();
    }
};

/// A condition that creates its own play hook.
class SpellConditionNativeLeaf : public NativeSpell<SpellConditionLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(SpellConditionNativeLeaf, NativeSpell<SpellConditionLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Base class for components that create conditions with one hook, `spellCase`. Subclasses create the leaves.
class CaseSpellConditionSourceBranch : public SpellConditionSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CaseSpellConditionSourceBranch, SpellConditionSourceBranch)
public:
    void DataLoaded() override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FSpellCase* GetSpellCase() const { return spellCase; }

private:
    FSpellCase* spellCase = New<FSpellCase>();
};

} // namespace Zorvan::Game
