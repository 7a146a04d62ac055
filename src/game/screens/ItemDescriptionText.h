#pragma once

#include <string>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class ItemColorDefinition;
struct PropertyText;

/// Shows one line of a description on a plain label, or on a rich one if there is no plain one. Without any label its
/// text is empty and its color white.
class ItemDescriptionText : public Widget {
    ZORVAN_CLASS(ItemDescriptionText, Widget)
public:
    std::string GetText() const;
    void SetText(std::string value);
    Color GetColor() const;
    void SetColor(const Color& value);

private:
    Ptr<AnyLabel> _propertyText, _propertyProText;

    AnyLabel* GetLabel() const { return _propertyText ? _propertyText : _propertyProText; }
};

/// Logs once that a line of a description has no text or lacks a value. Pass the title of the thing that it describes.
void CheckLine(const std::string& line, const std::string& title);

/// Adds a copy of a template to a list. It shows the given line, in the color of its quality.
void AddQualityLine(const Ptr<ItemDescriptionText>& source, Node* list, const PropertyText& article,
                    const ItemColorDefinition& colors);

} // namespace Zorvan::Game
