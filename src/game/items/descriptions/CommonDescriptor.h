#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

class AttributeLeaf;
class CommonAttributeSerializer;
class CommonAttributeSourceAsset;
class ItemAbility;

/// The base of the game's descriptors: it knows the leaf whose object is described.
class CommonSkillDescriptorLeaf : public DescriptorLeaf {
    ZORVAN_CLASS(CommonSkillDescriptorLeaf, DescriptorLeaf)
public:
    virtual SkillLeaf* GetChunkLeaf() const { return nullptr; }
    virtual void SetChunkLeaf(SkillLeaf* value) {}
    /// Whether there is anything to say.
    virtual bool IsValid() const { return true; }
    RolePawn* GetPawn() const;
    ItemAbility* GetItem() const;
};

/// The base of those for items.
class CommonItemDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(CommonItemDescriptorLeaf, CommonSkillDescriptorLeaf)
};

/// The base of those for roles.
class CommonRoleDescriptorLeaf : public CommonSkillDescriptorLeaf {
    ZORVAN_CLASS(CommonRoleDescriptorLeaf, CommonSkillDescriptorLeaf)
};

/// Puts attributes into words.
class CommonAttributeDescriptorLeaf : public DescriptorLeaf {
    ZORVAN_CLASS(CommonAttributeDescriptorLeaf, DescriptorLeaf)
public:
    static void FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                              CommonAttributeSourceAsset* sourceAsset);
    /// Finds the source in the attribute table and gives it; a symbol that is not there is an error line.
    static CommonAttributeSourceAsset* FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                                                     const std::string& symbol);
    /// Title and value of the serializer's attribute; a range reads "low-high".
    static void FillAttributeDescription(CommonAttributeSerializer* serializer,
                                         CommonAttributeSourceAsset* sourceAsset);
    /// A percentage or a whole number, as the source says.
    static std::string GetAttributeText(const CommonAttributeSourceAsset* sourceAsset, float value);
    /// A sentence filled with the attribute's title as {0} and its value as {1}.
    static std::string FormatAttribute(const CultureText& format, AttributeLeaf* attribute,
                                       CommonAttributeSourceAsset* sourceAsset);
};

} // namespace Zorvan::Game
