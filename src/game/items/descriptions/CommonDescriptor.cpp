/*
 * Turns attributes into title and value texts, and finds the pawn and the item behind a described
 * leaf. Both FillAttribute overloads end in FillAttributeDescription, which reads the attribute
 * back from the serializer, so it has to be stored there first. FormatAttribute sends an attribute
 * down the same path through one shared serializer and returns the finished text.
 */
#include "game/items/descriptions/CommonDescriptor.h"

#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"
#include "game/cultivation/CultivateState.h"
#include "game/items/descriptions/CommonAttributeSerializer.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/AttributeTable.h"
#include "tree/base/SkillBranch.h"
#include "tree/item/Item.h"
#include "tree/pawn/RolePawn.h"
#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

// The base GetChunkLeaf returns null, so this gives null unless a derived class supplies a leaf.
RolePawn* CommonSkillDescriptorLeaf::GetPawn() const {
    const SkillBranch* object = GetChunkLeaf() ? GetChunkLeaf()->GetSkillObject() : nullptr;
    return object ? object->GetRolePawn() : nullptr;
}

ItemAbility* CommonSkillDescriptorLeaf::GetItem() const {
    return GetChunkLeaf() ? Cast<ItemAbility>(GetChunkLeaf()->GetOwner()) : nullptr;
}

void CommonAttributeDescriptorLeaf::FillAttribute(CommonAttributeSerializer* serializer, AttributeLeaf* attribute,
                                                  CommonAttributeSourceAsset* sourceAsset) {
    serializer->attributeLeaf = attribute;
    FillAttributeDescription(serializer, sourceAsset);
}

CommonAttributeSourceAsset* CommonAttributeDescriptorLeaf::FillAttribute(CommonAttributeSerializer* serializer,
                                                                         AttributeLeaf* attribute,
                                                                         const std::string& symbol) {
    // If the symbol is unknown, the serializer is not touched and keeps whatever it held before.
    CommonAttributeSourceAsset* source = CommonAttributeTableAsset::Get()->GetSource(symbol);
    if (source)
        FillAttribute(serializer, attribute, source);
    else
        Log::Error("Attribute '", symbol, "' not found.");
    return source;
}

void CommonAttributeDescriptorLeaf::FillAttributeDescription(CommonAttributeSerializer* serializer,
                                                             CommonAttributeSourceAsset* sourceAsset) {
    AttributeLeaf* attribute = serializer->attributeLeaf;
    // Returning here leaves the old texts in place, so a serializer that is used again has to be
    // cleared first.
    if (!attribute || !sourceAsset) return;
    // A fixed value is treated as a range whose ends are equal, so one expression below covers
    // both kinds.
    auto* range = Cast<RandAttributeLeaf>(attribute);
    const float low = range ? range->GetValueLow() : attribute->GetValue();
    const float high = range ? range->GetValueHigh() : low;
    serializer->titleString = sourceAsset->_description._title.GetText();
    // The second number appears only if the range has a width: 5 and 8 give "5-8", while 5 and 5
    // give "5".
    serializer->valueTextString =
        GetAttributeText(sourceAsset, low) + (low < high ? "-" + GetAttributeText(sourceAsset, high) : "");
}

std::string CommonAttributeDescriptorLeaf::GetAttributeText(const CommonAttributeSourceAsset* sourceAsset,
                                                            float value) {
    return sourceAsset->_isPercent ? NumberExtention::ToPercentString(value) : NumberExtention::ToIntText(value);
}

std::string CommonAttributeDescriptorLeaf::FormatAttribute(const CultureText& format, AttributeLeaf* attribute,
                                                           CommonAttributeSourceAsset* sourceAsset) {
    // Each call overwrites this shared serializer, so callers should keep the returned text and
    // not rely on its contents.
    CommonAttributeSerializer* serializer = CultivateStateLeaf::Get()->cultivateAttributeSerializerLeaf;
    // Without this, an attribute or source that is null would be formatted with the texts of the
    // previous call.
    serializer->Clear();
    FillAttribute(serializer, attribute, sourceAsset);
    return format.Fill(serializer->titleString, serializer->valueTextString);
}

} // namespace Zorvan::Game
