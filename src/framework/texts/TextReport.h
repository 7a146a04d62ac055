#pragma once

#include <string_view>

namespace Zorvan::Runtime {

/// Logs a problem with a text, together with the file and the line from which the text comes. This works even if
/// keywords and placeholders in the text were already replaced. If the text is in no table, the text itself is logged.
/// The same problem is logged only once.
void ReportText(std::string_view text, std::string_view problem);

} // namespace Zorvan::Runtime
