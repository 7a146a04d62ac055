#include "service/common/ServiceReset.h"

#include <vector>

#include "engine/scene/StartUp.h"

namespace Zorvan {

namespace {

/// The list is made on first use, since the globals of other files sign up in any order.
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
    const auto steps = GetResetSteps(); // a step may sign up another one
    for (const auto& step : steps) step();
}

void ServiceReset::Restart() {
    Run();
    StartUp::Run(StartUp::Moment::BeforeFirstScene);
    StartUp::Run(StartUp::Moment::AfterFirstScene);
}

} // namespace Zorvan
