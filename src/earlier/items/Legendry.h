#pragma once

#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/items/PromoChannelData.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerator;

/// A bonus from a weapon's promotion or from a set of armor. It is an item that is attached to another skill, and takes
/// up none of the hero's slots.
class Legendry : public Item {
    ZORVAN_CLASS(Legendry, Item)
public:
    void Attach() override { AttachPlainly(); }
    /// Changes the attribute `key` in the bonus's PropertyAffix and in its Attacker. `operation` says how `rankValue`
    /// changes the attribute, for example by addition.
    void ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation);
};

/// Creates one kind of Legendry, and defines its values for each promotion rank.
class LegendrySource : public ItemSource {
    ZORVAN_CLASS(LegendrySource, ItemSource)
public:
    PromoChannelData promoChannel;

    LegendrySource() { _rank.operation = PropertyOp::scaleAdd; }

    using ItemSource::Init;
    void Init(RoleAffixGenerator* generator);
    void InitContent() override;
    bool IsPromoValid(int promo) const { return _promoRequire < 1 || promo >= _promoRequire; }

    using ItemSource::Spawn;
    /// Creates the bonus with its values for the promotion rank `promo`, and attaches it to the parent. If promo is 0,
    /// the bonus keeps the template's values. Returns null if the template isn't a Legendry.
    Legendry* Spawn(Skill& parent, int promo);
    /// Writes the description that the bonus has at the given promotion rank.
    void FillPromoDescription(DescriptionStream& stream, int promo);

private:
    /// How the bonus changes with each promotion rank. Content files write the fields of this record directly into the
    /// LegendrySource, without the name _rank.
    SkillPromoRank _rank;
    int _promoRequire = 0;
    Ptr<RoleAffixGenerator> _roleAffixGenerator;
};

} // namespace Zorvan::Game::Earlier
