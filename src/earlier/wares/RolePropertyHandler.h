#pragma once

#include <string>
#include <vector>

#include "earlier/stats/PropertyHandler.h"
#include "earlier/stats/PropertyValue.h"

namespace Zorvan::Game::Earlier {

/// Holds the twenty attributes of a role, as numbers or as stats.
template<class Whole, class Real> struct RoleAttributes {
    Whole power{}, sanity{}, mental{}, strength{}, intellect{}, spirit{}, majorBonus{}, minorBonus{}, luck{};
    Whole defence{}, stamina{}, healing{}, metalPower{}, woodPower{}, waterPower{}, firePower{}, earthPower{};
    Real criticalRate{};
    Whole criticalPower{};
    Real directRate{};
};

/// Calls the function for each attribute, with its key and with that member of each of the given RoleAttributes.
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

/// Holds a value for each attribute, as saves and content do.
struct RolePropertyHandlerArchive : RoleAttributes<int, float> {
    static void Describe(RecordBuilder<RolePropertyHandlerArchive>& record);
};

/// Holds one row of a role's attributes on a screen. Real numbers are shown as percentages.
struct RolePropertyDescription {
    std::string key, value;

    RolePropertyDescription(std::string key, int number);
    RolePropertyDescription(std::string key, float number);
    template<class Number> RolePropertyDescription(std::string key, TypedPropertyNode<Number>& node)
        : RolePropertyDescription(std::move(key), PropertyValue::Read<Number>(node)) {}
};

/// Holds what one kind of ware adds to a role's attributes.
class RolePropertyHandler : public PropertyHandler,
                            public RoleAttributes<Ref<IntPropertyNode>, Ref<FloatPropertyNode>> {
    ZORVAN_CLASS(RolePropertyHandler, PropertyHandler)
public:
    RolePropertyHandler();
    /// Stores its stats under their keys.
    void Init();
    /// Sets the base values.
    void Read(const RolePropertyHandlerArchive& archive);
    /// Stores the values with all their entries.
    void Write(RolePropertyHandlerArchive& archive) const;
    /// Returns the twelve attributes that screens list.
    std::vector<RolePropertyDescription> GetPropertyDescriptions() const { return DescribeMainAttributes(*this); }
    static std::vector<RolePropertyDescription> DescribeMainAttributes(const PropertyHandler& table);
};

/// Holds the role's own attributes, with its cultivation and its weapon.
class VesselRolePropertyHandler : public RolePropertyHandler {
    ZORVAN_CLASS(VesselRolePropertyHandler, RolePropertyHandler)
};

/// Holds what the role's armor adds.
class EquipRolePropertyHandler : public RolePropertyHandler {
    ZORVAN_CLASS(EquipRolePropertyHandler, RolePropertyHandler)
};

/// Holds what the elixirs that the role has drunk add.
class ElixirRolePropertyHandler : public RolePropertyHandler {
    ZORVAN_CLASS(ElixirRolePropertyHandler, RolePropertyHandler)
};

} // namespace Zorvan::Game::Earlier
