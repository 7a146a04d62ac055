/*
 * Supplies what the point providers share: the text that describes their points, and the context
 * that carries an amount to the hero. The amount travels in a damage record, whether it is later
 * used to heal, to hurt or to give mana.
 */
#include "game/spells/PointProvider.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/damage/DungeonDamage.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FProviderData, point);
ZORVAN_DESCRIBE(PointProviderSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}

namespace {

/// The context of a hit without an attacker. In other hits the attacker owns the damage record; here the context does.
class FProvidedHitContext : public FAmmoTargetProbeContext {
public:
    Ref<FDungeonDamage> record = MakeRef<FDungeonDamage>();
};

} // namespace

std::string PointProviderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    // The attack symbol and the plain name "value" both stand for the points; other names are
    // answered with NoProperty.
    if (propertyName != FBattleAttributeSymbol::attack && propertyName != "value") return std::string(NoProperty);
    return DescriptorLeaf::ToColorText(NumberExtention::ToIntText(provider.point),
                                       ValueTexts::ColorOf(&PropertyTextColorDefineAsset::GetHarm));
}

Ref<FAmmoTargetProbeContext> PointProviderSourceBranch::CreateContext(HeroBranch* hero, float point) {
    const Ref<FProvidedHitContext> context = MakeRef<FProvidedHitContext>();
    context->record->valueData = point;
    context->SetDamage(context->record);
    context->SetTargetRole(hero);
    // A null hero is allowed: the context then has no target and keeps its initial position.
    // Otherwise the position is the hero's pivot with 0 as the third coordinate.
    if (hero) context->SetWorldPosition(Vec3(hero->GetPivotPosition(), 0));
    return context;
}

} // namespace Zorvan::Game
