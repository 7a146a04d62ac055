#pragma once

#include "tree/base/Describable.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan {
struct Color;
}

namespace Zorvan::Game {

/// Base class for objects that receive the lines of a description, for example to show them on a panel.
class WidgetStream : public Leaf {
    ZORVAN_CLASS(WidgetStream, Leaf)
};

/// Writes the description of an item, a skill or an attribute. Placeholders in the text, such as {damage} or
/// {0.cooldown}, are replaced by values of the described object.
class DescriptorLeaf : public SkillLeaf {
    ZORVAN_CLASS(DescriptorLeaf, SkillLeaf)
public:
    virtual void Describe(WidgetStream* stream, FProbe* probe = nullptr) {}

    /// Returns true if a placeholder has two parts, as "0.cooldown" does.
    static bool HasParameter(const std::string& key) { return key.find('.') != std::string::npos; }
    /// Splits a placeholder such as "0.cooldown" into a class name and a property name. If the first part is a number,
    /// the class name is the entry of `parameters` with this index.
    static std::pair<std::string, std::string> ParseKey(const std::string& key,
                                                        const std::vector<std::string>& parameters);
    static std::string FillProperties(const std::string& sentence, IPropertyDescribable& describable,
                                      const std::vector<std::string>& parameters, FProbe* probe);
    static std::string ToColorText(const std::string& value, const Color& color);
    static std::string ToUnderline(const std::string& text) { return "<u>" + text + "</u>"; }
};

} // namespace Zorvan::Game
