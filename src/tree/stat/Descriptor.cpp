/*
 * Turns a description text into its final form. FillProperties finds the placeholders, ParseKey
 * splits those that contain a dot, and the described object supplies the values. ToColorText wraps
 * a text in a colour tag.
 */
#include "tree/stat/Descriptor.h"

#include <charconv>
#include <cstdio>

#include "engine/core/Math.h"
#include "engine/core/Text.h"

namespace Zorvan::Game {

std::pair<std::string, std::string> DescriptorLeaf::ParseKey(const std::string& key,
                                                             const std::vector<std::string>& parameters) {
    const std::vector<std::string> parts = Split(key, '.');
    // Parts after the second are dropped. With "Fire" as the only parameter, "0.cooldown" gives
    // "Fire" and "cooldown".
    std::pair<std::string, std::string> names(parts[0], parts.size() > 1 ? parts[1] : "");
    long index = 0;
    const char* end = parts[0].data() + parts[0].size();
    const auto number = std::from_chars(parts[0].data(), end, index);
    // The whole first part must be a number to count as an index: "0" does, but "0x" stays a class
    // name.
    if (number.ec != std::errc() || number.ptr != end) return names;
    const bool isValid = index >= 0 && index < static_cast<long>(parameters.size());
    names.first = isValid ? parameters[static_cast<std::size_t>(index)] : Format("<index {0} out of range>", index);
    return names;
}

std::string DescriptorLeaf::FillProperties(const std::string& sentence, IPropertyDescribable& describable,
                                           const std::vector<std::string>& parameters, FProbe* probe) {
    // The lookarounds skip doubled braces: "{damage}" is replaced here, while "{{damage}}" is left
    // for the last step, which turns it into "{damage}".
    static const Pattern placeholder("(?<!{){([^{}]*)}(?!})");
    const std::string filled = placeholder.ReplaceAll(sentence, [&](const Pattern::Match& match) {
        const std::string& key = match.groups[1];
        if (!HasParameter(key)) return describable.DescribeProperty(key, "", probe);
        const auto [className, propertyName] = ParseKey(key, parameters);
        return describable.DescribeProperty(propertyName, className, probe);
    });
    return Replace(Replace(filled, "{{", "{"), "}}", "}");
}

std::string DescriptorLeaf::ToColorText(const std::string& value, const Color& color) {
    // Clamping keeps a channel at two hex digits, so that six digits and the terminator fit into
    // the buffer: 0.2 becomes 51, written as 33.
    auto channel = [](float share) { return static_cast<unsigned>(RoundToInt(Clamp01(share) * 255)); };
    char digits[8];
    std::snprintf(digits, sizeof digits, "%02X%02X%02X", channel(color.r), channel(color.g), channel(color.b));
    return Format("<color=#{0}>{1}</color>", digits, value);
}

} // namespace Zorvan::Game
