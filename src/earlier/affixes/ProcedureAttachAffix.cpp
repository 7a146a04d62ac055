/*
 * Adds spells, shot templates and stat changes to the spells of a target skill.
 * ProcedureAttachAffix gathers what it gives in a counted Parts object during Init, picks its
 * targets in Attach and pushes the Parts to them through SetSpells, which takes them back when
 * called with false. Several affixes can hold the same Parts object, so a change to its lists
 * reaches all of them. ParameterProcedureAttachAffix works from a list of separate entries
 * instead, and ProcedureSpellPropertyAttachAffix adjusts a spell that must already be on the
 * parent's emitter.
 */
#include "earlier/affixes/ProcedureAttachAffix.h"

#include "earlier/affixes/AffixParts.h"
#include "earlier/affixes/DamageFlagAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/attacks/AttackSpell.h"
#include "earlier/casting/GunCaster.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/procedures/SelfEnterProcedureAffector.h"
#include "earlier/spells/Dash.h"
#include "earlier/spells/Gather.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(ProcedureItemNode, itemSource, procedure);
ZORVAN_FIELDS(ProcedureAttachAffix, _procedure, _procedureItemNodes, _spells, _spellSources, _propertyAffixes,
              _functionAffixes, _sharedAttach, _attach, _attachNames, _attachEmitter, _attachGunCaster, _dataOnly);
ZORVAN_RECORD(ProcedureAttachParameter, procedure, attach, spells, attackerPropertyAffixes, attackerFunctionAffixes);
ZORVAN_FIELDS(ParameterProcedureAttachAffix, _attachParameters);
ZORVAN_FIELDS(ProcedureSpellPropertyAttachAffix, _procedureSpellSource, _propertyAffixes);

namespace {

/// Adds the entries to the list without duplicates if isListed is true, and otherwise removes them.
template<class T> void SetListed(std::vector<Ptr<T>>& list, const std::vector<Ptr<T>>& entries, bool isListed) {
    for (const Ptr<T>& entry : entries) {
        if (isListed)
            CollectionExtention::AddUnique(list, entry);
        else
            std::erase(list, entry);
    }
}

/// Adds spells to the shots or hits of an emitter, an attack spell or a dash, without duplicates. If value is false,
/// the spells are removed.
template<class Target> void SetProcedureSpells(Target* target, const std::vector<Ptr<Spell>>& spells, bool value) {
    if (!target) return;
    // Removing first keeps a repeated call with true from adding the same spells twice.
    target->RemoveProcedureSpells(spells);
    if (value) target->AddProcedureSpells(spells);
}

} // namespace

void ProcedureAttachAffix::Init() {
    FunctionAffix::Init();
    if (_sharedAttach) return InitShared();
    // Falls back to the spell that Get finds, but only if no spells or sources are configured and
    // the skill has no main spell.
    if (_spells.empty() && _spellSources.empty() && !skill->spell) {
        if (Spell* own = Get<Spell>()) parts->spells.emplace_back(own);
    }
    AdoptParts(*skill, _spells, parts->spells);
    for (const SpellSourceTarget& source : _spellSources) {
        Spell* spell = source.GetAttachSpell(skill);
        if (!spell) continue;
        spell->PreInit(*skill);
        spell->Init();
        parts->spells.emplace_back(spell);
    }
    AdoptParts(*skill, _propertyAffixes, parts->propertyAffixes);
    // Otherwise the item would also apply its property affix by itself.
    if (!_propertyAffixes.empty()) skill->propertyAffix = nullptr;
    AdoptParts(*skill, _functionAffixes, parts->functionAffixes);
}

// Takes over the pointer to the lender's Parts, not a copy, so spells that the lender's Init adds
// to that object later are visible here too.
void ProcedureAttachAffix::InitShared() {
    const HeroInventory* inventory = GetInventory();
    Item* shared = inventory ? Cast<Item>(inventory->Find(_sharedAttach)) : nullptr;
    if (!shared) return;
    if (Item* item = GetItem()) item->ShareDescriptionAttributes(*shared);
    if (const auto* lender = Cast<ProcedureAttachAffix>(shared->functionAffix)) parts = lender->parts;
}

