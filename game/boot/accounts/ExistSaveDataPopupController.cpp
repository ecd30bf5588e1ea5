/*
 * Compares two saves, the one in the player's models and the one in the backend's reply, and links
 * the login according to the choice. Keeping the current data links with UseSource and returns to
 * the account popup through its callback. Taking the server's data links with UseDest, which
 * leaves the current account, and ends in a restart. If linking fails, this popup stays open, so
 * the player can choose again.
 */
#include "game/boot/accounts/ExistSaveDataPopupController.h"
#include <google/protobuf/util/time_util.h>
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/boot/accounts/AccountChange.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"
#include "packages/zantor/session/IAuthorizationProvider.h"
#include "packages/zantor/session/TimeHelper.h"

namespace Brisel {
using namespace Engine;
using namespace Helper;
using ViewModel::StageData;
using ZantorSDK::AccountLinkKind;
using ZantorSDK::LoginProvider;
ENGINE_COMPONENT(ExistSaveDataPopupController)

namespace {
constexpr const char* LOG = "ExistSaveDataPopupController";

// Serves both columns, so the two saves are shown in the same format and can be compared directly.
void ShowFloors(Text& now, Text& highest, const StageData& stage) {
    now.SetText(Format(LocalizeHelper::FromOption("Now_X_Floor"), stage.SelectStage));
    highest.SetText(Format(LocalizeHelper::FromOption("Max_X_Floor"), stage.ReachedMaxStage));
}
}  // namespace

void ExistSaveDataPopupController::OnCreate() {
    PopupController::OnCreate();
    _actionRestartGame = AccountChange::RestartAction(*_inGameManager);
}

void ExistSaveDataPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    Log::Verbose(LOG, "Push 0");
    _login.provider = parameters.GetValue<LoginProvider>("loginProvider");
    Log::Verbose(LOG, "Push 1");
    // A missing key becomes an empty string here. AccountPopupController opens this popup only
    // after a successful authentication whose key it has already used.
    _login.key = parameters.GetValue<ZantorSDK::AuthResponse>("authResponse").ProviderKey().value_or("");
    Log::Verbose(LOG, "Push 2");
    _getAccountReply = parameters.GetValue<Zantor::Protos::V1::Account::GetReply>("getAccountReply");
    Log::Verbose(LOG, "Push 3");
    _didOnSuccessConnect = parameters.GetValue<std::function<void()>>("OnSuccess_Connect");
    Log::Verbose(LOG, "Push 4");

    const StageData& stage = _playerViewModel->stageData;
    Log::Verbose(LOG, "Push this nowStage: {0}, maxStage: {1}", stage.SelectStage, stage.ReachedMaxStage);
    ShowFloors(*textSaveDataInfo, *textSaveDataMaxInfo, stage);
    ShowServerData();
}

// The extra text is empty if the account has never cleared a floor.
void ExistSaveDataPopupController::ShowServerData() {
    const auto& player = _getAccountReply.player();
    Log::Verbose(LOG, "Push _getAccountReply.Player.Extra: {0}", player.extra());
    // The server's floors are parsed into a separate StageData, and the local one shown above is
    // read from the view model's own field.
    const StageData stage = _playerViewModel->LoadStageDataFromServerExist(player.extra());
    ShowFloors(*textServerDataInfo, *textServerDataMaxInfo, stage);
    // The date needs both a reached floor and a timestamp in the reply. Otherwise its text is
    // hidden, as a popup used earlier may still show an old date.
    const bool isKnown = stage.ReachedMaxStage > 0 && player.has_lastmodifiedon();
    textServerSaveTimeInfo->SetActive(isKnown);
    if (!isKnown) return;
    // The timestamp counts seconds since 1970 in UTC, and fractions are ignored. 86400 gives 2
    // January 1970, 00:00 UTC, which a device at UTC+9 shows as 09:00.
    const DateTime saved = DateTime(UNIX_EPOCH_TICKS, DateTimeKind::Utc)
                               .AddSeconds(static_cast<double>(player.lastmodifiedon().seconds()));
    Log::Verbose(LOG, "Push _getAccountReply.Player.LastModifiedOn: {0}", saved.ToIso());
    const std::string format = LocalizeHelper::FromOption("ExistSaveDataPopup_Date");
    textServerSaveTimeInfo->SetText(ZantorSDK::Helper::ToDeviceZone(saved).ToString(format));
}

// ---- the choice

void ExistSaveDataPopupController::OnClick_UseNowData() {
    if (AccountChange::IsInProgress()) return;
    // The login and the callback are copied into the coroutine, so closing the popup or pushing it
    // again cannot change a request that is running.
    KeepNowData(_login, _didOnSuccessConnect).Forget();
}

void ExistSaveDataPopupController::OnClick_UseServerData() {
    if (AccountChange::IsInProgress()) return;
    ChangeToServerData(_login, _actionRestartGame).Forget();
}

// The account stays the same, so neither a wait for uploads nor a restart is needed.
Task<> ExistSaveDataPopupController::KeepNowData(Login login, std::function<void()> onSuccess) {
    std::optional<AccountChange::InProgress> inProgress(std::in_place);
    const bool isLinked = co_await AccountChange::Link(login.provider, login.key, AccountLinkKind::UseSource);
    // Released before the failure notice or the callback, since either may lead to something the
    // player has to touch.
    inProgress.reset();
    if (!isLinked) co_return AccountChange::ShowLinkFailed();
    AccountChange::Close(Popup::ExistSaveDataPopup);
    // Refreshes and closes the account popup below, if it still exists, and then runs the action
    // given to it.
    if (onSuccess) onSuccess();
}

Task<> ExistSaveDataPopupController::ChangeToServerData(Login login, std::function<void()> restart) {
    std::optional<AccountChange::InProgress> inProgress(std::in_place);
    // The current account gets its last uploads before the switch, because a successful Link drops
    // whatever is still pending.
    co_await AccountChange::WaitForUploads();
    const bool isLinked = co_await AccountChange::Link(login.provider, login.key, AccountLinkKind::UseDest);
    inProgress.reset();
    if (!isLinked) co_return AccountChange::ShowLinkFailed();
    // The models still hold the progress of the account just left, and the restart loads that of
    // the new one. This popup need not be closed first.
    AccountChange::ShowRestartNotice(LocalizeHelper::FromPopup("Restart_Game_Noti"), restart);
}
}  // namespace Brisel
