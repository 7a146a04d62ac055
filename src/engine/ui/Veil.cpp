#include "engine/ui/Veil.h"

#include <algorithm>
#include <vector>

#include "engine/core/Describe.h"
#include "engine/ui/CanvasGroup.h"

namespace Zorvan {

ZORVAN_REGISTER(Veil);

namespace {

std::vector<const Veil*>& GetEnabledVeils() {
    // Never freed, because veils may still be destroyed at the end of the program.
    static auto* veils = new std::vector<const Veil*>;
    return *veils;
}

} // namespace

bool Veil::IsAnyShown() {
    return std::ranges::any_of(GetEnabledVeils(),
                               [](const Veil* veil) { return CanvasGroup::LetsCatchPointer(veil->GetNode()); });
}

void Veil::OnEnable() { GetEnabledVeils().push_back(this); }
void Veil::OnDisable() { std::erase(GetEnabledVeils(), this); }

} // namespace Zorvan
