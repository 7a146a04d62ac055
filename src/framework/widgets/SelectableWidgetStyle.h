#pragma once

#include <optional>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Image;
class Label;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Gives a text another color while it is selected.
class SelectableWidgetStyle : public Widget {
    ZORVAN_CLASS(SelectableWidgetStyle, Widget)
public:
    void OnCreate() override { Refresh(); }
    void Refresh() override;

    bool IsSelected() const { return selected; }
    void SetSelected(bool value);

private:
    Ptr<Label> textWidget;
    Color textHighlight; ///< The color of the selected text. If transparent, the text keeps its color.
    bool selected = false;
    std::optional<Color> textDefaultColor; ///< The color of the text before it was first changed.
};

/// Gives a text another color and shows another node while it is selected.
class ActiveSelectableWidgetStyle : public SelectableWidgetStyle {
    ZORVAN_CLASS(ActiveSelectableWidgetStyle, SelectableWidgetStyle)
public:
    void Refresh() override;

private:
    Ptr<Node> layout;
};

/// Gives a text another color and an image another sprite while it is selected.
class ImageSelectableWidgetStyle : public SelectableWidgetStyle {
    ZORVAN_CLASS(ImageSelectableWidgetStyle, SelectableWidgetStyle)
public:
    void Refresh() override;

private:
    Ptr<Image> image;
    Ptr<Sprite> selectSprite;
    /// The sprite of the image while it is not selected. If content does not set it, the first sprite is used.
    Ptr<Sprite> defaultSprite;
};

} // namespace Zorvan::Runtime
