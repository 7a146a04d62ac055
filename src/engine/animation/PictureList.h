#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {

/// Writes out a short list of numbered pictures: "mage-run-[1~4].png, mage.png" is five paths. Brackets hold numbers,
/// spans of numbers that may run backwards, or words, with commas between: "[1~3,2]", "[01~12]", "[s,n]".
std::vector<std::string> ListPictures(std::string_view text);

} // namespace Zorvan
