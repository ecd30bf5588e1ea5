// The one way in which game code writes diagnostic lines. Each has a category, by custom the name of the
// class that writes; one threshold decides which lines are written at all, before any text is put together.
#pragma once
#include <fmt/format.h>
#include <boost/describe.hpp>
#include <string>
#include <string_view>
#include "engine/core/Application.h"

namespace VelmorGames::Logging {
class Log {
public:
    enum LogLevel { Verbose_ = 0, Debug_ = 1, Information = 2, Warning_ = 3, Error_ = 4, None = 5 };

    static LogLevel Level();
    static void SetLevel(LogLevel level);

    template <class T = std::string>
    static void Verbose(std::string_view category, const T& message = {}) {
        Write(Verbose_, 'V', category, message);
    }
    template <class T = std::string>
    static void Debug(std::string_view category, const T& message = {}) {
        Write(Debug_, 'D', category, message);
    }
    template <class T = std::string>
    static void Info(std::string_view category, const T& message = {}) {
        Write(Information, 'I', category, message);
    }
    template <class T = std::string>
    static void Warning(std::string_view category, const T& message = {}) {
        Write(Warning_, 'W', category, message);
    }
    template <class T = std::string>
    static void Error(std::string_view category, const T& message = {}) {
        Write(Error_, 'E', category, message);
    }
    static std::string GetHeader(std::string_view category) { return fmt::format("[{}] ", category); }

private:
    template <class T>
    static void Write(LogLevel level, char letter, std::string_view category, const T& message) {
        if (Level() > level) return;
        WriteLine(level, fmt::format("[{}] {}{}", letter, GetHeader(category), TextOf(message)));
    }
    template <class T>
    static auto TextOf(const T& message) {
        if constexpr (std::is_enum_v<T>) {
            const char* name = nullptr;
            if constexpr (boost::describe::has_describe_enumerators<T>::value)
                name = boost::describe::enum_to_string(message, nullptr);
            return name ? std::string(name)
                        : fmt::format("{}", static_cast<std::underlying_type_t<T>>(message));
        } else if constexpr (std::is_same_v<T, bool>) {
            return message ? "True" : "False";
        } else {
            return fmt::format("{}", message);
        }
    }
    static void WriteLine(LogLevel level, std::string_view line);
};
}  // namespace VelmorGames::Logging

using VelmorGames::Logging::Log;
