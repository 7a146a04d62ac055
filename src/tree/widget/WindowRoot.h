#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
class AnyLabel;
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class WindowChunk;

/// What is shown over a scene: it owns and constructs the windows.
class HUDLeaf : public SkillLeaf {
    ZORVAN_CLASS(HUDLeaf, SkillLeaf)
};
class EngineHUDChunk : public Chunk {
    ZORVAN_CLASS(EngineHUDChunk, Chunk)
};
class EngineWidgetBranch : public SkillBranch {
    ZORVAN_CLASS(EngineWidgetBranch, SkillBranch)
};
class WidgetChildChunk : public Chunk {
    ZORVAN_CLASS(WidgetChildChunk, Chunk)
};

/// A label with the text that it shows in the player's language.
struct CultureTextWidgetDefine {
    Ptr<AnyLabel> textBlock;
    CultureText cultureText;
    static void Describe(RecordBuilder<CultureTextWidgetDefine>& record);
};
struct CultureLabelDefine {
    std::vector<CultureTextWidgetDefine> labels;
    static void Describe(RecordBuilder<CultureLabelDefine>& record);
};

/// Writes the texts into a widget's labels.
class CultureLabelBehavior : public SkillLeaf {
    ZORVAN_CLASS(CultureLabelBehavior, SkillLeaf)
public:
    void Localize();
    const CultureLabelDefine* cultureLabelData = nullptr;
};

/// The root of a part of a screen. It writes the texts into its labels when it is constructed.
class WidgetRootBranch : public SkillRootBranch {
    ZORVAN_CLASS(WidgetRootBranch, SkillRootBranch)
public:
    void Construct() override;

private:
    CultureLabelDefine cultureLabel;
    CultureLabelBehavior* cultureLabelBehavior = New<CultureLabelBehavior>();
};

class WindowRootBranch;

/// Lets any number of buttons close a window.
class CloseWindowBehavior : public SkillLeaf {
    ZORVAN_CLASS(CloseWindowBehavior, SkillLeaf)
public:
    /// Listens to the buttons that were bound before.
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
    void Construct() override;
    virtual void Open(FProbe* probe = nullptr);
    virtual void Close(FProbe* probe = nullptr);
    WindowChunk* GetWindowChunk() const;
    void SetWindowChunk(WindowChunk* value);
    CloseWindowBehavior* GetCloseWindowBehavior() const { return closeWindowBehavior; }

private:
    Ptr<WindowChunk> thisChunk;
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
