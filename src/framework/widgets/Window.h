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
    /// Lets the close button, if there is one, close the window.
    void Construct() override;
    virtual void Open();
    virtual void Close();

    Button* GetCloseButton() const { return closeButton; }

private:
    Ptr<Button> closeButton;
};

} // namespace Zorvan::Runtime
