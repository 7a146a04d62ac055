#pragma once

#include <vector>

#include "tree/widget/WidgetRoot.h"

namespace Zorvan {
class Button;
}

namespace Zorvan::Game {

class WindowChunk;
class WindowRootBranch;

/// Lets any number of buttons close a window.
class CloseWindowBehavior : public SkillLeaf {
    ZORVAN_CLASS(CloseWindowBehavior, SkillLeaf)
public:
    /// Begins to listen to the buttons that were bound before.
    void Construct() override;
    void BindButton(Button* button);
    void BindButtons(const std::vector<Ptr<Button>>& buttons);
    WindowRootBranch* GetWindow() const;
    void CloseWindow();

private:
    std::vector<Ptr<Button>> closeButtonList;
};

/// Opens and closes a window by showing and hiding its object. Concrete windows add animation and bind their buttons.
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

/// The object of a window. It gathers its branches when it is created; the HUD that owns it constructs it later.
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
