#include "tree/spell/Spell.h"

#include "engine/core/Describe.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SpellLeaf) {}
ZORVAN_DESCRIBE(SpellBranch) { type.Method("Play", &SpellBranch::Play); }
ZORVAN_DESCRIBE(SpellSourceBranch) {}
ZORVAN_DESCRIBE(EngineSpellBranch) {}
ZORVAN_DESCRIBE(EngineSpellSourceBranch) {}
ZORVAN_DESCRIBE(ChargeBranch) {}
ZORVAN_DESCRIBE(FSpellCase) { type.Field("onPlay", &FSpellCase::onPlay); }

void SpellLeaf::ConstructProcedure(FProcedure* procedure) {
    if (!procedure) return;
    procedure->SetObject(GetObject());
    procedure->Construct();
}

void SpellLeaf::InitProcedure(FProcedure* procedure, FProbe* probe) {
    if (procedure) procedure->Init(probe);
}

void SpellLeaf::PerformProcedure(FProcedure* procedure, FProbe* probe) {
    if (procedure) procedure->Perform(probe);
}

void SpellLeaf::Construct() { ConstructProcedure(playProcedurePointer); }
void SpellLeaf::Init(FProbe* probe) { InitProcedure(playProcedurePointer, probe); }
void SpellLeaf::ExecutePlay(FProbe* probe) { PerformProcedure(playProcedurePointer, probe); }

void SpellLeaf::ProcedureCombined(FProcedure*, FProcedure* parent) {
    if (playProcedurePointer) playProcedurePointer->Combined(parent);
}

void SpellBranch::Init(FProbe* probe) {
    AffixBranch::Init(probe);
    if (SpellLeaf* leaf = GetSpell()) leaf->Init(probe);
}

void SpellBranch::Play(FProbe* probe) {
    if (SpellLeaf* leaf = GetSpell()) leaf->Play(probe);
}

FSpellCase::FSpellCase() : onPlay(New<FProcedureSourceData>()) {}
void FSpellCase::LoadData() { onPlay->LoadData(); }

} // namespace Zorvan::Game
