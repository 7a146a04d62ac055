#pragma once

#include <vector>

#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

class BulletAmmoChunk;
class CommonAffectBuilderSourceBranch;
class CommonBulletBarrelSourceBranch;
class FFlipbookProcedureSourceData;
class MuzzleSourceBranch;
class SkillBuilderSourceBranch;

/// The settings of one step of a combo. If a setting is missing, the setting of the wand's own barrel is used.
class ComboSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ComboSourceBranch, SkillSourceBranch)
public:
    Ptr<CommonBulletBarrelSourceBranch> _barrel;

    ComboSourceBranch();
    void DataLoaded() override;
    BulletAmmoChunk* GetAmmoClassChunk() const { return ammoClass; }
    FFlipbookProcedureSourceData* GetBarrelPlayProcedure() const { return _barrelPlayProcedure; }
    MuzzleSourceBranch* GetMuzzleSource() const { return muzzle; }
    CommonAffectBuilderSourceBranch* GetPoseBuilder() const { return _poseBuilder; }
    const std::vector<Ptr<SkillBuilderSourceBranch>>& GetBuilderSources() const { return builders; }

private:
    Ptr<BulletAmmoChunk> ammoClass;
    FFlipbookProcedureSourceData* _barrelPlayProcedure = nullptr;
    Ptr<MuzzleSourceBranch> muzzle;
    Ptr<CommonAffectBuilderSourceBranch> _poseBuilder;
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
};

} // namespace Zorvan::Game
