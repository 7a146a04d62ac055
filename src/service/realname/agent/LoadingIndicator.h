#pragma once

#include "engine/tasks/Task.h"
#include "service/common/CommonUiUtil.h"
#include "service/realname/ResetWatch.h"
#include "service/realname/agent/EasyRealNameAgent.h"

namespace Quorlimend::RealName {

/// Shows the loading indicator until the task ends, and returns the task's result. The indicator also has a timer that
/// hides it, but this timer runs on game time, which may stand still.
template<class T> Zorvan::Task<T> BehindLoadingIndicator(Zorvan::Task<T> task) {
    using Quorlimend::UI::CommonUiUtil;
    constexpr float autoCloseSeconds = 3;
    CommonUiUtil::ShowLoadingWindow(EasyRealNameAgent::ShowLoadingTransformParent.Get(), autoCloseSeconds, "");
    co_await UnlessReset(Zorvan::Race(task));
    CommonUiUtil::HideLoadingWindow(EasyRealNameAgent::ShowLoadingTransformParent.Get());
    co_return task.GetResult();
}

} // namespace Quorlimend::RealName
