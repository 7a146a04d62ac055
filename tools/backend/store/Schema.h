#pragma once

#include <string>

#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// Opens the back end's database, and makes its tables at the first start. A file that is damaged, or was not written
/// by this version, throws a DatabaseError and stays as it is.
Database OpenDatabase(const std::string& path);

} // namespace Zorvan::Backend
