// The legacy version of packages/logging/Log.h, without level letter and level filter. New code uses the
// other one.
#pragma once
#include <exception>
#include "packages/logging/Log.h"

namespace VelmorGames::Utility::Logging {
// Puts the category's header before each message and hands the line to the application's log. The
// public methods differ in the channel they choose, and they meet in Write, which turns the
// message into text, so callers can pass any type that Engine::ToText accepts.
class Log {
public:
    static std::string GetHeader(std::string_view category) {
        return VelmorGames::Logging::Log::GetHeader(category);
    }
    static void Verbose(std::string_view category, const auto& message) {
        Write(Engine::LogChannel::Plain, category, message);
    }
    static void Warning(std::string_view category, const auto& message) {
        Write(Engine::LogChannel::Warning, category, message);
    }
    static void Error(std::string_view category, const auto& message) {
        Write(Engine::LogChannel::Error, category, message);
    }
    // Makes two entries in a fixed order: first the message on the error channel, then the
    // exception through Report.
    static void ErrorException(std::string_view category, const auto& message, std::exception_ptr ex) {
        Error(category, message);
        Engine::App().Report(std::move(ex));
    }

private:
    static void Write(Engine::LogChannel channel, std::string_view category, const auto& message) {
        Engine::App().WriteLog(channel, GetHeader(category) + Engine::ToText(message));
    }
};
}  // namespace VelmorGames::Utility::Logging
