#pragma once

#include "earlier/wares/EquipWare.h"
#include "earlier/wares/RoleAffixValue.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
struct WeaponWareArchive;

/// A weapon that the player owns. Its level raises its attack. If the player wins the same weapon again, the weapon is
/// promoted.
class WeaponWare : public EquipWare {
    ZORVAN_CLASS(WeaponWare, EquipWare)
public:
    static constexpr int promoMax = 5;

    /// The bonuses that the weapon's level adds to the lower and to the upper end of its attack.
    Ref<RoleAffixValue> attackLowAffix, attackHighAffix;

    WareGroupId GetGroupId() const override { return WareGroupId::weapon; }
    int GetPromo() const override { return _promo; }
    void SetPromo(int value) override { _promo = value; }
    /// Returns whether the weapon has its highest promotion. Nothing calls this function.
    bool IsMaxPromo() const { return _promo == promoMax; }
    /// Raises the weapon's promotion by `value`, but not above promoMax.
    void Promote(int value);
    ClassSkillTree* GetClassTree() const;
    /// Returns the attack that the weapon's level adds to the attack of its item.
    RandInt GetRankAttack() const;

    /// Gives the weapon to a role. If another role has carried the weapon so far, the two roles swap their weapons.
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
