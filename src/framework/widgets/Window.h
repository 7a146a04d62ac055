#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Button;
}

namespace Zorvan::Runtime {

/// A widget that opens and closes: it is open while its node is active.
class Window : public Widget {
    ZORVAN_CLASS(Window, Widget)
public:
    /// Lets the close button close it.
    void Construct() override;
    virtual void Open();
    virtual void Close();

    Button* GetCloseButton() const { return closeButton; }

private:
    Ptr<Button> closeButton;
};

/// A mark for buttons that close something.
class CloseButton : public Component {
    ZORVAN_CLASS(CloseButton, Component)
};

} // namespace Zorvan::Runtime
