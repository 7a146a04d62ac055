#pragma once

#include <string>

namespace Zorvan {

/// Reports a problem with the field that content is giving a value at this moment, with its file and line. Returns
/// false, and reports nothing, if none is being read or it belongs to a save. It is for code that is handed no context,
/// such as the short form of a record.
bool ReportCurrentField(const std::string& problem);

} // namespace Zorvan
