/*
 * Carries out debug commands in the running game: spawning an enemy, offering cards, jumping to an
 * arena, and adding or removing items. The debug settings of the config asset say what to create.
 * Where they have no enabled entry, cards come from the regular generation, and weapons and armor
 * are picked at random. The work goes through the game's own directors, and changes to the item
 * bags are saved.
 */
#include "game/debug/GameDebug.h"

#include <cmath>
#include <ranges>

#include "engine/core/Random.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/items/cards/Card.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/equipment/WeaponTable.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/home/PlayerInventoryWindow.h"
#include "game/screens/home/RoleStateView.h"
#include "game/shell/GameSystem.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

namespace {

using LootType = EDebugCultivateItemLootType;

const FGameDebugSetting& DebugSetting() { return GameConfigAsset::Get()->debug; }

// Returns null for a category without a debug group, such as Shop, and GenerateCard then makes a
// regular offer. The caller must still check the enable flag.
const FDebugChestLootData* FindDebugOffer(EChestCategory category) {
    const FDebugChestGroup& chests = DebugSetting()._chest;
    switch (category) {
    case EChestCategory::Feat: return &chests.feat;
    case EChestCategory::Elemental: return &chests.elemental;
    case EChestCategory::Jade: return &chests.jade;
    case EChestCategory::Stele: return &chests.stele;
    case EChestCategory::Plant: return &chests.plant;
    case EChestCategory::Crystal: return &chests.crystal;
    default: return nullptr;
    }
}

/// Returns the first debug item of this loot type. Returns null if there is none or the type is disabled.
const FDebugCultivateItemDropData* FindDebugDrop(LootType lootType) {
    const FDebugCultivateLootData* loot = GameDebugLeaf::GetCultivateLootData(lootType);
    return loot && loot->enable && !loot->items.empty() ? &loot->items.front() : nullptr;
}

ArmorChunk* RandDebugArmor() {
    const auto& suites = ArmorTableAsset::Get()->GetSuites();
    if (suites.empty()) return nullptr;
    // The index must stay below the size, so the upper bound has to be exclusive: with 3 suites,
    // only 0, 1 and 2 are valid.
    return suites[static_cast<std::size_t>(Random::Range(0, static_cast<int>(suites.size())))]
        ->GetSource()
        ->RandArmor();
}

void ShowDebugItem(const Ref<FCultivateDescribeContext>& description) {
    // The two screens are checked separately, so the item is shown on whichever of them exists,
    // and nowhere if neither does.
    if (HomeHUDLeaf* home = HomeHUDLeaf::Get()) home->GetCanvas()->_homeWindow->DisplayItems({description});
    if (DungeonHUDLeaf* dungeon = DungeonHUDLeaf::Get())
        dungeon->GetCanvas()->dropItemWindow->OpenPreminum({description}, nullptr);
}

// Does nothing away from home, so the item commands can call it in any place.
void RefreshHomeItemScreens() {
    HomeHUDLeaf* home = HomeHUDLeaf::Get();
    if (!home) return;
    home->GetCanvas()->_inventoryWindow->RefreshRoot();
    RoleStatePanel::RefreshAtHome();
}

} // namespace

GameDebugLeaf* GameDebugLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetDebug() : nullptr;
}

// Needs a hero, because the enemy appears relative to the hero's position, and at least one enemy
// in the settings. Only the first one in the list is used.
void GameDebugLeaf::SpawnDebugEnemy() {
    const FDebugEnemyGroup& setting = DebugSetting().enemy;
    const HeroBranch* hero = HeroBranch::Get();
    if (!hero || setting.enemies.empty()) return;
    const auto place = MakeRef<FTransformProbeContext>();
    place->SetWorldPosition(hero->GetNode().GetPosition() + Vec3(0, 2, 0));
    // The enemy's data must be loaded before its grade is handed to the director.
    setting.enemies.front()->LoadData();
    debugEnemy =
        EnemyDirectorLeaf::Get()->SpawnEnemy(StageDirectorLeaf::Get()->GetCurrentArena(),
                                             &setting.enemies.front()->grade, setting.grade, setting.rank, place);
    // Moves the enemy, because the director picks a position of its own during a fight.
    if (debugEnemy) debugEnemy->GetNode().SetPosition(place->GetWorldPosition());
}

