/*
 * Puts replacements over the clips of another controller, stored by clip index. OnLoaded first
 * makes sure that the chain of bases ends, then resolves the clips of the file by name. GetClip
 * looks for a replacement here, then in the overrides below, and at last takes the clip of the
 * StateController.
 */
#include "engine/animation/OverrideController.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/StateController.h"
#include "engine/content/FieldReport.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan {

ZORVAN_FIELDS(OverrideController, base, clips);

// Follows the bases until there is none or this controller comes up again, as when A stands on B
// and B on A.
bool OverrideController::StandsOnItself() const {
    const auto* below = Cast<OverrideController>(base);
    while (below && below != this) below = Cast<OverrideController>(below->base);
    return below != nullptr;
}

void OverrideController::OnLoaded() {
    if (StandsOnItself()) {
        // Breaks the ring, since GetReplacement would otherwise call itself without end.
        base = nullptr;
        return Log::Error(GetPath(), ": base: the controller stands on itself");
    }
    const StateController* states = GetStates();
    if (!states) return Log::Error(GetPath(), ": base: expected the path of a controller");
    for (const auto& [name, source] : clips) {
        const int place = states->FindClip(name);
        if (place >= 0) {
            SetReplacement(place, source.Resolve(GetPath(), name));
            continue;
        }
        std::string names;
        for (const std::string& known : states->GetClipNames()) names += (names.empty() ? "" : ", ") + known;
        // Only this name is skipped; the loop goes on with the others.
        Log::Error(FindPlace(*this, name), ": clips: the base has no clip \"", name, "\"; it has: ", names);
    }
}

// A null entry counts as no replacement, so an override below can still supply one.
AnimationClip* OverrideController::GetReplacement(int place) const {
    const auto index = static_cast<std::size_t>(place);
    if (index < replacements.size() && replacements[index]) return replacements[index];
    const auto* below = Cast<OverrideController>(base.Get());
    return below ? below->GetReplacement(place) : nullptr;
}

void OverrideController::SetReplacement(int place, AnimationClip* replacement) {
    const auto index = static_cast<std::size_t>(place);
    // Indexes that are skipped when the list grows stay without a replacement.
    if (index >= replacements.size()) replacements.resize(index + 1);
    replacements[index] = replacement;
}

// GetStates must not be null if the clip has no replacement.
AnimationClip* OverrideController::GetClip(int place) const {
    AnimationClip* replacement = GetReplacement(place);
    return replacement ? replacement : GetStates()->GetClip(place);
}

std::vector<OverrideController::Pair> OverrideController::GetOverrides() const {
    std::vector<Pair> overrides;
    if (!GetStates()) return overrides;
    // The size of `overrides` before each addition is the index of the clip. The second part of a
    // pair is null if nothing replaces the clip.
    for (AnimationClip* clip : GetStates()->GetClips())
        overrides.emplace_back(clip, GetReplacement(static_cast<int>(overrides.size())));
    return overrides;
}

void OverrideController::SetOverrides(const std::vector<Pair>& overrides) {
    if (!GetStates()) return;
    // Clips are compared with those of the StateController, not with replacements from below. A
    // clip that is used at several indexes is replaced at each of them.
    const std::vector<AnimationClip*> originals = GetStates()->GetClips();
    for (const auto& [clip, replacement] : overrides)
        for (std::size_t place = 0; place < originals.size(); ++place)
            if (clip && clip.Get() == originals[place]) SetReplacement(static_cast<int>(place), replacement);
}

// An unknown name is ignored. A null `replacement` removes the one set here.
void OverrideController::SetOverride(std::string_view name, AnimationClip* replacement) {
    const StateController* states = GetStates();
    const int place = states ? states->FindClip(name) : -1;
    if (place >= 0) SetReplacement(place, replacement);
}

} // namespace Zorvan
