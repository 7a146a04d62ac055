#pragma once

#include <vector>

#include "tree/widget/WidgetRoot.h"

namespace Zorvan {
class Button;
}

namespace Zorvan::Game {

class WindowChunk;
class WindowRootBranch;

/// Closes a window when one of its close buttons is pressed.
class CloseWindowBehavior : public SkillLeaf {
    ZORVAN_CLASS(CloseWindowBehavior, SkillLeaf)
public:
    /// Starts listening to all buttons that were added with BindButton.
    void Construct() override;
    void BindButton(Button* button);
    void BindButtons(const std::vector<Ptr<Button>>& buttons);
    WindowRootBranch* GetWindow() const;
    void CloseWindow();

private:
    std::vector<Ptr<Button>> closeButtonList;
};

/// Opens and closes a window by showing and hiding its object. Subclasses add animations and connect the buttons.
class WindowRootBranch : public WidgetRootBranch {
    ZORVAN_CLASS(WindowRootBranch, WidgetRootBranch)
public:
    Ptr<WindowChunk> thisChunk;

    void Construct() override;
    virtual void Open(FProbe* probe = nullptr);
    virtual void Close(FProbe* probe = nullptr);
    CloseWindowBehavior* GetCloseWindowBehavior() const { return closeWindowBehavior; }

private:
    CloseWindowBehavior* closeWindowBehavior = New<CloseWindowBehavior>();
};

/// The top component of a window. The HUD calls Construct when it sets up the window.
class WindowChunk : public Chunk {
    ZORVAN_CLASS(WindowChunk, Chunk)
public:
    void Construct() override;
    SkillRootBranch* GetSkillRootBranch() const override { return window; }
    WindowRootBranch* GetWindowBranch() const { return window; }

private:
    Ptr<WindowRootBranch> window;
};

} // namespace Zorvan::Game
