/*
 * Carries an item through a run: creation, attachment to a skill, removal, and the text that
 * describes it. Mount attaches the item through its components and enters it in a skill group,
 * while Unload detaches it and leaves its destruction to the inventory. A ware sets the quality,
 * and Attach adds the ware's promotion and legendries on top. The description methods write into a
 * stream, with formats from ItemInfo and values from the components. Init has to run before Mount,
 * because it creates the handlers and finds components that attaching needs.
 */
#include "earlier/items/Item.h"

#include <algorithm>
#include <array>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/affixes/PropertyDisplayAffix.h"
#include "earlier/affixes/SkillComponentReplaceAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/damage/Attacker.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Equip.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/skills/Elixir.h"
#include "earlier/skills/ItemAttachStoneCoster.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/NodeAttacher.h"
#include "earlier/skills/Rune.h"
#include "earlier/skills/Weapon.h"
#include "earlier/spells/Spell.h"
#include "earlier/triggers/ConditionCaster.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(Item) {
    type.Field("quality", &Item::baseQuality);
    ZORVAN_OPTIONAL(_groupId, attach, spellParameters, attachSlot, description, onAttach, onDetach);
}

namespace {

// Returns the first pointer that isn't null, so the order of a list is an order of precedence. The
// list {null, rune, spell} gives the rune, and a list of nulls gives null.
SkillComponent* FirstPresent(std::initializer_list<SkillComponent*> components) {
    const auto found = std::ranges::find_if(components, std::identity());
    return found == components.end() ? nullptr : *found;
}

ItemInfo* GetInfoOf(const Item& item) { return item.GetSource() ? item.GetSource()->GetInfo() : nullptr; }

} // namespace

Item::Item() : _stream(std::make_unique<DescriptionStream>()) {}
Item::~Item() = default;

Item* Item::Spawn(Node* parent) { return &Instantiate(*this, parent); }

void Item::Init() {
    // Both handlers are created before Skill::Init runs, and a handler that already exists is
    // kept.
    if (!propertyHandler) {
        propertyHandler = MakeRef<SpellPropertyHandler>();
        propertyHandler->Init(*this);
    }
    if (!_affixHandler) {
        _affixHandler = MakeRef<AffixHandler>();
        _affixHandler->Init(*this);
    }
    Skill::Init();
    GetSkillComponent(itemAttachStoneCoster);
    // A quality set before Init, for example by SetWare, is kept. Only the NoQuality marker is
    // replaced.
    if (currentQuality == NoQuality) currentQuality = baseQuality;
    itemCasterLink = Get<ItemCasterLink>();
    if (itemCasterLink) itemCasterLink->linkItem = this;
    _stream->item = this;
}

void Item::Mount() {
    // If the hero's own rune was renewed, this copy isn't needed. It must not reach the code
    // below, or the rune would be in the group twice.
    if (RenewMountedRune()) return GetNode().Destroy();
    // The new item may replace components that other upgrades have changed, so the upgrades are detached first.
    const std::vector<Ptr<Item>> upgrades = ReplacesMainSkill() ? DetachUpgrades() : std::vector<Ptr<Item>>();
    // Attach also sets `group`, on which the choice below depends.
    Attach();
    // The upgrades already got the bonuses of their wares when they were first attached. A full
    // Attach would apply the promotion again and spawn the legendries a second time.
    for (Item* upgrade : upgrades) upgrade->AttachPlainly();
    // The item becomes the main skill only if the group has a main place without a valid skill in
    // it. In any other group it joins the subSkills.
    if (group && group->hasMain && !group->IsSkillValid())
        group->skill = this;
    else if (group)
        group->subSkills.emplace_back(this);
    if (affix) affix->Attach(this);
    if (_owner) _owner->ApplyProperties();
    if (HeroInventory* inventory = GetHeroInventory()) inventory->SkillChanged(this);
}

bool Item::RenewMountedRune() {
    if (!rune) return false;
    const auto [runeGroup, target] = GetAttachGroup();
    const Skill* mounted = runeGroup ? runeGroup->Find(_source) : nullptr;
    if (!mounted || !mounted->rune) return false;
    // The rune that the hero already has is attached again, not the one on this new item.
    mounted->rune->Attach(target);
    return true;
}

bool Item::ReplacesMainSkill() const { return itemCasterLink || Cast<SkillComponentReplaceAffix>(functionAffix); }

