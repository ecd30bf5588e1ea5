/*
 * Puts the player's sound switches between the game and the engine's SoundSystem. The application
 * holds one shared AudioState, and most calls check it first: a main switch, one switch for music
 * and one for effects and voices together. Enum members are turned into their names, which
 * SoundSystem takes as sound names. Play(Bgm) records what it started, so that StopNowBgm can stop
 * it and SetBgmActive can start it again.
 */
#include "game/services/AudioHelper.h"
#include "engine/base/Format.h"
#include "engine/sound/SoundSystem.h"
#include "game/run/RunState.h"

namespace Brisel::Helper {
using Engine::App;
using Engine::ToText;

namespace {
struct AudioState {
    bool isActive = true, isBgmActive = true;
    bool isFxActive = true;  // also for voices
    Bgm lastPlayedBgm = Bgm::None;
    Fx defaultFx = Fx::None;
    std::string nowBgm;

    // The main switch and the switch of the kind must both be on.
    bool HasBgm() const { return isActive && isBgmActive; }
    bool HasFx() const { return isActive && isFxActive; }
};
AudioState& State() { return App().Get<AudioState>(); }
Engine::SoundSystem& Sounds() { return App().Get<Engine::SoundSystem>(); }

// Finds the part anywhere in the name: atk_gun and pickup_gold match, button_click and
// character_die do not.
bool IsBattleSound(std::string_view sound) {
    for (const char* part : {"atk_", "monster_hit_", "pickup_"})
        if (sound.find(part) != sound.npos) return true;
    return false;
}
}  // namespace

// ---- play

void AudioHelper::Play(Fx fx) {
    // None means "no sound", so callers may pass it without a check of their own.
    if (fx == Fx::None || !State().HasFx()) return;
    const std::string_view name = boost::describe::enum_to_string(fx, "");
    if (!(RunState::Get().isQuietVolume && IsBattleSound(name))) Sounds().Play(name);
}

void AudioHelper::Play(Voice voice) {
    if (voice != Voice::None) PlayToStringName(ToText(voice));
}

// Voices and named button sounds also come through here. The quiet flag is not checked, only the
// effects switch.
void AudioHelper::PlayToStringName(const std::string& resourceName) {
    if (State().HasFx()) Sounds().Play(resourceName);
}

void AudioHelper::PlayButton(const std::string& sound) {
    sound.empty() ? PlayUiButtonSound() : PlayToStringName(sound);
}

void AudioHelper::Play(Bgm bgm) {
    AudioState& state = State();
    // The names below are recorded only if the music really started; a refused call leaves them as
    // they were.
    if (!state.HasBgm() || bgm == Bgm::None || !Sounds().Play(ToText(bgm))) return;
    state.lastPlayedBgm = bgm;
    state.nowBgm = ToText(bgm);
}

const std::string& AudioHelper::nowBgm() { return State().nowBgm; }

// ---- stop

void AudioHelper::StopNowBgm() {
    // The name is cleared before the stop, so a second call does nothing. The switches are not
    // consulted, unlike in Stop(Bgm).
    if (const std::string now = std::exchange(State().nowBgm, ""); !now.empty()) Sounds().Stop(now);
}

void AudioHelper::Stop(Bgm bgm) {
    if (State().HasBgm()) Sounds().Stop(ToText(bgm));
}
void AudioHelper::Stop(Fx fx) {
    if (State().HasFx()) Sounds().Stop(ToText(fx));
}
void AudioHelper::Stop(Voice voice) {
    if (State().HasFx()) Sounds().Stop(ToText(voice));
}
void AudioHelper::StopBus(Bus bus) {
    if (State().isActive) Sounds().Stop(bus);
}
void AudioHelper::StopBusAll() {
    if (!State().isActive) return;
    for (const Bus bus : {Bus::bgm, Bus::fx, Bus::voice}) StopBus(bus);
    // Makes a later SetBgmActive(true) start nothing, because Play ignores None.
    State().lastPlayedBgm = Bgm::None;
}

// ---- volume

void AudioHelper::SetBgmVolume(float volume) { Sounds().SetVolume(Bus::bgm, volume); }
void AudioHelper::SetFxVolume(float volume) {
    if (!State().HasFx()) return;
    Sounds().SetVolume(Bus::fx, volume);
    Sounds().SetVolume(Bus::voice, volume);
}
// Changes no volume. It sets a flag that Play(Fx) reads, so sounds that are already playing go on.
void AudioHelper::SetQuietVolume() { RunState::Get().isQuietVolume = true; }
void AudioHelper::RestoreVolume() { RunState::Get().isQuietVolume = false; }
void AudioHelper::FadeBgm(float volume, float time) { Sounds().Fade(Bus::bgm, volume, time); }

void AudioHelper::SetMuted(Bgm bgm, bool muted) {
    if (State().HasBgm()) Sounds().SetMuted(ToText(bgm), muted);
}
void AudioHelper::SetMuted(Fx fx, bool muted) {
    if (State().HasFx()) Sounds().SetMuted(ToText(fx), muted);
}
void AudioHelper::SetMuted(Voice voice, bool muted) {
    if (State().HasFx()) Sounds().SetMuted(ToText(voice), muted);
}
void AudioHelper::SetBusMuted(Bus bus, bool muted) {
    if (State().isActive) Sounds().SetMuted(bus, muted);
}
void AudioHelper::SetAllMuted(bool muted) {
    if (State().isBgmActive) SetBusMuted(Bus::bgm, muted);
    if (!State().isFxActive) return;
    SetBusMuted(Bus::fx, muted);
    SetBusMuted(Bus::voice, muted);
}

// ---- state

bool AudioHelper::IsPlayingSound(const std::string& sound) { return Sounds().IsPlaying(sound); }
bool AudioHelper::IsActive() { return State().isActive; }
bool AudioHelper::IsBgmActive() { return State().isBgmActive; }
bool AudioHelper::IsFxActive() { return State().isFxActive; }

void AudioHelper::SetActive(bool active) {
    // Must be set before Play, which would otherwise still see the old value and refuse the sound.
    // The same order matters in the two setters below.
    State().isActive = active;
    if (active)
        Play(State().defaultFx);
    else
        Sounds().StopAll();
}

void AudioHelper::SetBgmActive(bool active) {
    State().isBgmActive = active;
    if (active)
        Play(State().lastPlayedBgm);
    else
        Sounds().Stop(Bus::bgm);
}

void AudioHelper::SetFxActive(bool active) {
    State().isFxActive = active;
    if (active) return Play(State().defaultFx);
    Sounds().Stop(Bus::fx);
    Sounds().Stop(Bus::voice);
}

void AudioHelper::SetDefaultFx(Fx fx) { State().defaultFx = fx; }
}  // namespace Brisel::Helper
