/*
 * Adds parts to another skill or swaps some of its parts. The two attaching affixes collect their
 * parts in Init, add them in Attach and remove them in DetachAll, with parentSpell remembering the
 * target in between. The replacing affix moves the components of its own skill into the parent,
 * and the redirecting one registers template pairs on the parent's body. Neither of these two
 * overrides DetachAll.
 */
#include "earlier/affixes/SkillPartAffix.h"

#include "earlier/affixes/AffixParts.h"
#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/attacks/CompositeSpell.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PropertyAffixAttachAffix, _affixes, _attach);
ZORVAN_FIELDS(SpellAttachAffix, _spells, _attach);
ZORVAN_FIELDS(SkillComponentReplaceAffix, _caster, _spell, _inheritProperties);
// "from" is a word of the loader, so content writes "_from".
void ProcedureRedirectPair::Describe(RecordBuilder<ProcedureRedirectPair>& record) {
    record.Field("_from", &ProcedureRedirectPair::from).Field("to", &ProcedureRedirectPair::to);
}
ZORVAN_FIELDS(ProcedureRedirectAffix, _redirections);

void PropertyAffixAttachAffix::Init() {
    // Parts from this node and parts named in _affixes end up in one list, so Attach and DetachAll
    // need not know where a part came from.
    AdoptParts(*skill, GetNode().GetAll<PropertyAffix>(), localAffixes);
    AdoptParts(*skill, _affixes, localAffixes);
}

PropertyAffix* PropertyAffixAttachAffix::GetHeldAffix() const {
    // Without a parentSpell this dereferences parent, so callers must have checked parent first.
    return parentSpell ? parentSpell->GetPropertyAffix() : parent->propertyAffix.Get();
}

void PropertyAffixAttachAffix::SetHeldAffix(PropertyAffix* value) {
    if (parentSpell)
        parentSpell->SetPropertyAffix(value);
    else
        parent->propertyAffix = value;
}

CompositeAffix* PropertyAffixAttachAffix::GetHeldComposite() const {
    return parentSpell ? parentSpell->GetCompositeAffix() : parent->compositeAffix.Get();
}

void PropertyAffixAttachAffix::Attach(Skill* newParent) {
    parentSpell = _attach.GetAttachSpell(skill);
    // With a valid _attach, the owner of the found spell becomes the parent and the argument is
    // dropped.
    if (_attach.IsValid()) newParent = parentSpell ? parentSpell->skill.Get() : nullptr;
    FunctionAffix::Attach(newParent);
    if (!parent) return;
    // This shortcut needs both an empty slot and exactly one part. Two parts go into a composite
    // even if the slot is empty.
    if (!GetHeldAffix() && localAffixes.size() == 1) return SetHeldAffix(localAffixes.front());
    if (!GetHeldComposite() && parentSpell)
        parentSpell->SetCompositeAffix(&BuildComposite(parentSpell->GetNode(), GetHeldAffix()));
    else if (!GetHeldComposite())
        parent->compositeAffix = &BuildComposite(parent->GetNode(), GetHeldAffix());
    // One of the branches above has created the composite if there was none, so it can be used
    // without a check.
    CollectionExtention::AddUniqueRange(GetHeldComposite()->propertyAffixes, localAffixes);
}

void PropertyAffixAttachAffix::DetachAll() {
    if (!parent) return;
    for (const Ptr<PropertyAffix>& affix : localAffixes) {
        // The slot is cleared only if it holds one of these parts, so an affix that the target had
        // before stays.
        if (GetHeldAffix() == affix.Get()) SetHeldAffix(nullptr);
        if (CompositeAffix* composite = GetHeldComposite()) std::erase(composite->propertyAffixes, affix);
    }
}

CompositeAffix& PropertyAffixAttachAffix::BuildComposite(Node& node, PropertyAffix* propertyAffix) {
    CompositeAffix& composite = node.Add<CompositeAffix>();
    // The composite is initialised for the parent skill even when it sits on a spell's node, so
    // parent must not be null here.
    composite.InitFor(*parent);
    if (propertyAffix) CollectionExtention::AddUnique(composite.propertyAffixes, Ptr<PropertyAffix>(propertyAffix));
    return composite;
}

void SpellAttachAffix::Init() {
    AdoptParts(*skill, GetNode().GetAll<Spell>(), localSpells);
    AdoptParts(*skill, _spells, localSpells);
}

