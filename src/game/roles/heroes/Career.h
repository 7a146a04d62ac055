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

    Sprite* GetSkillTreeIcon() const { return _skillTreeIcon; }
    Texture* GetBackgroundImage() const { return _backgroundImage; }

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
    const FSurviveStatisticDefine* GetSurvive() const { return _survive; }
    WeaponChunk* GetWeaponClass() const { return weaponClass; }
    const std::vector<Ptr<HeroWandChunk>>& GetSkillItems() const { return _skills; }
    Sprite* GetSkillTreeIcon() const { return _description.GetSkillTreeIcon(); }
    Texture* GetBackgroundImage() const { return _description.GetBackgroundImage(); }
};

} // namespace Zorvan::Game
