#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

class AttributeLeaf;
class CommonAttributeSerializer;
class CommonAttributeSourceAsset;
class ItemAbility;

/// Base class for descriptors of items and roles. A descriptor writes the description of an object into a view model,
/// which screens display.
class CommonSkillDescriptorLeaf : public DescriptorLeaf {
    ZORVAN_CLASS(CommonSkillDescriptorLeaf, DescriptorLeaf)
public:
    /// Returns the leaf of the item or role that is described.
    virtual SkillLeaf* GetChunkLeaf() const { return nullptr; }
    virtual void SetChunkLeaf(SkillLeaf* value) {}
    /// Returns true if there is anything to describe.
    virtual bool IsValid() const { return true; }
    RolePawn* GetPawn() const;
    ItemAbility* GetItem() const;
};

/// Base class for descriptors of items.
class CommonItemDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(CommonItemDescriptorLeaf, CommonSkillDescriptorLeaf)
};

/// Base class for descriptors of roles.
class CommonRoleDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(CommonRoleDescriptorLeaf, CommonSkillDescriptorLeaf)
};

/// Writes descriptions of attributes: their names, and their values as numbers or percentages.
class CommonAttributeDescriptorLeaf : public DescriptorLeaf {
    ZORVAN_CLASS(CommonAttributeDescriptorLeaf, DescriptorLeaf)
public:
    /// Fills the view model with an attribute. `sourceAsset` provides the attribute's name and format.
    static void FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                              CommonAttributeSourceAsset* sourceAsset);
    /// Fills the view model with an attribute. The attribute's name and format come from the entry for `symbol` in the
    /// attribute table. Returns this entry. If there is none, logs an error and returns null.
    static CommonAttributeSourceAsset* FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                                                     const std::string& symbol);
    /// Stores two texts in `serializer`: the title and the value of the serializer's attribute. A range is written as
    /// "low-high".
    static void FillAttributeDescription(CommonAttributeSerializer* serializer,
                                         CommonAttributeSourceAsset* sourceAsset);
    /// Returns `value` as a percentage or as a whole number, depending on `sourceAsset`.
    static std::string GetAttributeText(const CommonAttributeSourceAsset* sourceAsset, float value);
    /// Returns the format with {0} replaced by the attribute's title and {1} by its value.
    static std::string FormatAttribute(const CultureText& format, AttributeLeaf* attribute,
                                       CommonAttributeSourceAsset* sourceAsset);
};

} // namespace Zorvan::Game
