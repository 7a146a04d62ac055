#pragma once

#include <stdexcept>
#include <string>

#include "earlier/Forward.h"
#include "engine/core/Values.h"

namespace Zorvan::Game::Earlier {

/// Returns a field that content sets, for tests that check content or change it. The field may be private.
template<class Value> Value& Authored(Typed& object, const std::string& name) {
    const Field* field = object.GetType().FindField(name);
    if (!field || &field->GetKind() != &KindOf<Value>())
        throw std::runtime_error("no such field of that type: " + name);
    return *reinterpret_cast<Value*>(reinterpret_cast<std::byte*>(&object) + field->GetOffset());
}

} // namespace Zorvan::Game::Earlier
