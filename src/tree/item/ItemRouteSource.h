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
    /// Lets content write the list of parameters alone.
    static constexpr std::string_view ShortField = "parameters";

    std::vector<ItemParameter> parameters;

    const ItemParameter* FindParameter(const Object* source) const;
    const ItemParameter* FindParameter(const std::string& parameterName) const;
};

/// Gives the parts of an item the names by which others find them.
class ItemRouteSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ItemRouteSourceBranch, ItemSourceBranch)
public:
    FItemRouteData* GetRouteData() const { return route; }
    /// Returns the source of the part with a name, or null.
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

/// Describes the properties of an item's parts, which it finds by their names.
class FItemRouteScriptLibrary {
public:
    static std::string DescribeProperty(ItemRouteLeaf* route, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
    static std::string DescribeProperty(ItemRouteSourceBranch* route, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
};

} // namespace Zorvan::Game
