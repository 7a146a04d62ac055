/*
 * Shows and hides a layout with a single button, whose label names what the next click will do.
 */
#include "earlier/screens/battle/PickupWidget.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(PickupWidget) {
    ZORVAN_REQUIRED(propertyLayout, viewButton);
    ZORVAN_OPTIONAL(propertyText);
}

void PickupWidget::OnCreate() {
    viewButtonText = viewButton->GetNode().GetBelow<AnyLabel>();
    viewButton->onClick.AddListener(this, &PickupWidget::ShowProperty);
}

void PickupWidget::ShowProperty() {
    // Starts as false, so the first click shows the layout and changes the label to "Cancel".
    view = !view;
    propertyLayout->SetActive(view);
    Widgets::ShowText(viewButtonText, view ? "Cancel" : "View");
}

} // namespace Zorvan::Game::Earlier
