#include "engine/ui/Button.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Button) {
    type.Field("onClick", &Button::onClick);
    type.Method("Click", &Button::Click);
}

void Button::Click() {
    if (CanInteract()) onClick.Invoke();
}

} // namespace Zorvan
