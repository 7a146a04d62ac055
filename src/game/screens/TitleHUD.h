#pragma once

#include "framework/widgets/DynamicFontTextureRebuildTracker.h"
#include "game/screens/GameHUD.h"

namespace Zorvan::Game {

class PolicyWindow;
class TitleWindow;

/// Names the windows of the title scene, as the title's game mode authors them.
struct TitleHUDData : GameCanvasPropertyBase {
    Ptr<TitleWindow> titleWindow;
    Ptr<PolicyWindow> policyWindow;
    Ptr<DynamicFontTextureRebuildTracker> dynamicFontTextureRebuildTracker;
    Ptr<AnnouncementDialog> announcementDialog;

    AnnouncementDialog* GetAnnouncementDialog() const override { return announcementDialog; }

    static void Describe(RecordBuilder<TitleHUDData>& record);
};

/// The HUD of the title scene constructs that scene's windows. The game mode opens and closes them itself.
class TitleHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(TitleHUDLeaf, GameHUDLeaf)
public:
    /// Returns null in other scenes.
    static TitleHUDLeaf* Get();

    void Construct() override;

    const TitleHUDData* GetCanvas() const { return &canvasData; }
    void SetCanvas(const TitleHUDData& value) { canvasData = value; }

private:
    TitleHUDData canvasData;
};

} // namespace Zorvan::Game
