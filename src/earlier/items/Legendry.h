#pragma once

#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/items/PromoChannelData.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerator;

/// A bonus that comes with a promotion or with a set of armor: an item that hangs on another skill and has no slot.
class Legendry : public Item {
    ZORVAN_CLASS(Legendry, Item)
public:
    void Attach() override { AttachPlainly(); }
    /// Passes a rank on to its property affix and its attacker.
    void ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation);
};

/// A kind of legendry, with its ranks.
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
    /// Makes a legendry, ranks it by a promotion, unless that is 0, and attaches it. Returns null when its item is no
    /// legendry.
    Legendry* Spawn(Skill& parent, int promo);
    /// Describes it as it is at a promotion.
    void FillPromoDescription(DescriptionStream& stream, int promo);

private:
    SkillPromoRank _rank; ///< Content writes its members directly.
    int _promoRequire = 0;
    Ptr<RoleAffixGenerator> _roleAffixGenerator;
};

} // namespace Zorvan::Game::Earlier
