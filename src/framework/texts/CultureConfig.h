#pragma once

#include <string_view>

/// The names of the game's languages. The default language is Chinese. The locale of the machine determines which one
/// is shown.
namespace Zorvan::Runtime::CultureConfig {

constexpr std::string_view zh_cn = "zh-cn";
constexpr std::string_view en_us = "en-us";

constexpr std::string_view GetDefaultCulture() { return zh_cn; }
constexpr std::string_view GetBuildCulture(std::string_view buildName) { return zh_cn; }

} // namespace Zorvan::Runtime::CultureConfig
