/*
 * Turns the settings of a rune into a mounted leaf that puts builders and attributes on the hero's
 * skills. The source fills one define while loading; its first Mount creates the leaf from it,
 * initialises it and stores it in the inventory's route, and later calls mount the same leaf
 * again. The leaf creates its builders in Construct but looks up their ports only in Mount, and
 * builders without a port are handed to the inventory to wait.
 */
#include "game/items/cards/BuilderRune.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"
#include "game/roles/CommonRole.h"
#include "game/stats/Modifier.h"
#include "game/stats/VesselBattle.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBuilderSkillData, _attachment, _builder);
ZORVAN_RECORD(FBuilderRuneDefine, _group, _mountSlot, _tags);
ZORVAN_DESCRIBE(BuilderRuneSourceBranch) {
    type.Field("_rune", &BuilderRuneSourceBranch::define).Main("_rune");
    ZORVAN_OPTIONAL(route, builders);
}

IAttachmentPort* FBuilderRuneEntity::GetAttachmentPort(FProbe* probe) const {
    // Goes through the rune because the rune's group is the fallback for an address without class
    // or group.
    return rune ? rune->GetAttachmentPort(*this, probe) : nullptr;
}

void BuilderRuneLeaf::Construct() {
    Routable::Construct();
    // Creates a route even for a rune without parameters, because the route initialises and mounts the spells in the
    // rune's builders.
    auto* route = NewFor<ItemRouteLeaf>(this);
    route->SetSkill(this);
    // Null if the source has no route.
    route->dataPtr = defineData->routeDefineData;
    route->Construct();
    SetRoute(route);
    // Entries without a builder, or whose builder gives no affix, are left out here, so Mount can
    // use entity.leaf without a check.
    for (const FBuilderSkillData* data : defineData->builderList)
        if (AffixLeaf* leaf = data->_builder ? data->_builder->GetAffix(this, nullptr) : nullptr)
            builderList.push_back({this, leaf, data});
}

void BuilderRuneLeaf::Init(FProbe* probe) {
    Routable::Init(probe);
    GetRoute()->Init(probe);
    // Mount fills this list, so it starts empty again. builderList is kept, because only Construct
    // fills it.
    modifierList.clear();
}

void BuilderRuneLeaf::Mount(FProbe* probe) {
    Routable::Mount(probe);
    GetRoute()->Mounted(probe);
    for (const FBuilderRuneEntity& entity : builderList) {
        if (IAttachmentPort* port = GetAttachmentPort(entity, probe))
            port->AddPortElement(entity.leaf, probe);
        else
            HeroInventoryLeaf::Get()->AddWaiting(entity);
        // Runs for a waiting spell too, not only for one that has found its port.
        if (auto* spell = Cast<SpellLeaf>(entity.leaf)) spell->Attach(probe);
    }
    for (FAttributeModifierDefine* attribute : defineData->attributeList) MountAttribute(*attribute, probe);
}

void BuilderRuneLeaf::MountAttribute(FAttributeModifierDefine& define, FProbe* probe) {
    // Stricter than for builders: the rune's group is not passed as a fallback, and an attribute
    // without a port is skipped instead of waiting.
    IAttachmentPort* port = SkillAddressLibrary::GetPort(define._attachment);
    if (!port) return;
    // A source takes precedence over an asset, and with neither nothing is added. Only modifiers
    // made from an asset enter modifierList, so DescribeProperty searches only those.
    if (AffixSourceBranch* source = define._attribute._source) {
        if (AffixLeaf* affix = source->GetAffix(this, probe)) port->AddPortElement(affix, probe);
    } else if (define._attribute._asset) {
        auto* modifier = NewFor<AttributeModifierLeaf>(this);
        modifier->SetDefine(&define);
        modifier->Construct();
        port->AddPortElement(modifier, probe);
        modifierList.push_back(modifier);
        // If the attribute increases the maximum health or mana, also increases the current value.
        if (VesselBattleLeaf* vessel = VesselBattleLeaf::Of(*modifier)) vessel->UpdateAttribute(modifier, probe);
    }
}

IAttachmentPort* BuilderRuneLeaf::GetAttachmentPort(const FBuilderRuneEntity& entity, FProbe* probe) const {
    if (IAttachmentPort* port = SkillAddressLibrary::GetPort(entity.define->_attachment, defineData->GetGroup()))
        return port;
    const auto* attachment = Cast<FAttachmentProbeContext>(probe);
    return attachment ? attachment->port : nullptr;
}

std::string BuilderRuneLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                              FProbe* probe) {
    // NoProperty means that nobody has answered yet. The order decides who wins if several know
    // the name: the route, asked only with a class name, then the attach title, the builders and
    // last the attributes.
    std::string answer(NoProperty);
    if (!className.empty())
        answer = FItemRouteScriptLibrary::DescribeProperty(GetRoute(), propertyName, className, probe);
    if (answer != NoProperty) return answer;
    if (propertyName == CommonRuneSourceBranch::AttachTitle)
        return defineData->sourceBranch->GetAttachSkillTitle(probe);
    for (const FBuilderRuneEntity& entity : builderList) {
        answer = DescribeOne(entity.leaf.Get(), propertyName, className, probe);
        if (answer != NoProperty) return answer;
    }
    return DescribeFirstOf(modifierList, propertyName, className, probe);
}

