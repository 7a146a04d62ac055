#pragma once

#include <vector>

#include "earlier/drops/GachaHistory.h"
#include "earlier/drops/WareDropCollector.h"
#include "engine/content/Assets.h"

namespace Zorvan::Game::Earlier {

class GachaArchiveFile;

/// The weights of the lists of one drop group.
struct WareDropRateDefine {
    float roleDropRate = 0, weaponDropRate = 0, amuletDropRate = 0, suiteEquipDropRate = 0, suiteKernelDropRate = 0;
    float stuffDropRate = 0, skillDropRate = 0;

    static void Describe(RecordBuilder<WareDropRateDefine>& record);
};

/// The prizes that are likelier than the others for a while.
struct WareDropRound {
    std::vector<WareDropSource> legends, epics;

    static void Describe(RecordBuilder<WareDropRound>& record);
};

/// Lists the rounds in which some prizes are likelier, and says which of them is on.
class GachaUpTable : public Asset {
    ZORVAN_CLASS(GachaUpTable, Asset)
public:
    std::vector<WareDropRound> dropRounds;
    int currentUpIndex = 0;

    /// An index outside the list is an error line, and gives an empty round.
    WareDropRound GetCurrentRound() const;
};

/// The lottery at home. Each roll tries for a legend, then for something epic, and else gives something plain; both
/// chances grow while the player is unlucky. Its window checks the daily limit and takes the fate.
class GachaMachine : public ActorComponent {
    ZORVAN_CLASS(GachaMachine, ActorComponent)
public:
    int rollCost = 1; ///< In fate.
    GachaHistory history;
    int legendRollCount = 0; ///< The rolls since the last legend.
    int epicRollCount = 0;   ///< The rolls since the last epic prize, not counting legends.
    int totalRollCount = 0, dailyRollCount = 0;

    /// Call it after the machine's file has been loaded.
    void Init();
    void RefreshDropGroup();
    /// Returns the prizes that are likelier than the others at present.
    WareDropRound GetCurrentRound() const { return _upTable ? _upTable->GetCurrentRound() : WareDropRound{}; }
    /// Clears the daily count when 04:00 has passed since the last roll, or when that lies more than a day ahead.
    void RefreshDailyRollCount();
    int GetDailyRollLeft() const { return std::max(_dailyRollLimit - dailyRollCount, 0); }

    /// Rolls so often, and then finishes.
    GachaRollResult Roll(int count);
    GachaResult RollOnce();
    /// Returns the result as it was given. The history gets a copy of a ware, so the entry outlasts the prize.
    GachaResult AddHistory(const GachaResult& result);
    /// Redraws the windows that show prizes, and saves.
    void FinishRoll(const GachaRollResult& rollResult = {});

    /// Both return the chance of the roll with that number, as a percentage.
    float GetLegendRate(int rollCount) const;
    float GetEpicRate(int rollCount) const;

    void Read(const GachaArchiveFile& file);
    void Write(GachaArchiveFile& file) const;
    /// Forgets how often the player has rolled, and what that has given.
    void Clear();

    // These write to the log, for the console.
    void PrintLegendRates() const;
    void PrintEpicRates() const;
    void PrintResult(const GachaResult& result) const;
    void PrintAverageRate() const;
    void PrintWinLegendRollCount() const;

private:
    // Each chance begins at its probability, and from the roll that "grow" names rises by its coefficient per roll.
    float _legendProbability = 2, _legendCoefficient = 2;
    float _epicProbability = 10, _epicCoefficient = 91;
    int _legendGrow = 50, _epicGrow = 9;
    int _legendCountCycle = 100; ///< How many lines PrintLegendRates writes.
    int _epicCountCycle = 10;    ///< The epic chance begins anew after so many rolls; 0 means never.
    WareDropCollector _dropCollector;
    Ptr<GachaUpTable> _upTable;
    WareDropRateDefine _legendDropRate, _epicDropRate, _defaultDropRate;
    float _upRateBase = 50; ///< The percentage of legends and epic prizes that come from the round.
    int _dailyRollLimit = 50;

    WareDropGroup legendDropGroup, epicDropGroup, defaultDropGroup;
    bool roleChanged = false; ///< A role has been won since the last FinishRoll.

    void BuildLegendDropGroup(const WareDropRound& round);
    void BuildEpicDropGroup(const WareDropRound& round);
    void BuildDefaultDropGroup();
    /// Begins a group anew with its round, its roles and its weapons.
    void BeginRareGroup(WareDropGroup& group, const std::vector<WareDropSource>& ups, const WareDropRateDefine& rates,
                        ItemQuality quality) const;
    /// Returns the player's role, or a ware below the machine that only the history knows, or null.
    Actor* RestoreItem(const GachaResultArchive& record);
};

} // namespace Zorvan::Game::Earlier