std::vector<Ptr<Item>> Item::DetachUpgrades() const {
    std::vector<Ptr<Item>> upgrades;
    // Mount calls this before the item is attached, when `group` is still null, so the group has
    // to be looked up.
    const SkillGroup* joined = GetAttachGroup().group;
    if (!joined) return upgrades;
    // Upgrades that themselves replace parts of the main skill stay attached and aren't returned.
    for (Skill* sub : joined->subSkills)
        if (Item* upgrade = Cast<Item>(sub); upgrade && !upgrade->ReplacesMainSkill()) upgrades.emplace_back(upgrade);
    for (Item* upgrade : upgrades) upgrade->Detach();
    return upgrades;
}

void Item::Unload() {
    Detach();
    if (group && group->hasMain && !group->IsSkillValid())
        group->skill = nullptr;
    else if (group)
        std::erase(group->subSkills, static_cast<Skill*>(this));
    if (HeroInventory* inventory = GetHeroInventory()) inventory->AddPendingDestroy(*this);
    if (_owner) _owner->ApplyProperties();
}

void Item::Dead() { GetNode().Destroy(); }

void Item::Use() {
    // An item with an ItemCasterLink lends its caster to the main item of the group, so using it
    // directly does nothing.
    if (!itemCasterLink) Skill::Use();
}

Item::AttachGroup Item::GetAttachGroup() const {
    // The group of the target wins over the item's own _groupId, so an item attached to another
    // item lands in that item's group. Without a target, or if the target is a ProxySkill,
    // _groupId decides.
    Skill* target = FindAttachTarget(*this, _groupId, attach);
    return {GetOwnerGroup(target && !target->Is<ProxySkill>() ? target->GetGroupId() : _groupId), target};
}

void Item::Attach() {
    AttachPlainly();
    if (!_ware) return;
    ApplyPromotion();
    AttachLegendries();
}

void Item::AttachPlainly() {
    const AttachGroup found = GetAttachGroup();
    // The group is stored before AttachTo runs, because ItemCasterLink::Link reads it from there.
    group = found.group;
    AttachTo(found.target);
}

void Item::AttachTo(Skill* target) {
    // Only the first component present is attached here: an item with both a caster and a property
    // affix attaches the caster alone. The components further down are attached in addition to it.
    if (auto* main = FirstPresent({GetCaster(), rune, compositeAffix, functionAffix, propertyAffix, spell}))
        main->Attach(target);
    if (elixir) elixir->Attach(target);
    if (itemAttachStoneCoster) itemAttachStoneCoster->Attach(target);
    if (itemCasterLink) itemCasterLink->Link();
    if (weapon) weapon->Attach(target);
    for (const Node* child : GetNode().GetChildren()) {
        if (!child->IsActive() || child->Get<NodeSkill>()) continue;
        if (auto* attacher = child->Get<NodeAttacher>()) attacher->Attach(target);
        if (auto* trigger = child->Get<ConditionCaster>()) trigger->Attach(target);
    }
    onAttach.Invoke(target);
}

void Item::Detach() {
    // Null entries are skipped, so the callers can list components without checking them.
    const auto detachEach = [](std::initializer_list<SkillComponent*> components) {
        for (SkillComponent* component : components)
            if (component) component->DetachAll();
    };
    // Unlike AttachTo, this detaches each listed component that is present. Only propertyAffix and
    // spell are still a choice of one, in the same order as there.
    detachEach({GetCaster(), elixir, rune, compositeAffix, functionAffix, FirstPresent({propertyAffix, spell})});
    for (const Node* child : GetNode().GetChildren())
        detachEach({child->Get<NodeAttacher>(), child->Get<ConditionCaster>()});
    onDetach.Invoke();
}

Skill* Item::GetPrefab() const { return _source ? _source->item.Get() : nullptr; }
SkillGroup* Item::GetOwnerGroup(SkillGroupId id) const { return _owner ? _owner->GetSkillGroup(id) : nullptr; }

HeroInventory* Item::GetHeroInventory() const {
    const Hero* hero = GetHero();
    return hero ? hero->inventory.Get() : nullptr;
}

const CultureText& Item::GetTitle() const {
    const ItemInfo* info = GetInfoOf(*this);
    // The fallback is a static text, so the returned reference never points to a temporary.
    return info ? info->title : CultureText::emptyText;
}

Sprite* Item::GetIcon() const {
    const ItemInfo* info = GetInfoOf(*this);
    return info ? info->icon.Get() : nullptr;
}

