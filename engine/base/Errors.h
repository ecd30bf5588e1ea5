// Exceptions for programming errors; the message names the wrong value. What can fail in normal use, such as
// reading a file, returns a Result instead.
#pragma once
#include <stdexcept>
#include <string>

namespace Engine {
class ArgumentError : public std::invalid_argument {
public:
    using std::invalid_argument::invalid_argument;
};
class ArgumentNullError : public ArgumentError {
public:
    using ArgumentError::ArgumentError;
};
class ArgumentOutOfRangeError : public ArgumentError {
public:
    using ArgumentError::ArgumentError;
};
class FormatError : public std::invalid_argument {
public:
    using std::invalid_argument::invalid_argument;
};
class OverflowError : public std::overflow_error {
public:
    using std::overflow_error::overflow_error;
};
class IndexOutOfRangeError : public std::out_of_range {
public:
    using std::out_of_range::out_of_range;
};
class KeyNotFoundError : public std::out_of_range {
public:
    using std::out_of_range::out_of_range;
};
class InvalidOperationError : public std::logic_error {
public:
    using std::logic_error::logic_error;
};
class NullReferenceError : public std::logic_error {
public:
    using std::logic_error::logic_error;
};
class InvalidCastError : public std::logic_error {
public:
    using std::logic_error::logic_error;
};
}  // namespace Engine
