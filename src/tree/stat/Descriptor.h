#pragma once

#include "tree/base/Describable.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
struct Color;
}

namespace Zorvan::Game {

/// Takes the lines of a description.
class WidgetStream : public Leaf {
    ZORVAN_CLASS(WidgetStream, Leaf)
};

/// Writes what an item, a skill or an attribute is. Its sentences hold placeholders such as {damage} or {0.cooldown},
/// which are filled by asking the described object.
class DescriptorLeaf : public SkillLeaf {
    ZORVAN_CLASS(DescriptorLeaf, SkillLeaf)
public:
    virtual void Describe(WidgetStream* stream, FProbe* probe = nullptr) {}

    static bool HasParameter(const std::string& key) { return key.find('.') != std::string::npos; }
    /// The class and the property that a key with a point names. A number in place of the class picks a parameter.
    static std::pair<std::string, std::string> ParseKey(const std::string& key,
                                                        const std::vector<std::string>& parameters);
    static std::string FillProperties(const std::string& sentence, IPropertyDescribable& describable,
                                      const std::vector<std::string>& parameters, FProbe* probe);
    static std::string ToColorText(const std::string& value, const Color& color);
    static std::string ToUnderline(const std::string& text) { return "<u>" + text + "</u>"; }
};

} // namespace Zorvan::Game
