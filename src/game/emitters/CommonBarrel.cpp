/*
 * Holds what the barrels have in common: the attribute formula, the ammo ticker, the affixes, the
 * hooks, the route and the effect player. Construct connects the parts, and a subclass then calls
 * ConstructRoute before CreateAmmoTicker, because both register names on the route. An indicator,
 * if there is one, takes over the shots in EmitEntity. AddPortElement is the entry for builders
 * and affixes that are added later.
 */
#include "game/emitters/CommonBarrel.h"

#include "game/damage/HeroAttacker.h"
#include "game/effects/Indicator.h"
#include "game/emitters/CommonTicker.h"
#include "game/stats/ItemAffixCollector.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

CommonBarrelLeaf::CommonBarrelLeaf()
    : itemAffixCollectorLeaf(New<ItemAffixCollectorLeaf>()), ammoTickerPropertyLeaf(New<AmmoTickerPropertyLeaf>()),
      barrelFormulaLeaf(New<CommonFormulaLeaf>()) {
    onPlay = New<FFlipbookProcedure>();
    onEmit = New<FFlipbookProcedure>();
}

void CommonBarrelLeaf::Construct() {
    BarrelLeaf::Construct();
    ConstructProcedure(onEmit);
    ConstructLeaf(barrelFormulaLeaf);
    ammoTickerPropertyLeaf->AttachFormula(barrelFormulaLeaf, nullptr);
    // The collector is only connected here. The subclass gives it its list of affixes and then
    // calls its Construct.
    itemAffixCollectorLeaf->SetObject(GetObject());
    itemAffixCollectorLeaf->attachmentPort = this;
    itemAffixCollectorLeaf->formulaPtr = barrelFormulaLeaf;
}

void CommonBarrelLeaf::ConstructRoute(FItemRouteData* routeData) {
    chunkRouteLeaf = NewOwned<ItemRouteLeaf>(this);
    chunkRouteLeaf->SetSkill(this);
    chunkRouteLeaf->dataPtr = routeData;
    NameOnRoute(sourceBranch, this);
    chunkRouteLeaf->Construct();
    // A route set from outside takes precedence, and the barrel's own route is used only if there
    // is none. The own route is constructed in both cases.
    if (!routePointer) routePointer = chunkRouteLeaf;
    itemAffixCollectorLeaf->SetRoute(routePointer);
    ConstructEffectPlayer();
}

// Registers the leaf under the name of each route parameter that refers to this source. Before
// routePointer is set, the names go to the barrel's own route, which must exist by then.
void CommonBarrelLeaf::NameOnRoute(const Object* source, SkillLeaf* leaf) {
    ItemRouteLeaf* route = routePointer ? routePointer.Get() : chunkRouteLeaf;
    if (!source || !route->dataPtr) return;
    for (const ItemParameter& parameter : route->dataPtr->parameters)
        if (parameter.source.Get() == source) route->Set(parameter.GetParameterName(), leaf);
}

void CommonBarrelLeaf::ConstructEffectPlayer() {
    // On its own route the barrel has no surrounding item whose effect player it could share.
    if (routePointer == chunkRouteLeaf) return;
    if (const auto* item = Cast<IFlipbookEffectPlayable>(routePointer->GetSkill()))
        SetEffectPlayer(item->GetEffectPlayer());
}

void CommonBarrelLeaf::ConstructOwnEffectPlayer() {
    // The qualified call is needed: a subclass may override ConstructEffectPlayer to call this
    // method, as CommonBuffBarrelLeaf does, and a virtual call would then recurse without end.
    CommonBarrelLeaf::ConstructEffectPlayer();
    if (!GetEffectPlayer()) SetEffectPlayer(effectPlayerLeaf = NewLeaf<FFlipbookEffectPlayerLeaf>());
}

