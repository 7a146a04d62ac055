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

/// Describes one kind of ware, such as a certain sword. Each kind has a content file of its own, and its WareSource is
/// never copied.
class WareSource : public SourceComponent, public IDropableSource {
    ZORVAN_CLASS(WareSource, SourceComponent)
public:
    Ptr<Ware> ware; ///< The template from which wares of this kind are copied.
    Ptr<SuiteSource> suiteSource;
    int stackMax = 1;
    ItemQuality baseQuality = ItemQuality::Normal;
    Ptr<ClassSkillTree> classTree; ///< For a weapon: the class of the roles that can carry it. Null for other wares.

    // The components of this kind of ware. For each field that content leaves empty, Init uses the component on this
    // node. The field stays null if there is no such component.
    /// Picks the bonuses of new wares. Content calls this field "affixGenerator".
    Ptr<RoleAffixGenerator> roleAffixGenerator;
    Ptr<ItemSource> itemSource;
    Ptr<ItemInfo> info; ///< The title, texts and icon of the ware. Content calls this field "itemInfo".
    Ptr<WareFormula> formula;
    Ptr<WareUpgrade> upgrade;

    PromoChannelData promoChannel;

    /// Finds and initialises the components of this kind of ware. May be called more than once.
    void Init();

    // Spawn, Generate and Restore create a ware, but don't add it to the inventory. They return null if they can't
    // create the ware.

    /// Creates a ware without any bonuses.
    Ware* Spawn(Node* parent);
    /// Creates a ware with bonuses that are picked at random.
    Ware* Generate(PlayerInventory& inventory);
    /// Creates a ware from its saved data. Returns null if the data belongs to another class of ware.
    template<class Archive> typename Archive::Kind* Restore(Component& holder, const Archive& archive) {
        using Kind = typename Archive::Kind;
        auto* restored = Cast<Kind>(ware) ? static_cast<Kind*>(Spawn(&holder.GetNode())) : nullptr;
        if (!restored) return nullptr;
        restored->Read(archive);
        restored->PostLoad();
        return restored;
    }

    // The functions below give the player wares of this kind. They return the ware that was created or promoted, or
    // null.

    Actor* Drop(ItemQuality quality) override;
    /// Gives the player a piece of armor whose potential is `rank`, or `rank` units of a material. Returns the piece of
    /// armor, and null for a material.
    Actor* DropByRank(int rank) override;
    WeaponWare* DropWeapon(ItemQuality quality);
    SkillWare* DropSkill(ItemQuality quality);
    /// Gives the player a piece of armor of the given quality. If the quality is Invalid, the forge at home picks a
    /// quality.
    SuiteWare* DropSuiteEquip(ItemQuality quality);
    void DropStuff(int count);

    /// Writes the description of this kind of ware into the stream of its roleAffixGenerator. Nothing calls this
    /// function.
    void FillDescription();
    /// Writes the description of the ware's item into `stream`. The description shows the item's numbers at the given
    /// promotion.
    void FillPromoDescription(DescriptionStream& stream, int promo);

private:
    SkillPromoRank _skillPromo;
};

/// A WareSource and the id by which save files refer to it.
struct WareSourceAssetGuid {
    Ptr<WareSource> source;
    std::string assetId;

    static void Describe(RecordBuilder<WareSourceAssetGuid>& record);
};

/// All kinds of ware. A kind that isn't in this list can't be saved.
class WareSourceAssetList : public Asset {
    ZORVAN_CLASS(WareSourceAssetList, Asset)
public:
    std::vector<WareSourceAssetGuid> sources;
};

/// A list of some kinds of ware, such as the weapons that can drop.
class WareSourceList : public Asset {
    ZORVAN_CLASS(WareSourceList, Asset)
public:
    std::vector<Ptr<WareSource>> wares;
    Ptr<WareSourceAssetList> assetList; ///< Content may set it, but nothing uses it.
};

} // namespace Zorvan::Game::Earlier
