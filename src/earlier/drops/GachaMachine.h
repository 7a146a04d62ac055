#pragma once

#include <vector>

#include "earlier/drops/GachaHistory.h"
#include "earlier/drops/WareDropCollector.h"
#include "engine/content/Assets.h"

namespace Zorvan::Game::Earlier {

class GachaArchiveFile;

/// The weights of the prize lists in a WareDropGroup. A list with a higher weight is picked more often.
struct WareDropRateDefine {
    /// Content may set amuletDropRate and suiteKernelDropRate, but nothing uses them.
    float roleDropRate = 0, weaponDropRate = 0, amuletDropRate = 0, suiteEquipDropRate = 0, suiteKernelDropRate = 0;
    float stuffDropRate = 0, skillDropRate = 0; ///< Content may set stuffDropRate, but nothing uses it.

    static void Describe(RecordBuilder<WareDropRateDefine>& record);
};

/// One round of the gacha. While the round lasts, the prizes listed here are more likely than all other prizes.
struct WareDropRound {
    std::vector<WareDropSource> legends, epics;

    static void Describe(RecordBuilder<WareDropRound>& record);
};

/// Lists the rounds of the gacha. In each round, certain prizes are more likely than all other prizes.
class GachaUpTable : public Asset {
    ZORVAN_CLASS(GachaUpTable, Asset)
public:
    std::vector<WareDropRound> dropRounds;
    int currentUpIndex = 0;

    /// Returns the current round. If currentUpIndex is out of range, logs an error and returns an empty round.
    WareDropRound GetCurrentRound() const;
};

/// The lottery of the home base. Each roll gives a legendary, an epic or a normal prize. The chances of legendary and
/// epic prizes rise until the player wins one. The gacha's window checks the daily limit and takes the payment.
class GachaMachine : public ActorComponent {
    ZORVAN_CLASS(GachaMachine, ActorComponent)
public:
    int rollCost = 1; ///< The price of a roll, in fate (a currency).
    GachaHistory history;
    int legendRollCount = 0; ///< The number of rolls since the player last won a legendary prize.
    /// The number of rolls since the last epic prize. Rolls that gave a legendary prize do not count.
    int epicRollCount = 0;
    int totalRollCount = 0, dailyRollCount = 0;

    /// Fills the lists of prizes and checks the daily limit. Must be called after the save file has been loaded.
    void Init();
    void RefreshDropGroup();
    /// Returns the current round of the gacha. The round lists the prizes that are more likely than others.
    WareDropRound GetCurrentRound() const { return _upTable ? _upTable->GetCurrentRound() : WareDropRound{}; }
    /// Sets dailyRollCount to 0 if the last roll was before the most recent 04:00. Also does this if the last roll is
    /// dated more than a day in the future, since the clock was wrong then.
    void RefreshDailyRollCount();
    int GetDailyRollLeft() const { return std::max(_dailyRollLimit - dailyRollCount, 0); }

    /// Rolls "count" times, and then calls FinishRoll.
    GachaRollResult Roll(int count);
    GachaResult RollOnce();
    /// Adds the result to the history, and returns the result unchanged. If the prize is a ware, the history stores a
    /// copy of the ware, since the player may lose the original.
    GachaResult AddHistory(const GachaResult& result);
    /// Updates the windows that show prizes, and saves the player's progress. Ignores the argument.
    void FinishRoll(const GachaRollResult& rollResult = {});

    /// Returns the chance that the roll with this number gives a legend, in percent.
    float GetLegendRate(int rollCount) const;
    /// Returns the chance that the roll with this number gives an epic prize, in percent.
    float GetEpicRate(int rollCount) const;

    void Read(const GachaArchiveFile& file);
    void Write(GachaArchiveFile& file) const;
    /// Deletes the counts and the history of all rolls.
    void Clear();

    // Functions for the developers' console, which write to the log.
    void PrintLegendRates() const;
    void PrintEpicRates() const;
    void PrintResult(const GachaResult& result) const;
    void PrintAverageRate() const;
    void PrintWinLegendRollCount() const;

private:
    // The chance of a legendary or epic prize starts at its "probability", in percent. From the roll with the number
    // "grow" on, each roll adds the "coefficient" to the chance.
    float _legendProbability = 2, _legendCoefficient = 2;
    float _epicProbability = 10, _epicCoefficient = 91;
    int _legendGrow = 50, _epicGrow = 9;
    int _legendCountCycle = 100; ///< How many lines PrintLegendRates writes.
    /// After this many rolls, the chance of an epic prize falls back to _epicProbability. 0 means that the chance never
    /// falls back.
    int _epicCountCycle = 10;
    WareDropCollector _dropCollector;
    Ptr<GachaUpTable> _upTable;
    WareDropRateDefine _legendDropRate, _epicDropRate, _defaultDropRate;
    /// The chance, in percent, that a legendary or epic prize is picked from the current round's list.
    float _upRateBase = 50;
    int _dailyRollLimit = 50;

    WareDropGroup legendDropGroup, epicDropGroup, defaultDropGroup;
    bool roleChanged = false; ///< True if the player has won a role since the last FinishRoll.

    void BuildLegendDropGroup(const WareDropRound& round);
    void BuildEpicDropGroup(const WareDropRound& round);
    void BuildDefaultDropGroup();
    /// Clears `group`, and then adds the prizes in `ups` and all roles and weapons of the given quality.
    void BeginRareGroup(WareDropGroup& group, const std::vector<WareDropSource>& ups, const WareDropRateDefine& rates,
                        ItemQuality quality) const;
    /// Returns the prize of a saved result. This is one of the player's roles, or a new copy of the ware that was won.
    /// May return null.
    Actor* RestoreItem(const GachaResultArchive& record);
};

} // namespace Zorvan::Game::Earlier
