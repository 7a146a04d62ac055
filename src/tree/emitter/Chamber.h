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
    /// A callback that gets the band, the width and the probe.
    using EmitDelegate = Callback<float, float, FProbe*>;

    EmitDelegate emitDelegate; ///< Is called once for each shot.
    ChamberPropertyLeaf* propertyPointer = nullptr;

    virtual void Emit(FProbe* probe) { ExecuteEmit(0, 1, probe); }
    /// Is called when the emitter is played anew.
    virtual void Reset(FProbe* probe) {}
    virtual float GetBand() const { return 0; }
    virtual float GetWidth() const { return 0; }

protected:
    void ExecuteEmit(float band, float width, FProbe* probe) const { emitDelegate(band, width, probe); }
};

/// The upper ends of a volley's numbers; 0 leaves a number fixed.
struct FRevolveChamberHighDefine {
    int emitCount = 0, muzzleCount = 0;
    static void Describe(RecordBuilder<FRevolveChamberHighDefine>& record);
};

/// Holds what content says about a volley. Each number is picked at random between itself and its upper end.
class FRevolveChamberData : public PlainObject {
    ZORVAN_CLASS(FRevolveChamberData, PlainObject)
public:
    int emitCount = 0; ///< The shots in a volley; 0 means one for each muzzle.
    int muzzleCount = 1;
    FRevolveChamberHighDefine high;

    RandInt GetEmitCountRand() const { return {emitCount, high.emitCount}; }
    RandInt GetMuzzleCountRand() const { return {muzzleCount, high.muzzleCount}; }
    int RandEmitCount() const { return GetEmitCountRand().Get(); }
    int RandMuzzleCount() const { return GetMuzzleCountRand().Get(); }
};

class RevolveChamberLeaf;

/// Tells a chamber its numbers, picked at random for each volley.
class RevolveChamberPropertyLeaf : public ChamberPropertyLeaf {
    ZORVAN_CLASS(RevolveChamberPropertyLeaf, ChamberPropertyLeaf)
public:
    FRevolveChamberData* defineData = nullptr;

    virtual int GetEmitCount(FProbe* probe) { return defineData->RandEmitCount(); }
    virtual int GetMuzzleCount(FProbe* probe) { return defineData->RandMuzzleCount(); }
    /// Becomes the property of a chamber and takes over its numbers.
    void SetChamber(RevolveChamberLeaf* chamber);
};

/// Tells a chamber numbers that the attributes of runes and affixes raise.
class ExpressRevolveChamberPropertyLeaf : public RevolveChamberPropertyLeaf {
    ZORVAN_CLASS(ExpressRevolveChamberPropertyLeaf, RevolveChamberPropertyLeaf)
public:
    AccumulateIncreaseExpressLeaf* const emitCountAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* const muzzleCountAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();

    void Construct() override;
    int GetEmitCount(FProbe* probe) override { return RoundToInt(emitCountAttributeLeaf->GetValue(probe)); }
    int GetMuzzleCount(FProbe* probe) override { return RoundToInt(muzzleCountAttributeLeaf->GetValue(probe)); }
};

/// Walks through the bands in turn, like the cylinder of a revolver, and goes on where the last volley ended.
class RevolveChamberLeaf : public ChamberLeaf {
    ZORVAN_CLASS(RevolveChamberLeaf, ChamberLeaf)
public:
    FRevolveChamberData* defineData = nullptr;

    RevolveChamberLeaf();
    void Construct() override;
    void Emit(FProbe* probe) override;
    void Reset(FProbe* probe) override { muzzleIndex = 0; }
    /// Goes on to the next band, and after the last one to the first.
    void Revolve(FProbe* probe) { muzzleIndex = muzzleIndex + 1 < nextMuzzleCount ? muzzleIndex + 1 : 0; }
    float GetBand() const override { return static_cast<float>(muzzleIndex); }
    float GetWidth() const override { return static_cast<float>(nextMuzzleCount); }
    void SetRevolveProperty(RevolveChamberPropertyLeaf* value);

private:
    int nextMuzzleCount = 0, muzzleIndex = 0;
    RevolveChamberPropertyLeaf* revolvePropertyPointer = nullptr;
};

/// The base of chambers on an object.
class ChamberBranch : public SkillBranch {
    ZORVAN_CLASS(ChamberBranch, SkillBranch)
};
/// The base of revolving chambers on an object.
class RevolveChamberBranch : public ChamberBranch {
    ZORVAN_CLASS(RevolveChamberBranch, ChamberBranch)
};

/// The base of the sources that make chambers for leaves that ask.
class ChamberSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ChamberSourceBranch, SkillSourceBranch)
public:
    virtual ChamberLeaf* CreateChamber(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
};
/// Makes revolving chambers from its data.
class RevolveChamberSourceBranch : public ChamberSourceBranch {
    ZORVAN_CLASS(RevolveChamberSourceBranch, ChamberSourceBranch)
public:
    ChamberLeaf* CreateChamber(SkillLeaf* leaf, FProbe* probe) override { return Create(revolve, leaf); }
    static RevolveChamberLeaf* Create(FRevolveChamberData* define, SkillLeaf* leaf);

private:
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
};

} // namespace Zorvan::Game
