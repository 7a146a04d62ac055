#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

class AttributeLeaf;
class CommonAttributeSerializer;
class CommonAttributeSourceAsset;
class ItemAbility;

/// The base of the descriptors of items and roles. A descriptor puts a thing into words: it fills the view model that a
/// screen shows.
class CommonSkillDescriptorLeaf : public DescriptorLeaf {
    ZORVAN_CLASS(CommonSkillDescriptorLeaf, DescriptorLeaf)
public:
    /// Returns the leaf whose item or role is described.
    virtual SkillLeaf* GetChunkLeaf() const { return nullptr; }
    virtual void SetChunkLeaf(SkillLeaf* value) {}
    /// Tells whether there is anything to describe.
    virtual bool IsValid() const { return true; }
    RolePawn* GetPawn() const;
    ItemAbility* GetItem() const;
};

/// The base of the descriptors of items.
class CommonItemDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(CommonItemDescriptorLeaf, CommonSkillDescriptorLeaf)
};

/// The base of the descriptors of roles.
class CommonRoleDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(CommonRoleDescriptorLeaf, CommonSkillDescriptorLeaf)
};

/// Puts attributes into words: their names, and their values as numbers or percentages.
class CommonAttributeDescriptorLeaf : public DescriptorLeaf {
    ZORVAN_CLASS(CommonAttributeDescriptorLeaf, DescriptorLeaf)
public:
    /// Fills the view model with the given attribute, whose name and format the source knows.
    static void FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                              CommonAttributeSourceAsset* sourceAsset);
    /// Does the same with the source that the attribute table has for the symbol, and returns that source. An unknown
    /// symbol is an error line, and returns null.
    static CommonAttributeSourceAsset* FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                                                     const std::string& symbol);
    /// Writes the title and the value of the view model's attribute. A range reads "low-high".
    static void FillAttributeDescription(CommonAttributeSerializer* serializer,
                                         CommonAttributeSourceAsset* sourceAsset);
    /// Returns a value as a percentage or as a whole number, whichever the source asks for.
    static std::string GetAttributeText(const CommonAttributeSourceAsset* sourceAsset, float value);
    /// Returns the format filled with the attribute's title as {0} and its value as {1}.
    static std::string FormatAttribute(const CultureText& format, AttributeLeaf* attribute,
                                       CommonAttributeSourceAsset* sourceAsset);
};

} // namespace Zorvan::Game
