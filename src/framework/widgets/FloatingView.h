#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan::Runtime {

/// A small view that opens on top of a window, such as the description of an item.
class FloatingView : public Widget {
    ZORVAN_CLASS(FloatingView, Widget)
public:
    virtual void Open();
    virtual void Close();
};

/// Makes the button on its node close a floating view.
class FloatingViewCloseButton : public Widget {
    ZORVAN_CLASS(FloatingViewCloseButton, Widget)
public:
    void OnCreate() override;
    void CloseAll();

private:
    Ptr<Node> parentView; ///< The view that is closed.
};

} // namespace Zorvan::Runtime
