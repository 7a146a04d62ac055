#pragma once

#include <optional>

#include "earlier/Forward.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan {
class Font;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class PromoSkillGroup;

/// A tile that shows one object: a ware, a kind of ware with a number, a role, or the skill that a role's promotions
/// unlock.
class EarlierWareSlot : public WareSlot {
    ZORVAN_CLASS(EarlierWareSlot, WareSlot)
public:
    // At most one of the next four fields is set. Each setter clears the others and redraws the tile.
    Ptr<Ware> ware;
    Ptr<WareSource> source;
    Ptr<Role> role;
    Ptr<PromoSkillGroup> promoSkillGroup;
    int sourceCount = 0; ///< The number of wares that the tile shows if `source` is set.
    /// How many wares the player needs. The tile shows this number next to sourceCount, unless it is 0.
    int requireCount = 0;

    void SetWare(Ware* value);
    void SetSource(WareSource* value, int count) { SetSourceRequire(value, count, 0); }
    void SetSourceRequire(WareSource* value, int count, int require);
    void SetRole(Role* value);
    void SetPromoSkillGroup(PromoSkillGroup* value);

    void Refresh() override;
    bool IsFilled() const override { return ware || source || role || promoSkillGroup; }

private:
    /// The font and the color of the number on the tile while the player has too few wares. The color is used only if
    /// the font is null.
    Ptr<Font> _infoTextInvalidFont;
    Color _infoTextInvalidColor{1, 0, 0, 1};
    Ptr<Font> originInfoTextFont;
    /// The color that the number on the tile usually has. Empty until the tile first shows a number.
    std::optional<Color> originInfoTextColor;

    void Unbind();
    void RefreshWare();
    void RefreshSource();
    void RefreshRole();
    /// If isShort is true, shows the number on the tile in the font or the color that warns of too few wares. If
    /// isShort is false, shows the number as usual.
    void MarkShortfall(bool isShort);
};

} // namespace Zorvan::Game::Earlier
