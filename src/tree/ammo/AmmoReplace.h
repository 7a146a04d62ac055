#pragma once

#include "tree/ammo/Ammo.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// Names the ammo that a barrel emits instead of its normal ammo. `rankAmmoClasses` can contain one template for each
/// rank. For ranks without a template, `ammoClass` is used.
struct FAmmoReplaceData {
    Ptr<AmmoAbility> ammoClass;
    std::vector<Ptr<AmmoAbility>> rankAmmoClasses;
    static void Describe(RecordBuilder<FAmmoReplaceData>& record);
};

/// Makes a barrel emit a different ammo than its normal one. The rank of this affix decides which ammo that is. The
/// rank is the sum of the attributes that were added to the affix.
class AmmoReplaceAffixLeaf : public AffixLeaf, public IAttachmentPort {
    ZORVAN_CLASS(AmmoReplaceAffixLeaf, AffixLeaf)
public:
    FAmmoReplaceData affixData;
    AccumulateExpressLeaf* rankAttributeLeaf = New<AccumulateExpressLeaf>(0.0f);

    /// Returns the ammo template for the current rank. The first rank is 1.
    AmmoAbility* GetAmmoClass() const;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
};

/// Creates affixes that make a barrel emit a different ammo than its normal one.
class AmmoReplaceAffixSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(AmmoReplaceAffixSourceBranch, AffixSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    FAmmoReplaceData affix;
};

} // namespace Zorvan::Game
