/*
 * Opens and closes a view by switching its node on and off, and connects a button that does the
 * latter.
 */
#include "framework/widgets/FloatingView.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(FloatingView) { ZORVAN_METHODS(Open, Close); }
ZORVAN_FIELDS(FloatingViewCloseButton, parentView);

void FloatingView::Open() { ComponentExtension::ActiveObject(*this, true); }
void FloatingView::Close() { ComponentExtension::ActiveObject(*this, false); }

void FloatingViewCloseButton::OnCreate() {
    Ptr(Get<Button>())->onClick.AddListener(this, &FloatingViewCloseButton::CloseAll);
}

// Deactivates the node directly, so neither FloatingView::Close nor an override of it runs.
void FloatingViewCloseButton::CloseAll() { ComponentExtension::ActiveObject(*parentView, false); }

} // namespace Zorvan::Runtime
