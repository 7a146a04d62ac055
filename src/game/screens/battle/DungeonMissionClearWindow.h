#pragma once

#include <vector>

#include "framework/texts/CultureText.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class AudioClip;
}

namespace Zorvan::Game {

class CommonItemChunk;
class DungeonStageLeaf;
class HeroItemWidgetStream;

/// Shows one thing that the hero carried at the end of a run: its icon, its name, and the number of its runes if it has
/// any.
class MissionClearItemBlank : public Widget {
    ZORVAN_CLASS(MissionClearItemBlank, Widget)
public:
    void Refresh() override;
    HeroItemWidgetStream* GetItem() const { return itemStream; }
    /// Sets the item that the slot shows, and redraws it.
    void SetItem(HeroItemWidgetStream* value);

private:
    Ptr<Image> iconImage, largeIconImage, iconBorder;
    Ptr<AnyLabel> titleLabel, affixCountLabel;
    Ptr<HeroItemWidgetStream> itemStream;
};

/// Shows in a row what the hero carried at the end of a run.
class MissionClearItemBagPanel : public Widget {
    ZORVAN_CLASS(MissionClearItemBagPanel, Widget)
public:
    void FillItems(const std::vector<CommonItemChunk*>& items, FProbe* probe);
    /// Adds a slot behind the others.
    void AddItem(HeroItemWidgetStream* item);

private:
    Ptr<Node> bagLayout;
    Ptr<MissionClearItemBlank> blankSource;
};

/// Ends a run, whether it was won or lost. It shows how far the hero came, what the hero carried, what was won for
/// good and some counsel for the next run. Its only button leads home.
class DungeonMissionClearWindow : public AnimateWindow {
    ZORVAN_CLASS(DungeonMissionClearWindow, AnimateWindow)
public:
    void Construct() override;
    using AnimateWindow::Open;
    /// Shows how the run ended. After a victory it also saves the player's best level.
    void Open(bool succeed);

    std::vector<CommonItemChunk*> GetEquipItems() const;
    std::vector<CommonItemChunk*> GetWandItems() const;
    /// Raises the best main level and the best sub level, each by itself, and saves them.
    void SaveBestDungeon();
    /// Lets the hero fly out and the screen turn black, and then calls ExitFinished.
    void ExitDungeon();
    void ExitFinished();

private:
    Ptr<MissionClearItemBagPanel> equipBagPanel, wandBagPanel;
    CultureText succeedTitleText, failedTitleText; ///< {0} is the name of the stage, and {1} the number of the room.
    Ptr<AudioClip> _succeedSound, _failedSound;
    Ptr<Node> _succeedEffect; ///< Shown after a victory.
    Ptr<AnyLabel> _counselLabel;
    /// What the player is told: after a victory, after a fall in the first stage, and after a fall in a later one.
    CultureText _succeedCounsel, _failedCounsel, _laterFailedCounsel;
    Ptr<AnyLabel> titleLabel;
    Ptr<Button> exitButton;
    bool missionSucceed = false;

    void ShowCounsel(const DungeonStageLeaf* stage);
    /// Shows what relics have given in this run, and each kind of material only once.
    void ShowRelics();
    void FadeOut();
};

} // namespace Zorvan::Game
