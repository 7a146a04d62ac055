#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "earlier/screens/menus/SkillInstruction.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "framework/texts/ItemKeywordTable.h"

namespace Zorvan::Game::Earlier {

/// Explains a skill or an item on three tabs: the keywords of its description, its kind, and promotion.
class SkillInstructionWindow : public InstructionWindowBase {
    ZORVAN_CLASS(SkillInstructionWindow, InstructionWindowBase)
public:
    using Keywords = std::vector<std::string>;

    void InitDict();
    void ShowInstruction(Ware* ware) { Show(ware, nullptr); }
    void ShowInstruction(Item* item) { Show(nullptr, item); }
    void Refresh() override;
    /// Fills the pages for an item of the given source, whose description uses the given keywords.
    void RefreshWare(const ItemSource* itemSource, const std::set<std::string>& keywords);

    /// Returns the given keywords, followed by all that their explanations lead to.
    static Keywords IterateAllKeywords(const std::set<std::string>& keywords, const ItemKeywordDictionary& dictionary);
    /// Drops each keyword that the list also has with "Detail" behind it.
    static void RemoveDerivedWord(Keywords& keywords);
    /// Replaces each keyword with "Short" in it by what stands before that.
    static void RemoveShortTitleKeyword(Keywords& keywords);

private:
    enum Page { KeywordPage, KindPage, PromoPage };

    std::vector<SkillInstruction> _skillInstructions;
    SkillInstruction _promoInstruction;
    Ptr<AnyLabel> _skillButtonText;
    Ptr<SkillInstructionPanel> _detailInstructionPanel, _skillInstructionPanel, _promoInstructionPanel;
    CultureText _skillDetailFormatText; ///< It takes a keyword's title and its explanation.

    Ptr<Ware> wareActor;
    Ptr<Item> itemActor;
    std::map<std::string, SkillInstruction, std::less<>> instructionDict;

    void Show(Ware* ware, Item* item);
    SkillInstruction FindInstruction(const ItemSource* itemSource) const;
    SkillInstruction ExplainKeywords(const std::set<std::string>& keywords) const;
};

} // namespace Zorvan::Game::Earlier
