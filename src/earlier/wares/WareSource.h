#pragma once

#include <string>
#include <vector>

#include "earlier/drops/IDropableSource.h"
#include "earlier/items/ItemInfo.h"
#include "earlier/items/PromoChannelData.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSourceCounter.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
class RoleAffixGenerator;
class SkillWare;
class SuiteSource;
class SuiteWare;
class WareFormula;
class WareUpgrade;
class WeaponWare;

/// Describes a kind of ware. Like an item's source it lies in a file of its own, and is never copied.
class WareSource : public SourceComponent, public IDropableSource {
    ZORVAN_CLASS(WareSource, SourceComponent)
public:
    Ptr<Ware> ware; ///< The template.
    Ptr<SuiteSource> suiteSource;
    int stackMax = 1;
    ItemQuality baseQuality = ItemQuality::Normal;
    Ptr<ClassSkillTree> classTree; ///< The class whose roles can wear a weapon.

    // Init looks on its node for those of these that content does not name. Each may stay null.
    Ptr<RoleAffixGenerator> roleAffixGenerator; ///< Content calls it "affixGenerator".
    Ptr<ItemSource> itemSource;
    Ptr<ItemInfo> info; ///< Content calls it "itemInfo".
    Ptr<WareFormula> formula;
    Ptr<WareUpgrade> upgrade;

    PromoChannelData promoChannel;

    /// It may be called again and again.
    void Init();

    // None of these three adds the ware to the inventory.

    Ware* Spawn(Node* parent);
    /// Makes a new ware, with affixes that are picked at random.
    Ware* Generate(PlayerInventory& inventory);
    /// Makes a saved ware again. Returns null when the record is of another kind than the source's wares.
    template<class Archive> typename Archive::Kind* Restore(Component& holder, const Archive& archive) {
        using Kind = typename Archive::Kind;
        auto* restored = Cast<Kind>(ware) ? static_cast<Kind*>(Spawn(&holder.GetNode())) : nullptr;
        if (!restored) return nullptr;
        restored->Read(archive);
        restored->PostLoad();
        return restored;
    }

    // These give the default player something, and return the ware that was made or promoted, if there is one.

    Actor* Drop(ItemQuality quality) override;
    /// The rank is a piece's potential, or the number of units of a material.
    Actor* DropByRank(int rank) override;
    WeaponWare* DropWeapon(ItemQuality quality);
    SkillWare* DropSkill(ItemQuality quality);
    /// With the quality Invalid the forge decides.
    SuiteWare* DropSuiteEquip(ItemQuality quality);
    void DropStuff(int count);

    /// Lets its generator describe the kind, in the generator's own stream.
    void FillDescription();
    /// Describes its item as it is at a promotion.
    void FillPromoDescription(DescriptionStream& stream, int promo);

private:
    SkillPromoRank _skillPromo;
};

/// Names a source as saves know it.
struct WareSourceAssetGuid {
    Ptr<WareSource> source;
    std::string assetId;

    static void Describe(RecordBuilder<WareSourceAssetGuid>& record);
};

/// Lists all kinds of ware. One that is missing here cannot be saved.
class WareSourceAssetList : public Asset {
    ZORVAN_CLASS(WareSourceAssetList, Asset)
public:
    std::vector<WareSourceAssetGuid> sources;
};

/// Lists some kinds of ware, such as the weapons that can drop.
class WareSourceList : public Asset {
    ZORVAN_CLASS(WareSourceList, Asset)
public:
    std::vector<Ptr<WareSource>> wares;
    Ptr<WareSourceAssetList> assetList;
};

} // namespace Zorvan::Game::Earlier
