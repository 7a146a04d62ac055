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

/// Shows clips on a node and below it. When a clip is shown for the first time, searches for the nodes and fields that
/// it animates. Afterwards, writes only values that have changed. Writing a value can run any code, for example if it
/// activates a node, and this code may call Show again.
class Puppet {
public:
    explicit Puppet(Node& node);
    ~Puppet();

    /// Shows the pose that a clip has at `moment`: 0 is the start of the clip, and 1 the end. If `isForced` is true,
    /// also writes values that have not changed since the last call.
    void Show(AnimationClip& clip, double moment, bool isForced);
    /// Restores the original values of everything that `clip` animates and `next` does not. Does nothing if `clip` is
    /// null.
    void Leave(AnimationClip* clip, AnimationClip& next);
    /// Restores all original values and forgets the nodes and fields that were found. The next call of Show searches
    /// for them again.
    void Forget();

private:
    /// The nodes and fields that one clip animates.
    struct Part : Counted {
        Ptr<AnimationClip> clip;
        Ref<Part> next;
        /// The values that `clip` animates, except those that the Part of another clip already contains.
        std::vector<AnimatedValue> values;
        /// The curves of the clip, each with the value that it changes. The value may belong to another Part.
        std::vector<std::pair<AnimatedValue*, const Curve*>> curves;
        /// The component that shows the pictures of the clip, or null.
        Ptr<Component> canvas;
        /// The field of `canvas` that holds the current picture, or null.
        const Field* picture = nullptr;
        /// The index of the current picture, or -1 if no picture was shown yet.
        int shown = -1;
        /// True after Forget was called. Calls of Show and Leave that still use this Part must then stop.
        bool isForgotten = false;
    };

    Node& node;
    /// The first part, or null. The parts form a linked list.
    Ref<Part> firstPart;

    AnimatedValue* FindKnown(const AnimatedValue& value) const;
    Ref<Part> PartOf(AnimationClip& clip);
    void FindValues(Part& part);
    void FindCanvas(Part& part);
    static void ShowPicture(Part& part, int number);
};

} // namespace Zorvan
