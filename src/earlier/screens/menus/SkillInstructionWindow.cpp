/*
 * Explains a ware or an item on up to three tabs: its keywords, its kind and its promotions. Show
 * stores the subject, and Refresh takes the item source and the keywords from the ware, or from
 * the item if there is no ware. RefreshWare then fills the three panels and decides which tabs
 * appear. FindInstruction looks up the page for the kind in instructionDict, while ExplainKeywords
 * composes the keyword page anew each time.
 */
#include "earlier/screens/menus/SkillInstructionWindow.h"

#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Equip.h"
#include "earlier/items/ItemSource.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "framework/widgets/TabView.h"
#include "game/items/descriptions/HeroItemDescriptor.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(SkillInstructionWindow) {
    ZORVAN_REQUIRED(_skillButtonText, _detailInstructionPanel, _skillInstructionPanel, _promoInstructionPanel);
    ZORVAN_OPTIONAL(_skillInstructions, _promoInstruction, _skillDetailFormatText);
}

namespace {

/// Returns the name of the page that explains this kind of item, or an empty text. `item` may be null.
std::string_view GetInstructionKey(const ItemSource& source, const Item* item) {
    // The group of the source decides first. Only a source outside these groups is judged by the
    // skill group of its item.
    switch (source.group) {
    case ItemSourceGroup::element: return "Element";
    case ItemSourceGroup::crystal: return "Crystal";
    case ItemSourceGroup::stele: return "Stele";
    case ItemSourceGroup::plant: return "Plant";
    case ItemSourceGroup::stone: return "Stone";
    default: break;
    }
    // A null item counts as body, which has no case here, so the result is the empty key.
    switch (item ? item->GetGroupId() : SkillGroupId::body) {
    case SkillGroupId::mainSpell: return "MainSpell";
    case SkillGroupId::subSpell: return "SubSpell";
    case SkillGroupId::dashSpell: return "DashSpell";
    case SkillGroupId::magicSpell: return "MagicSpell";
    case SkillGroupId::mainWeapon:
    case SkillGroupId::subWeapon: return "MainWeapon";
    case SkillGroupId::rune: return "Rune";
    case SkillGroupId::passiveSpell: return "PassiveSpell";
    default: return {};
    }
}

// Keeps the keywords in the order in which they were met, which a sorted set would not do.
void AddKeywordOnce(SkillInstructionWindow::Keywords& keywords, const std::string& keyword) {
    if (std::ranges::count(keywords, keyword) == 0) keywords.push_back(keyword);
}

} // namespace

void SkillInstructionWindow::InitDict() {
    instructionDict.clear();
    for (const SkillInstruction& instruction : _skillInstructions) instructionDict[instruction.name] = instruction;
    // This page is added last, so it replaces a page in the list that has the same name.
    instructionDict[_promoInstruction.name] = _promoInstruction;
}

void SkillInstructionWindow::Show(Ware* ware, Item* item) {
    // Fills the dictionary at the first use if that hasn't happened yet. The promotion page is
    // always added, so the dictionary isn't empty afterwards.
    if (instructionDict.empty()) InitDict();
    wareActor = ware;
    itemActor = item;
    Open();
    Refresh();
}

void SkillInstructionWindow::Refresh() {
    if (wareActor)
        RefreshWare(wareActor->source->itemSource, wareActor->currentDescriptionStream.keywords);
    else if (itemActor)
        RefreshWare(itemActor->GetSource(), itemActor->GetDesciptionStream().keywords);
}

void SkillInstructionWindow::RefreshWare(const ItemSource* itemSource, const std::set<std::string>& keywords) {
    const SkillInstruction instruction = FindInstruction(itemSource);
    _skillButtonText->SetText(instruction.categoryText.GetText());
    _detailInstructionPanel->SetInstruction(ExplainKeywords(keywords));
    _skillInstructionPanel->SetInstruction(instruction);
    _promoInstructionPanel->SetInstruction(_promoInstruction);

    // The keyword tab needs keywords. The kind tab appears without them even if its page is empty,
    // so that at least one tab is left. For that reason it is also the tab to activate when there
    // are no keywords, whatever _startTab says.
    _instructionTab->ShowTab(KeywordPage, !keywords.empty());
    _instructionTab->ShowTab(KindPage, keywords.empty() || !instruction.instructions.empty());
    _instructionTab->ShowTab(PromoPage, static_cast<bool>(wareActor));
    _instructionTab->Active(keywords.empty() ? KindPage : _startTab);
}

