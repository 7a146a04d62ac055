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

/// A panel that describes the chest, gate or office near the hero, and has a button to use it. It slides in and out,
/// and hides itself when it has slid out. The owner must activate the panel before each call of SetInteractor.
class InteractorDescribePanel : public Widget, public ITimeFinishPlayable {
    ZORVAN_CLASS(InteractorDescribePanel, Widget)
public:
    InteractorDescribePanel();

    void Construct() override;
    /// Hides the button while a tutorial shows its own button. Both buttons have the same key, which then works only
    /// for the tutorial.
    void OnLateFrame() override;
    void Refresh() override;
    void Finish(FProbe* probe = nullptr) override;
    void Init(FProbe* probe = nullptr);

    CommonInteractorLeaf* GetInteractor() const { return interactorPointer; }
    /// Sets the object that the panel describes, and slides the panel in. Pass null to slide it out.
    void SetInteractor(CommonInteractorLeaf* value);
    Event<>& OnInteract();
    InteractiveButton* GetInteractiveButton() const { return interactiveButton; }
    void PlaySlideInEffect();
    void PlaySlideOutEffect();

protected:
    InteractorWidgetStream* describeStreamLeaf;

private:
    /// Slides the panel in and out. The animator's controller must have the state "Appear" and the parameter
    /// "disappear". The clip for sliding out must end with the event NotifyFinish.
    Ptr<Animator> slidePlayer;
    Ptr<InteractiveButton> interactiveButton;
    AnimatorLeaf* animatorLeaf;
    Ptr<AnimationNotify> slideNotify;
    Ptr<CommonInteractorLeaf> interactorPointer;
    /// True from the call of SetInteractor until the panel begins to slide out, even if the interactor is destroyed in
    /// between.
    bool isDescribing = false;
};

/// Describes chests and gates in the dungeon. For a gate, it also lists the advantages and dangers of the next room.
class DungeonInteractorDescribePanel : public InteractorDescribePanel {
    ZORVAN_CLASS(DungeonInteractorDescribePanel, InteractorDescribePanel)
public:
    void Refresh() override;

private:
    Ptr<AnyLabel> titleLabel, useLabel;
    CultureText enterText, openText; ///< The texts of the button at a gate and at a chest.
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
