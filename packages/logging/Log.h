// The one way in which game code writes diagnostic lines. Each has a category, by custom the name of the
// class that writes; one threshold decides which lines are written at all, before any text is put together.
#pragma once
#include <boost/describe/enum.hpp>
#include <string>
#include <string_view>
#include "engine/base/Format.h"
#include "engine/core/Application.h"

namespace VelmorGames::Logging {
class Log {
public:
    enum class LogLevel { Verbose, Debug, Information, Warning, Error, None };
    BOOST_DESCRIBE_NESTED_ENUM(LogLevel, Verbose, Debug, Information, Warning, Error, None)

    static LogLevel Level();
    static void SetLevel(LogLevel level);

    template <class T = std::string>
    static void Verbose(std::string_view category, const T& message = {}) {
        Write(LogLevel::Verbose, 'V', category, message);
    }
    template <class T = std::string>
    static void Debug(std::string_view category, const T& message = {}) {
        Write(LogLevel::Debug, 'D', category, message);
    }
    template <class T = std::string>
    static void Info(std::string_view category, const T& message = {}) {
        Write(LogLevel::Information, 'I', category, message);
    }
    template <class T = std::string>
    static void Warning(std::string_view category, const T& message = {}) {
        Write(LogLevel::Warning, 'W', category, message);
    }
    template <class T = std::string>
    static void Error(std::string_view category, const T& message = {}) {
        Write(LogLevel::Error, 'E', category, message);
    }
    static void LogWatch(std::string_view, const auto&) {}  // a place for measurements; writes nothing
    static std::string GetHeader(std::string_view category) { return "[" + std::string(category) + "] "; }

private:
    template <class T>
    static void Write(LogLevel level, char letter, std::string_view category, const T& message) {
        if (Level() > level) return;
        WriteLine(level, std::string{'[', letter, ']', ' '} + GetHeader(category) + Engine::ToText(message));
    }
    static void WriteLine(LogLevel level, std::string_view line);
};
}  // namespace VelmorGames::Logging

using VelmorGames::Logging::Log;
