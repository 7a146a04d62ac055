/*
 * Fills the pages of an armor filter from two source lists, and turns the choices made there into
 * a sort order. Init wraps each set and each kind of bonus in an entry. Later, BuildGroupOrder
 * reads the mode or the selected entry of each affix page and links the resulting orders into a
 * chain, while GetSuiteSourceFilter reads the selected set.
 */
#include "earlier/wares/EarlierSuiteFilter.h"

#include "earlier/wares/RoleAffixSource.h"
#include "earlier/wares/SuiteSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierSuiteFilter, suiteSourceList, roleAffixSourceList);

// `source` must be set before the title or the icon is read, which Init does right after it
// creates the entry. Only the info may be null.
std::string EarlierSourceSuiteFilterItem::GetTitle() const { return source->info ? source->info->title.GetText() : ""; }
Sprite* EarlierSourceSuiteFilterItem::GetIcon() const { return source->info ? source->info->icon.Get() : nullptr; }
std::string EarlierAffixSuiteFilterItem::GetTitle() const { return affix->GetKeyText(); }

void EarlierSuiteFilter::Init() {
    std::vector<SourceSuiteFilterItem*> suites;
    if (suiteSourceList) {
        for (SuiteSource* suite : suiteSourceList->suites) {
            auto* item = NewOwned<EarlierSourceSuiteFilterItem>(this);
            item->source = suite;
            suites.push_back(item);
        }
    }
    // The function creates new entries on each call, so lists from separate calls share none. A
    // missing source list gives an empty list.
    InitPages(std::move(suites), [&] {
        std::vector<AffixSuiteFilterItem*> items;
        if (!roleAffixSourceList) return items;
        for (RoleAffixSource* affix : roleAffixSourceList->affixSources) {
            auto* item = NewOwned<EarlierAffixSuiteFilterItem>(this);
            item->affix = affix;
            items.push_back(item);
        }
        return items;
    });
    GetAffixPage(0)->orderMode = AffixSuiteFilterItemPage::OrderMode::Level;
    GetAffixPage(1)->orderMode = AffixSuiteFilterItemPage::OrderMode::Quality;
}

// The clone points to the same source lists. The player's choices and wareGroupOrder aren't copied
// here.
EarlierSuiteFilter* EarlierSuiteFilter::Clone(Object& owner) const {
    auto* clone = NewOwned<EarlierSuiteFilter>(&owner);
    clone->suiteSourceList = suiteSourceList;
    clone->roleAffixSourceList = roleAffixSourceList;
    CopyTitlesTo(*clone);
    return clone;
}

void EarlierSuiteFilter::BuildGroupOrder() {
    // `end` points to the open link of the chain: first wareGroupOrder itself, then nextOrder of
    // the order added last. The first append therefore replaces an earlier chain. If the pages are
    // set to Level, Quality and Potential, the chain is level, quality, potential, set and
    // inverted potential.
    Ref<WareGroupOrder>* end = &wareGroupOrder;
    const auto append = [&](Ref<WareGroupOrder> order) {
        *end = std::move(order);
        end = &(*end)->nextOrder;
    };
    for (const AffixSuiteFilterItemPage* page : GetAffixPages()) append(NewGroupOrder(*page));
    append(MakeRef<WareSuiteGroupOrder>());
    const auto largerPotentialFirst = MakeRef<WarePotentialGroupOrder>();
    largerPotentialFirst->invert = true;
    append(largerPotentialFirst);
}

// The mode of the page goes first. The selected bonus counts only if the mode is none of
// Potential, Quality and Level.
Ref<WareGroupOrder> EarlierSuiteFilter::NewGroupOrder(const AffixSuiteFilterItemPage& page) {
    using Mode = AffixSuiteFilterItemPage::OrderMode;
    Ref<WareGroupOrder> order;
    if (page.orderMode == Mode::Potential) {
        order = MakeRef<WarePotentialGroupOrder>();
    } else if (page.orderMode == Mode::Quality) {
        order = MakeRef<WareQualityGroupOrder>();
    } else if (page.orderMode == Mode::Level) {
        order = MakeRef<WareLevelGroupOrder>();
    } else if (const auto* selected = Cast<EarlierAffixSuiteFilterItem>(page.selectedItem)) {
        const auto byAffix = MakeRef<WareAffixGroupOrder>();
        byAffix->key = selected->affix->key;
        order = byAffix;
    } else {
        // Without a selected bonus, a plain order fills the place in the chain. Null won't do,
        // because BuildGroupOrder goes on to the nextOrder of what it gets.
        return MakeRef<WareGroupOrder>();
    }
    order->invert = page.downOrder;
    return order;
}

SuiteSource* EarlierSuiteFilter::GetSuiteSourceFilter() const {
    const auto* selected = Cast<EarlierSourceSuiteFilterItem>(GetSourcePage()->selectedItem);
    return selected ? selected->source.Get() : nullptr;
}

} // namespace Zorvan::Game::Earlier
