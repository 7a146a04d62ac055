#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "tree/base/SkillBranch.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class BulletAmmoChunk;
class CommonAffectBuilderSourceBranch;
class CommonBulletBarrelSourceBranch;
class FFlipbookProcedureSourceData;
class MuzzleSourceBranch;
class SkillBuilderSourceBranch;

// The authored pieces that shape how a wand fires.

/// A pose breaks off one that is lighter, and waits for any other.
enum class EWandWeightLevel { VeryLow, Low, Medium, High, VeryHigh };

/// How a wand moves the body of its role.
struct FPoseTickerData {
    /// Multiplies the rate of the pose.
    /// What accompanies every pose of the wand.

    float _animationSpeed = 1;
    EWandWeightLevel _weightLevel = EWandWeightLevel::Medium;
    Ptr<CommonAffectBuilderSourceBranch> poseBuilderBranch;
    static void Describe(RecordBuilder<FPoseTickerData>& record);
};

/// A wand that has one poses, and fires on the ticks of the animation.
class PoseCasterSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(PoseCasterSourceBranch, ItemSourceBranch)
public:
    void DataLoaded() override;
    FPoseTickerData* GetPoseCaster() { return &_poseCaster; }

private:
    FPoseTickerData _poseCaster;
    Ptr<CommonAffectBuilderSourceBranch> _poseBuilder;
};

/// Says only by being there that a wand leads a concert.
struct FConcertCasterDefine {
    // That a wand has one is all that it says.
    static void Describe(RecordBuilder<FConcertCasterDefine>& record);
};

/// A wand that has one also fires the card wands of its group.
class ConcertCasterSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConcertCasterSourceBranch, ItemSourceBranch)
public:
    FConcertCasterDefine* GetConcertCaster() { return &_concertCaster; }

private:
    FConcertCasterDefine _concertCaster;
};

/// One step of a combo. What it leaves out stays as the wand's own barrel has it.
class ComboSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ComboSourceBranch, SkillSourceBranch)
public:
    ComboSourceBranch();
    void DataLoaded() override;
    BulletAmmoChunk* GetAmmoClassChunk() const { return ammoClass; }
    Ptr<CommonBulletBarrelSourceBranch> _barrel;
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
