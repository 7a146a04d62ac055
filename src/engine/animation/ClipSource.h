#pragma once

#include <string>

#include "engine/core/Object.h"

namespace Zorvan {

class AnimationClip;
template<class R> class RecordBuilder;

/// Describes a clip in the file of a controller: either by its fields, as in {"frames": …, "events": […]}, or by a
/// text. The text is the path of a clip file, a list of pictures, or the name of an empty clip that an
/// OverrideController replaces.
struct ClipSource {
    std::string text;
    /// The clip if the file gives its fields, otherwise null.
    Ptr<AnimationClip> clip;

    /// Returns the text if it is the name of an empty clip. Returns an empty text for all other forms.
    std::string_view GetPlainName() const;
    /// Loads or creates the clip. A clip that is not loaded from its own file gets the given name, and a path inside
    /// the given file.
    AnimationClip* Resolve(const std::string& file, const std::string& name) const;

    static void Describe(RecordBuilder<ClipSource>& record);
};

} // namespace Zorvan
