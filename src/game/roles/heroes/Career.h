#pragma once

#include <vector>

#include "game/stats/Statistic.h"
#include "tree/base/DataAsset.h"

namespace Zorvan {
class Sprite;
class Texture;
} // namespace Zorvan

namespace Zorvan::Game {

class HeroWandChunk;
class WeaponChunk;

enum class ECareerCategory { None = 0, Saber = 1, Monk = 2, Bard = 3 };

/// The pictures by which screens show a career.
struct FCareerDescribeDefine {
    Ptr<Sprite> _skillTreeIcon;
    Ptr<Texture> _backgroundImage;

    static void Describe(RecordBuilder<FCareerDescribeDefine>& record);
};

/// A way of fighting that heroes follow: the weapons they carry and the wands they begin a run with.
class CareerSourceAsset : public DataAsset {
    ZORVAN_CLASS(CareerSourceAsset, DataAsset)
public:
    ECareerCategory category = ECareerCategory::Saber;
    FSurviveStatisticDefine* _survive = New<FSurviveStatisticDefine>();
    Ptr<WeaponChunk> weaponClass;
    std::vector<Ptr<HeroWandChunk>> _skills;
    FCareerDescribeDefine _description;

    void DataLoaded() override;

    ECareerCategory GetCategory() const { return category; }
    Sprite* GetSkillTreeIcon() const { return _description._skillTreeIcon; }
    Texture* GetBackgroundImage() const { return _description._backgroundImage; }
};

} // namespace Zorvan::Game