// The target comes from the first source that is set: _attachEmitter, then _attach, then the
// parent's main spell. ListenSkill can call this again for the same parent.
void ProcedureAttachAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    // Init has already filled the Parts object, so other affixes can still borrow it from an affix
    // that stops here.
    if (_dataOnly) return;
    if (_attachEmitter) {
        targetEmitter = _attachEmitter;
        parent = _attachEmitter->skill;
    } else if (_attach.IsValid() || _attach.spellIndex != -1) {
        GetAttachProcedure();
    } else {
        SetTargets(parent ? parent->spell.Get() : nullptr);
    }
    // The template is set before SetSpells, because GetItemNodeProcedure may swap the Parts object
    // that SetSpells reads. An emitter with a SelfEnterProcedureAffector needs the call here, as
    // SetSpells bypasses SetEmitterSpell for it.
    if (targetEmitter) {
        GetTargetSelfEnterProcedureAffector();
        SetProcedure(*targetEmitter);
    }
    if (!parent) return;
    SetSpells(true);
    for (Emitter* emitter : sharedEmitters)
        if (emitter) SetEmitterSpell(*emitter, true);
    // Runs after SetSpells because it overwrites targetEmitter, which until then holds the target
    // chosen above.
    AttachByNames();
    if (HeroInventory* inventory = GetInventory(); inventory && !_sharedAttach)
        inventory->onSkillChanged.AddListener(this, &ProcedureAttachAffix::ListenSkill);
}

// Emitters are cleared by way of servedEmitters, which also lists those from SharedAttach and
// _attachNames. sharedEmitters is kept, so a later Attach upgrades its emitters again.
void ProcedureAttachAffix::DetachAll() {
    SetSpells(false);
    if (HeroInventory* inventory = GetInventory())
        inventory->onSkillChanged.RemoveListener(this, &ProcedureAttachAffix::ListenSkill);
}

void ProcedureAttachAffix::SharedAttach(Skill* target) {
    Emitter* emitter = target ? Cast<Emitter>(target->spell) : nullptr;
    if (!emitter) return;
    CollectionExtention::AddUnique(sharedEmitters, Ptr<Emitter>(emitter));
    SetEmitterSpell(*emitter, true);
}

// Ownership of an item in _procedureItemNodes can change the template, so the whole Attach is
// repeated if there are such nodes.
void ProcedureAttachAffix::ListenSkill(Skill*) {
    if (!parent) return;
    AttachByNames();
    if (!_procedureItemNodes.empty()) Attach(parent);
}

void ProcedureAttachAffix::SetTargets(Spell* spell) {
    targetEmitter = Cast<Emitter>(spell);
    targetAttackSpell = Cast<AttackSpell>(spell);
    targetDash = Cast<Dash>(spell);
    if (spell && _attachGunCaster) targetGunCaster = Cast<GunCaster>(spell->GetCaster());
}

// A single target sets the target pointers. Several targets go to parts->targetEmitters and leave
// targetEmitter alone, and spells that are not emitters are dropped.
void ProcedureAttachAffix::GetAttachProcedure() {
    if (!_attach.IsMultiValid())
        return SetTargets(_attach.IsValid() ? _attach.GetAttachSpell(skill) : _attach.GetSpell(parent));
    for (Spell* spell : _attach.GetAttachSpells(skill))
        if (auto* emitter = spell->As<Emitter>())
            CollectionExtention::AddUnique(parts->targetEmitters, Ptr<Emitter>(emitter));
}

void ProcedureAttachAffix::GetTargetSelfEnterProcedureAffector() {
    for (ProcedureAffector* affector : targetEmitter->procedureAffectors) {
        auto* found = Cast<SelfEnterProcedureAffector>(affector);
        if (!found) continue;
        targetSelfEnterProcedureAffector = found;
        return;
    }
}

