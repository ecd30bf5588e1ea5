// A value, or an error message. Functions return it for everything that can fail in normal use: a missing
// file, a full disk, a damaged save. They are nodiscard if the caller must not ignore the failure.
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
    // The error message; empty on success.
    std::string Why() const { return *this ? std::string() : std::get<1>(_content).why; }

private:
    std::variant<T, Failure> _content;
};
}  // namespace Engine
