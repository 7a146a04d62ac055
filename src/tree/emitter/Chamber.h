#pragma once

#include "framework/basics/RandRange.h"
#include "tree/base/SkillBranch.h"
#include "tree/stat/Expression.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

/// The base of what tells a chamber its numbers.
class ChamberPropertyLeaf : public PropertyLeaf {
    ZORVAN_CLASS(ChamberPropertyLeaf, PropertyLeaf)
};

/// Decides for one volley how many shots leave, and through which band of the muzzle each goes. This one fires one.
class ChamberLeaf : public SkillLeaf {
    ZORVAN_CLASS(ChamberLeaf, SkillLeaf)
public:
    /// Called with the band, the width and the probe, once for each shot.
    using EmitDelegate = Callback<float, float, FProbe*>;

    virtual void Emit(FProbe* probe) { ExecuteEmit(0, 1, probe); }
    /// A new play begins.
    virtual void Reset(FProbe* probe) {}
    virtual float GetBand() const { return 0; }
    virtual float GetWidth() const { return 0; }

    EmitDelegate emitDelegate;
    ChamberPropertyLeaf* propertyPointer = nullptr;

protected:
    void ExecuteEmit(float band, float width, FProbe* probe) const { emitDelegate(band, width, probe); }
};

/// The upper ends of the ranges from which a volley's numbers are drawn.
struct FRevolveChamberHighDefine {
    int emitCount = 0, muzzleCount = 0;
    static void Describe(RecordBuilder<FRevolveChamberHighDefine>& record);
};

/// What content says about a volley.
class FRevolveChamberData : public PlainObject {
    ZORVAN_CLASS(FRevolveChamberData, PlainObject)
public:
    /// Shots in a volley; 0 means one for each muzzle.
    int emitCount = 0;
    int muzzleCount = 1;
    FRevolveChamberHighDefine high;

    int GetEmitCountHigh() const { return high.emitCount; }
    int GetMuzzleCountHigh() const { return high.muzzleCount; }
    RandInt GetEmitCountRand() const { return {emitCount, high.emitCount}; }
    RandInt GetMuzzleCountRand() const { return {muzzleCount, high.muzzleCount}; }
    int RandEmitCount() const { return GetEmitCountRand().Get(); }
    int RandMuzzleCount() const { return GetMuzzleCountRand().Get(); }
};

class RevolveChamberLeaf;

/// Draws the numbers anew for each volley.
class RevolveChamberPropertyLeaf : public ChamberPropertyLeaf {
    ZORVAN_CLASS(RevolveChamberPropertyLeaf, ChamberPropertyLeaf)
public:
    virtual int GetEmitCount(FProbe* probe) { return defineData->RandEmitCount(); }
    virtual int GetMuzzleCount(FProbe* probe) { return defineData->RandMuzzleCount(); }
    FRevolveChamberData* GetDefine() const { return defineData; }
    void SetDefine(FRevolveChamberData* value) { defineData = value; }
    /// Becomes the property of a chamber and takes over its numbers.
    void SetChamber(RevolveChamberLeaf* chamber);

private:
    FRevolveChamberData* defineData = nullptr;
};

/// Numbers that attributes of runes and affixes raise.
class ExpressRevolveChamberPropertyLeaf : public RevolveChamberPropertyLeaf {
    ZORVAN_CLASS(ExpressRevolveChamberPropertyLeaf, RevolveChamberPropertyLeaf)
public:
    void Construct() override;
    int GetEmitCount(FProbe* probe) override { return RoundToInt(emitCountAttributeLeaf->GetValue(probe)); }
    int GetMuzzleCount(FProbe* probe) override { return RoundToInt(muzzleCountAttributeLeaf->GetValue(probe)); }
    AccumulateIncreaseExpressLeaf* GetMuzzleCountAttribute() const { return muzzleCountAttributeLeaf; }

private:
    AccumulateIncreaseExpressLeaf* emitCountAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* muzzleCountAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
};

/// Walks through the bands in turn, like the cylinder of a revolver, and goes on where the last volley ended.
class RevolveChamberLeaf : public ChamberLeaf {
    ZORVAN_CLASS(RevolveChamberLeaf, ChamberLeaf)
public:
    RevolveChamberLeaf();
    void Construct() override;
    void Emit(FProbe* probe) override;
    void Reset(FProbe* probe) override { muzzleIndex = 0; }
    void Revolve(FProbe* probe) { muzzleIndex = muzzleIndex + 1 < nextMuzzleCount ? muzzleIndex + 1 : 0; }
    float GetBand() const override { return static_cast<float>(muzzleIndex); }
    float GetWidth() const override { return static_cast<float>(nextMuzzleCount); }

    FRevolveChamberData* GetDefine() const { return defineData; }
    void SetDefine(FRevolveChamberData* value) { defineData = value; }
    void SetRevolveProperty(RevolveChamberPropertyLeaf* value);

private:
    int nextMuzzleCount = 0, muzzleIndex = 0;
    RevolveChamberPropertyLeaf* revolvePropertyPointer = nullptr;
    FRevolveChamberData* defineData = nullptr;
};

/// The base of chambers on an object.
class ChamberBranch : public SkillBranch {
    ZORVAN_CLASS(ChamberBranch, SkillBranch)
};
class RevolveChamberBranch : public ChamberBranch {
    ZORVAN_CLASS(RevolveChamberBranch, ChamberBranch)
};
class ChamberSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ChamberSourceBranch, SkillSourceBranch)
public:
    virtual ChamberLeaf* CreateChamber(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
};
class RevolveChamberSourceBranch : public ChamberSourceBranch {
    ZORVAN_CLASS(RevolveChamberSourceBranch, ChamberSourceBranch)
public:
    ChamberLeaf* CreateChamber(SkillLeaf* leaf, FProbe* probe) override { return Create(revolve, leaf); }
    static RevolveChamberLeaf* Create(FRevolveChamberData* define, SkillLeaf* leaf);

private:
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
};

} // namespace Zorvan::Game