// An owned item's template wins over _procedure because it is set last, and the first match ends
// the loop. If two nodes are listed and the hero owns only the second item, _procedure is set
// first and the second node's template then replaces it.
void ProcedureAttachAffix::SetProcedure(Emitter& emitter) {
    if (_procedure && !_sharedAttach) emitter.SetLocalProcedure(_procedure);
    for (const ProcedureItemNode& node : _procedureItemNodes)
        if (ProcedureNode* procedure = GetItemNodeProcedure(node)) return emitter.SetLocalProcedure(procedure);
}

// With _attachEmitter set, this also switches the affix to the Parts of the owned item's affix, so
// callers have to call it before they read parts.
ProcedureNode* ProcedureAttachAffix::GetItemNodeProcedure(const ProcedureItemNode& node) {
    const HeroInventory* inventory = GetInventory();
    const Skill* owned = inventory ? inventory->Find(node.itemSource) : nullptr;
    if (!owned) return nullptr;
    if (const auto* lender = Cast<ProcedureAttachAffix>(owned->functionAffix); lender && _attachEmitter)
        parts = lender->parts;
    return node.procedure;
}

// Names without a spell in the inventory are skipped until ListenSkill tries again. targetEmitter
// stays at the last match, so removal has to go by servedEmitters.
void ProcedureAttachAffix::AttachByNames() {
    const HeroInventory* inventory = GetInventory();
    for (const std::string& name : _attachNames) {
        Spell* spell = inventory ? inventory->GetSpell(HashName(name)) : nullptr;
        if (!spell) continue;
        targetEmitter = spell->As<Emitter>();
        SetSpells(true);
    }
}

// The first matching branch wins, so a GunCaster gets the spells in endSpells and the branches for
// the emitter are skipped. The last branch only adds, since the loop over servedEmitters does the
// removal.
void ProcedureAttachAffix::SetSpells(bool value) {
    if (targetGunCaster)
        SetListed(targetGunCaster->endSpells, parts->spells, value);
    else if (targetEmitter && targetSelfEnterProcedureAffector)
        SetSelfEnterProcedureAffector(value);
    else if (targetEmitter && value)
        SetEmitterSpell(*targetEmitter, true);
    // The list is copied because SetEmitterSpell erases emitters from servedEmitters during the
    // loop, which would invalidate the iterators.
    for (Emitter* emitter : std::vector(value ? parts->targetEmitters : servedEmitters))
        if (emitter) SetEmitterSpell(*emitter, value);
    SetProcedureSpells(targetAttackSpell.Get(), parts->spells, value);
    SetProcedureSpells(targetDash.Get(), parts->spells, value);
    // A SelfEnterProcedureAffector takes the property affixes into its own list, so they are not
    // attached to the parent as well.
    if (!targetSelfEnterProcedureAffector && parent) SetAffixes(value);
}

void ProcedureAttachAffix::SetAffixes(bool value) {
    std::vector<Ptr<Affix>> affixes(parts->propertyAffixes.begin(), parts->propertyAffixes.end());
    affixes.insert(affixes.end(), parts->functionAffixes.begin(), parts->functionAffixes.end());
    for (Affix* affix : affixes) {
        if (!affix) continue;
        if (value)
            affix->Attach(parent);
        else
            affix->Detach(parent);
    }
}

void ProcedureAttachAffix::SetEmitterSpell(Emitter& emitter, bool value) {
    if (value) {
        // Must come before the loop, since it may replace parts and so change which spells are
        // added.
        SetProcedure(emitter);
        // Spells that the emitter already has are kept, since other affixes may have changed their counts.
        for (const Ptr<Spell>& spell : parts->spells)
            if (std::ranges::none_of(*emitter.GetProcedureSpells(),
                                     [&](const ProcedureSpell* held) { return held->spell == spell; }))
                emitter.AddProcedureSpells({spell});
    } else {
        emitter.RemoveProcedureSpells(parts->spells);
    }
    SetListed(servedEmitters, {&emitter}, value);
    if (Caster* caster = emitter.GetCaster()) caster->Reset();
}

void ProcedureAttachAffix::SetSelfEnterProcedureAffector(bool value) {
    SetListed(targetSelfEnterProcedureAffector->procedureSpells, parts->spells, value);
    SetListed(targetSelfEnterProcedureAffector->propertyAffixes, parts->propertyAffixes, value);
}

