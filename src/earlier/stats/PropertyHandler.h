#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// A table of stats by name. Code reads a stat through a field of the table's subclass; content names it by its key,
/// and changes it by attaching entries.
class PropertyHandler : public Counted {
    ZORVAN_CLASS(PropertyHandler, Counted)
public:
    /// Returns the stat of a key, or null.
    PropertyNode* GetItem(std::string_view key) const;
    /// Stores a stat under a key, in place of the one that is there.
    virtual void SetItem(std::string_view key, Ref<PropertyNode> node);
    bool Contains(std::string_view key) const { return GetItem(key) != nullptr; }
    /// Returns the stat that was stored first, or null when the table is empty.
    PropertyNode* GetHead() const;

    /// These attach an entry to the stat of a key and detach it. They return false when there is no such stat.
    virtual bool Add(std::string_view key, Property& property);
    virtual bool Remove(std::string_view key, Property& property);
    bool Add(Property& property) { return Add(property.key, property); }
    bool Remove(Property& property) { return Remove(property.key, property); }

    /// Passes the stats on to what keeps values of its own, such as a hero's gauges.
    virtual void Apply() {}

protected:
    /// The stats with their keys, in the order in which they were stored. Every bullet has a clone of a table, so
    /// clones share the list until one of them stores a stat.
    struct Stats : Counted, std::vector<std::pair<std::string, Ref<PropertyNode>>> {};
    Ref<Stats> _properties;

    /// Stores the fields that ZORVAN_EACH(Key, ...) names under those names. The variable must be called "type".
    template<class Table> struct Registrar {
        Table& table;
        template<class Node, class Owner> void Key(std::string_view key, Ref<Node> Owner::*field) {
            table.PropertyHandler::SetItem(key, table.*field);
        }
    };
    static Ref<IntPropertyNode> NewInt(int base = 0) { return MakeRef<IntPropertyNode>(base); }
    static Ref<FloatPropertyNode> NewFloat(float base = 0) { return MakeRef<FloatPropertyNode>(base); }
};

/// Holds the stats of one skill.
class SkillPropertyHandler : public PropertyHandler {
    ZORVAN_CLASS(SkillPropertyHandler, PropertyHandler)
public:
    Ptr<Skill> skill; ///< Null until Init, and in a clone.

    /// Notes the skill. Subclasses also store their stats under their keys.
    virtual void Init(Skill& newSkill);
    /// Returns a plain table that holds the very same stats under the same keys.
    virtual Ref<SkillPropertyHandler> Clone() const;
    BattleCharacter* GetOwner() const;
};

/// Holds the stats from which a spell's attacker works out its damage. Powers, rates and scales are percentages.
class SpellPropertyHandler : public SkillPropertyHandler {
    ZORVAN_CLASS(SpellPropertyHandler, SkillPropertyHandler)
public:
    Ref<RandIntPropertyNode> baseAttack = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> weaponPower = NewFloat(), arcanePower = NewFloat(), spiritPower = NewFloat();
    Ref<FloatPropertyNode> vigorPower = NewFloat(), elementPower = NewFloat(), elitePower = NewFloat();
    Ref<FloatPropertyNode> attackSpeed = NewFloat();
    Ref<IntPropertyNode> armorCrack = NewInt(), armorBreak = NewInt();
    Ref<FloatPropertyNode> criticalRate = NewFloat(), criticalPower = NewFloat(), directRate = NewFloat();
    Ref<FloatPropertyNode> procedureRate = NewFloat();
    Ref<FloatPropertyNode> attackScale = NewFloat(100), attackHighScale = NewFloat(), weaponHighScale = NewFloat();

    void Init(Skill& newSkill) override;
    /// Also replaces the field of that name. When the stat is of another kind than the field, the field reads 0.
    void SetItem(std::string_view key, Ref<PropertyNode> node) override;

private:
    template<class Visitor> static void VisitKeys(Visitor type);
};

} // namespace Zorvan::Game::Earlier
