#pragma once

#include "earlier/wares/EquipWare.h"
#include "earlier/wares/RoleAffixValue.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
struct WeaponWareArchive;

/// A weapon as the player owns it. Its level raises its attack, and winning it again promotes it.
class WeaponWare : public EquipWare {
    ZORVAN_CLASS(WeaponWare, EquipWare)
public:
    static constexpr int promoMax = 5;

    Ref<RoleAffixValue> attackLowAffix, attackHighAffix; ///< What its level adds to the two ends of its attack.

    WareGroupId GetGroupId() const override { return WareGroupId::weapon; }
    int GetPromo() const override { return _promo; }
    void SetPromo(int value) override { _promo = value; }
    bool IsMaxPromo() const { return _promo == promoMax; }
    void Promote(int value);
    ClassSkillTree* GetClassTree() const;
    /// Returns what its level adds to its item's attack.
    RandInt GetRankAttack() const;

    /// Takes the place of the role's weapon. If another role has worn it, that one gets this role's in exchange.
    void Mount(Role& role) override;
    void Unload() override;

    void FillDescriptionStream(WareDescriptionStream& stream) override;
    void Read(const WeaponWareArchive& archive);
    void Write(WeaponWareArchive& archive) const;

protected:
    void UpgradeOneLevel(EquipWareUpgradeResult& result) override;

private:
    int _promo = 0;
};

} // namespace Zorvan::Game::Earlier
