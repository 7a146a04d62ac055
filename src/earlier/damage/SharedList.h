#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A short list that several objects share. Copies of a SharedList refer to the same entries. For example, an attacker
/// shares its damage categories with its damage records. A default-constructed SharedList is always empty.
template<class T> class SharedList {
public:
    SharedList() = default;
    explicit SharedList(std::vector<T> values) : list(MakeRef<Entries>()) { list->values = std::move(values); }

    const T* begin() const { return list ? list->values.data() : nullptr; }
    const T* end() const { return begin() + size(); }
    std::size_t size() const { return list ? list->values.size() : 0; }
    bool empty() const { return size() == 0; }
    const T& front() const { return *begin(); }
    bool Contains(T value) const { return std::find(begin(), end(), value) != end(); }
    bool HasList() const { return static_cast<bool>(list); }

    void AddUnique(T value) const {
        if (list && !Contains(value)) list->values.push_back(value);
    }
    void Clear() const {
        if (list) list->values.clear();
    }

private:
    struct Entries : Counted {
        std::vector<T> values;
    };
    Ref<Entries> list;
};

} // namespace Zorvan::Game::Earlier
