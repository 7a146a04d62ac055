#pragma once

#include <vector>

#include "earlier/drops/FinalGeneratorArchive.h"
#include "earlier/drops/FinalSource.h"
#include "earlier/drops/WareDropCollector.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Wares that can drop as a reward, and the weight of this list when a list is picked at random.
struct FinalWareDropList {
    std::vector<Ptr<WareSource>> sources;
    float dropRate = 0;

    static void Describe(RecordBuilder<FinalWareDropList>& record);
};

/// One kind of reward for the end of a run: which wares can drop, and how many of them for each level of the dungeon.
class FinalDropNode {
public:
    RandFloat rankRatio = 1;
    RandFloat potentialRatio;
    float extraRate = 0;
    int nonDrop = 0;
    WareDropGroup dropGroup;

    /// Joins all entries of _lists into wareDropList. The last entry decides the weight of wareDropList.
    void Init();
    float GetGrowedExtraRate() const { return extraRate + _extraGrowRate * static_cast<float>(nonDrop); }
    /// Always returns false, since extra rewards never drop. Nothing calls this.
    bool CheckExtraDrop() const { return false; }

    static void Describe(RecordBuilder<FinalDropNode>& record);

private:
    std::vector<FinalWareDropList> _lists;
    float _extraGrowRate = 0;
    WareDropList wareDropList;
};

/// Gives the player the reward that was chosen at the end of a run: materials, armor or experience. The reward goes
/// directly into the inventory. Its amount grows with the level of the dungeon.
class FinalGenerator : public ActorComponent {
    ZORVAN_CLASS(FinalGenerator, ActorComponent)
public:
    using Results = std::vector<FinalDropResult>;

    /// The numbers A to D in the formula for experience. A dungeon level gives 5 * (C + D / (A * level + B)).
    float dropExpCoeffA = -1, dropExpCoeffB = 450, dropExpCoeffC = -7800, dropExpCoeffD = 4'000'000;

    void Init(BattleGameMode* gameMode = nullptr);
    void OnStart() override;
    void Read(const FinalGeneratorArchive& archive);
    void Write(FinalGeneratorArchive& archive) const;

    /// Gives the player everything that the reward contains, and saves the inventory. Appends the received items to
    /// `results`.
    void Generate(const FinalSource& source, Results& results);
    static void GenerateFateToken(Results& results, int count);
    static void GenerateStuff(const FinalDropNode& node, float level, Results& results);
    void GenerateSuite(const FinalDropNode& node, float level, Results& results) const;
    void GenerateExp(const FinalDropNode& node, float level, Results& results) const;

    /// Returns the level of the hero's dungeon as a single number, which combines the main level and the sub level.
    float GetHeroLevel() const;
    float GetRealLevel(int mainLevel, int subLevel) const;
    static int GetRank(const FinalDropNode& node, float level);
    static int GetPotentialRank(const FinalDropNode& node, float level);
    int GetDropExp(float level) const;

private:
    WareDropCollector _dropCollector;
    FinalDropNode _weaponStuff, _weaponStuffExtra, _suite, _suiteExtra, _suiteStuffExtra, _plantStuff, _exp, _expFree;
    /// When the rewards are computed, one main level of the dungeon counts as this many sub levels.
    float _mainLevelGrowCoeff = 30;
    WareDropGroup suiteDropGroup;

    void GenerateOnce(PickupType type, float level, Results& results) const;
    /// Picks one of the node's wares at random, and gives the player `amount` pieces of that ware.
    static void DropAmount(const FinalDropNode& node, int amount, Results& results);
};

} // namespace Zorvan::Game::Earlier
