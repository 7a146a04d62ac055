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

    /// If the source is only the name of an empty clip, returns this name. Otherwise returns an empty text.
    std::string_view GetPlainName() const;
    /// Loads or creates the clip. If the clip has no file of its own, it gets the given name and a path inside `file`,
    /// the file of the controller.
    AnimationClip* Resolve(const std::string& file, const std::string& name) const;

    static void Describe(RecordBuilder<ClipSource>& record);
};

} // namespace Zorvan
