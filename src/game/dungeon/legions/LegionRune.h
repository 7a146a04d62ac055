#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/legions/LegionAffix.h"
#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

/// The settings of a rune: its affixes, and its weight when a random rune is picked.
struct FLegionRuneData {
    std::vector<Ptr<LegionAffixSourceBranch>> affixes;
    /// True for a hard rune. If the hero can choose between several gates, at most one of them has a hard rune.
    bool hard = false;
    /// The weight of the rune when a random rune is picked.
    float prior = 1;
    static void Describe(RecordBuilder<FLegionRuneData>& record);
};

/// The description of a rune.
struct FLegionRuneDescription {
    /// The warning at the gate to a fight with this rune. Values of the rune's affixes replace its placeholders.
    CultureText article;
    static void Describe(RecordBuilder<FLegionRuneDescription>& record);
};

/// A rune that makes a fight an elite combat. It consists of several legion affixes.
class LegionRuneLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(LegionRuneLeaf, LegionAffixLeaf)
public:
    const FLegionRuneData* thisData = nullptr;
    const FLegionRuneDescription* descriptionData = nullptr;

    void Construct() override;
    void Prepare(CombatArenaLeaf* arena, FProbe* probe) override;
    void Affect(CombatArenaLeaf* arena, FProbe* probe) override;
    void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void Defect(CombatArenaLeaf* arena, FProbe* probe) override;
    template<class T> bool Contains() const {
        return std::ranges::any_of(legionAffixList, [](LegionAffixLeaf* affix) { return Cast<T>(affix) != nullptr; });
    }

private:
    std::vector<LegionAffixLeaf*> legionAffixList;
};

/// The component with the settings and the description of a rune.
class LegionRuneSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionRuneSourceBranch, AffixSourceBranch)
public:
    /// The name by which saves refer to the rune.
    std::string symbol;
    FLegionRuneData rune;
    FLegionRuneDescription description;

    void OnFieldsRead() override;
    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// The template of a rune. Elite combats pick one of these templates.
class LegionRuneChunk : public MazeObstacle {
    ZORVAN_CLASS(LegionRuneChunk, MazeObstacle)
public:
    Ptr<LegionRuneSourceBranch> runeSource;

    void DataLoaded() override;
    const FLegionRuneData& GetRune() const { return runeSource->rune; }
};

} // namespace Zorvan::Game
