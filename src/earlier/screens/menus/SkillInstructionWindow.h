#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "earlier/screens/menus/SkillInstruction.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "framework/texts/ItemKeywordTable.h"

namespace Zorvan::Game::Earlier {

/// Explains a skill or an item to the player on three tabs: the keywords in its description, what kind of item it is,
/// and how promotions work.
class SkillInstructionWindow : public InstructionWindowBase {
    ZORVAN_CLASS(SkillInstructionWindow, InstructionWindowBase)
public:
    using Keywords = std::vector<std::string>;

    void InitDict();
    void ShowInstruction(Ware* ware) { Show(ware, nullptr); }
    void ShowInstruction(Item* item) { Show(nullptr, item); }
    void Refresh() override;
    /// Fills the tabs for an item of the given kind. `keywords` are the keywords in the item's description.
    void RefreshWare(const ItemSource* itemSource, const std::set<std::string>& keywords);

    /// Returns `keywords`, plus every keyword that occurs in the explanation of a returned keyword.
    static Keywords IterateAllKeywords(const std::set<std::string>& keywords, const ItemKeywordDictionary& dictionary);
    /// Removes each keyword for which the list also contains a detailed version. The name of the detailed version is
    /// the keyword followed by "Detail".
    static void RemoveDerivedWord(Keywords& keywords);
    /// Removes the ending "Short" from the keywords that have this ending.
    static void RemoveShortTitleKeyword(Keywords& keywords);

private:
    enum Page { KeywordPage, KindPage, PromoPage };

    std::vector<SkillInstruction> _skillInstructions;
    SkillInstruction _promoInstruction;
    Ptr<AnyLabel> _skillButtonText;
    Ptr<SkillInstructionPanel> _detailInstructionPanel, _skillInstructionPanel, _promoInstructionPanel;
    /// The text that explains one keyword. {0} is replaced by the keyword's title, and {1} by its explanation.
    CultureText _skillDetailFormatText;

    Ptr<Ware> wareActor;
    Ptr<Item> itemActor;
    std::map<std::string, SkillInstruction, std::less<>> instructionDict;

    void Show(Ware* ware, Item* item);
    SkillInstruction FindInstruction(const ItemSource* itemSource) const;
    SkillInstruction ExplainKeywords(const std::set<std::string>& keywords) const;
};

} // namespace Zorvan::Game::Earlier
