/*
 * Fires buffs: it chooses the role that gets the buff, attaches the buff there and sets it up. The
 * source's DataLoaded completes the barrel data, and CreateSpell hands this data to a new leaf,
 * which shares it instead of copying it. During a shot, FindEntity, FindAttach and BuildEntity all
 * ask GetAttachTarget for the role, so they follow the same rule. Both the leaf and the source can
 * also describe their properties as text.
 */
#include "game/emitters/BuffBarrel.h"

#include "engine/core/Describe.h"
#include "game/emitters/CommonTicker.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/roles/BattleRole.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FCommonBuffBarrelData) {
    ZORVAN_REQUIRED(_buffClass);
    ZORVAN_OPTIONAL(refreshType, attachMaster, multipleEntity, _attachSlot, _lockRotation);
}
ZORVAN_DESCRIBE(CommonBuffBarrelSourceBranch) {
    ZORVAN_OPTIONAL(_barrel, route);
    type.Main("_barrel");
}

void CommonBuffBarrelLeaf::Construct() {
    CommonBarrelLeaf::Construct();
    // The data must be set before this call, as CreateSpell does. A null pointer here would break
    // the barrel at once.
    FCommonBuffBarrelData& data = *barrelData;
    sourceBranch = data.sourceBranch;
    ConstructRoute(data.routeData);
    ConstructBuilders(data.builderList);
    if (data.ammoTickerData) CreateAmmoTicker(data.ammoTickerData, data.commonTickerData);
    lockRotation = data._lockRotation;
    if (data.stackData) stackMaxAttributeLeaf->SetInitial(static_cast<float>(data.stackData->stackMax));
    ConstructLeaf(snapAttachMuzzleLeaf);
    worldMuzzlePointer = snapAttachMuzzleLeaf;
    // Makes the stack limit available to formulas under the name stackMax.
    GetFormula()->BindAttribute(FBattleAttributeSymbol::stackMax, stackMaxAttributeLeaf);
}

void CommonBuffBarrelLeaf::Init(FProbe* probe) {
    CommonBarrelLeaf::Init(probe);
    InitMuzzleOffsets(*barrelData);
    SetAmmoClass(barrelData->_buffClass);
}

void CommonBuffBarrelLeaf::Mounted(FProbe* probe) {
    CommonBarrelLeaf::Mounted(probe);
    const auto* role = Cast<CommonRoleBranch>(GetRole());
    attachSlotNode = role ? role->GetSlotNode(barrelData->_attachSlot.Get()) : nullptr;
}

CommonRoleBranch* CommonBuffBarrelLeaf::GetAttachTarget(FProbe* probe) const {
    // The barrel's own role is chosen even if the probe contains a hit on another role.
    if (barrelData->attachMaster) return Cast<CommonRoleBranch>(GetRole());
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    return hit ? hit->GetTargetRole() : nullptr;
}

// Returns the buff of this class that the target already carries, or null. With multipleEntity the
// search is skipped, so an existing buff is not found and several can exist side by side.
SkillBranch* CommonBuffBarrelLeaf::FindEntity(FProbe* probe) {
    const CommonRoleBranch* target = barrelData->multipleEntity ? nullptr : GetAttachTarget(probe);
    const BuffAmmoChunk* buff = target ? target->GetBuffBoard()->FindBuff(barrelData->_buffClass) : nullptr;
    return buff ? buff->GetAmmoRoot() : nullptr;
}

// Without a target, the buff goes to the slot that Mounted found on the barrel's own role, which
// may be null. With a target, its slot comes first, then its role root, and last its own node.
Node* CommonBuffBarrelLeaf::FindAttach(FProbe* probe) {
    const CommonRoleBranch* target = GetAttachTarget(probe);
    if (!target) return attachSlotNode;
    if (Node* slot = target->GetSlotNode(barrelData->_attachSlot.Get())) return slot;
    return target->_slots._roleRoot.Get() ? target->_slots._roleRoot.Get() : &target->GetNode();
}

