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

/// One entry of a dial of levels.
class DungeonLevelText : public Runtime::Widget {
    ZORVAN_CLASS(DungeonLevelText, Runtime::Widget)
public:
    void Init();
    void Refresh() override;

    const std::string& GetText() const;
    void SetText(std::string value);
    bool IsSelected() const { return selectionState; }
    void SetSelected(bool value);
    /// What is not valid is dimmed.
    bool IsValid() const { return validState; }
    void SetValid(bool value);

private:
    Color _selectionColor, defaultColor;
    Ptr<AnyLabel> textWidget;
    bool selectionState = true, validState = true;
};

/// A dial of the main levels or of the sub levels. Its entries are the children of its list.
class DungeonLevelListView : public Runtime::Widget {
    ZORVAN_CLASS(DungeonLevelListView, Runtime::Widget)
public:
    void Init(SelectDungeonWindow* window);
    /// An entry passes the middle, and the dial comes to rest on one.
    void SnapChanged(int index);
    void SnapSelected(int index);
    /// Turns the dial to an entry at once.
    void Select(int index);
    void ResetFilter();
    /// Dims the entries from that number on, and keeps the dial from resting on them.
    void SetValidBase(int validCount);
    /// The nearest entry for an index outside the list.
    DungeonLevelText& GetLevelText(int index) const;

private:
    Ptr<SnapList> _scrollSnap;
    /// With the table it lists main levels, else these texts as sub levels.
    Ptr<RoleCultivationLevelData> _mainLevelData;
    Ptr<PropertyTextList> _subLevelData;

    Ptr<SelectDungeonWindow> selectDungeonWindow;
    std::vector<Ptr<DungeonLevelText>> _levelList;

    int Clamp(int index) const;
};

/// Where the level of the next run is chosen and the run begins. It takes input from its first frame on, so its
/// animated node has no canvas group.
class SelectDungeonWindow : public AnimateWindow {
    ZORVAN_CLASS(SelectDungeonWindow, AnimateWindow)
public:
    void Construct() override;
    void Open() override;
    void OpenFinished() override {}
    /// Refused while the window still moves.
    void Close() override;
    void CloseFinished() override { CloseFinishedRoot(); }
    /// Gives the avatar back to the office.
    void CloseFinishedRoot();

    /// Stores the chosen pair and enters the dungeon.
    void StartBattleRoot();

    void SetMainLevel(int level, const std::string& text);
    void SetSubLevel(int level, const std::string& text);
    void SetMainLevelText(const std::string& text);
    void SetSubLevelText(const std::string& text);
    /// A dial calls it when another entry passes its middle.
    virtual void OnDialTurned() {}

    /// The office that opened it, and that is told when it has closed.
    Ptr<OfficeLeaf> officePointer;

protected:
    Ptr<DungeonLevelListView> _mainLevelList, _subLevelList;

    /// Shows the window with its dials at the given levels.
    void OpenAt(int mainLevel, int subLevel);
    /// Stores the chosen levels and begins the run. It is called only once.
    virtual void EnterDungeon(int mainLevel, int subLevel);

private:
    Ptr<AnyLabel> bestMainLevelText, bestSubLevelText;
    Ptr<Button> _startBattleButton;
    Ptr<AnyLabel> _mainLevelText, _subLevelText;
    /// Takes the name of a main level.
    Runtime::CultureText _mainLevelFormat;
    Ptr<AudioClip> _openSound;

    int currentMainLevel = 0, currentSubLevel = 0;
    bool isStarting = false;
};

} // namespace Zorvan::Game
