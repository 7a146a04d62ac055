/*
 * Shows short messages by adding entries made from _source below the owner's node, with a minimum
 * time between two of them.
 */
#include "game/screens/Annotation.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/widgets/CultureTextWidget.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(Annotation) {
    ZORVAN_OPTIONAL(_speed);
    ZORVAN_METHODS(Kill);
}
ZORVAN_RECORD(AnnotationCreater, _source, _owner);

// A call before guardEnd is dropped and not shown later.
void AnnotationCreater::Pop(const std::string& argument) {
    if (!_source || !_owner || Time::GetNow() < guardEnd) return;
    Annotation& toast = Widgets::AddEntry(_source, &_owner->GetNode());
    // Removes entries that have become null, so that the list doesn't grow with every message.
    std::erase(annotationList, nullptr);
    annotationList.push_back(&toast);
    if (auto* animator = toast.GetNode().GetBelow<Animator>()) animator->SetFloat(ScreenAnimation::speed, toast._speed);
    // The entry needs a CultureTextWidget only if there is an argument to fill in.
    if (!argument.empty()) toast.GetNode().GetBelow<CultureTextWidget>()->Fill(argument);
    guardEnd = Time::GetNow() + guardTimeOut;
}

} // namespace Zorvan::Game
