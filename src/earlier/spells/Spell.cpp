/*
 * Provides what spells have in common: their chance and count of being played, their stats, and
 * the choice between their own components and those of the skill. PreInit binds the stats and
 * finds the hero's, so it must run before Init, which builds the chance from them and publishes
 * stats. InitSub takes over the components on the spell's own node by setting override flags. The
 * component getters check these flags first and otherwise turn to the skill. Attach registers
 * named spells with the inventory.
 */
#include "earlier/spells/Spell.h"

#include <algorithm>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/affixes/SourceTarget.h"
#include "earlier/attacks/AttackerOverrideSpell.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/damage/ReferenceAttacker.h"
#include "earlier/items/Item.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/Magic.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

/// Names a stat that a spell shares with another spell.
struct SpellSharedProperty {
    // Used both to find the stat in the lending spell and to store it in the borrowing table.
    std::string key;
    SpellSourceTarget source;

    static void Describe(RecordBuilder<SpellSharedProperty>& record);
};

ZORVAN_RECORD(SpellSharedProperty, key, source);
ZORVAN_FIELDS(Spell, affection, _sharedProperties, _useSkillMagic);

// Init returns before it touches these nodes if there is no hero, so affectRateNode then stays at
// 100.
Spell::Spell()
    : spellProp(MakeRef<SpellPropertyHandler>()), affectRateNode(MakeRef<FloatPropertyNode>(100.0f)),
      affectRateValue(MakeRef<FloatPropertyNode>(100.0f)), affectRateCriticalScale(MakeRef<FloatPropertyNode>()),
      affectCountNode(MakeRef<IntPropertyNode>()) {}

Spell::~Spell() = default;

void Spell::PreInit(Skill& newSkill) {
    SkillComponent::PreInit(newSkill);
    spellProp->Init(newSkill);
    const ProxySkill* proxy = GetProxy();
    heroProp = proxy ? proxy->GetHeroPropertyHandler() : nullptr;
}

void Spell::Init() {
    ZORVAN_ASSERT(skill);
    SkillComponent::Init();
    affection.Init(*this);
    if (!heroProp) return;

    affectRateValue->Set(affection.rate);
    // For example, a rate of 20, a procedureRate of 1.5, a critical scale of 50 and a criticalRate
    // of 0.1 give 20 * 1.5 + 50 * 0.1 = 35 percent.
    affectRateNode = affectRateValue * heroProp->procedureRate + affectRateCriticalScale * heroProp->criticalRate;
    affectCountNode->Set(affection.affectCount);

    PropertyHandler* table = skill->propertyHandler;
    if (!table) return;
    if (affection.useSkillProperty) {
        // The table gets the plain rate, not the combined affectRateNode. A change made here is
        // therefore multiplied by the hero's procedureRate: raising 20 to 30 at 1.5 lifts that
        // part from 30 to 45.
        table->SetItem("affectRate", affectRateValue);
        table->SetItem("affectRateCriticalScale", affectRateCriticalScale);
        table->SetItem("affectCount", affectCountNode);
    }
    // A spell listed as an item's parameter keeps borrowed stats in its own table. Other spells
    // put them into the table of the skill.
    InitSharedProperties(IsSpellParameter() ? *spellProp : *table);
}

bool Spell::IsSpellParameter() const {
    const Item* item = GetItem();
    return item && std::ranges::any_of(item->spellParameters,
                                       [this](const SpellParameter& parameter) { return parameter.spell == this; });
}

void Spell::InitSharedProperties(PropertyHandler& propertyHandler) {
    for (const SpellSharedProperty& shared : _sharedProperties) {
        const Spell* lender = shared.source.GetAttachSpell(skill);
        // The lender must have filled its spellProp by now, as SharedSpell does in Init. A missing
        // lender or key is skipped silently.
        if (PropertyNode* node = lender ? lender->spellProp->GetItem(shared.key) : nullptr)
            AssignNode(propertyHandler, shared.key, *node);
    }
}

void Spell::AssignNode(PropertyHandler& propertyHandler, std::string_view key, PropertyNode& node) {
    propertyHandler.SetItem(key, &node);
}

void Spell::InitSub() {
    ZORVAN_ASSERT(skill);
    if (std::exchange(isSubSpell, true)) return;

    auto* const attacker = Get<Attacker>();
    auto* const caster = Get<Caster>();
    auto* const magic = Get<Magic>();
    auto* const compositeAffix = Get<CompositeAffix>();
    auto* const propertyAffix = Get<PropertyAffix>();
    auto* const functionAffix = Get<FunctionAffix>();

    std::vector<SkillComponent*> unbound = {attacker, caster, magic, compositeAffix, propertyAffix, functionAffix};
    // Components that already have a skill are left out, so they are not bound and initialised a
    // second time here.
    std::erase_if(unbound, [](const SkillComponent* component) { return !component || component->skill; });
    for (SkillComponent* component : unbound) component->PreInit(*skill);

    if (attacker) {
        // The attacker then works with this spell's stats. This happens before its Init below if
        // it was unbound.
        attacker->SetSpellPropertyHandler(spellProp);
        referenceAttacker = attacker->As<ReferenceAttacker>();
    }
    SetAttacker(attacker);
    SetCaster(caster);
    SetMagic(magic);
    // Must follow SetMagic, which sets the same flag. If _useSkillMagic is false and the node has
    // no Magic, the flag is still true and GetMagic returns null.
    overrideMagic = !_useSkillMagic;
    SetCompositeAffix(compositeAffix);
    SetPropertyAffix(propertyAffix);
    SetFunctionAffix(functionAffix);

    // Init runs last, when the components are bound to the skill and connected to this spell.
    for (SkillComponent* component : unbound) component->Init();
}

