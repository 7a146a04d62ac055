/*
 * Reports the exception being caught, so it must run inside a catch block; errors thrown by the
 * handler are logged.
 */
#include "service/common/spare/AsyncUtil.h"

namespace Quorlimend::Utils {

void AsyncUtil::Report(const OnException& onException) {
    const std::exception_ptr error = std::current_exception();
    if (!onException) return Zorvan::LogError(error);
    try {
        onException(error);
    } catch (...) {
        Zorvan::LogError(std::current_exception());
    }
}

} // namespace Quorlimend::Utils