ItemQuality Item::GetMaxQuality() const {
    if (functionAffix) return functionAffix->GetMaxQuality();
    // An item without either affix can't improve, so its current quality is also its highest.
    return propertyAffix ? propertyAffix->GetMaxQuality() : currentQuality;
}

bool Item::IsGenerateDone() const {
    if (elixir) return elixir->IsGenerateDone();
    // A rune is never done, since Mount can renew one that the hero already has. An item without
    // affixes is done at once, because its highest quality equals its current one.
    return !rune && currentQuality >= GetMaxQuality();
}

bool Item::CanAttach() const { return !itemAttachStoneCoster || itemAttachStoneCoster->CanCost(); }
int Item::GetStoneCost() const { return itemAttachStoneCoster ? itemAttachStoneCoster->GetStoneCost() : 0; }
bool Item::IsWeaponAttachItem() const { return _source && _source->group == ItemSourceGroup::crystal && !attach; }

bool Item::IsPromotableItem() const {
    using Group = ItemSourceGroup;
    constexpr std::array Unpromotable = {Group::crystal, Group::stele, Group::plant, Group::stone};
    return _source && std::ranges::count(Unpromotable, _source->group) == 0;
}

void Item::SetWare(Ware* value) {
    _ware = value;
    RefreshWare();
}

void Item::RefreshWare() {
    if (_ware) currentQuality = Ware::ConvertWareToItemQuality(_ware->GetQuality());
}

void Item::ApplyPromotion() {
    // The item must have a ware here. Attach checks that before it calls this method.
    const PromoChannelData& channel = _ware->source->promoChannel;
    const float value = channel.GetRankValue(_ware->GetPromo());
    const auto apply = [&](SkillComponent* component, std::string_view name) {
        if (component) component->ApplyRank(name, {value, value}, channel.GetOperation());
    };
    // Without listed attributes, the rank goes to the main component under an empty name.
    // Otherwise it goes to each attribute of the first description line. Attributes in extraData
    // aren't promoted.
    if (description.data.attributes.empty()) apply(GetAttributeComponent(), "");
    for (DescriptionAttribute& attribute : description.data.attributes) {
        SkillComponent* component = attribute.GetComponent(*this);
        apply(component, attribute.name);
    }
}

void Item::AttachLegendries() {
    const RoleAffixGenerator* generator = _ware->source->roleAffixGenerator;
    const PromoSkillGroup* unlocks = generator ? generator->GetPromoSkillGroup() : nullptr;
    if (!unlocks) return;
    const int promo = _ware->GetPromo();
    // A source that isn't valid for this rank is skipped, and a Spawn that returns null adds
    // nothing to the list.
    for (LegendrySource* source : unlocks->GetLevelLegendries(promo))
        if (Legendry* legendry = source->IsPromoValid(promo) ? source->Spawn(*this, promo) : nullptr)
            legendries.emplace_back(legendry);
}

Legendry* Item::FindLegendry(const LegendrySource& kind) const {
    for (Legendry* legendry : legendries)
        if (legendry && legendry->GetSource() == &kind) return legendry;
    return nullptr;
}

DescriptionStream& Item::ResetStream() {
    _stream->Reset();
    return *_stream;
}

DescriptionStream& Item::GetDesciptionStream() {
    DescriptionStream& stream = ResetStream();
    // An attached item already contains the bonus from its ware's promotion. The description must not add the bonus
    // twice.
    stream.ware = group ? nullptr : _ware.Get();
    if (stream.ware) stream.SetPromo(_ware->GetPromo());
    FillDescription(stream, ItemQuality::Normal);
    FillAffixDescription(stream);
    return stream;
}

