/*
 * Creates bonuses on the node of another skill, sets their values for a promotion rank and
 * describes them. InitContent copies the rank data into promoChannel, and Spawn reads the values
 * from there, so the source must be prepared first.
 */
#include "earlier/items/Legendry.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/damage/Attacker.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(Legendry);
ZORVAN_DESCRIBE(LegendrySource) {
    ZORVAN_OPTIONAL(_rank, _promoRequire);
    type.Main("_rank");
}

void Legendry::ApplyRank(std::string_view key, RandFloat rankValue, PropertyOp operation) {
    if (propertyAffix) propertyAffix->ApplyRank(key, rankValue, operation);
    if (Attacker* attacker = GetAttacker()) attacker->ApplyRank(key, rankValue, operation);
}

// A repeated call still replaces the generator, although the base Init then does nothing.
void LegendrySource::Init(RoleAffixGenerator* generator) {
    _roleAffixGenerator = generator;
    ItemSource::Init();
}

void LegendrySource::InitContent() {
    if (_rank.HasRank()) promoChannel.Init(_rank, _rank.channels);
}

Legendry* LegendrySource::Spawn(Skill& parent, int promo) {
    // The template is checked before anything is created, so a wrong type leaves no stray item on
    // the parent.
    if (!Cast<Legendry>(item)) return nullptr;
    auto* legendry = Cast<Legendry>(Spawn(parent.GetOwner(), &parent.GetNode()));
    if (const Item* parentItem = parent.As<Item>()) legendry->SetWare(parentItem->GetWare());
    if (promo > 0) {
        legendry->ApplyRank(_rank.key, promoChannel.GetRankRange(promo), _rank.operation);
        int number = 0;
        // The index is raised before use because 0 means the main channel. It counts only for an
        // empty key, since otherwise the key selects the channel.
        for (const KeyRankChannel& channel : _rank.channels)
            legendry->ApplyRank(channel.key, promoChannel.GetRankRange(channel.key, ++number, promo),
                                channel.operation);
    }
    // Attached last, when the ware and the rank values are already set.
    legendry->Attach();
    return legendry;
}

void LegendrySource::FillPromoDescription(DescriptionStream& stream, int promo) {
    stream.legendrySource = this;
    stream.SetPromo(promo);
    stream.item = item;
    WareSource* source = _roleAffixGenerator ? _roleAffixGenerator->source.Get() : nullptr;
    if (source && source->ware) {
        source->ware->source = source;
        stream.ware = source->ware;
    }
    if (item) item->FillDescription(stream, source ? source->baseQuality : ItemQuality::Normal);
}

} // namespace Zorvan::Game::Earlier
