#include "service/common/ServiceReset.h"

#include <vector>

#include "engine/scene/StartUp.h"

namespace Zorvan {

namespace {

/// Returns the steps that Add has stored. The list is created on first use, since global variables call Add before main
/// starts.
std::vector<std::function<void()>>& GetResetSteps() {
    static std::vector<std::function<void()>> steps;
    return steps;
}

} // namespace

bool ServiceReset::Add(std::function<void()> step) {
    GetResetSteps().push_back(std::move(step));
    return true;
}

void ServiceReset::Run() {
    const auto steps = GetResetSteps(); // a copy, since a step may add another one
    for (const auto& step : steps) step();
}

void ServiceReset::Restart() {
    Run();
    StartUp::Run(StartUp::Moment::BeforeFirstScene);
    StartUp::Run(StartUp::Moment::AfterFirstScene);
}

} // namespace Zorvan