void GameDebugLeaf::GenerateCard(EChestCategory category, FProbe* probe) {
    CardDirectorLeaf* cards = CardDirectorLeaf::Get();
    if (!cards) return;
    // Cleared so that the new offer is not tied to the source of an earlier one.
    cards->rerollableSource = nullptr;
    DungeonHUDLeaf::Get()->GetCanvas()->dropItemWindow->ClearDescription();
    // An enabled debug offer passes exactly its listed cards, with the category None, and returns.
    // The sequencer is therefore shifted only for regular offers.
    if (const FDebugChestLootData* offer = FindDebugOffer(category); offer && offer->enable) {
        for (const Ptr<CardChunk>& card : offer->cardClasses) card->LoadData();
        return cards->GenerateInternal(EChestCategory::None,
                                       CardClasses(offer->cardClasses.begin(), offer->cardClasses.end()), false, probe);
    }
    cards->ShiftSequencer();
    // An open shop is closed before its new offer is generated.
    if (category == EChestCategory::Shop) cards->GetShop()->Close(probe);
    cards->GenerateInternal(category, EPremiumCategory::None, false, probe);
}

void GameDebugLeaf::JumpCombatArea(int stageId, int arenaId) {
    const HeroBranch* hero = HeroBranch::Get();
    const DungeonArenaOrderTable* table = DungeonStageTableAsset::Get()->GetOrderTable(stageId);
    // A jump is refused without a hero, during a teleport flight, or for a stage without an order
    // table. These checks come before Suspend, so a refused jump leaves the current arena running.
    if (!hero || hero->GetTeleport()->flyingFlag || !table) return;
    DungeonStageLeaf* stage = StageDirectorLeaf::Get()->GetCurrentStage();
    stage->GetCurrentArena()->Suspend(nullptr);

    // Keeps the number between 1 and the last index of the table. With 8 orders, 0 becomes 1 and
    // 20 becomes 7.
    arenaId = std::max(1, std::min(arenaId, static_cast<int>(table->orders.size()) - 1));
    stage->SetStageLevel(stageId);
    // GenerateNextArenas works from the current level, so the level is set one too low first. To
    // reach arena 5, it is set to 4, the next arena is generated, and the level is then set to 5.
    stage->SetArenaLevel(arenaId - 1);
    std::vector<DungeonArenaLeaf*> arenas;
    stage->GenerateNextArenas(arenas, 1, nullptr);
    stage->SetArenaLevel(arenaId);
    if (arenas.empty()) return;

    if (auto* combat = Cast<CombatArenaLeaf>(arenas.front())) combat->GenerateAffixSources(false, false);
    // The loot of the arena being left is skipped before the hero is moved away.
    ChestDirectorLeaf::Get()->SkipLoot(nullptr);
    stage->Teleport(arenas.front(), nullptr);
}

// Jumps to the last index of the stage's order table: in stage 1 with 8 orders, to arena 7. From a
// stage above 2 the jump goes to stage 2, where JumpCombatArea limits the arena number again by
// that stage's own table.
void GameDebugLeaf::JumpMiddleBossArea() {
    if (!HeroBranch::Get()) return;
    constexpr int lastStageWithOne = 2;
    const int stageLevel = StageDirectorLeaf::Get()->GetCurrentStage()->GetStageLevel();
    if (const DungeonArenaOrderTable* table = DungeonStageTableAsset::Get()->GetOrderTable(stageLevel))
        JumpCombatArea(std::min(stageLevel, lastStageWithOne), static_cast<int>(table->orders.size()) - 1);
}

// The result points into the settings and is not a copy. It is null for a value that is none of
// the three loot types.
const FDebugCultivateLootData* GameDebugLeaf::GetCultivateLootData(LootType lootType) {
    const FDebugCultivateItemData& items = DebugSetting().home.cultivateItem;
    switch (lootType) {
    case LootType::Weapon: return &items.weapon;
    case LootType::Armor: return &items.armor;
    case LootType::Craft: return &items.craft;
    }
    return nullptr;
}

