#pragma once

#include "engine/tasks/Task.h"
#include "service/common/CommonUiUtil.h"
#include "service/realname/ResetWatch.h"
#include "service/realname/agent/EasyRealNameAgent.h"

namespace Quorlimend::RealName {

/// Shows the loading indicator until a task is over, however it ends. The indicator's own timer cannot be relied on: it
/// runs by game time, which may stand still.
template<class T> Zorvan::Task<T> BehindLoadingIndicator(Zorvan::Task<T> task) {
    using Quorlimend::UI::CommonUiUtil;
    constexpr float autoCloseSeconds = 3;
    CommonUiUtil::ShowLoadingWindow(EasyRealNameAgent::ShowLoadingTransformParent.Get(), autoCloseSeconds, "");
    co_await UnlessReset(Zorvan::Race(task));
    CommonUiUtil::HideLoadingWindow(EasyRealNameAgent::ShowLoadingTransformParent.Get());
    co_return task.GetResult();
}

} // namespace Quorlimend::RealName
