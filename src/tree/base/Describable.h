#pragma once

#include <string>
#include <string_view>

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Something that can fill a placeholder of a description with one of its own numbers or texts.
class IPropertyDescribable {
public:
    /// The answer of one that has nothing for a property; callers go on to the next.
    static constexpr std::string_view NoProperty = "<null>";

    virtual ~IPropertyDescribable() = default;
    virtual std::string DescribeProperty(const std::string& propertyName, const std::string& className,
                                         FProbe* probe) = 0;
};

/// What one part answers; a part that is none, or cannot describe, has nothing.
template<class Part>
std::string DescribeOne(Part* part, const std::string& propertyName, const std::string& className, FProbe* probe) {
    auto* describable = dynamic_cast<IPropertyDescribable*>(part);
    return describable ? describable->DescribeProperty(propertyName, className, probe)
                       : std::string(IPropertyDescribable::NoProperty);
}

/// The first real answer of a list of parts, asked in order: DescribeFirstOf(affixes, ...).
template<class List> std::string DescribeFirstOf(const List& parts, const std::string& propertyName,
                                                 const std::string& className, FProbe* probe) {
    for (const auto& part : parts) {
        std::string answer = DescribeOne(part ? &*part : nullptr, propertyName, className, probe);
        if (answer != IPropertyDescribable::NoProperty) return answer;
    }
    return std::string(IPropertyDescribable::NoProperty);
}

/// The same for parts that are named one by one: DescribeFirst(propertyName, className, probe, onPlay, onStop).
template<class... Parts> std::string DescribeFirst(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe, Parts*... parts) {
    std::string answer(IPropertyDescribable::NoProperty);
    (void)((answer = DescribeOne(parts, propertyName, className, probe), answer != IPropertyDescribable::NoProperty) ||
           ...);
    return answer;
}

} // namespace Zorvan::Game
