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
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override { ExecutePlay(probe); }
    /// The procedure that holds this spell now plays as part of another one.
    virtual void ProcedureCombined(FProcedure* procedure, FProcedure* parent);
    /// The source that made the leaf, when the leaf tells.
    virtual SpellSourceBranch* GetSource() const { return nullptr; }

    void ExecutePlay(FProbe* probe);
    FProcedure* OnPlay() const { return playProcedurePointer; }
    void BindPlayProcedure(FProcedure* procedure) { playProcedurePointer = procedure; }

private:
    FProcedure* playProcedurePointer = nullptr;
};

/// The branch of a spell on an object that content puts together.
class SpellBranch : public AffixBranch {
    ZORVAN_CLASS(SpellBranch, AffixBranch)
public:
    void Init(FProbe* probe = nullptr) override;
    virtual void Play(FProbe* probe = nullptr);
    SpellLeaf* GetSpell() const { return LeafAs<SpellLeaf>(); }
    SpellLeaf* GetLeaf() const { return GetSpell(); }
};

/// Makes spells for leaves that ask.
class SpellSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(SpellSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override { return CreateSpell(leaf, probe); }
    virtual SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

    SpellLeaf* GetSpell(SkillLeaf* leaf, FProbe* probe) { return GetAffix<SpellLeaf>(leaf, probe); }
    template<class T> T* GetSpell(SkillLeaf* leaf, FProbe* probe) { return Cast<T>(GetSpell(leaf, probe)); }
};

/// The hook of one case of a condition.
class FSpellCase : public PlainObject {
    ZORVAN_CLASS(FSpellCase, PlainObject)
public:
    FProcedureSourceData* OnPlay() const { return onPlay; }
    void LoadData();

private:
    FProcedureSourceData* onPlay;

public:
    FSpellCase();
};

// Kinds that add nothing of their own.

class EngineSpellBranch : public SpellBranch {
    ZORVAN_CLASS(EngineSpellBranch, SpellBranch)
};
class EngineSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EngineSpellSourceBranch, SpellSourceBranch)
};
/// The base of the sources of what is only seen or heard.
class EffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EffectSourceBranch, SpellSourceBranch)
};
class ChargeBranch : public SpellBranch {
    ZORVAN_CLASS(ChargeBranch, SpellBranch)
};

} // namespace Zorvan::Game