void Spell::Attach(Skill* parent) {
    SkillComponent::Attach(parent);
    HeroInventory* inventory = GetInventory();
    if (!inventory) return;
    const auto registerNamed = [inventory](Spell* spell) {
        // The null check is needed because a ProcedureSpell in the list below may hold no spell.
        if (spell && !spell->affection.name.empty()) inventory->RegisterSpell(*spell);
    };
    registerNamed(this);
    if (const ProcedureSpells* procedureSpells = GetProcedureSpells())
        for (const ProcedureSpell* procedureSpell : *procedureSpells) registerNamed(procedureSpell->spell);
}

std::string Spell::GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) {
    // With a hero, the text shows the chance including bonuses. Without one, affectRateNode was
    // not calculated, so the authored rate is shown.
    if (name == "affectRate") return heroProp ? PercentText(GetAffectRate()) : NumberExtention::ToText(affection.rate);
    if (name == "affectCount") return NumberExtention::ToText(affection.affectCount);
    if (name == "affectRepeatCount") return NumberExtention::ToText(affection.repeat);
    return SkillComponent::GetAttribute(stream, name, index, quality);
}

void Spell::Affect(Skill* target) { Affect(target, GetNode().GetPosition(), GetNode().GetRotation()); }

void Spell::Defect(Skill* target) { Defect(target, GetNode().GetPosition(), GetNode().GetRotation(), Vec3(1)); }

bool Spell::AddProperty(std::string_view key, Property& property) {
    if (spellProp->Add(key, property)) return true;
    if (ProxySkill* proxy = GetProxy(); proxy && proxy->AddProperty(key, property)) return true;
    Log::Error("Invalid property key: ", key);
    return false;
}

// Searches in the same order as AddProperty, but does not log a missing key.
bool Spell::RemoveProperty(std::string_view key, Property& property) {
    if (spellProp->Remove(key, property)) return true;
    ProxySkill* proxy = GetProxy();
    return proxy && proxy->RemoveProperty(key, property);
}

void Spell::SetPropertyHandler(SpellPropertyHandler* value) {
    if (value) spellProp = value;
}

Ref<ProcedureSpell> Spell::NewProcedureSpell() {
    Ref<ProcedureSpell> procedureSpell = MakeRef<ProcedureSpell>(*this);
    procedureSpell->SetCount(affection.affectCount);
    return procedureSpell;
}

// The parent can also be a plain skill. The cast then gives null, and SpawnSpell, for example,
// falls back to its own skill's node.
ProcedureNode* Spell::GetParentProcedure() const { return Zorvan::Cast<ProcedureNode>(parent); }

void Spell::SetParentProcedure(ProcedureNode* value) { parent = value; }

// The local caster comes before the borrowed one, and the skill's caster comes last. With
// overrideCaster set, a null local caster is returned as it is.
Caster* Spell::GetCaster() const {
    if (overrideCaster) return _localCaster;
    if (sharedCaster) return sharedCaster;
    return skill ? skill->GetCaster() : nullptr;
}

void Spell::SetCaster(Caster* value) {
    _localCaster = value;
    overrideCaster = value != nullptr;
    // The link goes both ways, so that the caster knows which spell to cast.
    if (value) value->SetSpell(this);
}

// Follows the overrides to their end: if A points to B and B to C, the attacker comes from C, or
// from C's skill if C does not override it. The chain must not form a circle, or the loop would
// not end.
Attacker* Spell::GetAttacker() const {
    const Spell* last = this;
    while (last->attackerOverrideSpell) last = last->attackerOverrideSpell;
    if (last->overrideAttacker) return last->_localAttacker;
    return last->skill ? last->skill->GetAttacker() : nullptr;
}

Magic* Spell::GetMagic() const {
    if (overrideMagic) return _localMagic;
    return skill ? skill->GetMagic() : nullptr;
}

PropertyAffix* Spell::GetPropertyAffix() const {
    if (overridePropertyAffix) return _localPropertyAffix;
    return skill ? skill->propertyAffix.Get() : nullptr;
}

FunctionAffix* Spell::GetFunctionAffix() const {
    if (overrideFunctionAffix) return _localFunctionAffix;
    return skill ? skill->functionAffix.Get() : nullptr;
}

CompositeAffix* Spell::GetCompositeAffix() const {
    if (overrideCompositeAffix) return _localCompositeAffix;
    return skill ? skill->compositeAffix.Get() : nullptr;
}

} // namespace Zorvan::Game::Earlier
