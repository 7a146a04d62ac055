#pragma once

#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class AnyLabel;
class AudioClip;
class Button;
class SnapList;
} // namespace Zorvan

namespace Zorvan::Game {

class OfficeLeaf;
class PropertyTextList;
class RoleCultivationLevelData;
class SelectDungeonWindow;

/// Shows one level on a dial.
class DungeonLevelText : public Runtime::Widget {
    ZORVAN_CLASS(DungeonLevelText, Runtime::Widget)
public:
    void Init();
    void Refresh() override;

    const std::string& GetText() const;
    void SetText(std::string value);
    bool IsSelected() const { return selectionState; }
    void SetSelected(bool value);
    /// A level that cannot be chosen is dimmed.
    bool IsValid() const { return validState; }
    void SetValid(bool value);

private:
    Color _selectionColor, defaultColor;
    Ptr<AnyLabel> textWidget;
    bool selectionState = true, validState = true;
};

/// Lets the player turn a dial to a main level or to a sub level. Its entries are the children of its list.
class DungeonLevelListView : public Runtime::Widget {
    ZORVAN_CLASS(DungeonLevelListView, Runtime::Widget)
public:
    void Init(SelectDungeonWindow* window);
    /// These run when an entry passes the middle, and when the dial comes to rest on one.
    void SnapChanged(int index);
    void SnapSelected(int index);
    /// Turns the dial to an entry at once.
    void Select(int index);
    void ResetFilter();
    /// Dims the entries from this index on, and keeps the dial from resting on them.
    void SetValidBase(int validCount);
    /// Returns the nearest entry if the index is outside the list.
    DungeonLevelText& GetLevelText(int index) const;

private:
    Ptr<SnapList> _scrollSnap;
    Ptr<RoleCultivationLevelData> _mainLevelData; ///< Set for a dial of main levels.
    Ptr<PropertyTextList> _subLevelData;          ///< The names of the sub levels, for a dial of those.

    Ptr<SelectDungeonWindow> selectDungeonWindow;
    std::vector<Ptr<DungeonLevelText>> _levelList;

    int Clamp(int index) const;
};

/// Lets the player choose the level of the next run, and begins it. The window takes input from its first frame on, so
/// its animated node has no CanvasGroup.
class SelectDungeonWindow : public AnimateWindow {
    ZORVAN_CLASS(SelectDungeonWindow, AnimateWindow)
public:
    /// The office at which the window was opened, which hears when it has closed. May be null.
    Ptr<OfficeLeaf> officePointer;

    void Construct() override;
    void Open() override;
    void OpenFinished() override {}
    /// Does nothing while the window moves.
    void Close() override;
    void CloseFinished() override { CloseFinishedRoot(); }
    /// Also lets the avatar leave the office.
    void CloseFinishedRoot();

    /// Stores the selected levels and enters the dungeon.
    void StartBattleRoot();

    void SetMainLevel(int level, const std::string& text);
    void SetSubLevel(int level, const std::string& text);
    void SetMainLevelText(const std::string& text);
    void SetSubLevelText(const std::string& text);
    /// Runs when another entry of a dial passes its middle.
    virtual void OnDialTurned() {}

protected:
    Ptr<DungeonLevelListView> _mainLevelList, _subLevelList;

    /// Shows the window with its dials at the given levels.
    void OpenAt(int mainLevel, int subLevel);
    /// Stores the chosen levels and begins the run. It is called only once.
    virtual void EnterDungeon(int mainLevel, int subLevel);

private:
    /// Hidden together with their parents until a level above the first was won.
    Ptr<AnyLabel> bestMainLevelText, bestSubLevelText;
    Ptr<Button> _startBattleButton;
    Ptr<AnyLabel> _mainLevelText, _subLevelText;
    Runtime::CultureText _mainLevelFormat; ///< Its placeholder takes the name of a main level.
    Ptr<AudioClip> _openSound;

    int currentMainLevel = 0, currentSubLevel = 0;
    bool isStarting = false;
};

} // namespace Zorvan::Game
