/*
 * Fills a view with the icon and title of a suite and one line for each affix. Show rebuilds the
 * whole list: each descriptor writes into one stream taken from the given serializer, and the text
 * is copied into a new line before the next affix clears the stream.
 */
#include "game/screens/SuiteAffixDescribeView.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/items/equipment/Suite.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/screens/wares/DescriptionText.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/SuiteAffix.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SuiteAffixDescribeView) {
    ZORVAN_REQUIRED(_suiteIconImage, _suiteTitleLabel, _descriptionLayout, _descriptionSource);
}

SuiteAffixDescribeView::SuiteAffixDescribeView() : describeProbeContext(MakeRef<FHeroItemDescribeProbeContext>()) {
    describeProbeContext->showUnderline = false;
}

SuiteAffixDescribeView::~SuiteAffixDescribeView() = default;

void SuiteAffixDescribeView::Show(SuiteAffixWidgetStream* serializer, SuiteSourceBranch* suite,
                                  const std::vector<Ptr<SuiteAffixLeaf>>& affixes) {
    // The serializer, the suite and each affix are used without a null test, so the caller must
    // pass them complete.
    cultivationSerializer = serializer;
    _suiteIconImage->SetSprite(suite->GetDescription()->_icon);
    _suiteTitleLabel->SetText(suite->GetDescription()->_title.GetText());
    Widgets::DestroyChildren(_descriptionLayout);

    const Color color = FAssetRegistryData::Get()._propertyTextDarkColorAsset->GetSuite();
    HeroItemWidgetStream* stream = cultivationSerializer->GetAffixSerializer();
    for (const Ptr<SuiteAffixLeaf>& affix : affixes) {
        // The stream is shared by all affixes, so it must not keep the text of the previous one.
        stream->Clear();
        affix->GetDescriptor()->Describe(stream, describeProbeContext);
        // Reads the title back from the label, which must therefore be set before the loop.
        CheckLine(stream->GetArticle().text, _suiteTitleLabel->GetText());
        SuiteDescriptionText& line = Widgets::AddEntry(_descriptionSource, _descriptionLayout);
        line.GetSuiteNumberText()->Fill(affix->GetSource()->armorMountRequire);
        line.GetSuiteNumberText()->SetColor(color);
        line.SetText(stream->GetArticle().text);
        line.SetColor(color);
    }
}

} // namespace Zorvan::Game
