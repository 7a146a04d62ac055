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
    Color textHighlight; ///< A see-through color leaves the text as it is.
    bool selected = false;
    std::optional<Color> textDefaultColor; ///< The color of the text before it was first changed.
};

/// Gives a text another color while it is selected, and shows one more node meanwhile.
class ActiveSelectableWidgetStyle : public SelectableWidgetStyle {
    ZORVAN_CLASS(ActiveSelectableWidgetStyle, SelectableWidgetStyle)
public:
    void Refresh() override;

private:
    Ptr<Node> layout;
};

/// Gives a text another color while it is selected, and its image another picture.
class ImageSelectableWidgetStyle : public SelectableWidgetStyle {
    ZORVAN_CLASS(ImageSelectableWidgetStyle, SelectableWidgetStyle)
public:
    void Refresh() override;

private:
    Ptr<Image> image;
    Ptr<Sprite> selectSprite;
    Ptr<Sprite> defaultSprite; ///< The picture that the image shows at first, unless content has set another one.
};

} // namespace Zorvan::Runtime
