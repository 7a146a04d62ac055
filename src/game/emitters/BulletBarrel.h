#pragma once

#include "game/emitters/BulletBarrelData.h"
#include "game/emitters/CommonBarrel.h"
#include "game/emitters/CommonTicker.h"
#include "game/emitters/MuzzleSelector.h"

namespace Zorvan::Game {

/// The counts of a volley: what the data draws plus the attributes "emitCount" and "muzzleCount", the sum rounded.
class CommonRevolveChamberPropertyLeaf : public RevolveChamberPropertyLeaf, public IFormulaCombinable {
    ZORVAN_CLASS(CommonRevolveChamberPropertyLeaf, RevolveChamberPropertyLeaf)
public:
    int GetEmitCount(FProbe* probe) override;
    int GetMuzzleCount(FProbe* probe) override;
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    AccumulateExpressLeaf* GetMuzzleCountAttribute() const { return muzzleCountAttributeLeaf; }

private:
    AccumulateExpressLeaf* emitCountAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* muzzleCountAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Fires bullets: it gives each its lifetime, speed, penetration and team, and lets the builders fit it out. Without a
/// define it is a bare barrel, which effects arm anew for each particle.
class CommonBulletBarrelLeaf : public CommonBarrelLeaf {
    ZORVAN_CLASS(CommonBulletBarrelLeaf, CommonBarrelLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    /// The slot of its role, if it has one; else the room, so that the bullets go when that does.
    Node* FindAttach(FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Each does nothing for the define that is current.
    void ChangeBarrel(FCommonBulletBarrelData* define, FProbe* probe);
    void ChangeMuzzle(FMuzzleData* muzzleDefine, FProbe* probe);
    /// The ammo class, and the local muzzle, become what the current defines say.
    void InitBarrel();
    void InitMuzzle(FProbe* probe);
    /// Drawn from the define's range, raised by "emitSpeed", less the share "emitSpeedReduce".
    float RandEmitSpeed(FProbe* probe);

    FCommonBulletBarrelData* GetDefine() const { return barrelDefineData; }
    void SetDefine(FCommonBulletBarrelData* value) { barrelDefineBase = barrelDefineData = value; }
    FBulletBarrelDefineBase* barrelDefineBase = nullptr;
    FMuzzleData* muzzleDefineData = nullptr;
    MachineTickerPropertyLeaf* GetMachineProperty() const { return machinePropertyLeaf; }
    CommonRevolveChamberPropertyLeaf* GetChamberProperty() const { return chamberPropertyLeaf; }
    AccumulateExpressLeaf* GetEmitSpeedAttribute() const { return emitSpeedAttributeLeaf; }

private:
    FCommonBulletBarrelData* barrelDefineData = nullptr;
    FPeriodTickerData* machineDefineData = nullptr;
    MachineTickerPropertyLeaf* machinePropertyLeaf = New<MachineTickerPropertyLeaf>();
    MuzzleSelectorLeaf* muzzleSelectorLeaf = New<MuzzleSelectorLeaf>();
    CommonRevolveChamberPropertyLeaf* chamberPropertyLeaf = New<CommonRevolveChamberPropertyLeaf>();
    AccumulateExpressLeaf* emitSpeedAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* emitSpeedReduceAttributeLeaf = New<AccumulateExpressLeaf>();

    void ConstructParts(FCommonBulletBarrelData& define);
    void CreateMachine(FCommonBulletBarrelData& define);
    void BuildBullet(CommonBulletBranch& bullet, FProbe* probe);
};

} // namespace Zorvan::Game
