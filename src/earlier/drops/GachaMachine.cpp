/*
 * Runs the gacha: builds three groups of prizes, decides the rarity of each roll from counters
 * that raise the odds, and records what was won. RollOnce picks a prize from the matching group
 * and passes it to AddHistory, while FinishRoll refreshes the windows and saves. Read and Write
 * move the counts and the history between the machine and its save file. Init belongs after Read,
 * because the daily reset compares the loaded count with the date of the newest loaded result.
 */
#include "earlier/drops/GachaMachine.h"

#include <algorithm>

#include "earlier/drops/GachaArchiveFile.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/screens/home/EarlierPlayerInventoryWindow.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/menus/SkillInventoryWindow.h"
#include "earlier/shell/GamePlayer.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(WareDropRateDefine, roleDropRate, weaponDropRate, amuletDropRate, suiteEquipDropRate, suiteKernelDropRate,
              stuffDropRate, skillDropRate);
ZORVAN_RECORD(WareDropRound, legends, epics);
ZORVAN_FIELDS(GachaUpTable, dropRounds, currentUpIndex);
ZORVAN_FIELDS(GachaMachine, _legendProbability, _legendCoefficient, _epicProbability, _epicCoefficient, _legendGrow,
              _legendCountCycle, _epicGrow, _epicCountCycle, _dropCollector, _upTable, _legendDropRate, _epicDropRate,
              _defaultDropRate, _upRateBase, rollCost, _dailyRollLimit);

namespace {

constexpr double DaySeconds = 24 * 60 * 60, DailyResetSeconds = 4 * 60 * 60;
/// The highest number of rolls that is accepted from a save file. Higher numbers could overflow later.
constexpr int MaxSavedRollCount = 1'000'000'000;

// Picks twice: first a list of the group, then a prize in that list. Dropping also hands the prize
// to the player, so this must run once per roll. A group without a usable list gives null.
Actor* DropFromGroup(const WareDropGroup& group) {
    const WareDropList* list = group.RandDropList();
    return list ? list->Drop() : nullptr;
}

// Reduces a prize to what RestoreItem needs to bring it back. A ware writes its own state, while a
// role is kept only as the asset id of its source, because the role itself belongs to the player.
// A null prize leaves all lists empty, and RestoreItem turns such a record back into null.
GachaResultArchive ToRecord(const GachaResult& result) {
    GachaResultArchive record;
    record.dateTicks = result.date.ticks;
    if (const auto* weapon = Cast<WeaponWare>(result.dropItem)) weapon->Write(record.weaponWare.emplace_back());
    if (const auto* piece = Cast<SuiteWare>(result.dropItem)) piece->Write(record.suiteWare.emplace_back());
    if (const auto* skill = Cast<SkillWare>(result.dropItem)) skill->Write(record.skillWare.emplace_back());
    if (const auto* role = Cast<Role>(result.dropItem); role && PlayerController::GetMain())
        record.roleSource.push_back(PlayerController::GetMain()->GetAssetId(role->GetSource()));
    return record;
}

std::string GetPrizeName(const Actor* prize) {
    if (const auto* role = Cast<Role>(prize)) return role->GetSource()->GetNode().name;
    const auto* ware = Cast<Ware>(prize);
    return ware ? ware->source->GetNode().name : "";
}

} // namespace

WareDropRound GachaUpTable::GetCurrentRound() const {
    if (!NumberExtention::IsValidIndex(currentUpIndex, dropRounds))
        Log::Error("The gacha has no round ", currentUpIndex);
    return CollectionExtention::Get(dropRounds, currentUpIndex);
}

void GachaMachine::Init() {
    RefreshDropGroup();
    RefreshDailyRollCount();
}

// The groups are snapshots. A change to the round, the rates or the player's skills affects the
// rolls only after this has run again.
void GachaMachine::RefreshDropGroup() {
    const WareDropRound round = _upTable ? _upTable->GetCurrentRound() : WareDropRound();
    BuildLegendDropGroup(round);
    BuildEpicDropGroup(round);
    BuildDefaultDropGroup();
}

