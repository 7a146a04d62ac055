#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/legions/LegionAffix.h"
#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

/// The affixes of a rune, and how often the rune is picked.
struct FLegionRuneData {
    std::vector<Ptr<LegionAffixSourceBranch>> affixes;
    /// Whether the rune is a hard one. At most one gate of an offer gets such a rune.
    bool hard = false;
    /// The weight of the rune when one is picked at random.
    float prior = 1;
    static void Describe(RecordBuilder<FLegionRuneData>& record);
};

/// The warning about a rune.
struct FLegionRuneDescription {
    /// The text on the gate. The affixes fill in its placeholders.
    CultureText article;
    static void Describe(RecordBuilder<FLegionRuneDescription>& record);
};

/// Makes a fight an elite one. It consists of several legion affixes that act together.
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

/// Holds the affixes of a rune, and the warning about it.
class LegionRuneSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionRuneSourceBranch, AffixSourceBranch)
public:
    /// The name of the rune in a save.
    std::string symbol;
    FLegionRuneData rune;
    FLegionRuneDescription description;

    void OnFieldsRead() override;
    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// A rune as a template, of which elite fights can pick one.
class LegionRuneChunk : public MazeObstacle {
    ZORVAN_CLASS(LegionRuneChunk, MazeObstacle)
public:
    Ptr<LegionRuneSourceBranch> runeSource;

    void DataLoaded() override;
    const FLegionRuneData& GetRune() const { return runeSource->rune; }
};

} // namespace Zorvan::Game
