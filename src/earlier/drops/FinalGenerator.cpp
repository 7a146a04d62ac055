/*
 * Turns the reward picked at the end of a run into wares, tokens and experience for the player.
 * Init fills the drop groups, and the Generate functions then pick a random list and a random
 * source from them. The hero's dungeon level becomes one number, which each node's ratios scale
 * into an amount or a rank. Each drop is also appended to the results, and Generate saves the
 * inventory once at the end.
 */
#include "earlier/drops/FinalGenerator.h"

#include "earlier/buildings/PickupType.h"
#include "earlier/heroes/Hero.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/shell/GamePlayer.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(FinalGeneratorArchive, weaponStuffNonDrop, suiteNonDrop, suiteStuffNonDrop);
ZORVAN_RECORD(FinalWareDropList, sources, dropRate);
ZORVAN_RECORD(FinalDropNode, _lists, extraRate, _extraGrowRate, rankRatio, potentialRatio);
ZORVAN_FIELDS(FinalGenerator, _dropCollector, _weaponStuff, _weaponStuffExtra, _suite, _suiteExtra, _suiteStuffExtra,
              _plantStuff, _exp, _expFree, _mainLevelGrowCoeff, dropExpCoeffA, dropExpCoeffB, dropExpCoeffC,
              dropExpCoeffD);

// Clearing first lets Init run again without keeping the sources of an earlier call.
void FinalDropNode::Init() {
    wareDropList.Clear();
    dropGroup.Clear();
    for (const FinalWareDropList& entry : _lists) {
        wareDropList.AddDrops(entry.sources);
        wareDropList.dropRate = entry.dropRate;
        dropGroup.RegisterDropList(wareDropList);
    }
}

void FinalGenerator::Init(BattleGameMode*) {
    suiteDropGroup.Clear();
    _dropCollector.CollectSuiteEquip(suiteDropGroup, 100, ItemQuality::Rare);
    for (FinalDropNode* node :
         {&_weaponStuff, &_weaponStuffExtra, &_suite, &_suiteExtra, &_suiteStuffExtra, &_plantStuff, &_exp, &_expFree})
        node->Init();
    // Has to follow the loop above, because FinalDropNode::Init clears each dropGroup and would
    // remove this list again.
    for (FinalDropNode* node : {&_suite, &_suiteExtra})
        node->dropGroup.RegisterDropList(suiteDropGroup.suiteEquipDropList);
}

void FinalGenerator::OnStart() {
    // The live game has no PlayerInventory.
    if (const PlayerInventory* inventory = PlayerInventory::GetMain()) Read(inventory->finalGeneratorData);
}

void FinalGenerator::Read(const FinalGeneratorArchive& archive) {
    _weaponStuffExtra.nonDrop = archive.weaponStuffNonDrop;
    _suiteExtra.nonDrop = archive.suiteNonDrop;
    _suiteStuffExtra.nonDrop = archive.suiteStuffNonDrop;
}

void FinalGenerator::Write(FinalGeneratorArchive& archive) const {
    // The values are matched by position, so their order must be that of the fields in
    // FinalGeneratorArchive.
    archive = {_weaponStuffExtra.nonDrop, _suiteExtra.nonDrop, _suiteStuffExtra.nonDrop};
}

// The level is read once, so both rounds of a dual drop use the same one. The counts are written
// to the inventory before it is saved, so that the save contains them.
void FinalGenerator::Generate(const FinalSource& source, Results& results) {
    PlayerController* player = PlayerController::GetMain();
    if (!player) return;
    const float level = GetHeroLevel();
    GenerateOnce(source.pickupType, level, results);
    if (source.isDualDrop) GenerateOnce(source.pickupType, level, results);
    Write(player->playerInventory->finalGeneratorData);
    player->SaveInventory();
}

