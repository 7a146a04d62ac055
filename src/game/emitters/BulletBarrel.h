#pragma once

#include "game/emitters/BulletBarrelData.h"
#include "game/emitters/CommonBarrel.h"
#include "game/emitters/CommonTicker.h"
#include "game/emitters/MuzzleSelector.h"
#include "tree/emitter/BulletBarrel.h"

namespace Zorvan::Game {

/// Provides the number of shots per volley and the number of muzzle positions. Both are picked at random from the
/// settings. Runes can increase them with the attributes "emitCount" and "muzzleCount".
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

/// A barrel that fires bullets. It sets the lifetime, the speed, the penetration and the team of each bullet. After
/// that, the builders can change the bullet. Effects use a barrel without settings, and set the barrel's ammo before
/// each shot.
class CommonBulletBarrelLeaf : public CommonBarrelLeaf {
    ZORVAN_CLASS(CommonBulletBarrelLeaf, CommonBarrelLeaf)
public:
    FBulletBarrelDefineBase* barrelDefineBase = nullptr;
    FMuzzleData* muzzleDefineData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    /// Returns the parent node for new bullets. If the settings name a slot of the role, this is the slot. Otherwise it
    /// is the current room, or null if no room is visible. Bullets in a room disappear together with the room.
    Node* FindAttach(FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    /// Replaces the settings for all further shots. Does nothing if `define` is already in use.
    void ChangeBarrel(FCommonBulletBarrelData* define, FProbe* probe);
    /// Replaces the muzzle for all further shots. Does nothing if `muzzleDefine` is already in use.
    void ChangeMuzzle(FMuzzleData* muzzleDefine, FProbe* probe);
    /// Selects the ammo for the next shots: the ammo that the current settings name.
    void InitBarrel();
    /// Sets the local muzzle to the muzzle that muzzleDefineData describes.
    void InitMuzzle(FProbe* probe);
    /// Returns a random speed for a bullet in units per second. The result is (speed from the settings + emitSpeed) *
    /// (1 - emitSpeedReduce). Runes can change the attributes emitSpeed and emitSpeedReduce.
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
