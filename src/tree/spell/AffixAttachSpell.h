#pragma once

#include "tree/spell/IntentSpell.h"

namespace Zorvan::Game {

/// Attaches an affix to whatever the probe names.
class AffixAttachSpellLeaf : public IntentSpellLeaf {
    ZORVAN_CLASS(AffixAttachSpellLeaf, IntentSpellLeaf)
public:
    Ptr<AffixLeaf> affixPtr;

    void Play(FProbe* probe) override;
};

/// Attaches the affix of another branch to whatever the probe names.
class AffixAttachSpellBranch : public Concrete<IntentSpellBranch, AffixAttachSpellLeaf> {
    ZORVAN_CLASS(AffixAttachSpellBranch, Concrete<IntentSpellBranch, AffixAttachSpellLeaf>)
public:
    void Construct() override;

private:
    Ptr<AffixBranch> affix;
};

/// Makes spells that attach the affix of another source.
class AffixAttachSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(AffixAttachSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<AffixSourceBranch> affix;
};

} // namespace Zorvan::Game