// The collector only appends, so the group must be cleared first, or each refresh would add the
// same prizes again. The list of `ups` is not registered with the group, because RandDropList
// tests it separately, with _upRateBase as a chance in percent.
void GachaMachine::BeginRareGroup(WareDropGroup& group, const std::vector<WareDropSource>& ups,
                                  const WareDropRateDefine& rates, ItemQuality quality) const {
    group.Clear();
    group.upDropList.dropRate = _upRateBase;
    group.upDropList.AddDrops(ups);
    _dropCollector.CollectRole(group, rates.roleDropRate, quality);
    _dropCollector.CollectWeapon(group, rates.weaponDropRate, quality);
}

// Legendary prizes are only the round's own entries, roles and weapons, so the other weights in
// _legendDropRate are not read.
void GachaMachine::BuildLegendDropGroup(const WareDropRound& round) {
    BeginRareGroup(legendDropGroup, round.legends, _legendDropRate, ItemQuality::Legend);
}

void GachaMachine::BuildEpicDropGroup(const WareDropRound& round) {
    BeginRareGroup(epicDropGroup, round.epics, _epicDropRate, ItemQuality::Epic);
    _dropCollector.CollectSuiteEquip(epicDropGroup, _epicDropRate.suiteEquipDropRate, ItemQuality::Epic);
    _dropCollector.CollectSkill(epicDropGroup, _epicDropRate.skillDropRate);
}

// The upDropList stays empty here, so RandDropList goes straight to the weighted choice between
// weapons and suite pieces.
void GachaMachine::BuildDefaultDropGroup() {
    defaultDropGroup.Clear();
    _dropCollector.CollectWeapon(defaultDropGroup, _defaultDropRate.weaponDropRate, ItemQuality::Rare);
    _dropCollector.CollectSuiteEquip(defaultDropGroup, _defaultDropRate.suiteEquipDropRate, ItemQuality::Rare);
}

void GachaMachine::RefreshDailyRollCount() {
    const DateTime now = DateTime::Now(), lastRoll = history.GetRecentGachaDate();
    // Moving the clock back by four hours before cutting off the time makes the day begin at
    // 04:00. At 03:00 on the 5th this gives 23:00 on the 4th, so the last reset was at 04:00 on
    // the 4th. At 05:00 on the 5th it gives 04:00 on the 5th.
    const DateTime lastReset = now.AddSeconds(-DailyResetSeconds).GetDate().AddSeconds(DailyResetSeconds);
    // If the clock was once ahead, the last roll lies in the future. This must not lock the gacha until that date. A
    // roll that is less than a day ahead still counts, since the end of summer time sets the clock back.
    const bool isToday = lastRoll >= lastReset && lastRoll <= now.AddSeconds(DaySeconds);
    // A count of 0 needs neither a reset nor a save.
    if (dailyRollCount == 0 || isToday) return;
    dailyRollCount = 0;
    if (PlayerController* player = PlayerController::GetMain()) player->SaveGacha();
}

GachaRollResult GachaMachine::Roll(int count) {
    GachaRollResult rolled;
    // Both lists receive the same item, so dropItems and gachaResults keep matching positions.
    for (int i = 0; i < count; ++i) rolled.dropItems.push_back(rolled.gachaResults.emplace_back(RollOnce()).dropItem);
    FinishRoll(rolled);
    return rolled;
}

