/*
 * Keeps stats in a list that is searched by key, and keeps the fields of a spell's table in step
 * with that list. Init registers the stats that the fields already hold; later, SetItem replaces a
 * stat in both places. Clones share the list until one of the tables stores a stat, and even then
 * they share the stats that weren't replaced.
 */
#include "earlier/stats/PropertyHandler.h"

#include "earlier/skills/Skill.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

PropertyNode* PropertyHandler::GetItem(std::string_view key) const {
    if (!_properties) return nullptr;
    for (const auto& [name, node] : *_properties)
        if (name == key) return node;
    return nullptr;
}

void PropertyHandler::SetItem(std::string_view key, Ref<PropertyNode> node) {
    ZORVAN_ASSERT(node);
    // Copying the list copies references, not stats. Without the copy, storing a stat here would
    // also replace it in the clones.
    if (!_properties)
        _properties = MakeRef<Stats>();
    else if (_properties.IsShared())
        _properties = MakeRef<Stats>(*_properties);
    for (auto& [name, stored] : *_properties) {
        if (name != key) continue;
        stored = std::move(node);
        return;
    }
    _properties->emplace_back(key, std::move(node));
}

// front() is valid because SetItem creates the list and puts a stat into it in the same call, and
// nothing removes entries.
PropertyNode* PropertyHandler::GetHead() const { return _properties ? _properties->front().second.Get() : nullptr; }

bool PropertyHandler::Add(std::string_view key, Property& property) {
    PropertyNode* node = GetItem(key);
    // This changes the stat itself and doesn't copy the list, so clones that share the stat see
    // the change too.
    if (node) node->AddProperty(property);
    return node != nullptr;
}

bool PropertyHandler::Remove(std::string_view key, Property& property) {
    PropertyNode* node = GetItem(key);
    if (node) node->RemoveProperty(property);
    return node != nullptr;
}

void SkillPropertyHandler::Init(Skill& newSkill) { skill = &newSkill; }

// The clone is a plain SkillPropertyHandler even for a spell, so its stats can be reached by key
// but not through fields.
Ref<SkillPropertyHandler> SkillPropertyHandler::Clone() const {
    const Ref<SkillPropertyHandler> clone = MakeRef<SkillPropertyHandler>();
    clone->_properties = _properties;
    return clone;
}

BattleCharacter* SkillPropertyHandler::GetOwner() const { return skill ? skill->GetOwner() : nullptr; }

namespace {

/// Sets one field of a SpellPropertyHandler to `node`. `key` is the name of that field.
struct SpellFieldReplacer {
    SpellPropertyHandler& table;
    std::string_view key;
    PropertyNode* node;

    template<class Node> void Key(std::string_view name, Ref<Node> SpellPropertyHandler::*field) {
        if (name != key) return;
        Node* fitting = Cast<Node>(node);
        table.*field = fitting ? Ref<Node>(fitting) : MakeRef<Node>();
    }
};

} // namespace

template<class Visitor> void SpellPropertyHandler::VisitKeys(Visitor type) {
    ZORVAN_EACH(Key, baseAttack, weaponPower, arcanePower, spiritPower, vigorPower, elementPower, elitePower,
                attackSpeed, criticalRate, criticalPower, directRate, armorCrack, armorBreak, procedureRate,
                attackScale, attackHighScale, weaponHighScale);
}

void SpellPropertyHandler::Init(Skill& newSkill) {
    SkillPropertyHandler::Init(newSkill);
    // The registrar calls the base SetItem directly, so the override below doesn't write the
    // fields again.
    VisitKeys(Registrar<SpellPropertyHandler>{*this});
}

void SpellPropertyHandler::SetItem(std::string_view key, Ref<PropertyNode> node) {
    // This must come before the move: the replacer has only a raw pointer, and `node` keeps the
    // stat alive.
    VisitKeys(SpellFieldReplacer{*this, key, node});
    SkillPropertyHandler::SetItem(key, std::move(node));
}

} // namespace Zorvan::Game::Earlier
