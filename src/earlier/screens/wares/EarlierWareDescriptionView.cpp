/*
 * Turns a ware, a kind of ware or a group of promotion skills into a WareDescriptionStream and
 * lays that stream out as text. Both Show overloads and ShowSource only choose or build the
 * stream; they all end in ShowStream, which fills the property lists, the suite lines, the
 * promotion labels and the category tags. The stream's `ware` field decides whether promotion and
 * tags appear, so a stream without a ware gets neither. ShowDropLocations stands apart and fills a
 * list that its caller passes in.
 */
#include "earlier/screens/wares/EarlierWareDescriptionView.h"

#include "earlier/items/ItemInfo.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/screens/wares/EarlierWareDescriptionSlot.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareDescriptionStream.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EarlierWareDescriptionView) {
    ZORVAN_OPTIONAL(_weaponPromoNameDefinition);
    ZORVAN_OPTIONAL(_mainDescriptionHeader, _mainPropertyView, _mainDescriptionSource, _wareDescriptionSource);
    ZORVAN_OPTIONAL(_hyperNameWidget, _hyperLevelWidget, _promoLevelLayout, _promoLevelText);
    ZORVAN_OPTIONAL(_categoryTagLayout, _categoryTagListView, _elementCategoryTagLayout, _elementCategoryTagListView);
    ZORVAN_OPTIONAL(_categoryTextSource, _categoryTagTextList);
}

void EarlierWareDescriptionView::Show(Ware& ware) {
    ShowStream(ware.GetDesciptionStream(_showSuiteCount), ware.source->suiteSource);
}

void EarlierWareDescriptionView::Show(PromoSkillGroup& group) {
    WareDescriptionStream stream;
    // The summary wins over the description whenever it is valid, so only one of the two texts is
    // shown.
    const CultureText& text = group.summary.IsValid() ? group.summary : group.description;
    stream.Add(stream.subProperties, text.GetText(), ItemQuality::Normal);
    if (group.roleAffixGenerator) group.roleAffixGenerator->FillWareDescription(stream);
    ShowStream(stream, nullptr);
}

void EarlierWareDescriptionView::ShowSource(WareSource& source) {
    // Runs before the generator and the info are read, so that whatever Init sets up in the source
    // is already in place.
    source.Init();
    RoleAffixGenerator* generator = source.roleAffixGenerator;
    const PlayerController* player = PlayerController::GetMain();
    // If the player's inventory has a skill of this kind, the text comes from that skill and not
    // from the kind. Without a main player the lookup is skipped.
    if (SkillWare* skill = player ? player->skillInventory->GetWare(&source) : nullptr) {
        ShowStream(skill->GetDesciptionStream(), nullptr);
    } else if (generator && !Cast<StuffRoleAffixGenerator>(generator)) {
        // The stream is held by reference, so lines added here go into the object that the
        // generator returned and not into a copy. The test for empty suite lines keeps the suite
        // from being added to a stream that already has it.
        WareDescriptionStream& stream = generator->GetDesciptionStream();
        if (source.suiteSource && stream.suiteProperties.empty()) source.suiteSource->FillWareDescription(stream);
        ShowStream(stream, source.suiteSource);
    } else {
        // Materials, and kinds without a generator, get one line at most: the description from
        // their info. Without an info the stream stays empty and is still passed on.
        WareDescriptionStream stream;
        if (source.info) stream.Add(stream.subProperties, source.info->description.GetText(), source.baseQuality);
        ShowStream(stream, nullptr);
    }
}

void EarlierWareDescriptionView::ShowDropLocations(Node* lineSource, const std::vector<CultureText>& locations,
                                                   Node* list) {
    std::vector<PropertyText> lines;
    for (const CultureText& location : locations) lines.push_back({location.GetText()});
    ShowProperties(lineSource, lines, nullptr, list, false);
}

// The suite lines come from the stream, while the title and the icon come from `suite` and are set
// only if it has an info.
void EarlierWareDescriptionView::ShowStream(const WareDescriptionStream& stream, const SuiteSource* suite) {
    ShowProperties(_mainDescriptionSource, stream.mainProperties, _mainDescriptionHeader, _mainPropertyView, false);
    ShowProperties(_subDescriptionSource, stream.subProperties, _subDescriptionHeader, _subPropertyView, false);
    ShowProperties(_hyperDescriptionSource, stream.hyperProperties, _hyperDescriptionHeader, _hyperPropertyView, true);
    ShowProperties(_wareDescriptionSource, stream.wareProperties, _wareDescriptionHeader, _wareDescriptionView, false);
    ShowSuiteLines(stream.suiteProperties);
    if (suite && suite->info) ShowSuiteTitle(suite->info->icon, suite->info->title.GetText());
    // The first main property is also written into the top part of the panel. That part must
    // therefore be filled before this call, since a later redraw of it loses the text.
    if (_wareDescriptionSlot && !stream.mainProperties.empty())
        _wareDescriptionSlot->SetMainProperty(stream.mainProperties.front().text);

    ShowPromo(stream.ware);
    // Without a ware or its kind, both calls below get the empty list, which hides their layouts.
    const ItemSource* kind = stream.ware && stream.ware->source ? stream.ware->source->itemSource : nullptr;
    const std::vector<std::string> none;
    ShowTags(kind ? kind->categoryTags : none, _categoryTagLayout, _categoryTagListView);
    ShowTags(kind ? kind->elementTagTags : none, _elementCategoryTagLayout, _elementCategoryTagListView);
}

void EarlierWareDescriptionView::ShowPromo(const Ware* ware) {
    Widgets::SetShown(_promoLevelLayout, ware != nullptr);
    if (!_weaponPromoNameDefinition) return;
    // A null ware counts as promotion 0. Only a weapon whose generator has a promotion skill fills
    // the two hyper labels; otherwise they get empty text, and the colon is left out too.
    const WareLevelName promo = _weaponPromoNameDefinition->GetByPromo(ware ? ware->GetPromo() : 0);
    Widgets::ShowText(_promoLevelText, promo.shortName.GetText());
    const RoleAffixGenerator* generator = Cast<WeaponWare>(ware) ? ware->source->roleAffixGenerator : nullptr;
    const PromoSkillGroup* gift = generator ? generator->GetPromoSkillGroup() : nullptr;
    Widgets::ShowText(_hyperNameWidget, gift ? gift->skillName.GetText() : "");
    Widgets::ShowText(_hyperLevelWidget, gift ? promo.name.GetText() + ":" : "");
}

void EarlierWareDescriptionView::ShowTags(const std::vector<std::string>& tags, Node* layout, Node* list) {
    if (!layout || !list) return;
    // Visibility depends on the number of keys, not of labels. With two keys of which FindTag
    // knows one, the layout is shown with a single label. The old labels are destroyed first
    // because the list is filled anew each time.
    layout->SetActive(!tags.empty());
    Widgets::DestroyChildren(list);
    for (const std::string& key : tags) {
        const ColorKeyCultureText* tag = FindTag(_categoryTagTextList, key);
        if (!tag) continue;
        AnyLabel& label = Widgets::AddEntry(_categoryTextSource, list);
        label.SetText(tag->value.GetText());
        label.color = tag->GetTextColor();
    }
}

} // namespace Zorvan::Game::Earlier
