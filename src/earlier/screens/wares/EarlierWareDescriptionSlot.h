#pragma once

#include <string>

#include "earlier/Forward.h"
#include "framework/texts/CultureText.h"
#include "game/screens/wares/WareDescriptionSlot.h"

namespace Zorvan::Game {
struct ColorKeyCultureText;
class ColorPropertyTextList;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
class EarlierWareSlot;
class PromoSkillGroup;
class WareClassNameDefinition;

/// The top part of a panel that describes a ware, a kind of ware, or the skill that a role's promotions unlock. Shows
/// the icon, the title and the level.
class EarlierWareDescriptionSlot : public WareDescriptionSlot {
    ZORVAN_CLASS(EarlierWareDescriptionSlot, WareDescriptionSlot)
public:
    // The slot shows one object at a time. Each setter replaces the object and redraws the slot.
    void SetWare(Ware* value) { Bind(value, nullptr, nullptr); }
    void SetSource(WareSource* value, int count);
    void SetPromoSkillGroup(PromoSkillGroup* value) { Bind(nullptr, nullptr, value); }

    void Refresh() override;
    /// Locks a piece of armor, or unlocks a locked one. Does nothing for other wares.
    void ChangeLock() override;
    /// Shows the icon of a class of roles. Pass null to show the icon of wares that roles of all classes can use.
    void SetClassName(const ClassSkillTree* skillTree);

private:
    /// The tile for skills with which a role is born. If null, these skills are shown on _wareSlot, like everything
    /// else.
    Ptr<EarlierWareSlot> _roleSkillSlot;
    CultureText _stackInfo; ///< The text that says how many wares there are. {0} is replaced by the number.
    Ptr<WareClassNameDefinition> _classNameDefinition;
    Ptr<ColorPropertyTextList> _categoryTagTextList;
    /// The names that screens show for the ranks of promotion. If null, the names of levels are used.
    Ptr<WareLevelNameDefinition> _promoNameDefinition;
    Ptr<Ware> _ware;
    Ptr<WareSource> _source;
    Ptr<PromoSkillGroup> _promoSkillGroup;
    int _sourceCount = 0;

    void Bind(Ware* ware, WareSource* source, PromoSkillGroup* group);
    /// Shows _roleSkillSlot if isRoleSkill is true, and otherwise _wareSlot. Hides the other one. Returns the tile that
    /// is shown.
    EarlierWareSlot& ChooseTile(bool isRoleSkill);
    void RefreshWare();
    void RefreshSource();
    void RefreshGroup();
    void ShowTitle(const std::string& title, const Component& fallback);
    void ShowStack(const WareSource& source, int count);
    void ShowPromo(int promo);
};

/// Returns the last entry of `list` with the given key. Returns null if there is no such entry, or if `list` is null.
const ColorKeyCultureText* FindTag(const ColorPropertyTextList* list, std::string_view key);

} // namespace Zorvan::Game::Earlier
