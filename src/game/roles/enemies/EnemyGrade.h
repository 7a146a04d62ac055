#pragma once

#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class EnemyPawnChunk;
class EnemySourceChunk;

/// One kind of enemy with all its variants. Each variant has a grade. A stage asks for an enemy of a grade, and gets a
/// random variant with this grade.
struct FEnemyGradeData {
    using Sources = std::vector<Ptr<EnemySourceChunk>>;

    Ptr<EnemyPawnChunk> enemyClass;
    /// All variants of this kind of enemy. Content can list them in any order.
    Sources gradeSources;

    /// Loads the enemy's template and its variants, and sorts the variants by their grades.
    void Load();
    /// Returns the variants with the given grade. If there are none, returns the variants with the nearest lower grade.
    /// Returns null if there are no such variants either.
    const Sources* GetSources(int grade) const;
    /// Returns a random variant from GetSources. Returns null if GetSources returns null.
    EnemySourceChunk* GetSource(int grade) const;
    /// Returns true if the template and all variants for the grade were loaded without errors.
    bool CanSummon(int grade) const;

    static void Describe(RecordBuilder<FEnemyGradeData>& record);

private:
    std::vector<Sources> gradeSourceGroupList;
};

/// A file that contains one kind of enemy. The legions of a room refer to such files.
class EnemyGradeAsset : public DataAsset {
    ZORVAN_CLASS(EnemyGradeAsset, DataAsset)
public:
    FEnemyGradeData grade;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
