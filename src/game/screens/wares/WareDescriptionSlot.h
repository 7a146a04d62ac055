#pragma once

#include <string>

#include "framework/widgets/Widget.h"
#include "game/screens/OlderLayer.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class CultivateItemChunk;
class CultivateItemWidgetStream;
class WareLevelNameDefinition;
class WarePropertyView;
class WareQualityNameDefinition;
class WareSlot;

/// The head of an item's details: its tile, title, level, career and main property, and the button that locks it.
class WareDescriptionSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionSlot, Runtime::Widget)
public:
    void Init(WarePropertyView* propertyView);
    void RefreshRoot();

    // Both setters redraw.

    CultivateItemWidgetStream* GetSerializer() const { return serializerHandle; }
    void SetSerializer(CultivateItemWidgetStream* value);
    CultivateItemChunk* GetItemChunk() const;
    void SetItemChunk(CultivateItemChunk* item);

    void SetMainProperty(std::string text);
    /// Locks or unlocks the item and saves that.
    void ChangeLock();

private:
    Ptr<WareSlot> _wareSlot;
    Ptr<AnyLabel> _title, _mainDescriptionText;
    /// What lies around the lock button, and around the level.
    Ptr<Node> _mainIconLayout, _levelIconLayout;
    /// Takes the names of main and sub level.
    Ptr<Runtime::CultureTextWidget> _levelDescription;
    Ptr<Image> _classIcon, _lockIcon;
    Ptr<WareQualityNameDefinition> _wareQualityNameDefinition;
    Ptr<WareLevelNameDefinition> _levelNameDefinition;
    Ptr<Sprite> _lockIconSprite, _unlockIconSprite;
    Ptr<Button> _lockButton;

    Ptr<CultivateItemWidgetStream> serializerHandle;
    Ptr<WarePropertyView> warePropertyView;

public:
    // The older layer of the game defines these.
    void InitDict();
    void SetWare(Ware* value);
    void SetSource(WareSource* source, int count);
    void SetPromoSkillGroup(PromoSkillGroup* value);
    void SetClassName(ClassSkillTree* skillTree);
    Ptr<WareSlot> _roleSkillSlot;
    Ptr<Ware> _ware;
    Ptr<WareSource> _source;
    Ptr<PromoSkillGroup> _promoSkillGroup;
    int _sourceCount = 0;
};

} // namespace Zorvan::Game
