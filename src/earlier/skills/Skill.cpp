/*
 * Assembles a skill from the components on its node and its child nodes, and passes each request
 * on to the one that handles it. Init must run first: it fills the empty slots, initialises the
 * parts and then descends into child skills. Use goes through the caster, and either casts
 * directly or queues a control state on the owner's body. Stats are looked up in the skill's own
 * propertyHandler, with the owner's body as the fallback.
 */
#include "earlier/skills/Skill.h"

#include <algorithm>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/casting/Caster.h"
#include "earlier/damage/MainAttacker.h"
#include "earlier/damage/ReferenceAttacker.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/skills/Elixir.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/NodeAttacher.h"
#include "earlier/skills/Rune.h"
#include "earlier/skills/SkillControlState.h"
#include "earlier/skills/Weapon.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/animation/NameHash.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Skill, tags, _caster, spell, propertyAffix, functionAffix, compositeAffix, _mainAttacker,
              _referenceAttacker, _magic, weapon, elixir, rune, affix);
ZORVAN_REGISTER(NodeSkill);

namespace {

/// Initialises the child's component of the class T for the skill, if there is one. InitSub then does the same for
/// other components on the child.
template<class T> void InitOnChild(Skill& skill, const Node& child) {
    T* component = child.Get<T>();
    if (!component) return;
    component->InitFor(skill);
    // Must follow InitFor, because NodeAttacher::InitSub uses the skill pointer that PreInit
    // stores. Classes without an InitSub skip this at compile time.
    if constexpr (requires { component->InitSub(); }) component->InitSub();
}

} // namespace

Skill::Skill() = default;
Skill::~Skill() = default;

void Skill::Init() {
    GetSkillComponent(_mainAttacker);
    if (!_mainAttacker) GetSkillComponent(_referenceAttacker);
    // With no attacker on this node, one from the nodes below may serve, if it has
    // useSkillProperty set. These attackers are not in ownComponents, so they get PreInit and Init
    // right here. If two match, both are initialised and the later one stays in _mainAttacker.
    if (!GetAttacker()) {
        for (MainAttacker* attacker : GetNode().GetAllBelow<MainAttacker>(false)) {
            if (!attacker->useSkillProperty) continue;
            attacker->PreInit(*this);
            attacker->Init();
            _mainAttacker = attacker;
        }
    }
    GetSkillComponent(compositeAffix);
    // A composite affix takes the place of the single ones, so with one present neither
    // propertyAffix nor functionAffix is looked up.
    if (!compositeAffix) GetSkillComponent(propertyAffix);
    GetSkillComponent(_magic);
    GetSkillComponent(weapon);
    GetSkillComponent(elixir);
    GetSkillComponent(rune);
    if (!compositeAffix) GetSkillComponent(functionAffix);
    GetSpellComponent();
    GetSkillComponent(_caster);

    // Init starts only after every listed component has had its PreInit, so one component's Init
    // can rely on the skill pointer of another. The order is that of the lookups above, with the
    // caster last.
    for (SkillComponent* component : ownComponents)
        if (component) component->Init();
    const std::vector<Node*> children = GetNode().GetChildren();
    for (const Node* child : children) {
        // A child with a NodeSkill initialises its own components in the second loop. Binding them
        // here would tie them to this skill instead, since InitFor keeps the first one.
        if (child->Get<NodeSkill>()) continue;
        InitOnChild<Spell>(*this, *child);
        InitOnChild<Attacker>(*this, *child);
        InitOnChild<Caster>(*this, *child);
        // Comes last, so the spell, attacker and caster handled above are already bound when
        // NodeAttacher collects them.
        InitOnChild<NodeAttacher>(*this, *child);
    }
    for (const Node* child : children) {
        NodeSkill* node = child->Get<NodeSkill>();
        if (!node) continue;
        // The root must be set before Init, which hands GetRoot on to the next level. In a chain
        // of skills A, B, C, B gets A as its root, and so does C.
        node->SetRoot(GetRoot());
        node->Init();
    }
    for (const std::string& tag : tags) CollectionExtention::AddUnique(tagHashList, NameHash::Get(tag));
}

void Skill::GetSpellComponent() {
    Spell* found = spell ? nullptr : Get<Spell>();
    if (!found) return;
    found->SetPropertyHandler(Cast<SpellPropertyHandler>(propertyHandler));
    found->PreInit(*this);
    // A spell of another type is initialised too but leaves the slot null, so a second Init would
    // find it again. AddUnique keeps it from being listed twice.
    CollectionExtention::AddUnique(ownComponents, Ptr<SkillComponent>(found));
    if (found->affection.type == SpellProcedureType::skill) spell = found;
}

