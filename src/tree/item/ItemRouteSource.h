#pragma once

#include "tree/base/Probe.h"
#include "tree/item/Item.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

/// One of an item's parts under the name by which others find it.
struct ItemParameter {
    Ptr<ItemParameterPropertyAsset> name;
    Ptr<SkillSourceBranch> source;

    std::string GetParameterName() const { return name ? name->GetSymbol() : std::string(); }
    static void Describe(RecordBuilder<ItemParameter>& record);
};

/// The parameters of an item, as content sets them.
class FItemRouteData : public PlainObject {
    ZORVAN_CLASS(FItemRouteData, PlainObject)
public:
    static constexpr std::string_view ShortField = "parameters";

    const std::vector<ItemParameter>& GetParameters() const { return parameters; }
    const ItemParameter* FindParameter(const Object* source) const;
    const ItemParameter* FindParameter(const std::string& parameterName) const;

private:
    std::vector<ItemParameter> parameters;
};

/// Gives the parts of an item the names by which others find them.
class ItemRouteSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ItemRouteSourceBranch, ItemSourceBranch)
public:
    FItemRouteData* GetRouteData() const { return route; }
    SkillSourceBranch* GetSource(const std::string& parameterName) const;

private:
    FItemRouteData* route = New<FItemRouteData>();
};

/// Carries the port that an element is being attached to.
class FAttachmentProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAttachmentProbeContext, FProbeContext)
public:
    IAttachmentPort* port = nullptr;
};

/// Describes a property of a named part of an item.
class FItemRouteScriptLibrary {
public:
    static std::string DescribeProperty(ItemRouteLeaf* route, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
    static std::string DescribeProperty(ItemRouteSourceBranch* route, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
};

} // namespace Zorvan::Game
