/*
 * Decides whether the interaction button accepts a step of a lesson, uses the interactor at which
 * the role stands, or does nothing. Use picks the button out by its id, and UseInteractiveButton
 * tells a new press from a held one by frame numbers. SetInteractor keeps the target of Interact
 * and tells subclasses when it changes.
 */
#include "game/player/CommonInput.h"

#include "engine/scene/Time.h"
#include "engine/ui/Veil.h"
#include "game/common/RuntimeConstant.h"
#include "game/dungeon/gadgets/Interactor.h"
#include "game/screens/UserGuideWindow.h"
#include "game/shell/CommonGameMode.h"

namespace Zorvan::Game {

void CommonInputLeaf::Construct() {
    PlayerInputLeaf::Construct();
    // The size before the button is added is the index it gets.
    interactiveButtonId = static_cast<int>(buttonList.size());
    buttonList.emplace_back(RuntimeConstant::Input::interactive);
}

void CommonInputLeaf::Use(FPlayerInputProbeContext* context) {
    if (context->buttonIdValue == interactiveButtonId) UseInteractiveButton(context);
}

void CommonInputLeaf::UseInteractiveButton(FProbe* probe) {
    // A gap in the frames means a new press. If heldFrame was 41 and the frame is 42, the button
    // is still held; if it was 40, the press is new.
    const bool isNewPress = std::exchange(heldFrame, Time::GetFrame()) + 1 != Time::GetFrame();
    if (isNewPress) isPressTaken = false;
    if (isPressTaken) return;
    const bool isCovered = Veil::IsAnyShown();
    // Set before the pause check, so that a press begun under a window cannot reach the interactor
    // if the window closes while the button is still held.
    isPressTaken = isCovered;
    if (Time::GetScale() == 0) return;

    // If a lesson waits for its accept button, this press accepts one step of the lesson. It must not also open the
    // chest at which the role stands.
    const CommonGameModeBranch* mode = CommonGameModeBranch::Get();
    UserGuideMaskPanel* lesson = mode ? mode->GetGuidePanel() : nullptr;
    if (lesson && (isCovered ? lesson->IsAcceptReachable() : lesson->IsAcceptOffered())) {
        isPressTaken = true;
        lesson->Accept();
    } else if (!isCovered) {
        Interact(probe);
    }
}

Vec2 CommonInputLeaf::GetSteering(const FPlayerInputProbeContext& context) {
    return Veil::IsAnyShown() ? Vec2(0) : context.inputAxisVector;
}

void CommonInputLeaf::Interact(FProbe* probe) {
    if (CommonInteractorLeaf* current = GetInteractor()) current->Interact(probe);
}

CommonInteractorLeaf* CommonInputLeaf::GetInteractor() const {
    return interactor && !interactor->IsCleared() ? interactor.Get() : nullptr;
}

void CommonInputLeaf::SetInteractor(CommonInteractorLeaf* value) {
    if (interactor == value) return;
    // A cleared interactor counts as null.
    if (value && !value->IsCleared()) {
        interactor = value;
        // Comes after the assignment, because HeroInputLeaf reads GetInteractor in this call.
        InteractiveEnabled(true);
    } else {
        InteractiveEnabled(false);
        interactor = nullptr;
    }
}

} // namespace Zorvan::Game