void ParameterProcedureAttachAffix::Init() {
    FunctionAffix::Init();
    // SetSpellProcedure applies these affixes directly instead of attaching them, so they are
    // prepared for the skill here.
    for (const ProcedureAttachParameter& parameter : _attachParameters) {
        InitAllFor(*skill, parameter.attackerPropertyAffixes);
        InitAllFor(*skill, parameter.attackerFunctionAffixes);
    }
}

void ParameterProcedureAttachAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    for (const ProcedureAttachParameter& parameter : _attachParameters)
        if (Spell* spell = GetAttachSpell(parameter.attach)) SetSpellProcedure(*spell, parameter);
}

// Tries the list of spells, the single spell, the index within the parent and the parent's main
// spell, in this order. A spellIndex of -1 means that no index is given.
Spell* ParameterProcedureAttachAffix::GetAttachSpell(const SpellSourceTarget& attach) const {
    if (const std::vector<Spell*> spells = attach.GetAttachSpells(skill); !spells.empty()) return spells.front();
    if (Spell* spell = attach.GetAttachSpell(skill)) return spell;
    if (Spell* spell = attach.spellIndex != -1 ? attach.GetSpell(parent) : nullptr) return spell;
    return parent ? parent->spell.Get() : nullptr;
}

void ParameterProcedureAttachAffix::SetSpellProcedure(Spell& spell, const ProcedureAttachParameter& parameter) {
    // Without a template, or on a spell that is not an emitter, the additional spells are not
    // added. The attacker affixes below do not depend on this.
    if (auto* emitter = spell.As<Emitter>(); emitter && parameter.procedure) {
        emitter->SetLocalProcedure(parameter.procedure);
        SetProcedureSpells(emitter, parameter.spells, true);
    }
    Attacker* attacker = spell.GetAttacker();
    if (!attacker) return;
    // Affect rejects a spell that it has already changed, so a repeated Attach does not add the
    // amount twice.
    for (PropertyAffix* affix : parameter.attackerPropertyAffixes)
        if (affix) affix->Affect(&spell);
    for (FunctionAffix* affix : parameter.attackerFunctionAffixes)
        if (const auto* flags = Cast<DamageFlagAffix>(affix)) flags->AffectAttacker(*attacker);
}

void ProcedureSpellPropertyAttachAffix::Init() {
    FunctionAffix::Init();
    AdoptParts(*skill, _propertyAffixes, localPropertyAffixes);
    // Property affixes on this affix's own node count too, besides those in _propertyAffixes.
    AdoptParts(*skill, GetNode().GetAll<PropertyAffix>(), localPropertyAffixes);
}

// Compares the item source of each spell's skill and returns the first match, so a second spell
// from the same item is not changed.
ProcedureSpell* ProcedureSpellPropertyAttachAffix::GetProcedureSpell() const {
    const Emitter* emitter = parent ? Cast<Emitter>(parent->spell) : nullptr;
    if (!emitter || !emitter->GetProcedureSpells()) return nullptr;
    for (ProcedureSpell* held : *emitter->GetProcedureSpells())
        if (held->spell && held->spell->skill && held->spell->skill->GetSource() == _procedureSpellSource.Get())
            return held;
    return nullptr;
}

// Has no effect if the other item has not added its spell yet, so that item's affix has to attach
// first.
void ProcedureSpellPropertyAttachAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (ProcedureSpell* target = GetProcedureSpell())
        for (const PropertyAffix* affix : localPropertyAffixes)
            if (Property* entry = affix->GetProperty()) target->AddProperty(affix->key, *entry);
}

// Searches again instead of keeping a pointer, so a spell that has been removed since is simply
// not found.
void ProcedureSpellPropertyAttachAffix::DetachAll() {
    if (ProcedureSpell* target = GetProcedureSpell())
        for (const PropertyAffix* affix : localPropertyAffixes)
            if (Property* entry = affix->GetProperty()) target->RemoveProperty(affix->key, *entry);
}

} // namespace Zorvan::Game::Earlier
