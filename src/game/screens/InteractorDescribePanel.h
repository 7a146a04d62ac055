#pragma once

#include "engine/core/Event.h"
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
/// it. Its owner activates it before each SetInteractor; it hides itself when it has slid out.
class InteractorDescribePanel : public Widget, public ITimeFinishPlayable {
    ZORVAN_CLASS(InteractorDescribePanel, Widget)
public:
    InteractorDescribePanel();

    void Construct() override;
    void Refresh() override;
    void Finish(FProbe* probe = nullptr) override;
    void Init(FProbe* probe = nullptr);

    CommonInteractorLeaf* GetInteractor() const { return interactorPointer; }
    /// None slides the panel out.
    void SetInteractor(CommonInteractorLeaf* value);
    Event<>& OnInteract();
    InteractiveButton* GetInteractiveButton() const { return interactiveButton; }
    void PlaySlideInEffect();
    void PlaySlideOutEffect();

protected:
    InteractorWidgetStream* describeStreamLeaf;

private:
    /// Has the state "Appear" and the switch "disappear"; the clip that slides out ends with NotifyFinish.
    Ptr<Animator> slidePlayer;
    Ptr<InteractiveButton> interactiveButton;
    AnimatorLeaf* animatorLeaf;
    Ptr<AnimationNotify> slideNotify;
    Ptr<CommonInteractorLeaf> interactorPointer;
    /// Stays on when the interactor is gone without a word, so that the panel still slides out.
    bool isDescribing = false;
};

/// In the dungeon it also lists what helps and what harms behind a gate.
class DungeonInteractorDescribePanel : public InteractorDescribePanel {
    ZORVAN_CLASS(DungeonInteractorDescribePanel, InteractorDescribePanel)
public:
    void Refresh() override;

private:
    Ptr<AnyLabel> titleLabel;
    Ptr<Node> articleListView;
    Ptr<ItemDescriptionText> articleLabelSource, subArticleLabelSource;
};

/// At home a title and one text are enough.
class HomeInteractorDescribePanel : public InteractorDescribePanel {
    ZORVAN_CLASS(HomeInteractorDescribePanel, InteractorDescribePanel)
public:
    void Refresh() override;

private:
    Ptr<AnyLabel> titleLabel, articleLabel;
};

} // namespace Zorvan::Game