void Item::FillDescription(DescriptionStream& stream, ItemQuality quality) {
    if (!_source) return;
    const ItemSource* described = _source;
    if (const ItemSource* substitute = _source->GetRoleSubstitute(GetHero())) described = substitute;
    // The magic substitute is checked last, so it wins over the role substitute. A substitute only
    // changes the texts; the values still come from this item's own description data.
    if (const ItemSource* substitute = _source->GetMagicSubstitute(GetHero())) described = substitute;
    const ItemInfo* info = described->GetInfo();
    if (!info) return;

    stream.Add(Fill(stream, description.data, info->description, quality), quality);
    // The side effect writes its lines into the same stream, right after the elixir's first line.
    if (elixir && elixir->debuffItem) elixir->debuffItem->FillDescription(stream, quality);
    // Extra lines and extra texts are paired by index. With three lines and two texts, the line at
    // index 2 gets noneText.
    for (std::size_t i = 0; i < description.extraData.size(); ++i) {
        const CultureText& text =
            i < info->extraDescriptions.size() ? info->extraDescriptions[i] : CultureText::noneText;
        stream.Add(Fill(stream, description.extraData[i], text, quality), quality);
    }
    // Each legendry writes to a stream of its own, and its lines are then added here with this
    // item's currentQuality instead of `quality`.
    for (Legendry* legendry : legendries)
        if (legendry)
            for (const PropertyText& line : legendry->GetDesciptionStream()) stream.Add(line.text, currentQuality);
}

void Item::FillAffixDescription(DescriptionStream& stream) {
    // For a mounted Equip this is the handler of the whole group, so the loop also meets affixes
    // that came from other items.
    const AffixHandler* handler = GetAffixHandler();
    if (!handler) return;
    ItemInfo* info = GetInfoOf(*this);
    for (const Affix* listed : handler->GetAffixes()) {
        // An affix of another item adds that item's whole description in its own quality. A
        // property affix of this item adds one line with its value.
        if (Item* other = listed->GetItem(); other && other != this)
            other->FillDescription(stream, other->currentQuality);
        else if (const auto* own = Cast<PropertyAffix>(listed); own && info)
            stream.Add(info->GetPropertyText(own->key).Fill(own->GetValueText()), ItemQuality::Rare);
    }
}

std::string Item::Fill(DescriptionStream& stream, DescriptionData& line, const CultureText& text, ItemQuality quality) {
    if (line.attributes.empty()) {
        // A line without attributes shows the value of a single affix. Without an owner the
        // propertyAffix member may not be filled yet, so the affix is looked up on the node.
        SkillComponent* shown =
            FirstPresent({_owner ? propertyAffix.Get() : Get<PropertyAffix>(), Get<PropertyDisplayAffix>()});
        return shown ? text.Fill(GetColorText(shown->GetAttribute(&stream, "", 0, quality))) : text.Fill();
    }
    const CultureText* format = &text;
    std::vector<FormatArgument> arguments;
    for (DescriptionAttribute& attribute : line.attributes) {
        SkillComponent* component = attribute.GetComponent(*this);
        // A missing component still fills its place with 0, so that later values keep their
        // numbers. If the second of three attributes is missing, {1} shows 0 and {2} still shows
        // the third.
        if (!component) {
            arguments.emplace_back(std::int64_t{0});
            continue;
        }
        // If the given text isn't valid, the property text of an attribute takes its place. The
        // search goes on with the next attribute until a valid text is found.
        if (ItemInfo* info = GetInfoOf(*this); info && !format->IsValid())
            format = &info->GetPropertyText(attribute.name);
        // The number of arguments so far is the number of the placeholder that this value will
        // fill.
        const int index = static_cast<int>(arguments.size());
        arguments.emplace_back(GetColorText(component->GetAttribute(&stream, attribute.name, index, quality)));
    }
    return format->Fill(arguments);
}

SkillComponent* Item::GetAttributeComponent() const {
    // The order decides which value stands for the item: a spell comes before a caster, and a
    // property affix counts only if nothing else is present.
    if (!GetNode().IsTemplate())
        return FirstPresent(
            {spell, GetCaster(), GetAttacker(), GetMagic(), weapon, functionAffix, compositeAffix, propertyAffix});
    // The members of a template are empty, since a template is never initialised.
    return FirstPresent({Get<Spell>(), Get<Caster>(), Get<Attacker>(), Get<Magic>(), Get<Weapon>(),
                         Get<CompositeAffix>(), Get<FunctionAffix>(), Get<PropertyAffix>()});
}

std::string Item::GetColorText(const std::string& value) const {
    const ItemInfo* info = GetInfoOf(*this);
    const PropertyTextList* colors = info ? info->propertyTexts.Get() : nullptr;
    if (!colors) return value;
    // The comparison is true only for the template that the source holds, so templates and the
    // copies made from them can show their values in different colours.
    return ToColorText(value, GetPrefab() == this ? colors->sourceAttributeColor : colors->attributeColor);
}

std::string Item::ToColorText(const std::string& value, Color color) {
    return DescriptorLeaf::ToColorText(value, color);
}

} // namespace Zorvan::Game::Earlier
