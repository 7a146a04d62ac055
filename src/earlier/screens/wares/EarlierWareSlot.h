#pragma once

#include <optional>

#include "earlier/Forward.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan {
class Font;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class PromoSkillGroup;

/// Shows on a tile a ware, a number of wares of one kind, a role, or what a role's promotions bring.
class EarlierWareSlot : public WareSlot {
    ZORVAN_CLASS(EarlierWareSlot, WareSlot)
public:
    // At most one of these four is set. Each setter drops the others, and redraws.
    Ptr<Ware> ware;
    Ptr<WareSource> source;
    Ptr<Role> role;
    Ptr<PromoSkillGroup> promoSkillGroup;
    int sourceCount = 0;  ///< How many of the source's wares there are.
    int requireCount = 0; ///< How many are needed; 0 when none are.

    void SetWare(Ware* value);
    void SetSource(WareSource* value, int count) { SetSourceRequire(value, count, 0); }
    void SetSourceRequire(WareSource* value, int count, int require);
    void SetRole(Role* value);
    void SetPromoSkillGroup(PromoSkillGroup* value);

    void Refresh() override;
    bool IsFilled() const override { return ware || source || role || promoSkillGroup; }

private:
    /// The number line's font, and its color where there is no such font, while a count falls short.
    Ptr<Font> _infoTextInvalidFont;
    Color _infoTextInvalidColor{1, 0, 0, 1};
    Ptr<Font> originInfoTextFont;
    std::optional<Color> originInfoTextColor; ///< Both are taken before the line is first changed.

    void Unbind();
    void RefreshWare();
    void RefreshSource();
    void RefreshRole();
    void MarkShortfall(bool isShort);
};

} // namespace Zorvan::Game::Earlier
