#pragma once

#include "engine/core/Event.h"
#include "framework/texts/CultureText.h"
#include "game/screens/Screens.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

class AnimationNotify;
class AnimatorLeaf;
class CommonInteractorLeaf;
class InteractiveButton;
class InteractorWidgetStream;
class ItemDescriptionText;

/// Slides in when a chest, a gate or an office comes within reach, says what it is, and carries the button that uses
/// it. The owner activates the panel before each SetInteractor. The panel hides itself when it has slid out.
class InteractorDescribePanel : public Widget, public ITimeFinishPlayable {
    ZORVAN_CLASS(InteractorDescribePanel, Widget)
public:
    InteractorDescribePanel();

    void Construct() override;
    /// Hides the button while a lesson has one, since a press of the key then goes to the lesson.
    void OnLateFrame() override;
    void Refresh() override;
    void Finish(FProbe* probe = nullptr) override;
    void Init(FProbe* probe = nullptr);

    CommonInteractorLeaf* GetInteractor() const { return interactorPointer; }
    /// Pass null to slide the panel out.
    void SetInteractor(CommonInteractorLeaf* value);
    Event<>& OnInteract();
    InteractiveButton* GetInteractiveButton() const { return interactiveButton; }
    void PlaySlideInEffect();
    void PlaySlideOutEffect();

protected:
    InteractorWidgetStream* describeStreamLeaf;

private:
    /// Has the state "Appear" and the parameter "disappear". The clip that slides out ends with a call of NotifyFinish.
    Ptr<Animator> slidePlayer;
    Ptr<InteractiveButton> interactiveButton;
    AnimatorLeaf* animatorLeaf;
    Ptr<AnimationNotify> slideNotify;
    Ptr<CommonInteractorLeaf> interactorPointer;
    /// True until the panel slides out, even if the interactor is gone by then.
    bool isDescribing = false;
};

/// Describes chests and gates in the dungeon. It also lists what helps and what harms the hero behind a gate.
class DungeonInteractorDescribePanel : public InteractorDescribePanel {
    ZORVAN_CLASS(DungeonInteractorDescribePanel, InteractorDescribePanel)
public:
    void Refresh() override;

private:
    Ptr<AnyLabel> titleLabel, useLabel;
    CultureText enterText, openText; ///< What the button says at a gate, and at a chest.
    Ptr<Node> articleListView;
    Ptr<ItemDescriptionText> articleLabelSource, subArticleLabelSource;
};

/// Describes an office at home with a title and one text.
class HomeInteractorDescribePanel : public InteractorDescribePanel {
    ZORVAN_CLASS(HomeInteractorDescribePanel, InteractorDescribePanel)
public:
    void Refresh() override;

private:
    Ptr<AnyLabel> titleLabel, articleLabel;
};

} // namespace Zorvan::Game
