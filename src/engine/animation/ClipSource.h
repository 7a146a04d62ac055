#pragma once

#include <string>

#include "engine/core/Object.h"

namespace Zorvan {

class AnimationClip;
template<class R> class RecordBuilder;

/// Describes a clip in the file of a controller: either by its fields, as in {"frames": …, "events": […]}, or by a
/// text. The text is either a list of pictures, the path of a clip file, or the name of an empty clip that an
/// OverrideController replaces.
struct ClipSource {
    std::string text;
    /// The clip if the file describes it by fields such as "frames". Null if the file gives a text instead.
    Ptr<AnimationClip> clip;

    /// If the source consists only of a name, the clip is empty, and this function returns the name. Otherwise returns
    /// an empty text.
    std::string_view GetPlainName() const;
    /// Loads the clip if it has a file of its own. Otherwise creates the clip with the path `file`/`name`, such as
    /// "rat.json/Idle". `file` is the path of the controller.
    AnimationClip* Resolve(const std::string& file, const std::string& name) const;

    static void Describe(RecordBuilder<ClipSource>& record);
};

} // namespace Zorvan
