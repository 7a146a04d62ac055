#pragma once

#include "tree/base/Describable.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
struct Color;
}

namespace Zorvan::Game {

/// The base of what takes the lines of a description, such as a panel on the screen.
class WidgetStream : public Leaf {
    ZORVAN_CLASS(WidgetStream, Leaf)
};

/// Writes what an item, a skill or an attribute is. Its sentences hold placeholders such as {damage} or {0.cooldown},
/// which are filled by asking the described object.
class DescriptorLeaf : public SkillLeaf {
    ZORVAN_CLASS(DescriptorLeaf, SkillLeaf)
public:
    virtual void Describe(WidgetStream* stream, FProbe* probe = nullptr) {}

    /// Returns true if a placeholder also names a class, as {0.cooldown} does.
    static bool HasParameter(const std::string& key) { return key.find('.') != std::string::npos; }
    /// Returns the class and the property that a placeholder names. A number in place of the class picks one of the
    /// parameters.
    static std::pair<std::string, std::string> ParseKey(const std::string& key,
                                                        const std::vector<std::string>& parameters);
    static std::string FillProperties(const std::string& sentence, IPropertyDescribable& describable,
                                      const std::vector<std::string>& parameters, FProbe* probe);
    static std::string ToColorText(const std::string& value, const Color& color);
    static std::string ToUnderline(const std::string& text) { return "<u>" + text + "</u>"; }
};

} // namespace Zorvan::Game
