/*
 * Stores whether the widget is selected and applies that in Refresh. SetSelected calls the virtual
 * Refresh, so a derived style is updated too. Each derived style calls the base version for the
 * text color and then changes its own node or image.
 */
#include "framework/widgets/SelectableWidgetStyle.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(SelectableWidgetStyle, textWidget, textHighlight, selected);
ZORVAN_FIELDS(ActiveSelectableWidgetStyle, layout);
ZORVAN_FIELDS(ImageSelectableWidgetStyle, image, selectSprite, defaultSprite);

void SelectableWidgetStyle::SetSelected(bool value) {
    selected = value;
    Refresh();
}

void SelectableWidgetStyle::Refresh() {
    if (!textWidget || textHighlight.a <= 0.01f) return;
    // Must come before the color is changed, or the highlight would be remembered as the default.
    if (!textDefaultColor) textDefaultColor = textWidget->color;
    textWidget->color = selected ? textHighlight : *textDefaultColor;
}

void ActiveSelectableWidgetStyle::Refresh() {
    SelectableWidgetStyle::Refresh();
    // This also happens if the base version returned early because there is no text or highlight.
    ComponentExtension::ActiveObject(*layout, IsSelected());
}

void ImageSelectableWidgetStyle::Refresh() {
    SelectableWidgetStyle::Refresh();
    if (!defaultSprite) defaultSprite = image->GetSprite();
    image->SetSprite(IsSelected() ? selectSprite : defaultSprite);
}

} // namespace Zorvan::Runtime
