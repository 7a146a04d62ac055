#pragma once

#include <vector>

#include "game/stats/RoleStatistic.h"
#include "tree/base/DataAsset.h"

namespace Zorvan {
class Sprite;
class Texture;
} // namespace Zorvan

namespace Zorvan::Game {

class HeroWandChunk;
class WeaponChunk;

/// Identifies a career. Some cards are offered to the heroes of one career only.
enum class ECareerCategory { None = 0, Saber = 1, Monk = 2, Bard = 3 };

/// The pictures that screens show for a career.
struct FCareerDescribeDefine {
    Ptr<Sprite> _skillTreeIcon;
    Ptr<Texture> _backgroundImage;

    static void Describe(RecordBuilder<FCareerDescribeDefine>& record);
};

/// A career of heroes, such as Monk. It defines a hero's first weapon and the wands with which a run begins.
class CareerSourceAsset : public DataAsset {
    ZORVAN_CLASS(CareerSourceAsset, DataAsset)
public:
    ECareerCategory category = ECareerCategory::Saber;
    FSurviveStatisticDefine* _survive = New<FSurviveStatisticDefine>();
    /// The first weapon of a new hero.
    Ptr<WeaponChunk> weaponClass;
    /// The wands with which a run begins.
    std::vector<Ptr<HeroWandChunk>> _skills;
    FCareerDescribeDefine _description;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