// Changes the counters and gives out the prize, but saves nothing. A caller that uses this instead
// of Roll must call FinishRoll afterwards.
GachaResult GachaMachine::RollOnce() {
    ++totalRollCount;
    ++dailyRollCount;
    GachaResult result;
    // The legendary chance is tested first, with the current roll already counted. The epic
    // counter goes up only when this test fails, so a legendary win neither advances nor resets
    // it.
    if (NumberExtention::RandPercent(GetLegendRate(++legendRollCount))) {
        result.quality = ItemQuality::Legend;
        // The exchange reads the count and resets it in one step. A win on the 60th roll stores
        // 60, and the next roll counts as 1.
        result.winRollCount = std::exchange(legendRollCount, 0);
        result.dropItem = DropFromGroup(legendDropGroup);
    } else if (NumberExtention::RandPercent(GetEpicRate(++epicRollCount))) {
        result.quality = ItemQuality::Epic;
        result.dropItem = DropFromGroup(epicDropGroup);
        epicRollCount = 0;
    } else {
        result.dropItem = DropFromGroup(defaultDropGroup);
    }
    return AddHistory(result);
}

// The caller gets the player's real item, while the history gets an entry of its own. A role is
// shared with the history instead of copied, and winning one sets roleChanged for the next
// FinishRoll.
GachaResult GachaMachine::AddHistory(const GachaResult& result) {
    GachaResult entry = result;
    if (Cast<Role>(result.dropItem))
        roleChanged = true;
    else
        entry.dropItem = RestoreItem(ToRecord(result));
    history.AddResult(entry);
    return result;
}

// Runs once after a whole batch, so all rolls of one Roll call use the same prize groups, even if
// an early one wins a role.
void GachaMachine::FinishRoll(const GachaRollResult&) {
    const HomeCanvas* canvas = HomeCanvas::GetMain();
    if (canvas) {
        canvas->roleWindow->RefreshRoles();
        canvas->roleWindow->Refresh();
        canvas->playerInventoryWindow->Refresh();
    }
    PlayerController* player = PlayerController::GetMain();
    if (!player) return;
    // Reads the flag and clears it together, so that the next batch without a new role takes the
    // shorter path.
    if (std::exchange(roleChanged, false)) {
        // CollectSkill copied the contents of the skill bags into the epic group. Whatever a new
        // role changes there reaches the rolls only through this rebuild.
        RefreshDropGroup();
        Game_Deprecate::GetDefaultPlayer()->Save();
        player->SavePaidGrowth();
        if (canvas) canvas->skillInventoryWindow->Refresh();
    } else {
        player->SaveInventory();
    }
    player->SaveGacha();
}

// The bonus starts at the roll numbered _legendGrow and has no upper limit here. With the default
// values, roll 49 has 2 percent, roll 50 has 2 + 2 * 1 = 4 percent, and roll 98 reaches 2 + 2 * 49
// = 100 percent.
float GachaMachine::GetLegendRate(int rollCount) const {
    return _legendProbability + _legendCoefficient * static_cast<float>(std::max(rollCount - _legendGrow + 1, 0));
}

float GachaMachine::GetEpicRate(int rollCount) const {
    // A cycle of 0 must skip the remainder, which would divide by zero. With the default values,
    // roll 8 has 10 percent, roll 9 has 10 + 91 = 101 percent, and roll 10 wraps to 0 and has 10
    // percent again.
    const int inCycle = _epicCountCycle == 0 ? rollCount : rollCount % _epicCountCycle;
    return _epicProbability + _epicCoefficient * static_cast<float>(std::max(inCycle - _epicGrow + 1, 0));
}

Actor* GachaMachine::RestoreItem(const GachaResultArchive& record) {
    const PlayerController* player = PlayerController::GetMain();
    if (!player) return nullptr;
    // One generic lambda serves the three kinds of ware records, which all name their source. A
    // source that the inventory does not find gives null.
    const auto restore = [&](const auto& saved) -> Actor* {
        WareSource* source = player->playerInventory->GetWareSource(saved.source);
        return source ? source->Restore(*this, saved) : nullptr;
    };
    if (!record.weaponWare.empty()) return restore(record.weaponWare.front());
    if (!record.suiteWare.empty()) return restore(record.suiteWare.front());
    if (!record.skillWare.empty()) return restore(record.skillWare.front());
    return record.roleSource.empty() ? nullptr : player->GetRole(player->GetRoleSource(record.roleSource.front()));
}