// An enabled debug item comes first. Without one, armor and weapons are picked at random, while
// for crafts nothing is generated.
void GameDebugLeaf::GenerateCultivateItem() {
    const LootType lootType = DebugSetting().home.cultivateItem.lootType;
    if (const FDebugCultivateItemDropData* drop = FindDebugDrop(lootType)) {
        // The class of the item decides how it is made, not the loot type under which it is
        // listed. The value is an amount only for crafts, and is rounded to a whole number, so 2.6
        // gives 3.
        if (auto* craft = Cast<CultivateCraftChunk>(drop->itemClass))
            GenerateCraft(craft, std::llrint(drop->value));
        else
            GenerateEquip(drop->itemClass);
    } else if (lootType == LootType::Armor) {
        GenerateEquip(RandDebugArmor());
    } else if (lootType == LootType::Weapon) {
        GenerateEquip(WeaponTableAsset::Get()->RandWeapon());
    }
    RefreshHomeItemScreens();
}

// The amount may be negative: RuinOneCultivateItem passes -5 to take away 5. The bag is saved in
// both cases, but the item window opens only for an amount of at least 1.
void GameDebugLeaf::GenerateCraft(CultivateCraftChunk* itemClass, std::int64_t amount) {
    CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    if (!director) return;
    const auto description = MakeRef<FCultivateDescribeContext>();
    director->GenerateCraft(itemClass, amount, description);
    CultivateItemInventoryLeaf::Get()->craftBagLeaf->SaveArchive();
    if (amount >= 1) ShowDebugItem(description);
}

void GameDebugLeaf::GenerateEquip(CultivateItemChunk* itemClass) {
    CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    const auto description = MakeRef<FCultivateDescribeContext>();
    // If the director generates nothing, the function ends here, and neither saves a bag nor opens
    // a window.
    if (!director || !director->GenerateEquip(itemClass, description)) return;
    CultivateItemInventoryLeaf::Get()->GetBag(itemClass)->SaveArchive();
    ShowDebugItem(description);
}

void GameDebugLeaf::RuinOneCultivateItem() {
    CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    if (!director) return;
    CultivateItemInventoryLeaf* inventory = CultivateItemInventoryLeaf::Get();
    // These are references to the live lists, so an item must be chosen before RuinItem is called.
    const auto &weapons = inventory->weaponBagLeaf->itemList, &armors = inventory->armorBagLeaf->itemList;
    const LootType lootType = DebugSetting().home.cultivateItem.lootType;

    CultivateItemChunk* taken = nullptr;
    if (const FDebugCultivateItemDropData* drop = FindDebugDrop(lootType)) {
        // A craft is a quantity, so it is removed by generating the negative amount. GenerateCraft
        // saves the bag itself, and taken stays null.
        if (auto* craft = Cast<CultivateCraftChunk>(drop->itemClass))
            GenerateCraft(craft, -std::llrint(drop->value));
        else if (const auto& items = Cast<WeaponChunk>(drop->itemClass) ? weapons : armors; !items.empty())
            taken = items.back();
    } else if (lootType != LootType::Craft) {
        taken = GetLastUnequiped(lootType == LootType::Weapon ? weapons : armors);
    }
    // Reached with null if a craft was handled or no suitable item was found. Nothing is ruined or
    // saved here then, but the screens are still refreshed.
    if (taken) {
        director->RuinItem(taken);
        inventory->SaveArchive();
    }
    RefreshHomeItemScreens();
}

CultivateItemChunk* GameDebugLeaf::GetLastUnequiped(const std::vector<Ptr<CultivateItemChunk>>& items) {
    // Searches from the end and takes the first item that has no holder. If the last of three
    // items is equipped and the second is not, the second is returned. An empty list, or one with
    // only equipped items, gives null.
    const auto last = std::find_if(items.rbegin(), items.rend(), [](auto& item) { return !item->GetHolderClass(); });
    return last == items.rend() ? nullptr : last->Get();
}

} // namespace Zorvan::Game
