#pragma once

#include <algorithm>
#include <cstddef>
#include <iterator>
#include <utility>
#include <vector>

#include "framework/basics/NumberExtention.h"

/// Functions for lists, sets and maps. Reading an element that does not exist returns the default value of its type.
namespace Zorvan::Runtime::CollectionExtention {

template<class List, class Collection> void Init(List& list, const Collection& collection) {
    list.assign(std::begin(collection), std::end(collection));
}

/// Adds an item if the list does not contain it yet. Returns true if it was added.
template<class List, class Item> bool AddUnique(List& list, const Item& item) {
    if (std::find(list.begin(), list.end(), item) != list.end()) return false;
    list.push_back(item);
    return true;
}
template<class List, class Collection> void AddUniqueRange(List& list, const Collection& collection) {
    for (const auto& item : collection) AddUnique(list, item);
}

template<class List> void AddN(List& list, const typename List::value_type& item, int n) {
    if (n > 0) list.insert(list.end(), static_cast<std::size_t>(n), item);
}
template<class List> void InsertN(List& list, const typename List::value_type& item, int n) {
    if (n > 0) list.insert(list.begin(), static_cast<std::size_t>(n), item);
}

/// Adds the first n elements of a collection, or as many as there are.
template<class List, class Collection> void AddRange(List& list, const Collection& collection, int n) {
    const auto count = std::clamp<std::ptrdiff_t>(n, 0, std::ssize(collection));
    list.insert(list.end(), std::begin(collection), std::next(std::begin(collection), count));
}
/// Adds a collection to a set or a map. In a map, new entries replace old ones with the same key.
template<class Target, class Collection> void AddRange(Target& target, const Collection& collection) {
    if constexpr (requires { typename Target::mapped_type; })
        for (const auto& [key, value] : collection) target.insert_or_assign(key, value);
    else
        target.insert(std::begin(collection), std::end(collection));
}

template<class List> void FillN(List& list, const typename List::value_type& item, int n) {
    std::fill_n(list.begin(), n, item);
}
template<class List, class Collection> void FillRange(List& list, int startIndex, const Collection& collection) {
    std::copy(std::begin(collection), std::end(collection), list.begin() + startIndex);
}

template<class List> void Resize(List& list, int n) { list.resize(static_cast<std::size_t>(n)); }
template<class List, class Getter> void ResizeWith(List& list, int n, Getter&& getter) {
    if (std::ssize(list) > n) Resize(list, n);
    while (std::ssize(list) < n) list.push_back(getter());
}

template<class Collection> bool IsEmpty(const Collection& collection) { return std::empty(collection); }

template<class List> typename List::value_type Get(const List& list, int index) {
    if (!NumberExtention::IsValidIndex(index, list)) return {};
    return list[static_cast<std::size_t>(index)];
}
template<class List> typename List::value_type First(const List& list) { return Get(list, 0); }
template<class List> typename List::value_type Last(const List& list) {
    return Get(list, static_cast<int>(list.size()) - 1);
}

/// Sets the element at an index. If the list is too short, extends it.
template<class List> void Set(List& list, int index, typename List::value_type value) {
    if (!NumberExtention::IsValidIndex(index, list)) Resize(list, index + 1);
    list[static_cast<std::size_t>(index)] = std::move(value);
}
template<class List> void SetFirst(List& list, const typename List::value_type& value) { Set(list, 0, value); }

template<class List> typename List::value_type Pop(List& list) {
    typename List::value_type last = std::move(list.back());
    list.pop_back();
    return last;
}

/// Removes all entries for which condition(key, value) returns true.
template<class Dictionary, class Condition> void RemoveAll(Dictionary& dictionary, Condition&& condition) {
    std::erase_if(dictionary, [&](const auto& entry) { return condition(entry.first, entry.second); });
}
template<class Dictionary>
typename Dictionary::mapped_type& FindOrNew(Dictionary& dictionary, const typename Dictionary::key_type& key) {
    return dictionary[key];
}

/// Returns the index of the first element in a sorted list that is greater than or equal to the value, or -1 if there
/// is none.
template<class List, class Value> int LowerBound(const List& list, const Value& value) {
    const auto found = std::lower_bound(list.begin(), list.end(), value);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}
/// Returns the index of the last element in a sorted list that is less than or equal to the value, or -1 if there is
/// none.
template<class List, class Value> int LowerBoundLess(const List& list, const Value& value) {
    return static_cast<int>(std::upper_bound(list.begin(), list.end(), value) - list.begin()) - 1;
}

/// Returns a random index. All have the same probability. Returns 0 if the list is empty.
template<class List> int RandomElementAt(const List& list) {
    return Utility::Rand(0, std::max(static_cast<int>(list.size()) - 1, 0));
}
template<class List> typename List::value_type RandomElement(const List& list) {
    return Get(list, RandomElementAt(list));
}

/// Returns a random index. The probability of each element is proportional to weight(element). If `total` is greater
/// than the sum of all weights, the difference is the weight of the result -1.
template<class List, class Weight> int RandomElementAt(const List& list, Weight&& weight, float total = 0) {
    std::vector<float> sums;
    sums.reserve(list.size());
    float sum = 0;
    for (const auto& item : list) sums.push_back(sum += static_cast<float>(weight(item)));
    return LowerBound(sums, Utility::Rand(0.0f, std::max(total, sum)));
}
template<class List, class Weight>
typename List::value_type RandomElement(const List& list, Weight&& weight, float total = 0) {
    return Get(list, RandomElementAt(list, weight, total));
}

/// Puts the elements into a random order.
template<class List> void Shuffle(List& list) {
    List drawn;
    while (!list.empty()) {
        const auto next = list.begin() + RandomElementAt(list);
        drawn.push_back(std::move(*next));
        list.erase(next);
    }
    list = std::move(drawn);
}

/// Adds the numbers from low up to, but not including, high.
template<class List> void GenerateIndices(List& list, int low, int high) {
    for (int i = low; i < high; ++i) list.push_back(i);
}
/// Adds the numbers from low up to, but not including, high, and then shuffles the whole list.
template<class List> void GenerateRandomIndices(List& list, int low, int high) {
    GenerateIndices(list, low, high);
    Shuffle(list);
}

} // namespace Zorvan::Runtime::CollectionExtention
