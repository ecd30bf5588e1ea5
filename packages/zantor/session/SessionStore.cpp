/*
 * Converts the session's times to and from text, and implements saving and deleting for both
 * repositories. The expiry time is written with its offset, the creation date without one, and
 * Read accepts both forms. Setters only change entries; Save requests the flush at the end of the
 * frame.
 */
#include "packages/zantor/session/SessionStore.h"

#include <fmt/format.h>

#include <cstdio>
#include <cstdlib>

#include "engine/core/Application.h"
#include "engine/device/Preferences.h"

namespace ZantorSDK {
using Engine::DateTime;
using Engine::TimeSpan;

namespace {
// The expiry time also has a UTC offset, such as +09:00.
constexpr const char* TIME_FORMAT = "MM/dd/yyyy HH:mm:ss";
const DateTime NEVER(0, Engine::DateTimeKind::Utc);
constexpr int PARTS = 6, PARTS_WITH_OFFSET = 9;

std::string Write(DateTime time) {
    // The sign comes from the ticks, because the hours of -00:30 are 0 and would lose it.
    const TimeSpan offset = time.Offset();
    return fmt::format("{} {}{:02}:{:02}", time.ToString(TIME_FORMAT), offset.ticks < 0 ? '-' : '+',
                       std::abs(offset.Hours()), std::abs(offset.Minutes()));
}

// Returns NEVER for an invalid text, so that the player has to sign in again.
DateTime Read(const std::string& text) {
    int month, day, year, hour, minute, second, offsetHours = 0, offsetMinutes = 0;
    char sign = '+';
    const int parts = std::sscanf(text.c_str(), "%2d/%2d/%4d %2d:%2d:%2d %c%2d:%2d", &month, &day, &year,
                                  &hour, &minute, &second, &sign, &offsetHours, &offsetMinutes);
    // Six parts are a time without an offset, read as +00:00; nine include one. An empty text, or
    // an offset that breaks off after the sign, matches neither.
    if (parts != PARTS && parts != PARTS_WITH_OFFSET) return NEVER;
    const std::string iso = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}{}{:02}:{:02}", year, month, day,
                                        hour, minute, second, sign, offsetHours, offsetMinutes);
    return DateTime::FromIso(iso).value_or(NEVER);
}
}  // namespace

std::string SessionStore::BundleId() const { return Engine::App().device.AppIdentifier(); }

DateTime SessionStore::CreateDate() const {
    // The stored text has no offset and Read takes it as UTC, so the kind is reset to None.
    return Read(Get(CREATE_DATE_KEY)).WithKind(Engine::DateTimeKind::None);
}
void SessionStore::SetCreateDate(DateTime date) { Set(CREATE_DATE_KEY, date.ToString(TIME_FORMAT)); }
DateTime SessionStore::AccessTokenExpires() const { return Read(Get(ACCESS_TOKEN_EXPIRES_KEY)); }
void SessionStore::SetAccessTokenExpires(DateTime time) { Set(ACCESS_TOKEN_EXPIRES_KEY, Write(time)); }

void SessionStore::Save() { Engine::App().device.Preferences().FlushAtFrameEnd(); }

void SessionStore::Delete() {
    // A new entry must be added here, or it survives the deletion as the country code does.
    for (const char* name :
         {USERNAME_KEY, NICKNAME_KEY, PLAYER_ID_KEY, AVATAR_NAME_KEY, LOGIN_PROVIDER, LOGIN_PROVIDER_KEY,
          CREATE_DATE_KEY, ACCESS_TOKEN_KEY, ACCESS_TOKEN_EXPIRES_KEY, REFRESH_TOKEN_KEY}) {
        Remove(name);
    }
    Save();
}
}  // namespace ZantorSDK
