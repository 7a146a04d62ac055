#pragma once

#include <string>
#include <vector>

#include "earlier/drops/FinalGeneratorArchive.h"
#include "earlier/drops/FinalSource.h"
#include "earlier/drops/WareDropCollector.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Some sources with their weight, as content writes them for a FinalDropNode.
struct FinalWareDropList {
    std::vector<Ptr<WareSource>> sources;
    float dropRate = 0;

    static void Describe(RecordBuilder<FinalWareDropList>& record);
};

/// One kind of reward: what can drop, and how much of it for each level of the dungeon.
class FinalDropNode {
public:
    RandFloat rankRatio = 1;
    RandFloat potentialRatio;
    float extraRate = 0;
    int nonDrop = 0;
    WareDropGroup dropGroup;

    /// Joins all its entries into one list, which has the rate of the last.
    void Init();
    /// Says what it drops and how much of it, for so many times the ratio of the ranks.
    std::string Foretell(float unit, int times) const;
    float GetGrowedExtraRate() const { return extraRate + _extraGrowRate * static_cast<float>(nonDrop); }
    /// Extra rewards never drop.
    bool CheckExtraDrop() const { return false; }

    static void Describe(RecordBuilder<FinalDropNode>& record);

private:
    std::vector<FinalWareDropList> _lists;
    float _extraGrowRate = 0;
    WareDropList wareDropList;
};

/// Turns the player's choice at the end of a run into materials, armor and experience, which go straight into the
/// inventory. The deeper the dungeon, the more there is.
class FinalGenerator : public ActorComponent {
    ZORVAN_CLASS(FinalGenerator, ActorComponent)
public:
    using Results = std::vector<FinalDropResult>;

    /// The experience of a level is five times C + D / (A × level + B).
    float dropExpCoeffA = -1, dropExpCoeffB = 450, dropExpCoeffC = -7800, dropExpCoeffD = 4'000'000;

    void Init(BattleGameMode* gameMode = nullptr);
    void OnStart() override;
    void Read(const FinalGeneratorArchive& archive);
    void Write(FinalGeneratorArchive& archive) const;

    /// Returns a line for each material, currency and token that a choice would bring, with the amounts.
    std::vector<std::string> Foretell(const FinalSource& source) const;
    /// Drops all that a choice brings, and saves the inventory.
    void Generate(const FinalSource& source, Results& results);
    static void GenerateFateToken(Results& results, int count);
    static void GenerateStuff(const FinalDropNode& node, float level, Results& results);
    void GenerateSuite(const FinalDropNode& node, float level, Results& results) const;
    void GenerateExp(const FinalDropNode& node, float level, Results& results) const;

    /// Returns the level of the dungeon that the hero is in.
    float GetHeroLevel() const;
    float GetRealLevel(int mainLevel, int subLevel) const;
    static int GetRank(const FinalDropNode& node, float level);
    static int GetPotentialRank(const FinalDropNode& node, float level);
    int GetDropExp(float level) const;

private:
    WareDropCollector _dropCollector;
    FinalDropNode _weaponStuff, _weaponStuffExtra, _suite, _suiteExtra, _suiteStuffExtra, _plantStuff, _exp, _expFree;
    float _mainLevelGrowCoeff = 30; ///< How many sub levels a main level weighs.
    WareDropGroup suiteDropGroup;

    void GenerateOnce(PickupType type, float level, Results& results) const;
    /// Drops so many of one of the node's sources.
    static void DropAmount(const FinalDropNode& node, int amount, Results& results);
};

} // namespace Zorvan::Game::Earlier
