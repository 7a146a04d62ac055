#include "tree/stat/Property.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(PropertyAsset, symbol);
ZORVAN_REGISTER(ItemParameterPropertyAsset);

std::string PropertyAsset::CalculateSymbol(const std::string& name) {
    const std::size_t underscore = name.rfind('_');
    if (underscore == std::string::npos || underscore + 1 == name.size()) return "<format error>";
    std::string symbol = name.substr(underscore + 1);
    if (symbol[0] >= 'A' && symbol[0] <= 'Z') symbol[0] = static_cast<char>(symbol[0] + 32);
    return symbol;
}

void PropertyAsset::TakeSymbolFromName() {
    // CalculateSymbol needs a "_", but some names contain none, such as those of assets that share a file.
    symbol = CalculateSymbol("_" + GetName());
    if (symbol == "<format error>") Log::Error(GetPath(), ": expected a name such as \"Attribute_MaxHealth\"");
}

} // namespace Zorvan::Game
