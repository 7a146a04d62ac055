#pragma once

#include <string>

#include "engine/core/Object.h"

namespace Zorvan {

class AnimationClip;
template<class R> class RecordBuilder;

/// A clip as controllers name it in their files. It is written out in place, {"frames": …, "events": […]}, or given by
/// one text: the path of a clip's own file, the pictures alone, or a plain name for an empty clip that is there to be
/// replaced.
struct ClipSource {
    std::string text;
    /// The clip that was written out in place, or null.
    Ptr<AnimationClip> clip;

    /// Returns the plain name, or an empty text for all other forms.
    std::string_view GetPlainName() const;
    /// Loads or makes the clip. One without a file of its own belongs to the file that names it, and has the given
    /// name.
    AnimationClip* Resolve(const std::string& file, const std::string& name) const;

    static void Describe(RecordBuilder<ClipSource>& record);
};

} // namespace Zorvan
