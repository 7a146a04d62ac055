#pragma once

#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class EnemyPawnChunk;
class EnemySourceChunk;

/// One kind of enemy with all its variants, from which one is drawn for the grade that a stage asks for.
struct FEnemyGradeData {
    using Sources = std::vector<Ptr<EnemySourceChunk>>;

    Ptr<EnemyPawnChunk> enemyClass;
    Sources gradeSources;

    /// Loads the class and its variants, and sorts these by their grades.
    void Load();
    /// Those of this grade, or of the nearest below it that has some; none when there is no such grade.
    const Sources* GetSources(int grade) const;
    /// A random one of them.
    EnemySourceChunk* GetSource(int grade) const;
    /// Whether the class and every source of this grade could be read.
    bool CanSummon(int grade) const;

    static void Describe(RecordBuilder<FEnemyGradeData>& record);

private:
    std::vector<Sources> gradeSourceGroupList;
};

/// The grades of a beast as a file of their own, which legions name.
class EnemyGradeAsset : public DataAsset {
    ZORVAN_CLASS(EnemyGradeAsset, DataAsset)
public:
    FEnemyGradeData grade;

    void DataLoaded() override;
    FEnemyGradeData* GetGrade() { return &grade; }
};

} // namespace Zorvan::Game
