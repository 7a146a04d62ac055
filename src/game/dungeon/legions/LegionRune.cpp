/*
 * Bundles several legion affixes into one rune that behaves like a single affix. The source
 * component creates the leaf, which builds its affixes in Construct and then forwards each stage
 * of the fight to them in the order of the settings. Descriptions are likewise answered by the
 * affixes.
 */
#include "game/dungeon/legions/LegionRune.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FLegionRuneData, affixes, hard, prior);
ZORVAN_RECORD(FLegionRuneDescription, article);
ZORVAN_DESCRIBE(LegionRuneSourceBranch) {
    ZORVAN_OPTIONAL(symbol, rune, description);
    type.Main("rune");
}
ZORVAN_DESCRIBE(LegionRuneChunk) { ZORVAN_REQUIRED(runeSource); }

void LegionRuneLeaf::Construct() {
    LegionAffixLeaf::Construct();
    for (LegionAffixSourceBranch* source : thisData->affixes)
        if (auto* affix = source ? source->GetAffix<LegionAffixLeaf>(this, nullptr) : nullptr)
            legionAffixList.push_back(affix);
}

void LegionRuneLeaf::Prepare(CombatArenaLeaf* arena, FProbe* probe) {
    for (LegionAffixLeaf* affix : legionAffixList) affix->Prepare(arena, probe);
}

void LegionRuneLeaf::Affect(CombatArenaLeaf* arena, FProbe* probe) {
    for (LegionAffixLeaf* affix : legionAffixList) affix->Affect(arena, probe);
}

void LegionRuneLeaf::Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    for (LegionAffixLeaf* affix : legionAffixList) affix->Affect(enemyPawn, probe);
}

void LegionRuneLeaf::Defect(CombatArenaLeaf* arena, FProbe* probe) {
    for (LegionAffixLeaf* affix : legionAffixList) affix->Defect(arena, probe);
}

void LegionRuneSourceBranch::OnFieldsRead() {
    AffixSourceBranch::OnFieldsRead();
    // Without a symbol of its own, a rune is named after its node. Renaming that node then changes
    // the name by which saves refer to the rune.
    if (symbol.empty()) symbol = AutoFillDescriptionLibrary::GenerateName("LegionRune", GetNode().name);
}

void LegionRuneSourceBranch::DataLoaded() {
    AffixSourceBranch::DataLoaded();
    for (LegionAffixSourceBranch* source : rune.affixes)
        if (source) source->LoadData();
}

AffixLeaf* LegionRuneSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<LegionRuneLeaf>(asking);
    // Construct walks through the affixes in thisData, so the settings must be in place before it
    // runs.
    leaf->thisData = &rune;
    leaf->descriptionData = &description;
    leaf->Construct();
    return leaf;
}

std::string LegionRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                     FProbe* probe) {
    // The rune adds no properties itself. For example, "percent" can be answered by an
    // ExcellentScoreLegionAffixSourceBranch among its affixes.
    return DescribeFirstOf(rune.affixes, propertyName, className, probe);
}

void LegionRuneChunk::DataLoaded() {
    MazeObstacle::DataLoaded();
    // Not checked for null, because the field is declared as required above.
    runeSource->LoadData();
}

} // namespace Zorvan::Game
