#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {

/// Returns the paths that a list of pictures stands for: "mage-run-[1~4].png, mage.png" gives five paths. Brackets
/// contain numbers, ranges of numbers or words, separated by commas: "[1~3,2]", "[01~12]", "[s,n]". A range can also go
/// backwards.
std::vector<std::string> ListPictures(std::string_view text);

} // namespace Zorvan
