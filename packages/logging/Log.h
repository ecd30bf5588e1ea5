// The one way in which game code writes diagnostic lines. Each has a category, by custom the name of the
// class that writes; one threshold decides which lines are written at all. A message that has to be put together is
// given as a form and its values, as Engine::Format takes them, so that it costs nothing when nobody will read it:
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
    static void LogWatch(std::string_view, const auto&) {}  // a place for measurements; writes nothing
    static std::string GetHeader(std::string_view category) { return "[" + std::string(category) + "] "; }

private:
    template <class... Message>
    static void Write(LogLevel level, char letter, std::string_view category, const Message&... message) {
        if (Level() > level) return;
        const std::string head = std::string{'[', letter, ']', ' '} + GetHeader(category);
        if constexpr (sizeof...(Message) > 1)
            WriteLine(level, head + Engine::Format(message...));
        else  // as it is, whatever braces it holds
            WriteLine(level, (head + ... + Engine::ToText(message)));
    }
    static void WriteLine(LogLevel level, std::string_view line);
};
}  // namespace VelmorGames::Logging

using VelmorGames::Logging::Log;
