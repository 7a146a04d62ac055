#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// A table of named stats. Code reads a stat through a field of the subclass. Content names the stat by its key, and
/// changes it by attaching a Property.
class PropertyHandler : public Counted {
    ZORVAN_CLASS(PropertyHandler, Counted)
public:
    /// Returns the stat with the given key, or null.
    PropertyNode* GetItem(std::string_view key) const;
    /// Stores a stat under a key, and replaces the stat that had this key before.
    virtual void SetItem(std::string_view key, Ref<PropertyNode> node);
    bool Contains(std::string_view key) const { return GetItem(key) != nullptr; }
    /// Returns the stat that was stored first, or null if the table has never had a stat. Nothing calls this function.
    PropertyNode* GetHead() const;

    /// Attaches a property to the stat with the given key, so that the property changes the stat. Returns false if
    /// there is no such stat.
    virtual bool Add(std::string_view key, Property& property);
    /// Detaches a property from the stat with the given key. Returns false if there is no such stat.
    virtual bool Remove(std::string_view key, Property& property);
    bool Add(Property& property) { return Add(property.key, property); }
    bool Remove(Property& property) { return Remove(property.key, property); }

    /// Updates values that depend on the stats but are stored elsewhere, such as a hero's maximum health.
    virtual void Apply() {}

protected:
    /// The stats of a table, each with its key. A table and its clones share one list. SetItem copies a shared list
    /// before it changes the list.
    struct Stats : Counted, std::vector<std::pair<std::string, Ref<PropertyNode>>> {};
    Ref<Stats> _properties;

    /// Registers fields of a table as stats. The name of each field becomes the key of the stat. Create a variable of
    /// this class with the name "type", and then write ZORVAN_EACH(Key, ...) with the names of the fields.
    template<class Table> struct Registrar {
        Table& table;
        template<class Node, class Owner> void Key(std::string_view key, Ref<Node> Owner::*field) {
            table.PropertyHandler::SetItem(key, table.*field);
        }
    };
    static Ref<IntPropertyNode> NewInt(int base = 0) { return MakeRef<IntPropertyNode>(base); }
    static Ref<FloatPropertyNode> NewFloat(float base = 0) { return MakeRef<FloatPropertyNode>(base); }
};

/// The stats of one skill.
class SkillPropertyHandler : public PropertyHandler {
    ZORVAN_CLASS(SkillPropertyHandler, PropertyHandler)
public:
    Ptr<Skill> skill; ///< The skill to which the stats belong. Null until Init, and always null in a clone.

    /// Sets `skill`. Subclasses also store their stats, so that GetItem finds them.
    virtual void Init(Skill& newSkill);
    /// Returns a new table that shares all stats with this one.
    virtual Ref<SkillPropertyHandler> Clone() const;
    /// Returns the fighter who owns the skill, or null. Nothing calls this function.
    BattleCharacter* GetOwner() const;
};

/// The stats from which the damage of a spell's hits is calculated. A stat whose name ends in Power, Rate or Scale is a
/// percentage.
class SpellPropertyHandler : public SkillPropertyHandler {
    ZORVAN_CLASS(SpellPropertyHandler, SkillPropertyHandler)
public:
    Ref<RandIntPropertyNode> baseAttack = MakeRef<RandIntPropertyNode>();
    /// Affixes may change arcanePower and spiritPower, but nothing uses them.
    Ref<FloatPropertyNode> weaponPower = NewFloat(), arcanePower = NewFloat(), spiritPower = NewFloat();
    /// Affixes may change vigorPower, but nothing uses it.
    Ref<FloatPropertyNode> vigorPower = NewFloat(), elementPower = NewFloat(), elitePower = NewFloat();
    Ref<FloatPropertyNode> attackSpeed = NewFloat();
    Ref<IntPropertyNode> armorCrack = NewInt(), armorBreak = NewInt();
    Ref<FloatPropertyNode> criticalRate = NewFloat(), criticalPower = NewFloat(), directRate = NewFloat();
    Ref<FloatPropertyNode> procedureRate = NewFloat();
    Ref<FloatPropertyNode> attackScale = NewFloat(100), attackHighScale = NewFloat(), weaponHighScale = NewFloat();

    void Init(Skill& newSkill) override;
    /// Stores a stat under a key, and also in the field of the same name, if there is one. If the stat has the wrong
    /// type for the field, the field gets a new stat with the value 0.
    void SetItem(std::string_view key, Ref<PropertyNode> node) override;

private:
    template<class Visitor> static void VisitKeys(Visitor type);
};

} // namespace Zorvan::Game::Earlier
