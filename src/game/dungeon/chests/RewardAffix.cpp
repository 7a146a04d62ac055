/*
 * Combines several loot affixes into one prize. CreateAffix gives the leaf pointers to the asset's
 * data before it calls Construct, which creates the child affixes from them. Affect then passes
 * the arena on to these children. The data is not copied, so the asset must outlive the leaf.
 */
#include "game/dungeon/chests/RewardAffix.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/ChestAffix.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/BattleWindow.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRewardAffixData, affixes);
ZORVAN_RECORD(FRewardAffixDescription, article, annotation);
ZORVAN_DESCRIBE(RewardAffixSourceAsset) {
    ZORVAN_OPTIONAL(symbol, reward, description);
    type.Main("reward");
}

void RewardAffixLeaf::Construct() {
    LootAffixLeaf::Construct();
    // Skips empty entries and sources that give no loot affix, so the list never contains null.
    for (LootAffixSourceAsset* source : thisData->affixes)
        if (auto* affix = source ? source->GetAffix<LootAffixLeaf>(this, nullptr) : nullptr)
            lootAffixList.push_back(affix);
}

void RewardAffixLeaf::Affect(LootArenaLeaf* arena, FProbe* probe) {
    const bool isFirstRound = ChestDirectorLeaf::Get()->GetLootRound() == 0;
    const BattleWindow* window = DungeonHUDLeaf::FindBattleWindow();
    // Without a battle window only the text is left out. The affixes still apply.
    if (isFirstRound && window)
        window->GetBattleStatePanel()->AnnotateArenaLoot(descriptionData->annotation.GetText(), probe);
    for (LootAffixLeaf* affix : lootAffixList)
        if (isFirstRound || Cast<DualChestAffixLeaf>(affix)) affix->Affect(arena, probe);
}

void RewardAffixSourceAsset::OnLoaded() {
    AffixSourceAsset::OnLoaded();
    // A name set in content is kept. Otherwise it is made from the asset's name, so renaming the
    // asset can change it.
    if (symbol.empty()) symbol = AutoFillDescriptionLibrary::GenerateName("RewardAffix", GetName());
}

AffixLeaf* RewardAffixSourceAsset::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<RewardAffixLeaf>(asking);
    leaf->thisData = &reward;
    leaf->descriptionData = &description;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
