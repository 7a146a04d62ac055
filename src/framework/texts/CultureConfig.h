#pragma once

#include <string_view>

/// Names the languages of the game. A build's own one is Chinese; which one is shown, the machine's locale decides.
namespace Zorvan::Runtime::CultureConfig {

constexpr std::string_view zh_cn = "zh-cn";
constexpr std::string_view en_us = "en-us";

constexpr std::string_view GetDefaultCulture() { return zh_cn; }
constexpr std::string_view GetBuildCulture(std::string_view buildName) { return zh_cn; }

} // namespace Zorvan::Runtime::CultureConfig
