#pragma once

#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Decides whether something may happen, and is told by Play that it did. An emitter asks before it fires, a wand
/// before it is used.
class SpellConditionLeaf : public Routable<SpellLeaf> {
    ZORVAN_CLASS(SpellConditionLeaf, Routable<SpellLeaf>)
public:
    virtual bool CanUse(FProbe* probe = nullptr) { return true; }
    /// Is called when the thing that was asked for will not happen.
    virtual void Abort(FProbe* probe = nullptr) {}
};

/// A condition on an object.
class SpellConditionBranch : public SpellBranch {
    ZORVAN_CLASS(SpellConditionBranch, SpellBranch)
public:
    SpellConditionLeaf* GetLeaf() const { return LeafAs<SpellConditionLeaf>(); }
};

/// The base of the sources of conditions.
class SpellConditionSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(SpellConditionSourceBranch, SpellSourceBranch)
};

/// A spell leaf like its base that makes its play procedure itself.
template<class Base> class NativeSpell : public Base {
protected:
    void SetUp() override {
        Base::SetUp();
        this->onPlay = this->NewProcedure();
    }
};

/// A condition with a play procedure of its own.
class SpellConditionNativeLeaf : public NativeSpell<SpellConditionLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(SpellConditionNativeLeaf, NativeSpell<SpellConditionLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Holds one case of a condition. Subclasses make the leaves.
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
