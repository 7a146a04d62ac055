#pragma once

#include <type_traits>

#include "engine/tasks/Observable.h"
#include "service/core/Result.h"

namespace Quorlimend::Services::Accounts {

/// Chains steps whose values are results. The selector returns the observable of the next step.
class ObservableResultExtension {
public:
    /// Takes the next step after a success; an error passes by it.
    template<class T, class TE, class Selector>
    static auto AndThen(const Zorvan::Observable<Core::Result<T, TE>>& source, Selector selector) {
        using Next = std::invoke_result_t<Selector&, const T&>;
        return source.SelectMany([selector](const Core::Result<T, TE>& result) {
            return result.IsOk() ? selector(result.Data) : Next::Return(Next::Value::Err(result.Error));
        });
    }

    /// Takes the next step after an error; a success passes by it.
    template<class T, class TE, class Selector>
    static auto OrElse(const Zorvan::Observable<Core::Result<T, TE>>& source, Selector selector) {
        using Next = std::invoke_result_t<Selector&, const TE&>;
        return source.SelectMany([selector](const Core::Result<T, TE>& result) {
            return result.IsOk() ? Next::Return(Next::Value::Ok(result.Data)) : selector(result.Error);
        });
    }
};

} // namespace Quorlimend::Services::Accounts