void CommonBuffBarrelLeaf::EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    // A role that the hit has killed is already back in the pool, and gets no buff.
    if (!attachSlot || attachSlot->IsActiveInHierarchy()) CommonBarrelLeaf::EmitEntity(transform, attachSlot, probe);
}

void CommonBuffBarrelLeaf::BuildEntity(SkillBranch* component, FProbe* probe) {
    if (auto* branch = Cast<CommonBuffBranch>(component)) {
        CommonBuffLeaf& buff = *branch->GetLeaf();
        buff.refreshTypeEnum = barrelData->refreshType;
        if (CommonRoleBranch* target = GetAttachTarget(probe)) {
            // A shot without a target skips this block, but the buff still gets its timer and its
            // stack below.
            target->GetBuffBoard()->AddBuff(branch->GetBuffAmmo());
            buff.BuildTarget(target, probe);
        }
        if (barrelData->ammoTickerData) buff.BuildTimer(GetAmmoTickerProperty(), probe);
        if (barrelData->stackData) buff.BuildStack(this, probe);
    }
    // The base class comes last, so whatever it adds finds the buff's target, timer and stack
    // already in place.
    CommonBarrelLeaf::BuildEntity(component, probe);
}

std::string CommonBuffBarrelLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    // A class name may refer to another part on the route, so the route is asked first. NoProperty
    // means that it has no answer, and the search goes on with the barrel itself.
    if (!className.empty())
        if (std::string answer = FItemRouteScriptLibrary::DescribeProperty(GetRoute(), propertyName, className, probe);
            answer != NoProperty)
            return answer;
    if (propertyName == FBattleAttributeSymbol::stackMax && barrelData->stackData)
        return HeroItemDescriptorLeaf::ToPropertyColorText(FormatNumber(stackMaxAttributeLeaf->GetValue(probe)));
    return CommonBarrelLeaf::DescribeProperty(propertyName, className, probe);
}

void CommonBuffBarrelSourceBranch::DataLoaded() {
    barrelDefineData = _barrel;
    BuffBarrelSourceBranch::DataLoaded();
    // The leaf receives only the data, so the data must lead back to its source. Construct reads
    // this field.
    _barrel->sourceBranch = this;
    if (_barrel->_buffClass) _barrel->_buffClass->LoadData();
    if (route) route->LoadData();
    _barrel->routeData = route ? route->GetRouteData() : nullptr;
    _barrel->commonTickerData = CommonPeriodTickerSourceBranch::GetCommonTickerOf(GetAmmoTickerDefine());
}

SpellLeaf* CommonBuffBarrelSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    // Construct reads the route and ticker data that DataLoaded fills in, so loading must come
    // first.
    LoadData();
    auto* barrel = NewFor<CommonBuffBarrelLeaf>(asking);
    barrel->barrelData = _barrel;
    barrel->SetRoute(IItemRoutable::GetRoute(asking));
    barrel->Construct();
    return barrel;
}

// Asks the route, then the ticker, then the stack limit and finally the builders, and returns the
// first answer. No leaf is needed for this, so the stack limit is the plain number from the
// settings.
std::string CommonBuffBarrelSourceBranch::DescribeProperty(const std::string& propertyName,
                                                           const std::string& className, FProbe* probe) {
    std::string answer(NoProperty);
    if (route && !className.empty())
        answer = FItemRouteScriptLibrary::DescribeProperty(route, propertyName, className, probe);
    if (answer == NoProperty) answer = DescribeOne(GetAmmoTickerSource(), propertyName, className, probe);
    if (answer != NoProperty) return answer;
    if (propertyName == FBattleAttributeSymbol::stackMax && GetStackDefine())
        return HeroItemDescriptorLeaf::ToPropertyColorText(std::to_string(GetStackDefine()->stackMax));
    return DescribeFirstOf(GetBuilderSources(), propertyName, className, probe);
}

} // namespace Zorvan::Game
