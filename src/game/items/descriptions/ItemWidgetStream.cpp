/*
 * Resets the view models of items and stores the lines that descriptors write into them. Each
 * Clear resets the fields of its own class and then calls the Clear of its base class, so one call
 * on an object empties the whole chain. The descriptor pointers are left alone, and IsSuite and
 * IsCraft read them to tell kinds of items apart.
 */
#include "game/items/descriptions/ItemWidgetStream.h"

#include "game/items/descriptions/CultivateCraftDescriptor.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

void CommonItemWidgetStream::Clear(FProbe* probe) {
    iconSprite = nullptr;
    largeIconFlag = false;
    qualityType = ItemQuality::Normal;
    titleString.clear();
    CommonSkillWidgetStream::Clear(probe);
}

void HeroItemWidgetStream::Clear(FProbe* probe) {
    articleText.Clear();
    articleList.clear();
    tagItr.clear();
    keywordList.clear();
    affixCount = 0;
    cardCostType = EPickCostType::None;
    pickPriceValue = 0;
    // An item stays payable after a clear unless a later step says otherwise.
    canPick = true;
    hasDetail = soldFlag = dualDropMode = false;
    CommonItemWidgetStream::Clear(probe);
}

void CultivateItemWidgetStream::Clear(FProbe* probe) {
    mainValue = subValue = 0;
    potentialPercent = 0;
    attributeArticleText.Clear();
    attributeArticleList.clear();
    affixArticleList.clear();
    articleList.clear();
    suiteIconSprite = nullptr;
    suiteTitleString.clear();
    suiteArticleList.clear();
    holderPawnClass = nullptr;
    careerSourceAsset = nullptr;
    lockableFlag = newFlag = lockedFlag = equipableFlag = upgradableFlag = false;
    // The helper stream is kept and reused, so it is emptied here to drop the last bonus line and
    // its keywords.
    affixDescribeSerializerLeaf->Clear(probe);
    CommonItemWidgetStream::Clear(probe);
}

// Replaces the line together with its quality, whereas the Add methods append in the order of the
// calls.
void CultivateItemWidgetStream::SetAttributeArticle(std::string text, ItemQuality quality) {
    attributeArticleText = {std::move(text), quality};
}
void CultivateItemWidgetStream::AddAttributeArticle(std::string text, ItemQuality quality) {
    attributeArticleList.push_back({std::move(text), quality});
}
void CultivateItemWidgetStream::AddAffixArticle(std::string text, ItemQuality quality) {
    affixArticleList.push_back({std::move(text), quality});
}
void CultivateItemWidgetStream::AddArticle(std::string text, ItemQuality quality) {
    articleList.push_back({std::move(text), quality});
}
void CultivateItemWidgetStream::AddSuiteArticle(std::string text, int count, ItemQuality quality) {
    suiteArticleList.push_back({std::move(text), count, quality});
}

// The answer is false while no descriptor is set.
bool CultivateItemWidgetStream::IsSuite() const {
    return descriptorPointer && Cast<ArmorLeaf>(descriptorPointer->GetChunkLeaf());
}

// A source descriptor is recognized by its own type, any other descriptor by the chunk leaf it
// describes.
bool CultivateItemWidgetStream::IsCraft() const {
    return Cast<CultivateCraftSourceDescriptorLeaf>(descriptorPointer) ||
           (descriptorPointer && Cast<CultivateCraftLeaf>(descriptorPointer->GetChunkLeaf()));
}

} // namespace Zorvan::Game
