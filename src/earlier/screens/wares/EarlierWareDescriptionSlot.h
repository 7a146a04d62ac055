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

/// Shows the head of the details of a ware, of a kind of ware, or of a role's promotions.
class EarlierWareDescriptionSlot : public WareDescriptionSlot {
    ZORVAN_CLASS(EarlierWareDescriptionSlot, WareDescriptionSlot)
public:
    // Each drops what the others have set, and redraws.
    void SetWare(Ware* value) { Bind(value, nullptr, nullptr); }
    void SetSource(WareSource* value, int count);
    void SetPromoSkillGroup(PromoSkillGroup* value) { Bind(nullptr, nullptr, value); }

    void Refresh() override;
    /// Only a piece of armor has a lock.
    void ChangeLock() override;
    /// Pass null for the icon that all classes share.
    void SetClassName(const ClassSkillTree* skillTree);

private:
    Ptr<EarlierWareSlot> _roleSkillSlot; ///< Stands in for the tile when it shows a role's own skill. May be null.
    CultureText _stackInfo;              ///< Takes the number of wares.
    Ptr<WareClassNameDefinition> _classNameDefinition;
    Ptr<ColorPropertyTextList> _categoryTagTextList;
    Ptr<WareLevelNameDefinition> _promoNameDefinition; ///< Null stands for the names of levels.
    Ptr<Ware> _ware;
    Ptr<WareSource> _source;
    Ptr<PromoSkillGroup> _promoSkillGroup;
    int _sourceCount = 0;

    void Bind(Ware* ware, WareSource* source, PromoSkillGroup* group);
    /// Shows one of the two tiles, and returns it.
    EarlierWareSlot& ChooseTile(bool isRoleSkill);
    void RefreshWare();
    void RefreshSource();
    void RefreshGroup();
    void ShowTitle(const std::string& title, const Component& fallback);
    void ShowStack(const WareSource& source, int count);
    void ShowPromo(int promo);
};

/// Returns the entry of a tag, or null. The list may be null.
const ColorKeyCultureText* FindTag(const ColorPropertyTextList* list, std::string_view key);

} // namespace Zorvan::Game::Earlier
