#pragma once

#include "earlier/wares/EquipWare.h"

namespace Zorvan::Game::Earlier {

struct SuiteWareArchive;

/// Names the places where a role wears armor.
enum class SuiteGroupId { head, body, hand, foot, amulet };

/// A piece of a set of armor. The maximum of its potential decides its quality, and upgrades use up the value.
class SuiteWare : public EquipWare {
    ZORVAN_CLASS(SuiteWare, EquipWare)
public:
    SuiteGroupId suiteGroupId = SuiteGroupId::amulet;
    bool locked = false; ///< The player has marked it as not to be dissolved.

    WareGroupId GetGroupId() const override { return WareGroupId::suite; }
    std::int64_t GetUid() const override { return _uid; }
    void SetUid(std::int64_t value) override { _uid = value; }
    ItemQuality GetQuality() const override { return GetPotentialQuality(_potential.max); }
    PercentInt GetPotential() const override { return _potential; }
    /// The gauge's value becomes both the value and the maximum.
    void SetPotential(PercentInt value) override;
    void AddPotentialMax(int amount);
    void CostPotential(int amount) { _potential.Add(-amount); }

    /// Takes the place of the piece in its slot, and leaves any role that has worn it.
    void Mount(Role& role) override;
    void Unload() override;

    void FillDescriptionStream(WareDescriptionStream& stream) override;
    void Read(const SuiteWareArchive& archive);
    void Write(SuiteWareArchive& archive) const;

protected:
    void UpgradeOneLevel(EquipWareUpgradeResult& result) override;
    void UpgradeMainLevel(EquipWareUpgradeResult& result) override;
    void UpgradeFinalLevel(EquipWareUpgradeResult& result) override;

private:
    std::int64_t _uid = -1;
    PercentInt _potential;

    void RaiseMainAffix(int ranks, EquipWareUpgradeResult& result);
};

} // namespace Zorvan::Game::Earlier
