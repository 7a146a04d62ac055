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

/// Shows one level of the dungeon as an entry of a dial.
class DungeonLevelText : public Runtime::Widget {
    ZORVAN_CLASS(DungeonLevelText, Runtime::Widget)
public:
    void Init();
    void Refresh() override;

    const std::string& GetText() const;
    void SetText(std::string value);
    bool IsSelected() const { return selectionState; }
    void SetSelected(bool value);
    /// Returns false for a level that the player cannot choose. Such a level is dimmed.
    bool IsValid() const { return validState; }
    void SetValid(bool value);

private:
    Color _selectionColor, defaultColor;
    Ptr<AnyLabel> textWidget;
    bool selectionState = true, validState = true;
};

/// A dial with which the player chooses a main level or a sub-level. Its entries are the child nodes of its list.
class DungeonLevelListView : public Runtime::Widget {
    ZORVAN_CLASS(DungeonLevelListView, Runtime::Widget)
public:
    void Init(SelectDungeonWindow* window);
    /// Called when another entry reaches the center of the dial.
    void SnapChanged(int index);
    /// Called when the dial stops at an entry.
    void SnapSelected(int index);
    /// Moves this dial to the entry with the given index at once, without an animation.
    void Select(int index);
    /// If this dial still turns, moves it at once to the entry at which it would have stopped.
    void Settle();
    void ResetFilter();
    /// Enables the first `validCount` entries and disables all others. Disabled entries are dimmed, and the dial cannot
    /// stop at them.
    void SetValidBase(int validCount);
    /// Returns the entry with the given index. If there is none, returns the nearest entry.
    DungeonLevelText& GetLevelText(int index) const;

private:
    Ptr<SnapList> _scrollSnap;
    Ptr<RoleCultivationLevelData> _mainLevelData; ///< The main levels. Null if this list shows sub-levels.
    Ptr<PropertyTextList> _subLevelData;          ///< The names of the sub-levels. Null if this list shows main levels.

    Ptr<SelectDungeonWindow> selectDungeonWindow;
    std::vector<Ptr<DungeonLevelText>> _levelList;

    int Clamp(int index) const;
};

/// The window where the player chooses the level of the next run and starts it. The player can already use it while it
/// is opening. So the node of its animator must have no CanvasGroup, which would block the input.
class SelectDungeonWindow : public AnimateWindow {
    ZORVAN_CLASS(SelectDungeonWindow, AnimateWindow)
public:
    /// The object at home that opened the window. It is notified when the window has closed. May be null.
    Ptr<OfficeLeaf> officePointer;

    void Construct() override;
    void Open() override;
    void OpenFinished() override {}
    /// Closes the window. Does nothing while the window is opening or closing, or after the player has started the run.
    void Close() override;
    void CloseFinished() override { CloseFinishedRoot(); }
    /// Called when the window has closed. Also ends the lord's visit at the office.
    void CloseFinishedRoot();

    /// Stores the selected levels and enters the dungeon.
    void StartBattleRoot();

    void SetMainLevel(int level, const std::string& text);
    void SetSubLevel(int level, const std::string& text);
    void SetMainLevelText(const std::string& text);
    void SetSubLevelText(const std::string& text);
    /// Called when another entry reaches the center of one of the dials.
    virtual void OnDialTurned() {}

protected:
    Ptr<DungeonLevelListView> _mainLevelList, _subLevelList;

    /// Opens the window with the given levels selected.
    void OpenAt(int mainLevel, int subLevel);
    /// Stores the chosen levels and starts the run. Called once, when the player presses the start button.
    virtual void EnterDungeon(int mainLevel, int subLevel);

private:
    Ptr<AnyLabel> bestMainLevelText, bestSubLevelText;
    Ptr<Button> _startBattleButton;
    Ptr<AnyLabel> _mainLevelText, _subLevelText;
    Runtime::CultureText _mainLevelFormat; ///< A text with a placeholder for the name of a main level.
    Ptr<AudioClip> _openSound;

    int currentMainLevel = 0, currentSubLevel = 0;
    bool isStarting = false;
};

} // namespace Zorvan::Game
