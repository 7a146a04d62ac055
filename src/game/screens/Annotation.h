#pragma once

#include <vector>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// A toast: a short text that appears over a widget. The last event in its animation must call Kill.
class Annotation : public Widget {
    ZORVAN_CLASS(Annotation, Widget)
public:
    float _speed = 1; ///< The speed of the toast's animation.

    void Kill() { GetNode().Destroy(); }
    /// Destroys the toast when its window is hidden. Otherwise the toast would be visible again when the window is
    /// opened the next time.
    void OnDisable() override { Kill(); }
};

/// Shows toasts of one kind over a widget. Ignores calls that come too fast.
class AnnotationCreater {
public:
    static constexpr float guardTimeOut = 0.2f; ///< The shortest time between two toasts, in seconds of game time.

    Ptr<Annotation> _source;

    void Init(Widget* owner) { _owner = owner; }
    /// Shows a toast. If its text has a placeholder, replaces it with the argument.
    void Pop(const std::string& argument = {});

    static void Describe(RecordBuilder<AnnotationCreater>& record);

private:
    Ptr<Widget> _owner;
    std::vector<Ptr<Annotation>> annotationList;
    /// No new toast is shown before this game time. A timer is not used, because it would stop when its owner is
    /// hidden.
    double guardEnd = 0;
};

} // namespace Zorvan::Game
