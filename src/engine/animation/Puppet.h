#pragma once

#include <utility>
#include <vector>

#include "engine/animation/AnimatedValue.h"

namespace Zorvan {

class AnimationClip;
class Component;
class Curve;
class Field;
class Node;

/// The node that clips are played on, with everything they change there and below. What the names in a clip mean is
/// found out when it is played here for the first time; from then on showing it only writes the values that change.
/// Writing a value may have any consequence: components wake up, and one of them may start another clip here.
class Puppet {
public:
    explicit Puppet(Node& node);
    ~Puppet();

    /// Shows a clip as it is at a moment between its start, 0, and its end, 1. Forced, it also writes what has not
    /// changed since the last time.
    void Show(AnimationClip& clip, double moment, bool isForced);
    /// Gives back the values from before that a clip has changed, unless the next one changes them too.
    void Leave(AnimationClip* clip, AnimationClip& next);
    /// Gives back everything, and looks for all names anew from now on.
    void Forget();

private:
    /// What one clip changes.
    struct Part : Counted {
        Ptr<AnimationClip> clip;
        Ref<Part> next;
        /// The values that no clip has changed before, and with each curve what it changes, here or in another part.
        std::vector<AnimatedValue> values;
        std::vector<std::pair<AnimatedValue*, const Curve*>> curves;
        /// The component that shows the pictures, its field, and the number of the picture it shows.
        Ptr<Component> canvas;
        const Field* picture = nullptr;
        int shown = -1;
        /// The puppet has forgotten it, while it was perhaps being shown.
        bool isForgotten = false;
    };

    Node& node;
    /// All parts, as a chain.
    Ref<Part> firstPart;

    AnimatedValue* FindKnown(const AnimatedValue& value) const;
    Ref<Part> PartOf(AnimationClip& clip);
    void FindValues(Part& part);
    void FindCanvas(Part& part);
    static void ShowPicture(Part& part, int number);
};

} // namespace Zorvan
