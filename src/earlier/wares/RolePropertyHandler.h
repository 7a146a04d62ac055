#pragma once

#include <string>
#include <vector>

#include "earlier/stats/PropertyHandler.h"
#include "earlier/stats/PropertyValue.h"

namespace Zorvan::Game::Earlier {

/// The twenty attributes of a role, either as numbers or as stats.
template<class Whole, class Real> struct RoleAttributes {
    Whole power{}, sanity{}, mental{}, strength{}, intellect{}, spirit{}, majorBonus{}, minorBonus{}, luck{};
    Whole defence{}, stamina{}, healing{}, metalPower{}, woodPower{}, waterPower{}, firePower{}, earthPower{};
    Real criticalRate{};
    Whole criticalPower{};
    Real directRate{};
};

/// Calls a function once for each attribute of a role. The arguments are the attribute's key, and the attribute's field
/// in each of the given sets.
template<class Function, class... Sets> void ForEachRoleAttribute(Function function, Sets&... sets) {
    function("power", sets.power...);
    function("sanity", sets.sanity...);
    function("mental", sets.mental...);
    function("strength", sets.strength...);
    function("intellect", sets.intellect...);
    function("spirit", sets.spirit...);
    function("majorBonus", sets.majorBonus...);
    function("minorBonus", sets.minorBonus...);
    function("luck", sets.luck...);
    function("defence", sets.defence...);
    function("stamina", sets.stamina...);
    function("healing", sets.healing...);
    function("metalPower", sets.metalPower...);
    function("woodPower", sets.woodPower...);
    function("waterPower", sets.waterPower...);
    function("firePower", sets.firePower...);
    function("earthPower", sets.earthPower...);
    function("criticalRate", sets.criticalRate...);
    function("criticalPower", sets.criticalPower...);
    function("directRate", sets.directRate...);
}

/// The values of a role's attributes, as save files and content hold them.
struct RolePropertyHandlerArchive : RoleAttributes<int, float> {
    static void Describe(RecordBuilder<RolePropertyHandlerArchive>& record);
};

/// One row in a screen's list of a role's attributes. Real numbers are shown as percentages.
struct RolePropertyDescription {
    std::string key, value;

    RolePropertyDescription(std::string key, int number);
    RolePropertyDescription(std::string key, float number);
    template<class Number> RolePropertyDescription(std::string key, TypedPropertyNode<Number>& node)
        : RolePropertyDescription(std::move(key), PropertyValue::Read<Number>(node)) {}
};

/// A table of a role's attributes. Each role has three tables: one for its own attributes, and one each for what armor
/// and elixirs add.
class RolePropertyHandler : public PropertyHandler,
                            public RoleAttributes<Ref<IntPropertyNode>, Ref<FloatPropertyNode>> {
    ZORVAN_CLASS(RolePropertyHandler, PropertyHandler)
public:
    RolePropertyHandler();
    /// Stores each attribute in the table under its key, so that GetItem finds the attribute.
    void Init();
    /// Sets the base values of all attributes.
    void Read(const RolePropertyHandlerArchive& archive);
    /// Copies the current values of all attributes to `archive`, including the changes by attached properties.
    void Write(RolePropertyHandlerArchive& archive) const;
    /// Returns the names and values of the twelve attributes that screens show.
    std::vector<RolePropertyDescription> GetPropertyDescriptions() const { return DescribeMainAttributes(*this); }
    /// Returns the names and values of the twelve attributes that screens show. Works for any table that has stats with
    /// the keys of attributes.
    static std::vector<RolePropertyDescription> DescribeMainAttributes(const PropertyHandler& table);
};

/// The table of a role's own attributes. They include what cultivation and the weapon add.
class VesselRolePropertyHandler : public RolePropertyHandler {
    ZORVAN_CLASS(VesselRolePropertyHandler, RolePropertyHandler)
};

/// The table of what armor adds to a role's attributes.
class EquipRolePropertyHandler : public RolePropertyHandler {
    ZORVAN_CLASS(EquipRolePropertyHandler, RolePropertyHandler)
};

/// The table of what elixirs have added to a role's attributes.
class ElixirRolePropertyHandler : public RolePropertyHandler {
    ZORVAN_CLASS(ElixirRolePropertyHandler, RolePropertyHandler)
};

} // namespace Zorvan::Game::Earlier
