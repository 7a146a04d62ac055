#pragma once

#include <type_traits>

#include "engine/tasks/Observable.h"
#include "service/core/Result.h"

namespace Quorlimend::Services::Accounts {

/// Chains asynchronous steps, each of which returns a Core::Result.
class ObservableResultExtension {
public:
    /// If source succeeds, calls selector with the data and continues with the observable that selector returns. If
    /// source fails, emits the error.
    template<class T, class TE, class Selector>
    static auto AndThen(const Zorvan::Observable<Core::Result<T, TE>>& source, Selector selector) {
        using Next = std::invoke_result_t<Selector&, const T&>;
        return source.SelectMany([selector](const Core::Result<T, TE>& result) {
            return result.IsOk() ? selector(result.Data) : Next::Return(Next::Value::Err(result.Error));
        });
    }

    /// If source fails, calls selector with the error and continues with the observable that selector returns. If
    /// source succeeds, emits the data. The game never calls this.
    template<class T, class TE, class Selector>
    static auto OrElse(const Zorvan::Observable<Core::Result<T, TE>>& source, Selector selector) {
        using Next = std::invoke_result_t<Selector&, const TE&>;
        return source.SelectMany([selector](const Core::Result<T, TE>& result) {
            return result.IsOk() ? Next::Return(Next::Value::Ok(result.Data)) : selector(result.Error);
        });
    }
};

} // namespace Quorlimend::Services::Accounts
