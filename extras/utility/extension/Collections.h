// Helpers to search, iterate and change collections, and to call functions that may be missing. A sequence is
// any range. A stack is a vector whose last element is the top.
#pragma once
#include <algorithm>
#include <boost/iterator/iterator_facade.hpp>
#include <boost/range/adaptor/indexed.hpp>
#include <boost/range/adaptor/transformed.hpp>
#include <concepts>
#include <functional>
#include <ranges>
#include <string>
#include <utility>
#include <vector>
#include "engine/base/Errors.h"
#include "engine/core/Application.h"

namespace VelmorGames::Utility::UtilityExtension {
template <class Sequence>
using ItemOf = std::ranges::range_value_t<Sequence>;

// ---- optional functions and objects

// Returns the function's result, or an empty value if there is no function.
template <class Result, class... Parameters, class... Arguments>
Result CallSafe(const std::function<Result(Parameters...)>& function, Arguments&&... arguments) {
    if (function) return function(std::forward<Arguments>(arguments)...);
    return Result();
}
template <class Disposable>
void DisposeSafe(const Disposable& disposable) {
    if constexpr (requires { disposable.Dispose(); }) {
        disposable.Dispose();
    } else {
        if (disposable) disposable->Dispose();
    }
}
template <class T>
T& CheckNotNull(const Engine::Component&, T* value) {
    if (!value) throw Engine::ArgumentNullError("");
    return *value;
}

template <class T>
T& Obj(T& obj) {  // returns its argument, to start a chain of calls
    return obj;
}

// ---- tests

template <std::ranges::range Sequence>
bool IsNullOrEmpty(const Sequence& sequence) {
    return std::ranges::begin(sequence) == std::ranges::end(sequence);
}
template <std::ranges::range Sequence>
bool IsNullOrEmpty(const Sequence* sequence) {
    return !sequence || IsNullOrEmpty(*sequence);
}
template <class Collection>
bool IsEmpty(const Collection& collection) {
    return collection.size() == 0;
}
template <class T>
bool IsBetween(const T& x, const T& a, const T& b) {  // includes both ends
    return a <= x && x <= b;
}
template <class T>
bool IsBetweenThan(const T& x, const T& a, const T& b) {  // excludes both ends
    return a < x && x < b;
}

// ---- searching and iterating

// Returns the first match, or an empty value.
template <std::ranges::range Sequence, class Predicate>
ItemOf<Sequence> Find(const Sequence& sequence, Predicate predicate) {
    const std::vector<ItemOf<Sequence>> copy(std::ranges::begin(sequence), std::ranges::end(sequence));
    const auto found = std::find_if(copy.begin(), copy.end(), predicate);
    return found == copy.end() ? ItemOf<Sequence>() : *found;
}
template <std::ranges::range Sequence, class Predicate>
std::vector<ItemOf<Sequence>> FindAll(const Sequence& sequence, Predicate predicate) {
    std::vector<ItemOf<Sequence>> all(std::ranges::begin(sequence), std::ranges::end(sequence));
    std::erase_if(all, [&predicate](const auto& item) { return !predicate(item); });
    return all;
}

// Calls the action with each item, and with its index if the action takes one. Only then may the action
// change the sequence, because it iterates over a copy.
template <std::ranges::range Sequence, class Action>
void ForEach(Sequence&& sequence, Action action) {
    if constexpr (std::invocable<Action&, ItemOf<Sequence>&, int>) {
        std::vector<ItemOf<Sequence>> copy(std::ranges::begin(sequence), std::ranges::end(sequence));
        for (std::size_t i = 0; i < copy.size(); ++i) action(copy[i], static_cast<int>(i));
    } else {
        for (auto&& item : sequence) action(item);
    }
}

// Iterates over both sequences together, up to the end of the first one. Throws if the second one is shorter;
// an action that takes an index gets empty values instead.
template <std::ranges::range First, std::ranges::range Second, class Action>
void ZipForEach(First&& first, Second&& second, Action action) {
    if constexpr (std::invocable<Action&, ItemOf<First>&, ItemOf<Second>, int>) {
        std::vector<ItemOf<Second>> copy(std::ranges::begin(second), std::ranges::end(second));
        std::size_t index = 0;
        for (auto&& item : first) {
            action(item, index < copy.size() ? copy[index] : ItemOf<Second>(), static_cast<int>(index));
            ++index;
        }
    } else {
        auto other = std::ranges::begin(second);
        for (auto&& item : first) {
            if (other == std::ranges::end(second))
                throw Engine::ArgumentError("The second sequence is shorter");
            action(item, *other);
            ++other;
        }
    }
}

// Returns pairs of item and index, created lazily. This and Buffer refer to the sequence, so
// they accept no temporary one.
template <std::ranges::borrowed_range Sequence>
auto WithIndex(Sequence&& sequence) {
    return boost::make_iterator_range(std::ranges::begin(sequence), std::ranges::end(sequence)) |
           boost::adaptors::indexed() | boost::adaptors::transformed([](const auto& entry) {
               return std::pair(entry.value(), static_cast<int>(entry.index()));
           });
}

// Returns chunks of count items, created lazily; the last one may be shorter.
template <std::ranges::forward_range Sequence>
requires std::ranges::borrowed_range<Sequence>
auto Buffer(Sequence&& source, int count) {
    if (count <= 0) throw Engine::ArgumentOutOfRangeError("count");
    using Place = std::ranges::iterator_t<Sequence>;
    using Piece = std::vector<ItemOf<Sequence>>;
    class Pieces : public boost::iterator_facade<Pieces, Piece, boost::forward_traversal_tag, Piece> {
    public:
        Pieces() = default;
        Pieces(Place begin, Place end, int count_) : _begin(begin), _end(end), _count(count_) {}

    private:
        friend boost::iterator_core_access;
        Place Next() const { return std::ranges::next(_begin, _count, _end); }
        Piece dereference() const { return Piece(_begin, Next()); }
        void increment() { _begin = Next(); }
        bool equal(const Pieces& other) const { return _begin == other._begin; }
        Place _begin, _end;
        int _count;
    };
    const Place begin = std::ranges::begin(source), end = std::ranges::end(source);
    return std::ranges::subrange(Pieces(begin, end, count), Pieces(end, end, count));
}

// ---- changing

template <class T>
void AddOneValue(std::vector<T>& list, T value, int count) {  // by value: it may be an element of the list
    for (int i = 0; i < count; ++i) list.push_back(value);
}
template <class Dictionary, class Key>
auto& GetOrAdd(Dictionary& dictionary, const Key& key) {
    return dictionary[key];
}
template <class Dictionary, class Key, class Value>
void SetOrAdd(Dictionary& dictionary, const Key& key, Value value) {
    dictionary[key] = std::move(value);
}

// Removes only the topmost of equal entries, and never a null one.
template <class T>
void Remove(std::vector<T>& stack, const T& removeItem) {
    if constexpr (requires { !removeItem, removeItem == nullptr; })  // excludes string_view
        if (removeItem == nullptr) return;
    const auto found = std::find(stack.rbegin(), stack.rend(), removeItem);
    if (found != stack.rend()) stack.erase(std::next(found).base());
}
template <class T, class Predicate>
void RemoveAll(std::vector<T>& stack, Predicate predicate) {
    std::erase_if(stack, predicate);
}
template <class Collection, class Condition>
void RemoveWhere(Collection& collection, Condition condition) {
    std::erase_if(collection, condition);
}

// ---- random order; uses a separate generator, so the game's random numbers do not change

template <class T>
std::vector<T>& Shuffle(std::vector<T>& array) {
    for (int n = static_cast<int>(array.size()); n > 1;) {
        const int k = Engine::App().shuffle.Range(0, n--);
        std::swap(array[static_cast<std::size_t>(k)], array[static_cast<std::size_t>(n)]);
    }
    return array;
}
template <std::ranges::range Sequence>
std::vector<ItemOf<Sequence>> Shuffle(const Sequence& sequence) {
    std::vector<ItemOf<Sequence>> copy(std::ranges::begin(sequence), std::ranges::end(sequence));
    return std::move(Shuffle(copy));
}
template <std::ranges::range Sequence>
ItemOf<Sequence> Choice(const Sequence& sequence) {
    const std::vector<ItemOf<Sequence>> copy(std::ranges::begin(sequence), std::ranges::end(sequence));
    if (copy.empty()) throw Engine::IndexOutOfRangeError("There is nothing to choose from");
    return copy[static_cast<std::size_t>(Engine::App().shuffle.Range(0, static_cast<int>(copy.size())))];
}
}  // namespace VelmorGames::Utility::UtilityExtension

namespace UtilityExtension = VelmorGames::Utility::UtilityExtension;
