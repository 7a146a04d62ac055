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
    /// Makes the close button close the window, if there is such a button.
    void Construct() override;
    virtual void Open();
    virtual void Close();

    Button* GetCloseButton() const { return closeButton; }

private:
    Ptr<Button> closeButton;
};

} // namespace Zorvan::Runtime
