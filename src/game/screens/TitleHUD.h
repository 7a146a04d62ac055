#pragma once

#include "framework/widgets/DynamicFontTextureRebuildTracker.h"
#include "game/screens/GameHUD.h"

namespace Zorvan::Game {

class PolicyWindow;
class TitleWindow;

/// The windows of the title screen. Content sets them in the game mode of this screen.
struct TitleHUDData : GameCanvasPropertyBase {
    Ptr<TitleWindow> titleWindow;
    Ptr<PolicyWindow> policyWindow;
    Ptr<DynamicFontTextureRebuildTracker> dynamicFontTextureRebuildTracker;
    Ptr<AnnouncementDialog> announcementDialog;

    AnnouncementDialog* GetAnnouncementDialog() const override { return announcementDialog; }

    static void Describe(RecordBuilder<TitleHUDData>& record);
};

/// The HUD of the title. It constructs the windows. The game mode opens and closes them.
class TitleHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(TitleHUDLeaf, GameHUDLeaf)
public:
    /// Returns the HUD of the title, or null in other scenes.
    static TitleHUDLeaf* Get();

    void Construct() override;

    const TitleHUDData* GetCanvas() const { return &canvasData; }
    void SetCanvas(const TitleHUDData& value) { canvasData = value; }

private:
    TitleHUDData canvasData;
};

} // namespace Zorvan::Game
