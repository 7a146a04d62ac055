/*
 * Fills a panel from the descriptor of an interactor and drives its slide animation. SetInteractor
 * clears the shared describeStreamLeaf, lets the descriptor write into it, starts the slide and
 * calls Refresh, whose overrides copy the stream into the labels. Construct must run before Init,
 * because it finds the slideNotify whose executor reports the end of a slide to Finish.
 */
#include "game/screens/InteractorDescribePanel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/gadgets/InteractorDescriptor.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/home/InteractiveButton.h"
#include "game/shell/AssetRegistry.h"
#include "game/shell/CommonGameMode.h"
#include "tree/model/AnimationNotify.h"
#include "tree/model/AnimatorLeaf.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(InteractorDescribePanel) { ZORVAN_REQUIRED(slidePlayer, interactiveButton); }
ZORVAN_DESCRIBE(DungeonInteractorDescribePanel) {
    ZORVAN_REQUIRED(titleLabel, useLabel, articleListView, articleLabelSource, subArticleLabelSource);
    ZORVAN_OPTIONAL(enterText, openText);
}
ZORVAN_DESCRIBE(HomeInteractorDescribePanel) { ZORVAN_REQUIRED(titleLabel, articleLabel); }

InteractorDescribePanel::InteractorDescribePanel()
    : describeStreamLeaf(New<InteractorWidgetStream>()), animatorLeaf(New<AnimatorLeaf>()) {}

void InteractorDescribePanel::Construct() {
    Widget::Construct();
    animatorLeaf->playerObject = slidePlayer;
    slideNotify = slidePlayer->Get<AnimationNotify>();
    if (!slideNotify) return;
    slideNotify->GetExecutor()->BindFinishTimer(this);
    slideNotify->GetExecutor()->Construct();
}

void InteractorDescribePanel::Init(FProbe* probe) {
    interactiveButton->Init();
    if (slideNotify) slideNotify->GetExecutor()->Init(probe);
}

void InteractorDescribePanel::OnLateFrame() {
    const CommonGameModeBranch* mode = CommonGameModeBranch::Get();
    const UserGuideMaskPanel* lesson = mode ? mode->GetGuidePanel() : nullptr;
    // Without a game mode or a guide panel, isDescribing alone decides. This runs every late
    // frame, so it overrides what the slide effects set.
    Widgets::SetShown(interactiveButton, isDescribing && !(lesson && lesson->IsAcceptOffered()));
}

Event<>& InteractorDescribePanel::OnInteract() { return interactiveButton->GetButton()->onClick; }

void InteractorDescribePanel::SetInteractor(CommonInteractorLeaf* value) {
    // A cleared interactor counts as none, so the panel slides out for it too.
    if (value && value->IsCleared()) value = nullptr;
    if (!value) {
        // An open panel slides out. A panel that is already sliding out continues. A closed panel must be hidden
        // again, because the owner makes the panel visible before each call.
        if (std::exchange(isDescribing, false))
            PlaySlideOutEffect();
        else if (slidePlayer->GetFloat(ScreenAnimation::disappear) == 0)
            Finish();
        // Forgetting the interactor lets the same one be described again later. Otherwise the
        // comparison below would return early.
        interactorPointer = nullptr;
        describeStreamLeaf->Clear();
        return;
    }
    // A repeated call with the same interactor neither restarts the slide nor reads its
    // description again.
    if (interactorPointer == value) return;
    interactorPointer = value;
    isDescribing = true;
    describeStreamLeaf->Clear();
    if (InteractorDescriptorLeaf* descriptor = value->GetDescriptor()) descriptor->Describe(describeStreamLeaf);
    PlaySlideInEffect();
    Refresh();
}

void InteractorDescribePanel::PlaySlideInEffect() {
    animatorLeaf->Set(ScreenAnimation::disappear, false);
    animatorLeaf->Replay(ScreenAnimation::appear);
    Widgets::SetShown(interactiveButton, true);
}

void InteractorDescribePanel::PlaySlideOutEffect() {
    // SetInteractor reads this parameter back. While it is nonzero, another call with null does
    // not cut the slide short.
    animatorLeaf->Set(ScreenAnimation::disappear, true);
    Widgets::Hide(interactiveButton);
}

void InteractorDescribePanel::Finish(FProbe*) { GetNode().SetActive(false); }

// The overrides call this first and then fill their own labels. It needs the stream to be filled
// already.
void InteractorDescribePanel::Refresh() {
    Widget::Refresh();
    interactiveButton->SetButtonIcon(describeStreamLeaf->buttonIconSprite);
}

void DungeonInteractorDescribePanel::Refresh() {
    InteractorDescribePanel::Refresh();
    titleLabel->SetText(describeStreamLeaf->titleString);
    // Any interactor that is not a GateLeaf gets openText.
    useLabel->SetText((Cast<GateLeaf>(GetInteractor()) ? enterText : openText).GetText());
    Widgets::DestroyChildren(articleListView);
    // AddEntry appends, so the main text must be added before the loop to stand above the single
    // articles.
    Widgets::AddEntry(articleLabelSource, articleListView).SetText(describeStreamLeaf->articleString);
    for (const TeamArticle& article : describeStreamLeaf->articleList) {
        ItemDescriptionText& line = Widgets::AddEntry(subArticleLabelSource, articleListView);
        line.SetText(article.text);
        line.SetColor(FAssetRegistryData::Get()._propertyTextDarkColorAsset->GetColor(article.team, article.elite));
    }
}

void HomeInteractorDescribePanel::Refresh() {
    InteractorDescribePanel::Refresh();
    titleLabel->SetText(describeStreamLeaf->titleString);
    articleLabel->SetText(describeStreamLeaf->articleString);
}

} // namespace Zorvan::Game
