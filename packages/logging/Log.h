// Writes log lines. The category is usually the name of the calling class. Lines below the current level are
// dropped. Pass a format and its values (see Engine::Format) instead of a finished text: it is formatted
// only if the line is written:
//
//     Log::Verbose("PrefabSystem", "{0} has {1} copies", name, count);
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

    static void Verbose(std::string_view category, const auto&... message) {
        Write(LogLevel::Verbose, 'V', category, message...);
    }
    static void Debug(std::string_view category, const auto&... message) {
        Write(LogLevel::Debug, 'D', category, message...);
    }
    static void Info(std::string_view category, const auto&... message) {
        Write(LogLevel::Information, 'I', category, message...);
    }
    static void Warning(std::string_view category, const auto&... message) {
        Write(LogLevel::Warning, 'W', category, message...);
    }
    static void Error(std::string_view category, const auto&... message) {
        Write(LogLevel::Error, 'E', category, message...);
    }
    static void LogWatch(std::string_view, const auto&) {}  // placeholder for measurements; writes nothing
    static std::string GetHeader(std::string_view category) { return "[" + std::string(category) + "] "; }

private:
    template <class... Message>
    static void Write(LogLevel level, char letter, std::string_view category, const Message&... message) {
        if (Level() > level) return;
        const std::string head = std::string{'[', letter, ']', ' '} + GetHeader(category);
        if constexpr (sizeof...(Message) > 1)
            WriteLine(level, head + Engine::Format(message...));
        else  // verbatim, even if it contains braces
            WriteLine(level, (head + ... + Engine::ToText(message)));
    }
    static void WriteLine(LogLevel level, std::string_view line);
};
}  // namespace VelmorGames::Logging

using VelmorGames::Logging::Log;
