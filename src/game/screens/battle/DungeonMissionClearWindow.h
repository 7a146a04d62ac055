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

/// Shows one item that the hero had at the end of a run: its icon, its name and the number of its runes.
class MissionClearItemBlank : public Widget {
    ZORVAN_CLASS(MissionClearItemBlank, Widget)
public:
    void Refresh() override;
    HeroItemWidgetStream* GetItem() const { return itemStream; }
    /// Sets the item that the slot shows, and refreshes the slot.
    void SetItem(HeroItemWidgetStream* value);

private:
    Ptr<Image> iconImage, largeIconImage, iconBorder;
    Ptr<AnyLabel> titleLabel, affixCountLabel;
    Ptr<HeroItemWidgetStream> itemStream;
};

/// Shows a row with the items that the hero had at the end of a run.
class MissionClearItemBagPanel : public Widget {
    ZORVAN_CLASS(MissionClearItemBagPanel, Widget)
public:
    void FillItems(const std::vector<CommonItemChunk*>& items, FProbe* probe);

private:
    Ptr<Node> bagLayout;
    Ptr<MissionClearItemBlank> blankSource;
};

/// The window at the end of a run, whether it was won or lost. It shows the hero's items, and its only button leads
/// home.
class DungeonMissionClearWindow : public AnimateWindow {
    ZORVAN_CLASS(DungeonMissionClearWindow, AnimateWindow)
public:
    void Construct() override;
    using AnimateWindow::Open;
    /// Shows whether the run was won, and closes the pause menu. After a victory in the last stage, also calls
    /// SaveBestDungeon.
    void Open(bool succeed);

    std::vector<CommonItemChunk*> GetEquipItems() const;
    std::vector<CommonItemChunk*> GetWandItems() const;
    /// If the main level of this run is higher than the player's best main level, replaces the best one. Does the same
    /// with the sub-level. Then saves the best levels.
    void SaveBestDungeon();
    /// Plays the hero's flight out of the room and makes the screen black. Then calls ExitFinished.
    void ExitDungeon();
    void ExitFinished();

private:
    Ptr<MissionClearItemBagPanel> equipBagPanel, wandBagPanel;
    CultureText succeedTitleText, failedTitleText;
    Ptr<AudioClip> _succeedSound, _failedSound;
    Ptr<Node> _succeedEffect; ///< Shown after a victory.
    Ptr<AnyLabel> titleLabel;
    Ptr<Button> exitButton;
    bool missionSucceed = false;

    void FadeOut();
};

} // namespace Zorvan::Game
