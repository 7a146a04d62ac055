#pragma once

#include <string>

#include "tree/base/Describable.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

class AttributeLeaf;

/// The view model of one attribute: its name and its value as texts.
class CommonAttributeSerializer : public WidgetStream {
    ZORVAN_CLASS(CommonAttributeSerializer, WidgetStream)
public:
    std::string titleString = std::string(IPropertyDescribable::NoProperty);
    std::string valueTextString = std::string(IPropertyDescribable::NoProperty);
    Ptr<AttributeLeaf> attributeLeaf;

    void Clear(FProbe* probe = nullptr) override;
};

} // namespace Zorvan::Game
