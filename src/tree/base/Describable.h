#pragma once

#include <string>
#include <string_view>

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Something that can fill a placeholder of a description with one of its own numbers or texts.
class IPropertyDescribable {
public:
    /// Is returned by an object that does not have the property; callers go on to the next one.
    static constexpr std::string_view NoProperty = "<null>";

    virtual ~IPropertyDescribable() = default;
    /// Returns a property as the player reads it. The class name tells parts with equal properties apart, and may be
    /// empty.
    virtual std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                         FProbe* probe) = 0;
};

/// Asks one part for a property. Returns NoProperty for null, and for a part that cannot describe anything.
template<class Part>
std::string DescribeOne(Part* part, const std::string& propertyName, const std::string& className, FProbe* probe) {
    auto* describable = dynamic_cast<IPropertyDescribable*>(part);
    return describable ? describable->DescribeProperty(propertyName, className, probe)
                       : std::string(IPropertyDescribable::NoProperty);
}

/// Asks the parts of a list in their order and returns the first property that one of them has.
template<class List> std::string DescribeFirstOf(const List& parts, const std::string& propertyName,
                                                 const std::string& className, FProbe* probe) {
    for (const auto& part : parts) {
        std::string answer = DescribeOne(part ? &*part : nullptr, propertyName, className, probe);
        if (answer != IPropertyDescribable::NoProperty) return answer;
    }
    return std::string(IPropertyDescribable::NoProperty);
}

/// Asks single parts in their order and returns the first property that one of them has:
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