CardBranch* BuilderRuneLeaf::GetCard() const { return Cast<CardBranch>(GetObject()); }

void PortRuneSourceBranch::DataLoaded() {
    CommonRuneSourceBranch::DataLoaded();
    define.sourceBranch = this;
    if (route) define.routeDefineData = route->GetRouteData();
    GiveTagsToCard(define._tags);
}

void PortRuneSourceBranch::Mount(SkillBranch* parent, FProbe* probe) {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    if (!inventory) return;
    auto* rune = Cast<BuilderRuneLeaf>(GetMountedLeaf());
    if (!rune) {
        ObjectBase* owner = CreateOwner(parent, probe);
        rune = NewOwned<BuilderRuneLeaf>(owner);
        // The leaf keeps a pointer to the define of this source, not a copy. It must be set before
        // the leaf is constructed, because Construct reads it.
        rune->defineData = &define;
        owner->ConstructLeaf(rune);
        rune->Init(probe);
        inventory->GetRoute()->Set(this, rune);
    }
    // Also runs for a leaf that already exists. Mounting a rune twice therefore leaves two
    // modifiers in modifierList for an attribute with an asset, if its port was found both times.
    rune->Mount(probe);
}

std::string PortRuneSourceBranch::GetAttachSkillTitle(FProbe* probe) {
    std::vector<const FSkillAddressDefine*> addresses;
    // Builders come before attributes, so the skill of a builder gives the title if both are
    // found. Items without a description view are passed over.
    for (const FBuilderSkillData* builder : define.builderList) addresses.push_back(&builder->_attachment);
    for (const FAttributeModifierDefine* attribute : define.attributeList) addresses.push_back(&attribute->_attachment);
    for (const FSkillAddressDefine* address : addresses) {
        const CommonItemChunk* item = SkillAddressLibrary::GetItem(*address, define.GetGroup());
        if (const CommonSkillWidgetStream* view = item ? item->GetDescribeSerializer(probe) : nullptr)
            return HeroItemDescriptorLeaf::ToPropertyColorText(view->GetTitle());
    }
    return std::string(NoProperty);
}

void BuilderRuneSourceBranch::DataLoaded() {
    PortRuneSourceBranch::DataLoaded();
    // Keeps a second load from listing each builder twice.
    define.builderList.clear();
    for (const FBuilderSkillData& builder : builders) {
        if (builder._builder) builder._builder->LoadData();
        // Points into `builders`, so that vector must not grow or shrink afterwards, or these
        // pointers would dangle.
        define.builderList.push_back(&builder);
    }
}

ObjectBase* BuilderRuneSourceBranch::CreateOwner(SkillBranch* parent, FProbe* probe) {
    auto* piece =
        ItemSourceChunk::SpawnItem<CommonItemChunk>(Cast<PieceChunk>(GetItemSource()), nullptr, nullptr, probe);
    // Without a spawned piece, the rune belongs to the parent card, as in the base class.
    if (!piece || !piece->GetCardBranch()) return parent;
    piece->SetRoleObject(parent->GetRoleObject());
    // The inventory needs no check here, because PortRuneSourceBranch::Mount returns before
    // calling CreateOwner if there is none.
    HeroInventoryLeaf::Get()->AddItem(piece);
    return piece->GetCardBranch();
}

void BuilderRuneSourceBranch::Mount(SkillBranch* parent, FProbe* probe) {
    PortRuneSourceBranch::Mount(parent, probe);
    const SkillBranch* owner = GetMountedLeaf() ? GetMountedLeaf()->GetSkillObject() : nullptr;
    const auto* role = Cast<CommonRoleBranch>(owner ? owner->GetRoleObject() : nullptr);
    // A slot is found only through a role, and a role only through an owner, so owner cannot be
    // null here.
    if (Node* slot = role ? role->GetSlotNode(define._mountSlot) : nullptr) owner->GetNode().SetParent(slot, false);
}

std::string BuilderRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                      FProbe* probe) {
    // Once the rune is mounted, its leaf answers. Before that, for example while the card is on
    // offer, the answer comes from the settings.
    if (SkillLeaf* mounted = GetMountedLeaf()) return DescribeOne(mounted, propertyName, className, probe);
    if (propertyName == AttachTitle) return GetAttachSkillTitle(probe);
    std::string answer(NoProperty);
    if (!className.empty())
        answer = FItemRouteScriptLibrary::DescribeProperty(route.Get(), propertyName, className, probe);
    for (const FBuilderSkillData& builder : builders)
        if (answer == NoProperty) answer = DescribeOne(builder._builder.Get(), propertyName, className, probe);
    return answer;
}

} // namespace Zorvan::Game