SkillInstruction SkillInstructionWindow::FindInstruction(const ItemSource* itemSource) const {
    // A source whose item depends on the hero's spells has no item of its own.
    const std::string_view key =
        itemSource ? GetInstructionKey(*itemSource, itemActor ? itemActor : itemSource->item) : "";
    // A kind without a page gives an empty instruction, and RefreshWare reads its empty list of
    // lines as a reason to hide the kind tab when there are keywords.
    const auto found = instructionDict.find(key);
    if (key.empty() || found == instructionDict.end()) return {};

    // The pages MainSpell and SubSpell begin with a line about upgrades. Remove this line if the item is an Equip,
    // which isn't an upgrade.
    SkillInstruction instruction = found->second;
    // A key that isn't empty comes only from a source that isn't null, so itemSource can be used
    // here. The change is made to a copy, and the dictionary keeps the full page.
    if ((key == "MainSpell" || key == "SubSpell") && itemSource->GetEquip() && !instruction.instructions.empty()) {
        instruction.instructions.erase(instruction.instructions.begin());
        // The remaining lines have moved up by one, so index 2 becomes 1. An index of 0 becomes
        // -1, which matches no line.
        for (int& index : instruction.subIndices) --index;
    }
    return instruction;
}

SkillInstruction SkillInstructionWindow::ExplainKeywords(const std::set<std::string>& keywords) const {
    const ItemKeywordDictionary* dictionary = DescriptionStream::GetItemKeywordDictionary();
    if (!dictionary) return {};
    // The list is completed before it is reduced, because the words to remove or shorten may turn
    // up only in the descriptions of other keywords.
    Keywords all = IterateAllKeywords(keywords, *dictionary);
    RemoveDerivedWord(all);
    RemoveShortTitleKeyword(all);

    SkillInstruction page;
    for (const std::string& keyword : all) {
        const ItemKeywordPair& entry = dictionary->GetKeywordData(keyword);
        const std::string explanation =
            HeroItemDescriptorLeaf::FillWithKeyword(entry.description.GetText(), *dictionary, true);
        page.instructions.emplace_back("", _skillDetailFormatText.Fill(entry.title.GetText(), explanation));
    }
    return page;
}

SkillInstructionWindow::Keywords SkillInstructionWindow::IterateAllKeywords(const std::set<std::string>& keywords,
                                                                            const ItemKeywordDictionary& dictionary) {
    Keywords all(keywords.begin(), keywords.end());
    // The list grows while the loop walks through it, so keywords found in a description are
    // searched in turn. An index is used because push_back can invalidate iterators.
    // AddKeywordOnce keeps the loop finite: if A mentions B and B mentions A, the result is A and
    // B.
    for (std::size_t next = 0; next < all.size(); ++next) {
        std::set<std::string> met;
        HeroItemDescriptorLeaf::FillWithKeyword(dictionary.GetKeywordDescription(all[next]).GetText(), dictionary,
                                                false, &met);
        for (const std::string& keyword : met) AddKeywordOnce(all, keyword);
    }
    return all;
}

void SkillInstructionWindow::RemoveDerivedWord(Keywords& keywords) {
    // Walks over a copy, because the erase changes the list itself. If the list holds both "Burn"
    // and "BurnDetail", "Burn" is removed and "BurnDetail" stays.
    for (const std::string& keyword : Keywords(keywords))
        if (const std::size_t at = keyword.rfind("Detail"); at != std::string::npos)
            std::erase(keywords, keyword.substr(0, at));
}

void SkillInstructionWindow::RemoveShortTitleKeyword(Keywords& keywords) {
    // The exchange empties the list, which is then filled again with the shortened words.
    // "BurnShort" becomes "Burn", and is dropped if "Burn" is already there. For a keyword without
    // "Short", rfind returns npos and substr keeps the whole word.
    for (const std::string& keyword : std::exchange(keywords, {}))
        AddKeywordOnce(keywords, keyword.substr(0, keyword.rfind("Short")));
}

} // namespace Zorvan::Game::Earlier
