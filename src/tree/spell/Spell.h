#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// Interface for everything that can be played with a probe.
class ISpellPlayable {
public:
    virtual ~ISpellPlayable() = default;
    virtual void Play(FProbe* probe) = 0;
};

/// Base class for the effects that a hook can trigger. Play performs the spell's own hook `onPlay`, so one spell can
/// trigger others. Subclasses that take effect later or not every time, such as cooldowns, call ExecutePlay at the
/// right moment. Overrides of Construct and Init call the base first.
class SpellLeaf : public AffixLeaf, public ISpellPlayable {
    ZORVAN_CLASS(SpellLeaf, AffixLeaf)
public:
    FProcedure* onPlay = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override { ExecutePlay(probe); }
    /// Called when `procedure`, which contains this spell, is added to `parent`.
    virtual void ProcedureCombined(FProcedure* procedure, FProcedure* parent);
    /// Returns the source that created this spell, or null if the spell does not store its source.
    virtual SpellSourceBranch* GetSource() const { return nullptr; }

    void ExecutePlay(FProbe* probe);
};

/// A component that holds a spell. Content adds it to an object.
class SpellBranch : public AffixBranch {
    ZORVAN_CLASS(SpellBranch, AffixBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    virtual void Play(FProbe* probe = nullptr);
    SpellLeaf* GetLeaf() const { return LeafAs<SpellLeaf>(); }
};

/// Base class for components that create spells for other leaves.
class SpellSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(SpellSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override { return CreateSpell(leaf, probe); }
    virtual SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

    /// Returns the spell for `leaf`. All leaves of one item share one spell. For a leaf that belongs to no item, each
    /// call creates a new spell.
    SpellLeaf* GetSpell(SkillLeaf* leaf, FProbe* probe) { return GetAffix<SpellLeaf>(leaf, probe); }
    template<class T> T* GetSpell(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetSpell(leaf, probe)); }
};

/// The spells that play in one case of a condition, for example if the condition holds.
class FSpellCase : public PlainObject {
    ZORVAN_CLASS(FSpellCase, PlainObject)
public:
    FProcedureSourceData* onPlay;

    FSpellCase();
    void LoadData();
};

/// Base class for spell components that need none of the more specific base classes.
class EngineSpellBranch : public SpellBranch {
    ZORVAN_CLASS(EngineSpellBranch, SpellBranch)
};
/// Base class for spell sources that need none of the more specific base classes.
class EngineSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EngineSpellSourceBranch, SpellSourceBranch)
};

} // namespace Zorvan::Game
