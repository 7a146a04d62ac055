#pragma once

#include <optional>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Image;
class Label;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// How something looks while it is selected: its text gets another colour.
class SelectableWidgetStyle : public Widget {
    ZORVAN_CLASS(SelectableWidgetStyle, Widget)
public:
    void OnCreate() override { Refresh(); }
    void Refresh() override;

    bool IsSelected() const { return selected; }
    void SetSelected(bool value);

private:
    Ptr<Label> textWidget;
    /// See-through leaves the text as it is.
    Color textHighlight;
    bool selected = false;
    /// Taken from the text before it is changed for the first time.
    std::optional<Color> textDefaultColor;
};

/// Also shows something more while it is selected.
class ActiveSelectableWidgetStyle : public SelectableWidgetStyle {
    ZORVAN_CLASS(ActiveSelectableWidgetStyle, SelectableWidgetStyle)
public:
    void Refresh() override;

private:
    Ptr<Node> layout;
};

/// Also shows another picture while it is selected.
class ImageSelectableWidgetStyle : public SelectableWidgetStyle {
    ZORVAN_CLASS(ImageSelectableWidgetStyle, SelectableWidgetStyle)
public:
    void Refresh() override;

private:
    Ptr<Image> image;
    /// The default is what the image shows at first, unless it is set.
    Ptr<Sprite> selectSprite, defaultSprite;
};

} // namespace Zorvan::Runtime
