/*
 * Finds the latest believable time of an event by setting times that are ahead aside in the
 * preferences, separately for each event and player.
 */
#include "game/player/ClockGuard.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/DataHelper.h"
#include "game/player/saves/SavedRecord.h"
#include "game/services/TimeHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"

namespace Brisel {
using Engine::DateTime;

DateTime ClockGuard::Last(const std::string& name, DateTime saved) {
    Engine::Preferences& preferences = Engine::App().device.Preferences();
    const std::string key = "Ahead" + name + Helper::DataHelper::AuthenticationRepository().PlayerId();
    const DateTime now = Helper::TimeHelper::GetServerTimeUtc();
    const auto isAhead = [now](DateTime time) { return time > now.AddHours(1); };  // allows small errors
    std::vector<DateTime> ahead;
    ViewModel::LoadRecord(preferences.GetString(key), ahead);
    // In the normal case the preferences are not written.
    if (ahead.empty() && !isAhead(saved)) return saved;
    ahead.push_back(saved);
    const auto past = std::partition(ahead.begin(), ahead.end(), isAhead);
    // At 12:00 a saved 15:00 is set aside and 12:00 is returned. From 14:00 on it is within the
    // hour and counts again.
    const DateTime last = past == ahead.end() ? now : *std::max_element(past, ahead.end());
    ahead.erase(past, ahead.end());
    preferences.SetString(key, Engine::ToJson(ahead));
    return last;
}
}  // namespace Brisel
