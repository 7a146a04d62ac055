#pragma once

#include "tree/base/Probe.h"
#include "tree/item/Item.h"
#include "tree/item/ItemRoute.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

/// A part of an item, together with the name by which the other parts find it.
struct ItemParameter {
    Ptr<ItemParameterPropertyAsset> name;
    Ptr<SkillSourceBranch> source;

    std::string GetParameterName() const { return name ? name->GetSymbol() : std::string(); }
    static void Describe(RecordBuilder<ItemParameter>& record);
};

/// The named parts of an item, as content sets them.
class FItemRouteData : public PlainObject {
    ZORVAN_CLASS(FItemRouteData, PlainObject)
public:
    /// If content writes a plain value instead of a record, the value is stored in the field with this name.
    static constexpr std::string_view ShortField = "parameters";

    std::vector<ItemParameter> parameters;

    const ItemParameter* FindParameter(const Object* source) const;
    const ItemParameter* FindParameter(const std::string& parameterName) const;
};

/// A component that gives names to the parts of an item, so that the parts can find each other.
class ItemRouteSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ItemRouteSourceBranch, ItemSourceBranch)
public:
    FItemRouteData* GetRouteData() const { return route; }
    /// Returns the source of the part called `parameterName`, or null.
    SkillSourceBranch* GetSource(const std::string& parameterName) const;

private:
    FItemRouteData* route = New<FItemRouteData>();
};

/// Passes a port to a rune that is being mounted. The rune uses this port if it does not find one by itself.
class FAttachmentProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAttachmentProbeContext, FProbeContext)
public:
    IAttachmentPort* port = nullptr;
};

/// Fills placeholders in description texts with properties of an item's parts. The parts are found by their names.
class FItemRouteScriptLibrary {
public:
    static std::string DescribeProperty(ItemRouteLeaf* route, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
    static std::string DescribeProperty(ItemRouteSourceBranch* route, const std::string& propertyName,
                                        const std::string& className, FProbe* probe);
};

} // namespace Zorvan::Game
