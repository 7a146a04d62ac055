/*
 * Writes the amount, quality and texts of a material into the view model. Owned stacks and loose
 * amounts share FillDefine, and only owned stacks add the new and locked flags from their state.
 * For a loose amount, SetCraftClass has to supply the definition before anything is described.
 */
#include "game/items/descriptions/CultivateCraftDescriptor.h"

#include "framework/basics/NumberExtention.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/CultivateCraft.h"

namespace Zorvan::Game {

void CultivateCraftDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    const auto* craft = Cast<CultivateCraftLeaf>(GetChunkLeaf());
    if (!craft) return;
    FillDefine(stream, craft->defineData, craft->stackValue, probe);
    FillState(stream, craft->GetState());
}

void CultivateCraftDescriptorLeaf::FillDefine(CultivateItemWidgetStream* stream, const FCultivateCraftDefine* define,
                                              int stack, FProbe*) {
    stream->mainValue = stack;
    stream->SetQuality(define->_quality);
    // The line with the amount is set first, and the material's own text is added after it.
    stream->SetAttributeArticle(
        SentenceDefineAsset::Get()->GetCultivateItemAttributeFormat().craftStack.Fill(NumberExtention::ToText(stack)));
    stream->AddAttributeArticle(define->descriptionData->_article.GetText());
    for (const CultureText& way : define->descriptionData->_obtainWays) stream->AddArticle(way.GetText());
}

void CultivateCraftSourceDescriptorLeaf::SetCraftClass(CultivateCraftChunk* value) {
    // The data is loaded before the definition is read from it.
    if (value) value->LoadData();
    // A null class also resets both pointers, after which FillDetails writes nothing.
    defineData = value ? value->GetCraftDefine() : nullptr;
    descriptionDefineData = defineData ? defineData->descriptionData : nullptr;
}

void CultivateCraftSourceDescriptorLeaf::FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {
    if (defineData) CultivateCraftDescriptorLeaf::FillDefine(stream, defineData, stackValue, probe);
}

} // namespace Zorvan::Game
