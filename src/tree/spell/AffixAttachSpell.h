#pragma once

#include "tree/spell/IntentSpell.h"

namespace Zorvan::Game {

/// A spell that attaches an affix to the object that the probe names.
class AffixAttachSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(AffixAttachSpellLeaf, IntentSpellLeaf)
public:
    Ptr<AffixLeaf> affixPtr;

    void Play(FProbe* probe) override;
};

/// A component for a spell that attaches the affix in `affix` to the object that the probe names.
class AffixAttachSpellBranch : public Concrete<IntentSpellBranch, AffixAttachSpellLeaf> {
    ZORVAN_CLASS(AffixAttachSpellBranch, Concrete<IntentSpellBranch, AffixAttachSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<AffixBranch> affix;
};

/// Creates spells that attach an affix to the object that the probe names. The source in `affix` creates the affix.
class AffixAttachSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AffixAttachSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<AffixSourceBranch> affix;
};

} // namespace Zorvan::Game
