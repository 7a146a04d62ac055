#pragma once

#include <vector>

#include "framework/texts/CultureText.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game {

class CommonItemChunk;
class HeroItemWidgetStream;

/// One thing that the hero carried at the end: its icon, its name, and how many runes it bore.
class MissionClearItemBlank : public Widget {
    ZORVAN_CLASS(MissionClearItemBlank, Widget)
public:
    void Refresh() override;
    HeroItemWidgetStream* GetItem() const { return itemStream; }
    /// Redraws.
    void SetItem(HeroItemWidgetStream* value);

private:
    Ptr<Image> iconImage, largeIconImage, iconBorder;
    Ptr<AnyLabel> titleLabel, affixCountLabel;
    Ptr<HeroItemWidgetStream> itemStream;
};

/// A row of them.
class MissionClearItemBagPanel : public Widget {
    ZORVAN_CLASS(MissionClearItemBagPanel, Widget)
public:
    void FillItems(const std::vector<CommonItemChunk*>& items, FProbe* probe);

private:
    Ptr<Node> bagLayout;
    Ptr<MissionClearItemBlank> blankSource;
};

/// Ends a run, won or lost: it shows what the hero carried, and its one button leads home.
class DungeonMissionClearWindow : public AnimateWindow {
    ZORVAN_CLASS(DungeonMissionClearWindow, AnimateWindow)
public:
    void Construct() override;
    using AnimateWindow::Open;
    /// Winning the last stage also saves the level as the player's best.
    void Open(bool succeed);

    std::vector<CommonItemChunk*> GetEquipItems() const;
    std::vector<CommonItemChunk*> GetWandItems() const;
    /// The best main level and the best sub level are raised each by itself.
    void SaveBestDungeon();
    /// The hero flies out, the screen turns black, then comes ExitFinished.
    void ExitDungeon();
    void ExitFinished();

private:
    Ptr<MissionClearItemBagPanel> equipBagPanel, wandBagPanel;
    CultureText succeedTitleText, failedTitleText;
    Ptr<AudioClip> _succeedSound, _failedSound;
    /// Shown only after a victory.
    Ptr<Node> _succeedEffect;
    Ptr<AnyLabel> titleLabel;
    Ptr<Button> exitButton;
    bool missionSucceed = false;

    void FadeOut();
};

} // namespace Zorvan::Game