// Needs ticker data that is not null and a route from ConstructRoute. The property leaf gets its
// fields before Construct is called.
void CommonBarrelLeaf::CreateAmmoTicker(FPeriodTickerData* tickerData, FCommonPeriodTickerData* commonTickerData) {
    ammoTickerPropertyLeaf->SetBarrel(this);
    ammoTickerPropertyLeaf->tickerData = tickerData;
    ammoTickerPropertyLeaf->commonTickerData = commonTickerData;
    ammoTickerPropertyLeaf->Construct();
    NameOnRoute(tickerData->sourceBranch, ammoTickerPropertyLeaf);
}

void CommonBarrelLeaf::Init(FProbe* probe) {
    BarrelLeaf::Init(probe);
    if (chunkRouteLeaf) chunkRouteLeaf->Init(probe);
    if (indicatorEffectPlayerPtr) indicatorEffectPlayerPtr->Init(probe);
    // Set only if the barrel created its own player. A player shared with the item is not
    // initialized here.
    if (effectPlayerLeaf) effectPlayerLeaf->Init(probe);
}

void CommonBarrelLeaf::Mounted(FProbe* probe) {
    BarrelLeaf::Mounted(probe);
    if (chunkRouteLeaf) chunkRouteLeaf->Mounted(probe);
    ammoTickerPropertyLeaf->Mounted(probe);
    itemAffixCollectorLeaf->Mounted(probe);
}

void CommonBarrelLeaf::EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    if (indicatorEffectPlayerPtr)
        indicatorEffectPlayerPtr->Play(transform, attachSlot, probe);
    else
        BarrelLeaf::EmitEntity(transform, attachSlot, probe);
}

void CommonBarrelLeaf::CeaseFire(FProbe* probe) {
    if (PeriodTickerLeaf* machine = machinePointer) machine->Stop(probe);
    if (indicatorEffectPlayerPtr) indicatorEffectPlayerPtr->Withdraw();
}

// With lockRotation, keeps the direction of the shot in emitRotation and returns the place without
// rotation. For example, a pivot turned by 30 degrees and a local turn of 15 degrees around the
// same axis give an emitRotation of 45 degrees, while the bullet starts at 0. The emit context is
// overwritten too, so that it agrees with the returned transform.
FTransform CommonBarrelLeaf::CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe) {
    const FTransform place = BarrelLeaf::CalculateEmitTransform(attachSlot, band, width, probe);
    if (!lockRotation) return place;
    FEmitEntityProbeContext& emission = *GetEmitContext();
    emitRotation = emission.pivotTransform.rotation * emission.localTransform.rotation;
    return emission.emitTransform = FTransform(Quat(1, 0, 0, 0), place.position, place.scale);
}

void CommonBarrelLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* builder = Cast<SkillBuilderLeaf>(element)) {
        RemoveBuilder(builder); // prevents duplicates: an enemy adds the same builder in each life
        AddBuilder(builder);
    } else if (Cast<AffixLeaf>(element)) {
        // An affix goes to the barrel's formula and also to the attacker on the route, if there is
        // one, so it can affect both. Elements that are neither builders nor affixes are ignored.
        barrelFormulaLeaf->AddPortElement(element, probe);
        if (auto* attacker =
                routePointer ? Cast<IAttachmentPort>(routePointer->Get<HeroAttackerSourceBranch>()) : nullptr)
            attacker->AddPortElement(element, probe);
    }
}

std::string CommonBarrelLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                               FProbe* probe) {
    SkillLeaf* attacker = routePointer ? routePointer->Get<HeroAttackerSourceBranch>() : nullptr;
    // The attacker and the ammo ticker are asked before the base class, so their answers take
    // precedence.
    const std::string answer = DescribeFirst(propertyName, className, probe, attacker, ammoTickerPropertyLeaf);
    return answer != NoProperty ? answer : BarrelLeaf::DescribeProperty(propertyName, className, probe);
}

RoleBranch* CommonBarrelLeaf::GetRole() const { return GetSkillObject() ? GetSkillObject()->GetRoleObject() : nullptr; }

} // namespace Zorvan::Game