void SpellAttachAffix::Attach(Skill* newParent) {
    if (_attach.IsValid()) {
        parentSpell = _attach.GetAttachSpell(skill);
        newParent = parentSpell ? parentSpell->skill.Get() : nullptr;
    } else if (newParent) {
        // Without a valid _attach, the index picks a spell of the new parent: -1 means its main
        // spell, and other values go through GetSpell.
        parentSpell = _attach.spellIndex == -1 ? newParent->spell.Get() : _attach.GetSpell(newParent);
    }
    FunctionAffix::Attach(newParent);
    // Only a CompositeSpell has a list to extend. For another kind of spell, or for null, the cast
    // gives null and nothing is added.
    if (auto* composite = Cast<CompositeSpell>(parentSpell))
        CollectionExtention::AddUniqueRange(composite->localSpells, localSpells);
}

void SpellAttachAffix::DetachAll() {
    // The target comes from parentSpell, as Attach left it, so the removal does not depend on the
    // parent's current spell.
    if (auto* composite = Cast<CompositeSpell>(parentSpell))
        for (const Ptr<Spell>& spell : localSpells) std::erase(composite->localSpells, spell);
}

void SkillComponentReplaceAffix::Init() {
    FunctionAffix::Init();
    // Attach reads only skill->spell, so a configured spell has to be placed there first. Without
    // one, the skill's own spell is used.
    if (_spell) skill->spell = _spell;
}

void SkillComponentReplaceAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (!parent) return;
    if (Attacker* attacker = skill->GetAttacker()) {
        parent->SetAttacker(attacker);
        // The stats change only together with the attacker. If the own skill has no attacker, the
        // parent keeps its table.
        ReplaceStats();
    }
    if (Magic* magic = skill->GetMagic()) parent->SetMagic(magic);
    if (_caster) parent->SetCaster(_caster);
    if (skill->spell) ReplaceSpell(*skill->spell);
}

void SkillComponentReplaceAffix::ReplaceStats() {
    SkillPropertyHandler* table = skill->propertyHandler;
    if (!table) return;
    for (const std::string& key : _inheritProperties) {
        const Ref<PropertyNode> node = parent->propertyHandler ? parent->propertyHandler->GetItem(key) : nullptr;
        if (!node) continue;
        table->SetItem(key, node);
        // Spells below this node that use the skill's stats are given the kept node directly, in
        // addition to the entry in the table.
        for (Spell* spell : GetNode().GetAllBelow<Spell>(false))
            if (spell->affection.useSkillProperty) spell->AssignNode(*table, key, *node);
    }
    // From here on the parent and this affix's skill share one table, so a later change to it
    // reaches both.
    parent->propertyHandler = table;
}

void SkillComponentReplaceAffix::ReplaceSpell(Spell& spell) {
    const auto* oldEmitter = Cast<BulletEmitter>(parent->spell);
    if (auto* emitter = spell.As<BulletEmitter>(); emitter && oldEmitter) emitter->SetGuns(oldEmitter->GetGuns());
    Caster* caster = parent->GetCaster();
    // The caster must point to the new spell as well, because it is told separately from the
    // parent's spell field.
    if (caster) caster->SetSpell(&spell);
    spell.SetAttacker(parent->GetAttacker());
    spell.SetMagic(parent->GetMagic());

    ProcedureSpells* own = spell.GetProcedureSpells();
    if (own) {
        FillProcedureAttackers(spell, parent->GetAttacker());
        // Spells on the shots that have no caster borrow the parent's. This runs before the old
        // shots' spells are added, so those are not touched.
        for (const ProcedureSpell* held : *own)
            if (held->spell && !held->spell->GetCaster()) held->spell->sharedCaster = caster;
    }
    if (!parent->spell || parent->spell == &spell) return;
    // Upgrades move over only if their spell is marked as inherited and the new spell has a list
    // for them. If the new spell has 1 entry and 2 of 3 old ones are inherited, it ends with 3.
    if (const ProcedureSpells* old = parent->spell->GetProcedureSpells(); old && own)
        for (const Ref<ProcedureSpell>& held : *old)
            if (held->spell && held->spell->affection.inherit) own->push_back(held);
    parent->spell = &spell;
}

void SkillComponentReplaceAffix::FillProcedureAttackers(Spell& spell, Attacker* attacker) {
    const ProcedureSpells* spells = spell.GetProcedureSpells();
    if (!spells || !attacker) return;
    for (const ProcedureSpell* held : *spells) {
        if (!held->spell || held->spell->GetAttacker()) continue;
        // The attacker is set before the function descends, so a chain that returns to this spell
        // stops at the check above.
        held->spell->SetAttacker(attacker);
        FillProcedureAttackers(*held->spell, attacker);
    }
}

void ProcedureRedirectAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    // The pairs are registered on the body, not on a single spell. Without a parent or a body,
    // nothing happens.
    if (ProxySkill* body = parent ? parent->GetProxy() : nullptr)
        for (const ProcedureRedirectPair& pair : _redirections) body->AddRedirectProcedure(pair.from, pair.to);
}

} // namespace Zorvan::Game::Earlier
