#pragma once

#include "earlier/wares/EquipWare.h"

namespace Zorvan::Game::Earlier {

struct SuiteWareArchive;

/// The places on the body where a role wears armor.
enum class SuiteGroupId { head, body, hand, foot, amulet };

/// A piece of armor that the player owns. Each upgrade uses up some of the armor's potential. The maximum of the
/// potential decides the armor's quality.
class SuiteWare : public EquipWare {
    ZORVAN_CLASS(SuiteWare, EquipWare)
public:
    SuiteGroupId suiteGroupId = SuiteGroupId::amulet;
    bool locked = false; ///< If true, the player has protected the piece from being dissolved.

    WareGroupId GetGroupId() const override { return WareGroupId::suite; }
    std::int64_t GetUid() const override { return _uid; }
    void SetUid(std::int64_t value) override { _uid = value; }
    ItemQuality GetQuality() const override { return GetPotentialQuality(_potential.max); }
    PercentInt GetPotential() const override { return _potential; }
    /// Sets both the potential and its maximum to `value.value`.
    void SetPotential(PercentInt value) override;
    /// Raises the potential and its maximum by `amount`. Nothing calls this function.
    void AddPotentialMax(int amount);
    void CostPotential(int amount) { _potential.Add(-amount); }

    /// Lets a role wear this piece of armor. The role takes off the piece that it wears in the same place. If another
    /// role wears this piece, that role loses it.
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

    /// Raises the rank of the armor's main bonus by `ranks`, and writes the change to `result`.
    void RaiseMainAffix(int ranks, EquipWareUpgradeResult& result);
};

} // namespace Zorvan::Game::Earlier
