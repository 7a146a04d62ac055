#pragma once

#include "framework/basics/RandRange.h"
#include "tree/base/SkillBranch.h"
#include "tree/stat/Expression.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

/// Base class for leaves that provide the settings of a chamber, such as the number of shots per volley.
class ChamberPropertyLeaf : public PropertyLeaf {
    ZORVAN_CLASS(ChamberPropertyLeaf, PropertyLeaf)
};

/// Decides how many shots a volley has and from which position of the muzzle each shot leaves. This base class fires
/// one shot per volley.
class ChamberLeaf : public SkillLeaf {
    ZORVAN_CLASS(ChamberLeaf, SkillLeaf)
public:
    /// Receives the index of the muzzle position, the number of muzzle positions, and the probe.
    using EmitDelegate = Callback<float, float, FProbe*>;

    EmitDelegate emitDelegate; ///< Called once for each shot.
    ChamberPropertyLeaf* propertyPointer = nullptr;

    virtual void Emit(FProbe* probe) { ExecuteEmit(0, 1, probe); }
    /// Called each time the emitter is played, before its first volley.
    virtual void Reset(FProbe* probe) {}
    virtual float GetBand() const { return 0; }
    virtual float GetWidth() const { return 0; }

protected:
    void ExecuteEmit(float band, float width, FProbe* probe) const { emitDelegate(band, width, probe); }
};

/// Upper limits for the settings of a volley. Each setting is picked at random between its own value and the limit. If
/// the limit is 0, the setting's own value is used.
struct FRevolveChamberHighDefine {
    int emitCount = 0, muzzleCount = 0;
    static void Describe(RecordBuilder<FRevolveChamberHighDefine>& record);
};

/// The settings of a volley. Each volley picks its numbers at random, between the values here and the upper limits in
/// the field `high`.
class FRevolveChamberData : public PlainObject {
    ZORVAN_CLASS(FRevolveChamberData, PlainObject)
public:
    int emitCount = 0; ///< Shots per volley. 0 means one shot for each muzzle position.
    int muzzleCount = 1;
    FRevolveChamberHighDefine high;

    RandInt GetEmitCountRand() const { return {emitCount, high.emitCount}; }
    RandInt GetMuzzleCountRand() const { return {muzzleCount, high.muzzleCount}; }
    int RandEmitCount() const { return GetEmitCountRand().Get(); }
    int RandMuzzleCount() const { return GetMuzzleCountRand().Get(); }
};

class RevolveChamberLeaf;

/// Tells a revolving chamber how many shots and how many muzzle positions a volley has. Both numbers are picked at
/// random for each volley.
class RevolveChamberPropertyLeaf : public ChamberPropertyLeaf {
    ZORVAN_CLASS(RevolveChamberPropertyLeaf, ChamberPropertyLeaf)
public:
    FRevolveChamberData* defineData = nullptr;

    virtual int GetEmitCount(FProbe* probe) { return defineData->RandEmitCount(); }
    virtual int GetMuzzleCount(FProbe* probe) { return defineData->RandMuzzleCount(); }
    /// Makes `chamber` ask this leaf how many shots and muzzle positions each volley has. This leaf uses the settings
    /// of `chamber`.
    void SetChamber(RevolveChamberLeaf* chamber);
};

/// Tells a revolving chamber how many shots and how many muzzle positions a volley has. Runes and affixes can increase
/// both numbers.
class ExpressRevolveChamberPropertyLeaf : public RevolveChamberPropertyLeaf {
    ZORVAN_CLASS(ExpressRevolveChamberPropertyLeaf, RevolveChamberPropertyLeaf)
public:
    AccumulateIncreaseExpressLeaf* const emitCountAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* const muzzleCountAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();

    void Construct() override;
    int GetEmitCount(FProbe* probe) override { return RoundToInt(emitCountAttributeLeaf->GetValue(probe)); }
    int GetMuzzleCount(FProbe* probe) override { return RoundToInt(muzzleCountAttributeLeaf->GetValue(probe)); }
};

/// Fires from the muzzle positions in turn. After the last position it continues with the first one. If one play of the
/// emitter fires several volleys, each volley continues where the previous one stopped.
class RevolveChamberLeaf : public ChamberLeaf {
    ZORVAN_CLASS(RevolveChamberLeaf, ChamberLeaf)
public:
    FRevolveChamberData* defineData = nullptr;

    RevolveChamberLeaf();
    void Construct() override;
    void Emit(FProbe* probe) override;
    void Reset(FProbe* probe) override { muzzleIndex = 0; }
    /// Moves to the next muzzle position, and from the last one to the first.
    void Revolve(FProbe* probe) { muzzleIndex = muzzleIndex + 1 < nextMuzzleCount ? muzzleIndex + 1 : 0; }
    float GetBand() const override { return static_cast<float>(muzzleIndex); }
    float GetWidth() const override { return static_cast<float>(nextMuzzleCount); }
    void SetRevolveProperty(RevolveChamberPropertyLeaf* value);

private:
    int nextMuzzleCount = 0, muzzleIndex = 0;
    RevolveChamberPropertyLeaf* revolvePropertyPointer = nullptr;
};

/// Base class for components that hold a chamber.
class ChamberBranch : public SkillBranch {
    ZORVAN_CLASS(ChamberBranch, SkillBranch)
};
/// Base class for components that hold a RevolveChamberLeaf, which fires from the muzzle positions in turn.
class RevolveChamberBranch : public ChamberBranch {
    ZORVAN_CLASS(RevolveChamberBranch, ChamberBranch)
};

/// Base class for components that create chambers for other leaves.
class ChamberSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(ChamberSourceBranch, SkillSourceBranch)
public:
    virtual ChamberLeaf* CreateChamber(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
};
/// Creates revolving chambers with the settings in `revolve`.
class RevolveChamberSourceBranch : public ChamberSourceBranch {
    ZORVAN_CLASS(RevolveChamberSourceBranch, ChamberSourceBranch)
public:
    ChamberLeaf* CreateChamber(SkillLeaf* leaf, FProbe* probe) override { return Create(revolve, leaf); }
    static RevolveChamberLeaf* Create(FRevolveChamberData* define, SkillLeaf* leaf);

private:
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
};

} // namespace Zorvan::Game