void FinalGenerator::GenerateOnce(PickupType type, float level, Results& results) const {
    // The comparison relies on the order of PickupType: the reward types must lie between
    // finalWeapon and finalExpFree. Other types give nothing, not even a token.
    if (type < PickupType::finalWeapon || type > PickupType::finalExpFree) return;
    if (type != PickupType::finalExpFree) GenerateFateToken(results, 1);
    if (type == PickupType::finalWeapon) {
        GenerateStuff(_weaponStuff, level, results);
        Log::Info("Extra Rate = ", _weaponStuffExtra.GetGrowedExtraRate());
    }
    if (type == PickupType::finalSuite) GenerateSuite(_suite, level, results);
    if (type == PickupType::finalPlant) GenerateStuff(_plantStuff, level, results);
    if (type == PickupType::finalExp) GenerateExp(_exp, level, results);
    // Reached by every accepted type, so finalExp pays experience twice, from _exp and from
    // _expFree, while finalExpFree pays only this part.
    GenerateExp(_expFree, level, results);
}

void FinalGenerator::GenerateFateToken(Results& results, int count) {
    PlayerInventory* inventory = PlayerInventory::GetMain();
    if (!inventory || !inventory->fateTokenSource) return;
    inventory->AddFateToken(count);
    // Stackable rewards leave the ware null and report a source with its count. GenerateSuite does
    // the opposite, and reports the ware with an empty second part.
    results.push_back({nullptr, {inventory->fateTokenSource, count}});
}

void FinalGenerator::GenerateStuff(const FinalDropNode& node, float level, Results& results) {
    DropAmount(node, GetRank(node, level), results);
}

void FinalGenerator::GenerateSuite(const FinalDropNode& node, float level, Results& results) const {
    const WareDropList* list = node.dropGroup.RandDropList();
    if (!list) return;
    IDropableSource* source = list->RandSource();
    // The list's address tells which kind was picked. The shared equipment list, which Init
    // registers in the suite nodes, uses potentialRatio, and the node's own list uses rankRatio.
    const int rank = list == &suiteDropGroup.suiteEquipDropList ? GetPotentialRank(node, level) : GetRank(node, level);
    if (Ware* ware = Cast<Ware>(source->DropByRank(rank))) results.push_back({ware, {}});
}

void FinalGenerator::GenerateExp(const FinalDropNode& node, float level, Results& results) const {
    DropAmount(node, RoundToInt(node.rankRatio.Get() * static_cast<float>(GetDropExp(level))), results);
}

// Here the rank passed to DropByRank is the number of pieces. If the node has no list to pick
// from, nothing is given or reported.
void FinalGenerator::DropAmount(const FinalDropNode& node, int amount, Results& results) {
    const WareDropList* list = node.dropGroup.RandDropList();
    if (!list) return;
    // The lists of a node contain only wares, so the cast is safe.
    auto* source = static_cast<WareSource*>(list->RandSource());
    source->DropByRank(amount);
    results.push_back({nullptr, {source, amount}});
}

float FinalGenerator::GetHeroLevel() const {
    const Hero* hero = Game_Deprecate::GetDefaultPlayer()->GetHero();
    const Role* role = hero ? hero->role.Get() : nullptr;
    // Without a hero or role, the level is that of main level 0 and sub level 0, which is 1.
    return role ? GetRealLevel(role->dungeonMainLevel, role->dungeonSubLevel) : GetRealLevel(0, 0);
}

float FinalGenerator::GetRealLevel(int mainLevel, int subLevel) const {
    // Sub levels count from 0, hence the added 1. With a coefficient of 30, main level 2 and sub
    // level 3 give 30 * 2 + 4 = 64.
    return _mainLevelGrowCoeff * static_cast<float>(mainLevel) + static_cast<float>(subLevel + 1);
}

int FinalGenerator::GetRank(const FinalDropNode& node, float level) { return RoundToInt(node.rankRatio.Get() * level); }

int FinalGenerator::GetPotentialRank(const FinalDropNode& node, float level) {
    // Rounds before multiplying, so the rank is always a whole multiple of protentialStep.
    return RoundToInt(node.potentialRatio.Get() * level) * Ware::protentialStep;
}

int FinalGenerator::GetDropExp(float level) const {
    const float divisor = dropExpCoeffA * level + dropExpCoeffB;
    // With the default coefficients, level 1 gives a divisor of 449, then -7800 + 8908.7, rounded
    // to 1109, and finally 5545. Level 450 makes the divisor 0, so it takes the warning path and
    // yields 0.
    if (divisor != 0) return RoundToInt(dropExpCoeffC + dropExpCoeffD / divisor) * 5;
    Log::Warning("The formula of experience has no value at level ", level);
    return 0;
}

} // namespace Zorvan::Game::Earlier
