/*
 * Connects a spell to its play hook. A component forwards Init and Play to its leaf, and the leaf
 * constructs, initialises and performs the hook. The base class step comes first in each Construct
 * and Init.
 */
#include "tree/spell/Spell.h"

#include "engine/core/Describe.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SpellSourceBranch, EngineSpellBranch, EngineSpellSourceBranch);
ZORVAN_DESCRIBE(SpellBranch) { ZORVAN_METHODS(Play); }
ZORVAN_FIELDS(FSpellCase, onPlay);

void SpellLeaf::Construct() {
    AffixLeaf::Construct();
    ConstructProcedure(onPlay);
}

void SpellLeaf::Init(FProbe* probe) {
    AffixLeaf::Init(probe);
    InitProcedure(onPlay, probe);
}

void SpellLeaf::ExecutePlay(FProbe* probe) { PerformProcedure(onPlay, probe); }

void SpellLeaf::ProcedureCombined(FProcedure*, FProcedure* parent) {
    // Passes the parent on to the spell's own hook, if it has one.
    if (onPlay) onPlay->Combined(parent);
}

void SpellBranch::Init(FProbe* probe) {
    AffixBranch::Init(probe);
    // A component without a leaf is allowed and does nothing more.
    if (SpellLeaf* leaf = GetLeaf()) leaf->Init(probe);
}

void SpellBranch::Play(FProbe* probe) {
    if (SpellLeaf* leaf = GetLeaf()) leaf->Play(probe);
}

FSpellCase::FSpellCase() : onPlay(New<FProcedureSourceData>()) {}
void FSpellCase::LoadData() { onPlay->LoadData(); }

} // namespace Zorvan::Game
