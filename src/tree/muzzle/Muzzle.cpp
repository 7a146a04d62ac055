/*
 * Holds the steps that muzzles share: building them from settings, and turning a shot index into a
 * transform. GetTransform asks the virtual functions for a position and then a rotation, so a
 * shape usually needs to override only the position.
 */
#include "tree/muzzle/Muzzle.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FMuzzleShapeData, MuzzleBranch, MuzzleSourceBranch);
ZORVAN_FIELDS(FMuzzleData, _emitType, _emitVector, shapeData);
ZORVAN_FIELDS(MuzzleFactoryAsset, shape);

FTransform MuzzleLeaf::GetTransform(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) {
    // The position must come first, because radiative and collapsive muzzles derive the direction
    // from it.
    const Vec3 position = CalculatePosition(pivot, attachSlot, band, width, probe);
    return FTransform(CalculateRotation(pivot, attachSlot, position, band, width, probe), position);
}

Quat EmissiveMuzzleLeaf::CalculateRotation(const FTransform& pivot, Node*, Vec3 position, float, float, FProbe*) {
    switch (emitTypeValue) {
    case EMuzzleEmitType::directional: return CalculateDirectionRotation(emitVectorValue);
    case EMuzzleEmitType::radiative:
    case EMuzzleEmitType::collapsive: return CalculateDirectionRotation(CalculatePointDirection(position));
    case EMuzzleEmitType::none: break;
    }
    // Reached for `none` and for values outside the enum.
    return pivot.rotation;
}

Vec3 EmissiveMuzzleLeaf::CalculatePointDirection(Vec3 position) const {
    // With emitVectorValue (1, 0, 0) and a shot at (3, 0, 0), radiative gives (2, 0, 0) and
    // collapsive gives (-2, 0, 0).
    return emitTypeValue == EMuzzleEmitType::collapsive ? emitVectorValue - position : position - emitVectorValue;
}

Quat EmissiveMuzzleLeaf::CalculateDirectionRotation(Vec3 direction) {
    return TransformExtention::Rotation2D(direction);
}

void EmissiveMuzzleLeaf::Build(const FMuzzleData* define) {
    emitTypeValue = define->_emitType;
    emitVectorValue = define->_emitVector;
}

MuzzleLeaf* MuzzleSourceBranch::GetMuzzle(SkillLeaf* leaf, FProbe* probe) {
    // CreateMuzzle is virtual, so the pointer to it still runs the version of the subclass.
    return ItemRouteLeaf::GetOrCreateFor<MuzzleLeaf>(*this, leaf, probe, &MuzzleSourceBranch::CreateMuzzle);
}

void MuzzleFactoryAsset::BuildMuzzle(MuzzleLeaf* muzzle, SkillLeaf* leaf, FProbe*) {
    muzzle->SetObject(leaf ? leaf->GetObject() : nullptr);
    muzzle->Build(shape);
}

MuzzleLeaf* MuzzleFactoryAsset::Create(SkillLeaf* leaf, FProbe* probe) {
    MuzzleLeaf* muzzle = New(probe);
    if (muzzle) BuildMuzzle(muzzle, leaf, probe);
    return muzzle;
}

// The shape creates its own kind of leaf, so BuildShape gets settings that fit. All settings are
// in place before Construct runs. Point and scatter muzzles keep a pointer to `shapeData` instead
// of copying it, so it must outlive them.
MuzzleLeaf* MuzzleFactoryAsset::Create(FMuzzleData* define, SkillLeaf* leaf) {
    MuzzleLeaf* muzzle = define && define->shapeData ? define->shapeData->New() : nullptr;
    if (!muzzle) return nullptr;
    muzzle->SetObject(leaf ? leaf->GetObject() : nullptr);
    muzzle->Build(define);
    muzzle->BuildShape(define->shapeData);
    muzzle->Construct();
    return muzzle;
}

} // namespace Zorvan::Game
