#pragma once

#include <vector>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// A toast: a short text that rises over a widget. Its clip ends by calling Kill.
class Annotation : public Widget {
    ZORVAN_CLASS(Annotation, Widget)
public:
    float _speed = 1;
    void Kill() { GetNode().Destroy(); }
    /// It goes when its window closes; else it would greet whoever opens that next.
    void OnDisable() override { Kill(); }
};

/// Pops toasts of one kind below a widget, but not faster than they can be read.
class AnnotationCreater {
public:
    /// Seconds of game time between two toasts.
    static constexpr float guardTimeOut = 0.2f;

    void Init(Widget* owner) { _owner = owner; }
    void SetSource(Annotation* value) { _source = value; }
    void Pop();

    static void Describe(RecordBuilder<AnnotationCreater>& record);

private:
    Ptr<Annotation> _source;
    Ptr<Widget> _owner;
    std::vector<Ptr<Annotation>> annotationList;
    /// The game time until which no other toast comes. A moment instead of a timer, which would end with a hidden
    /// owner.
    double guardEnd = 0;
};

} // namespace Zorvan::Game
