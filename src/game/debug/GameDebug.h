#pragma once

#include <cstdint>

#include "game/items/cards/ChestCategory.h"
#include "game/shell/GameConfig.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateCraftChunk;
class EnemyPawnChunk;

/// What the developers' consoles can do to the running game. What it acts with stands in the debug settings of the
/// configuration; an action that does not fit the scene does nothing.
class GameDebugLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameDebugLeaf, SkillLeaf)
public:
    static GameDebugLeaf* Get();

    /// Two units above the hero.
    void SpawnDebugEnemy();
    EnemyPawnChunk* GetDebugEnemy() const { return debugEnemy; }
    /// Forces an offer of cards.
    void GenerateCard(EChestCategory category, FProbe* probe = nullptr);
    void JumpCombatArea(int stageId, int arenaId);
    void JumpMiddleBossArea();

    void GenerateCultivateItem();
    void RuinOneCultivateItem();
    void GenerateCraft(CultivateCraftChunk* itemClass, std::int64_t amount);
    void GenerateEquip(CultivateItemChunk* itemClass);
    static const FDebugCultivateLootData* GetCultivateLootData(EDebugCultivateItemLootType lootType);
    /// The last of the items that no hero wears.
    static CultivateItemChunk* GetLastUnequiped(const std::vector<Ptr<CultivateItemChunk>>& items);

private:
    Ptr<EnemyPawnChunk> debugEnemy;
};

} // namespace Zorvan::Game
