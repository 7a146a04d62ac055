#pragma once

#include "game/emitters/BulletBarrelData.h"
#include "game/emitters/CommonBarrel.h"
#include "game/emitters/CommonTicker.h"
#include "game/emitters/MuzzleSelector.h"
#include "tree/emitter/BulletBarrel.h"

namespace Zorvan::Game {

/// Says how many shots a volley has, and from how many muzzles they come. To the numbers that the data picks at random
/// it adds the attributes "emitCount" and "muzzleCount", which runes can raise, and rounds the sum.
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

/// The barrel that fires bullets. It gives each bullet its lifetime, speed, penetration and side, and lets the builders
/// change it. A barrel without a define has no bullets of its own: effects set its ammo anew for each particle.
class CommonBulletBarrelLeaf : public CommonBarrelLeaf {
    ZORVAN_CLASS(CommonBulletBarrelLeaf, CommonBarrelLeaf)
public:
    FBulletBarrelDefineBase* barrelDefineBase = nullptr;
    FMuzzleData* muzzleDefineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    /// Returns the node under which the bullet flies: the slot of the role that the define names or, without one, the
    /// room. Bullets vanish together with their room.
    Node* FindAttach(FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Fires by another define from now on. Does nothing if it is the current one.
    void ChangeBarrel(FCommonBulletBarrelData* define, FProbe* probe);
    /// Fires from another muzzle from now on. Does nothing if it is the current one.
    void ChangeMuzzle(FMuzzleData* muzzleDefine, FProbe* probe);
    /// Takes the ammo of the current define.
    void InitBarrel();
    /// Makes the muzzle of the current define the local muzzle.
    void InitMuzzle(FProbe* probe);
    /// Picks the speed of a bullet at random within the define's range, in units per second. The attribute "emitSpeed"
    /// is added to it, and the share "emitSpeedReduce" taken away.
    float RandEmitSpeed(FProbe* probe);

    FCommonBulletBarrelData* GetDefine() const { return barrelDefineData; }
    void SetDefine(FCommonBulletBarrelData* value) { barrelDefineBase = barrelDefineData = value; }
    MachineTickerPropertyLeaf* GetMachineProperty() const { return machinePropertyLeaf; }
    CommonRevolveChamberPropertyLeaf* GetChamberProperty() const { return chamberPropertyLeaf; }
    AccumulateExpressLeaf* GetEmitSpeedAttribute() const { return emitSpeedAttributeLeaf; }

private:
    FCommonBulletBarrelData* barrelDefineData = nullptr;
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
