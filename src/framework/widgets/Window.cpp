#include "framework/widgets/Window.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Window) {
    ZORVAN_OPTIONAL(closeButton);
    ZORVAN_METHODS(Open, Close);
}

void Window::Construct() {
    if (closeButton) closeButton->onClick.AddListener(this, &Window::Close);
}

void Window::Open() { ComponentExtension::ActiveObject(*this, true); }
void Window::Close() { ComponentExtension::ActiveObject(*this, false); }

} // namespace Zorvan::Runtime
