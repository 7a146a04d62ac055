#pragma once

#include <vector>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Shows a toast: a short text that rises over a widget and is gone when its clip calls Kill.
class Annotation : public Widget {
    ZORVAN_CLASS(Annotation, Widget)
public:
    float _speed = 1; ///< The factor at which the toast's clip plays.

    void Kill() { GetNode().Destroy(); }
    /// A toast ends with its window. Otherwise it would greet whoever opens that window next.
    void OnDisable() override { Kill(); }
};

/// Pops toasts of one kind over a widget, but not faster than they can be read.
class AnnotationCreater {
public:
    static constexpr float guardTimeOut = 0.2f; ///< Seconds of game time between two toasts.

    Ptr<Annotation> _source;

    void Init(Widget* owner) { _owner = owner; }
    /// Fills the placeholder of the toast's text with the argument, if there is one.
    void Pop(const std::string& argument = {});

    static void Describe(RecordBuilder<AnnotationCreater>& record);

private:
    Ptr<Widget> _owner;
    std::vector<Ptr<Annotation>> annotationList;
    /// Until this game time no other toast appears. A timer would end when its owner is hidden.
    double guardEnd = 0;
};

} // namespace Zorvan::Game