// Appends to the history, so the history must be empty beforehand. The file lists the newest prize
// first, and appending keeps that order. Quality and winRollCount are not in the file and keep
// their defaults. A prize that cannot be restored still keeps its entry and date, with a null
// item.
void GachaMachine::Read(const GachaArchiveFile& file) {
    const auto count = [](int saved) { return ClampSaved(saved, 0, MaxSavedRollCount, "a count of rolls"); };
    legendRollCount = count(file.legendRollCount);
    epicRollCount = count(file.epicRollCount);
    totalRollCount = count(file.totalRollCount);
    dailyRollCount = count(file.dailyRollCount);
    for (const GachaResultArchive& record : file.history.items) {
        GachaResult& result = history.results.emplace_back();
        result.dropItem = RestoreItem(record);
        result.date = {ClampSaved(record.dateTicks, std::int64_t{0}, DateTime::MaxTicks, "the date of a roll")};
    }
}

void GachaMachine::Write(GachaArchiveFile& file) const {
    file.legendRollCount = legendRollCount;
    file.epicRollCount = epicRollCount;
    file.totalRollCount = totalRollCount;
    file.dailyRollCount = dailyRollCount;
    // The file object may still hold the records of an earlier save or load, and without this they
    // would be written twice.
    file.history.items.clear();
    for (const GachaResult& result : history.results) file.history.items.push_back(ToRecord(result));
}

// Destroys only wares, because those are the history's own copies. Roles in the history are the
// player's real ones and must survive. The exchange empties the history first, so it holds no
// pointer to a destroyed copy.
void GachaMachine::Clear() {
    legendRollCount = epicRollCount = totalRollCount = dailyRollCount = 0;
    for (const GachaResult& result : std::exchange(history.results, {}))
        if (const auto* copy = Cast<Ware>(result.dropItem)) copy->GetNode().Destroy();
}

void GachaMachine::PrintLegendRates() const {
    for (int i = 0; i < _legendCountCycle; ++i) Log::Info(Format("[{0:D2}]: {1}%", i + 1, GetLegendRate(i)));
}

void GachaMachine::PrintEpicRates() const {
    for (int i = 0; i < _epicCountCycle; ++i) Log::Info(Format("[{0:D2}]: {1}%", i + 1, GetEpicRate(i)));
}

void GachaMachine::PrintResult(const GachaResult& result) const {
    const char* quality = result.quality == ItemQuality::Legend ? "legend"
                          : result.quality == ItemQuality::Epic ? "epic"
                                                                : "normal";
    Log::Info(Format("roll [{0,10}]: {1,-15} ({2,10}/{3,-10}). rate: {4}%. item: \"{5}\"", totalRollCount, quality,
                     epicRollCount, legendRollCount, GetLegendRate(legendRollCount), GetPrizeName(result.dropItem)));
}

void GachaMachine::PrintAverageRate() const {
    const auto share = [&](int count) {
        // The lower bound of 1 avoids a division by zero before the first roll.
        return NumberExtention::ToPercent(static_cast<float>(count) / static_cast<float>(std::max(totalRollCount, 1)));
    };
    Log::Info(Format("epic: ({1,5}) {0,-10} legend: ({3,5}) {2,-10}", history.epicCount, share(history.epicCount),
                     history.legendCount, share(history.legendCount)));
}

// Covers only legends won since loading, because restored entries have the quality Normal. The
// average is a whole number, rounded down: wins after 70 and 45 rolls give 115 / 2 = 57.
void GachaMachine::PrintWinLegendRollCount() const {
    int legends = 0, rolls = 0;
    for (const GachaResult& result : history.results) {
        if (result.quality != ItemQuality::Legend) continue;
        Log::Info(Format("legend [{0,5}] roll count: {1}", legends++, result.winRollCount));
        rolls += result.winRollCount;
    }
    Log::Info("Average roll count: ", legends > 0 ? rolls / legends : 0);
}

} // namespace Zorvan::Game::Earlier
