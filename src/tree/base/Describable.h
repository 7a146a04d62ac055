#pragma once

#include <string>
#include <string_view>

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Interface for objects that can fill a placeholder in a description text, for example with their damage.
class IPropertyDescribable {
public:
    /// DescribeProperty returns this text if the object does not have the property. Callers with several objects then
    /// try the next one.
    static constexpr std::string_view NoProperty = "<null>";

    virtual ~IPropertyDescribable() = default;
    /// Returns the value of a property as text for the player. If several parts of the object have a property with this
    /// name, `className` selects one of these parts. `className` may be empty.
    virtual std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                         FProbe* probe) = 0;
};

/// Returns the text for a property of `part`. Returns NoProperty if `part` is null or is not an IPropertyDescribable.
template<class Part>
std::string DescribeOne(Part* part, const std::string& propertyName, const std::string& className, FProbe* probe) {
    auto* describable = dynamic_cast<IPropertyDescribable*>(part);
    return describable ? describable->DescribeProperty(propertyName, className, probe)
                       : std::string(IPropertyDescribable::NoProperty);
}

/// Asks the parts of a list in order. Returns the first text found, or NoProperty if no part has the property.
template<class List> std::string DescribeFirstOf(const List& parts, const std::string& propertyName,
                                                 const std::string& className, FProbe* probe) {
    for (const auto& part : parts) {
        std::string answer = DescribeOne(part ? &*part : nullptr, propertyName, className, probe);
        if (answer != IPropertyDescribable::NoProperty) return answer;
    }
    return std::string(IPropertyDescribable::NoProperty);
}

/// Asks the given parts in order. Returns the first text found, or NoProperty if no part has the property:
///
///     DescribeFirst(propertyName, className, probe, onPlay, onStop)
template<class... Parts> std::string DescribeFirst(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe, Parts*... parts) {
    std::string answer(IPropertyDescribable::NoProperty);
    (void)((answer = DescribeOne(parts, propertyName, className, probe), answer != IPropertyDescribable::NoProperty) ||
           ...);
    return answer;
}

} // namespace Zorvan::Game
