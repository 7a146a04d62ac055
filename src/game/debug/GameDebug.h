#pragma once

#include <cstdint>

#include "game/items/cards/ChestCategory.h"
#include "game/shell/GameConfig.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateCraftChunk;
class EnemyPawnChunk;

/// Actions for the developers' consoles. The debug settings of the configuration define which enemies, cards and items
/// they use. An action that is not possible in the current scene does nothing.
class GameDebugLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameDebugLeaf, SkillLeaf)
public:
    static GameDebugLeaf* Get();

    /// Spawns the enemy from the debug settings, two units above the hero.
    void SpawnDebugEnemy();
    EnemyPawnChunk* GetDebugEnemy() const { return debugEnemy; }
    /// Opens an offer of cards, as if the hero had opened a chest of the given kind.
    void GenerateCard(EChestCategory category, FProbe* probe = nullptr);
    void JumpCombatArea(int stageId, int arenaId);
    void JumpMiddleBossArea();

    void GenerateCultivateItem();
    void RuinOneCultivateItem();
    void GenerateCraft(CultivateCraftChunk* itemClass, std::int64_t amount);
    void GenerateEquip(CultivateItemChunk* itemClass);
    static const FDebugCultivateLootData* GetCultivateLootData(EDebugCultivateItemLootType lootType);
    /// Returns the last item in the list that no hero has equipped. Returns null if all are equipped.
    static CultivateItemChunk* GetLastUnequiped(const std::vector<Ptr<CultivateItemChunk>>& items);

private:
    Ptr<EnemyPawnChunk> debugEnemy;
};

} // namespace Zorvan::Game
