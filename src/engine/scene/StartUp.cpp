#include "engine/scene/StartUp.h"

#include <utility>
#include <vector>

#include "engine/core/Log.h"

namespace Zorvan {

namespace {

using Steps = std::vector<std::pair<StartUp::Moment, std::function<void()>>>;

/// Returns the list of steps. It is a static local variable, because modules add steps before main begins.
Steps& GetSteps() {
    static Steps steps;
    return steps;
}

} // namespace

bool StartUp::Add(Moment moment, std::function<void()> step) {
    GetSteps().emplace_back(moment, std::move(step));
    return true;
}

void StartUp::Run(Moment moment) {
    for (const auto& [when, step] : GetSteps()) {
        if (when != moment) continue;
        try {
            step();
        } catch (const std::exception& error) {
            Log::Exception(error);
        }
    }
}

} // namespace Zorvan