void Skill::Use() {
    GetNode().SetActive(true);
    Caster* caster = GetCaster();
    // Without a caster there is no queue and no cast: the spell hits the target at once, unless
    // the skill has a functionAffix.
    if (!caster) {
        if (!functionAffix && spell) spell->Affect(GetTarget());
        return;
    }
    SkillControlState* state = caster->GetControlState();
    // The caster's state takes precedence over the spell's. If neither has one, the cast starts
    // immediately. If there is a state but no body to queue it on, nothing is cast.
    if (!state && spell) state = spell->GetControlState();
    if (!state) {
        caster->StartCast(this);
    } else if (ProxySkill* body = GetProxy()) {
        // The queue receives only the state, so the state must name its skill before it is pushed.
        state->user = this;
        body->stateQueue->Push(*state);
    }
}

void Skill::ImmediateUse() {
    GetNode().SetActive(true);
    if (Caster* caster = GetCaster()) caster->ImmediateCast();
}

void Skill::Cancel() {
    if (Caster* caster = GetCaster()) caster->StopCast(GetProxy());
}

void Skill::Refresh() {
    if (Caster* caster = GetCaster()) caster->Refresh();
    if (Attacker* attacker = GetAttacker()) attacker->Refresh();
}

void Skill::Reset() {
    if (!spell) return;
    spell->Reset();
    for (Spell* subSpell : spell->GetSubSpells()) subSpell->Reset();
}

bool Skill::AddProperty(std::string_view key, Property& property) {
    if (propertyHandler && propertyHandler->Add(key, property)) return true;
    // The check against this stops a body from calling itself without end when it is its own
    // owner's proxySkill.
    if (Skill* body = GetProxy(); body && body != this && body->AddProperty(key, property)) return true;
    Log::Error("Invalid spell property key: ", key);
    return false;
}

bool Skill::RemoveProperty(std::string_view key, Property& property) {
    if (propertyHandler && propertyHandler->Remove(key, property)) return true;
    Skill* body = GetProxy();
    return body && body != this && body->RemoveProperty(key, property);
}

PropertyNode* Skill::GetProperty(std::string_view key) const {
    // Unlike AddProperty, a skill with its own handler does not fall back to the body, even if the
    // key is missing.
    if (propertyHandler) return propertyHandler->GetItem(key);
    const BattleCharacter* owner = GetOwner();
    const Skill* body = owner ? owner->proxySkill.Get() : nullptr;
    return body && body != this ? body->GetProperty(key) : nullptr;
}

ProxySkill* Skill::GetProxy() {
    const BattleCharacter* owner = GetOwner();
    return owner ? owner->proxySkill.Get() : nullptr;
}

AffixHandler* Skill::GetAffixHandler() const { return _affixHandler; }
void Skill::SetAffixHandler(AffixHandler* value) { _affixHandler = value; }

Vec2 Skill::GetDirection() const { return GetNode().GetRight(); }
void Skill::SetDirection(Vec2 value) { GetNode().SetRotation(TransformExtention::Rotation2D(value)); }

Attacker* Skill::GetAttacker() const {
    if (_referenceAttacker) return _referenceAttacker.Get();
    return _mainAttacker.Get();
}

void Skill::SetAttacker(Attacker* value) {
    // The cast that doesn't fit yields null and clears its slot. Otherwise an old
    // ReferenceAttacker would still win in GetAttacker after a MainAttacker was set.
    _referenceAttacker = Cast<ReferenceAttacker>(value);
    _mainAttacker = Cast<MainAttacker>(value);
}

Hero* Skill::GetHero() const { return Cast<Hero>(GetOwner()); }

bool Skill::ConstainsTag(std::string_view tag) const { return ConstainsTag(NameHash::Get(tag)); }
bool Skill::ConstainsTag(int tagHash) const { return std::ranges::count(tagHashList, tagHash) > 0; }

Skill* Skill::FindAttachTarget(const Skill& skill, SkillGroupId groupId, const ItemSource* source) {
    BattleCharacter* owner = skill.GetOwner();
    if (!owner) return nullptr;
    SkillGroup* group = owner->GetSkillGroup(groupId);
    if (!source) return group ? group->skill.Get() : nullptr;
    if (Skill* found = group ? group->Find(source) : nullptr) return found;
    // Only the treasure groups go on to the next id. A search from treasure0 that finds nothing
    // ends one group after treasure2, because that id fails this check. A missing group does not
    // stop the search.
    if (groupId < SkillGroupId::treasure0 || groupId > SkillGroupId::treasure2) return nullptr;
    return FindAttachTarget(skill, static_cast<SkillGroupId>(static_cast<int>(groupId) + 1), source);
}

} // namespace Zorvan::Game::Earlier
