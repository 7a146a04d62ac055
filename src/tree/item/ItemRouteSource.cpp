/*
 * Finds the named parts of an item and describes their properties. Both FindParameter overloads
 * scan the list from the front, so the first match wins. The DescribeProperty overloads search
 * either the leaves of an item or its sources, and then share DescribeOne.
 */
#include "tree/item/ItemRouteSource.h"

#include "engine/core/Describe.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

ZORVAN_RECORD(ItemParameter, name, source);
ZORVAN_FIELDS(FItemRouteData, parameters);
ZORVAN_FIELDS(ItemRouteSourceBranch, route);

const ItemParameter* FItemRouteData::FindParameter(const Object* source) const {
    // The result points into the vector, so it must not be kept across a change to the list.
    for (const ItemParameter& parameter : parameters)
        if (parameter.source.Get() == source) return &parameter;
    return nullptr;
}

const ItemParameter* FItemRouteData::FindParameter(const std::string& parameterName) const {
    // A part without a name asset counts as having an empty name.
    for (const ItemParameter& parameter : parameters)
        if (parameter.GetParameterName() == parameterName) return &parameter;
    return nullptr;
}

SkillSourceBranch* ItemRouteSourceBranch::GetSource(const std::string& parameterName) const {
    const ItemParameter* parameter = route->FindParameter(parameterName);
    return parameter ? parameter->source.Get() : nullptr;
}

std::string FItemRouteScriptLibrary::DescribeProperty(ItemRouteLeaf* route, const std::string& propertyName,
                                                      const std::string& className, FProbe* probe) {
    // Here className is the parameter name to look up, not the class of a source.
    return DescribeOne(route ? route->Get(className) : nullptr, propertyName, className, probe);
}

std::string FItemRouteScriptLibrary::DescribeProperty(ItemRouteSourceBranch* route, const std::string& propertyName,
                                                      const std::string& className, FProbe* probe) {
    return DescribeOne(route ? route->GetSource(className) : nullptr, propertyName, className, probe);
}

} // namespace Zorvan::Game
