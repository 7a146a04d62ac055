#pragma once

#include <string>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class ItemColorDefinition;
struct PropertyText;

/// Shows one line of a description. Uses the plain label or, if there is none, the rich label. If both labels are null,
/// GetText returns an empty text and GetColor returns white.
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

/// Logs an error if a line of a description is empty or lacks a value. Logs each error only once. `title` is the title
/// of the described item.
void CheckLine(const std::string& line, const std::string& title);

/// Adds a copy of `source` to a list. The copy shows the text of `article` in the color of its quality.
void AddQualityLine(const Ptr<ItemDescriptionText>& source, Node* list, const PropertyText& article,
                    const ItemColorDefinition& colors);

} // namespace Zorvan::Game
