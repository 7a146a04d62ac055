/*
 * Implements how the streams of the attribute sheet are cleared, linked and filled. The sheet
 * passes Clear on to the two streams it owns, and these pass it on to their serializers. Suite
 * affixes are sorted into groups as they arrive, so readers get them in order without a sorting
 * step.
 */
#include "game/items/descriptions/HeroCultivationWidgetStream.h"

#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/HeroCultivationDescriptor.h"
#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/Suite.h"
#include "game/stats/SuiteAffix.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

void VesselAttributeWidgetStream::Clear(FProbe* probe) {
    cultivateAttributeSerializerLeaf->Clear(probe);
    cultivateConvertSerializerLeaf->Clear(probe);
    battleAttributeSerializerLeaf->Clear(probe);
    CommonSkillWidgetStream::Clear(probe);
}

// Goes from the sheet to its descriptor to the cultivation, and returns null where the chain ends
// early.
HeroCultivationLeaf* VesselAttributeWidgetStream::GetCultivation() const {
    const HeroCultivationDescriptorLeaf* descriptor =
        parentSerializerLeaf ? parentSerializerLeaf->descriptorPointer.Get() : nullptr;
    return descriptor ? descriptor->cultivationLeaf.Get() : nullptr;
}

void SuiteAffixWidgetStream::Clear(FProbe* probe) {
    suiteAffixDict.clear();
    affixSerializerLeaf->Clear(probe);
    CommonSkillWidgetStream::Clear(probe);
}

// Stops at the first suite that does not come before the new one. If the list holds suites 1 and
// 3, suite 2 stops at 3, differs from it and is inserted before it. A second affix of suite 2 then
// finds that entry and joins it. The affix needs a source with a suite.
void SuiteAffixWidgetStream::AddAffix(SuiteAffixLeaf* affix) {
    SuiteSourceBranch* suite = affix->GetSource()->suiteSourceBranch;
    auto entry =
        std::ranges::find_if(suiteAffixDict, [&](const Entry& known) { return known.first->CompareTo(suite) >= 0; });
    // Inserting can invalidate iterators, so the one that insert returns is kept for the next
    // line.
    if (entry == suiteAffixDict.end() || entry->first != suite) entry = suiteAffixDict.insert(entry, {suite, {}});
    entry->second.push_back(affix);
}

HeroCultivationWidgetStream::HeroCultivationWidgetStream() {
    attributeSerializerLeaf->parentSerializerLeaf = this;
    suiteAffixSerializerLeaf->parentSerializerLeaf = this;
}

// Does not touch descriptorPointer, which HeroCultivationDescriptorLeaf::Describe sets just before
// this call.
void HeroCultivationWidgetStream::Clear(FProbe* probe) {
    iconSprite = nullptr;
    vesselSummaryAttributeList.clear();
    attributeSerializerLeaf->Clear(probe);
    suiteAffixSerializerLeaf->Clear(probe);
    qualityType = ItemQuality::Normal;
    CommonSkillWidgetStream::Clear(probe);
}

std::string HeroCultivationWidgetStream::GetTitle() const {
    return SentenceDefineAsset::Get()->GetBattleAttribute().GetText();
}

void HeroCultivationWidgetStream::AddAttributeArticle(std::string text, ItemQuality quality) {
    vesselSummaryAttributeList.push_back({std::move(text), quality});
}

} // namespace Zorvan::Game
