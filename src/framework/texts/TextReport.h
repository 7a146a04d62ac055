#pragma once

#include <string_view>

namespace Zorvan::Runtime {

/// Logs once that something is wrong with a text, with the file and the row from which it comes. Keywords and
/// placeholders may have been filled in already. A text that no table holds is named by its own words.
void ReportText(std::string_view text, std::string_view problem);

} // namespace Zorvan::Runtime
