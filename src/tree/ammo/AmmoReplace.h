#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// Says which ammo takes the place of a barrel's own: one for each rank, or the plain one.
struct FAmmoReplaceData {
    Ptr<AmmoAbility> ammoClass;
    std::vector<Ptr<AmmoAbility>> rankAmmoClasses;
    static void Describe(RecordBuilder<FAmmoReplaceData>& record);
};

/// Lets a barrel emit another ammo. Attributes that are pushed into it raise its rank.
class AmmoReplaceAffixLeaf : public AffixLeaf, public IAttachmentPort {
    ZORVAN_CLASS(AmmoReplaceAffixLeaf, AffixLeaf)
public:
    FAmmoReplaceData affixData;
    AccumulateExpressLeaf* rankAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);

    /// Returns the ammo of the present rank; ranks begin at 1.
    AmmoAbility* GetAmmoClass() const;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Makes the affix that lets a barrel emit another ammo.
class AmmoReplaceAffixSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(AmmoReplaceAffixSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    FAmmoReplaceData affix;
};

} // namespace Zorvan::Game
