// A value, or the reason in words why there is none. Whatever the outside world can do to us (a missing file,
// a full disk, a damaged save) comes back as one of these; where it must not be overlooked, the function is
// nodiscard.
#pragma once
#include <string>
#include <utility>
#include <variant>

namespace Engine {
struct Failure {
    std::string why;
};

struct Done {};

template <class T = Done>
class Result {
public:
    Result(T value = {}) : _content(std::in_place_index<0>, std::move(value)) {}
    Result(Failure failure) : _content(std::in_place_index<1>, std::move(failure)) {}

    explicit operator bool() const { return _content.index() == 0; }
    T& operator*() { return std::get<0>(_content); }
    const T& operator*() const { return std::get<0>(_content); }
    T* operator->() { return &std::get<0>(_content); }
    const T* operator->() const { return &std::get<0>(_content); }
    T ValueOr(T other) const { return *this ? **this : std::move(other); }
    // Empty when all went well.
    std::string Why() const { return *this ? std::string() : std::get<1>(_content).why; }

private:
    std::variant<T, Failure> _content;
};
}  // namespace Engine
