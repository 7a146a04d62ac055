#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// Anything that can be played with a probe.
class ISpellPlayable {
public:
    virtual ~ISpellPlayable() = default;
    virtual void Play(FProbe* probe) = 0;
};

/// The unit of all effects: what a procedure plays when its hook fires. Playing it performs its own play procedure, so
/// spells lead on to further spells. A subclass that decides for itself when it really happens, such as a cooldown or
/// an emitter, calls ExecutePlay at that moment. Overrides of Construct and Init call the base first.
class SpellLeaf : public AffixLeaf, public ISpellPlayable {
    ZORVAN_CLASS(SpellLeaf, AffixLeaf)
public:
    FProcedure* onPlay = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override { ExecutePlay(probe); }
    /// Is called when the procedure that holds this spell becomes part of another one.
    virtual void ProcedureCombined(FProcedure* procedure, FProcedure* parent);
    /// Returns the source that made the leaf, or null if the leaf does not tell.
    virtual SpellSourceBranch* GetSource() const { return nullptr; }

    void ExecutePlay(FProbe* probe);
};

/// The branch of a spell on an object that content puts together.
class SpellBranch : public AffixBranch {
    ZORVAN_CLASS(SpellBranch, AffixBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    virtual void Play(FProbe* probe = nullptr);
    SpellLeaf* GetLeaf() const { return LeafAs<SpellLeaf>(); }
};

/// The base of the sources that make spells for leaves that ask.
class SpellSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(SpellSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override { return CreateSpell(leaf, probe); }
    virtual SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

    /// Returns the spell for a leaf. Leaves of one item share one; any other leaf gets a new one.
    SpellLeaf* GetSpell(SkillLeaf* leaf, FProbe* probe) { return GetAffix<SpellLeaf>(leaf, probe); }
    template<class T> T* GetSpell(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetSpell(leaf, probe)); }
};

/// The hook of one case of a condition.
class FSpellCase : public PlainObject {
    ZORVAN_CLASS(FSpellCase, PlainObject)
public:
    FProcedureSourceData* onPlay;

    FSpellCase();
    void LoadData();
};

/// The base of the branches of spells that the game's own kinds don't cover.
class EngineSpellBranch : public SpellBranch {
    ZORVAN_CLASS(EngineSpellBranch, SpellBranch)
};
/// The base of the sources of spells that the game's own kinds don't cover.
class EngineSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EngineSpellSourceBranch, SpellSourceBranch)
};

} // namespace Zorvan::Game
