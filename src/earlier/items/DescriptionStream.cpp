/*
 * Collects the lines of a description together with the keywords found in them. Plain text first
 * passes through FillKeywords, which takes its dictionary from the main GameCanvas, and Add then
 * stores the result.
 */
#include "earlier/items/DescriptionStream.h"

#include "earlier/items/Legendry.h"
#include "earlier/screens/menus/GameCanvas.h"
#include "earlier/wares/WareSource.h"
#include "game/items/descriptions/HeroItemDescriptor.h"

namespace Zorvan::Game::Earlier {

std::string DescriptionStreamBase::FillKeywords(const std::string& text) {
    const ItemKeywordDictionary* dictionary = GetItemKeywordDictionary();
    // Without a dictionary the text is dropped instead of being shown with raw keywords.
    return dictionary ? HeroItemDescriptorLeaf::FillWithKeyword(text, *dictionary, true, &keywords) : "";
}

const ItemKeywordDictionary* DescriptionStreamBase::GetItemKeywordDictionary() {
    const GameCanvas* canvas = GameCanvas::GetMain();
    return canvas ? &canvas->itemKeywords : nullptr;
}

const PromoChannelData* DescriptionStream::GetPromoChannelData() const {
    if (legendrySource && legendrySource->promoChannel.HasRank()) return &legendrySource->promoChannel;
    // The ware and its source may both be null. Either case ends in the null result below.
    const WareSource* source = ware ? ware->source.Get() : nullptr;
    return source && source->promoChannel.HasRank() ? &source->promoChannel : nullptr;
}

void DescriptionStream::Add(PropertyText line) {
    if (!line.IsEmpty()) properties.push_back(std::move(line));
}

void DescriptionStream::Reset() {
    properties.clear();
    keywords.clear();
}

} // namespace Zorvan::Game::Earlier
