/*
 * Connects the names of sound groups to the mixer and the sound device. The constructor reads the
 * groups and then starts the device, which calls Render or Skip for the next samples. Play finds
 * the group, takes its next variation, loads it if necessary and hands it to the mixer. The lock
 * guards the mixer but not the variations and clips of an entry, so Play must not be called on two
 * threads at once.
 */
#include "engine/sound/SoundSystem.h"

#include <fmt/format.h>
#include "engine/core/Application.h"
#include "engine/templates/Fields.h"

namespace Engine {
namespace {
constexpr const char* GROUPS_FILE = "Settings/Sounds.xml";

// Finds the variations NAME_1, NAME_2 …, or NAME if there are none.
std::vector<std::string> FilesOf(const std::string& group) {
    std::vector<std::string> files;
    // Stops at the first missing number: with files 1, 2 and 4, the last is not used. The names
    // have no extension, because loading adds it.
    for (int i = 1; App().resources.Exists(fmt::format("Sounds/{}_{}.ogg", group, i)); ++i)
        files.push_back(fmt::format("Sounds/{}_{}", group, i));
    // The list has at least one name, which NextClip needs for its remainder. Whether that file
    // exists is found out when it is played.
    return files.empty() ? std::vector{"Sounds/" + group} : files;
}
}  // namespace

SoundSystem::SoundSystem() {
    try {
        ReadGroups();
    } catch (const std::runtime_error& fault) {
        App().WriteLog(LogChannel::Error, fault.what());
    }
    // This comes last, because the device may call Render from now on. If reading the groups
    // failed, it plays silence.
    App().device.Sound().Start(*this);
}

// The device must stop before the mixer and the lock are destroyed, because its thread uses both.
SoundSystem::~SoundSystem() { App().device.Sound().Stop(); }

void SoundSystem::ReadGroups() {
    const auto text = App().resources.ReadFile(GROUPS_FILE);
    if (!text) throw std::runtime_error(fmt::format("{} is missing; no sounds will be played", GROUPS_FILE));
    FieldReader reader(App().resources, GROUPS_FILE);
    SoundSettings settings;
    ReadRecord(settings, reader.Open(*text), reader);
    for (SoundGroup& group : settings.Group) {
        // If a name occurs twice, the later group replaces the earlier one. The mixer keeps
        // pointers to the groups, which stay valid because a map does not move its entries.
        Entry& entry = _groups[group.name];
        entry.files = FilesOf(group.name);
        entry.clips.resize(entry.files.size());
        // Moved last, because the lines above still need the name.
        entry.group = std::move(group);
    }
}

const SoundSystem::Entry* SoundSystem::Find(std::string_view group) const {
    const auto entry = _groups.find(group);
    return entry == _groups.end() ? nullptr : &entry->second;
}

std::shared_ptr<const SoundClip> SoundSystem::NextClip(Entry& entry) {
    // Three files play in the order 0, 1, 2, 0. The turn passes on even if loading fails, so one
    // bad file does not block the others.
    const std::size_t variation = std::exchange(entry.next, (entry.next + 1) % entry.files.size());
    if (auto clip = entry.clips[variation].lock()) return clip;
    const auto clip = LoadClip(entry, entry.files[variation]);
    entry.clips[variation] = clip;
    return clip;
}

std::shared_ptr<const SoundClip> SoundSystem::LoadClip(Entry& entry, const std::string& file) {
    std::string fault = file + ".ogg is missing";
    try {
        if (auto clip = App().resources.Load<SoundClip>(file)) return clip;
    } catch (const std::runtime_error& damaged) {
        fault = damaged.what();
    }
    // Only the first fault of a group is logged; otherwise a sound that is played often would fill
    // the log.
    if (!std::exchange(entry.broken, true)) App().WriteLog(LogChannel::Error, fault);
    return nullptr;
}

bool SoundSystem::Play(std::string_view group, float volume) {
    const auto entry = _groups.find(group);
    if (entry == _groups.end()) return false;
    // The clip is loaded before the lock is taken, so that reading a file does not hold up Render.
    const auto clip = NextClip(entry->second);
    if (!clip) return false;
    App().device.Sound().Began(group);
    const std::lock_guard lock(_lock);
    // The mixer may merge the sound into one that is already playing; Play returns true then too.
    _mixer.Play(entry->second.group, clip, volume);
    return true;
}

void SoundSystem::Stop(std::string_view group) {
    const std::lock_guard lock(_lock);
    if (const Entry* entry = Find(group)) _mixer.Stop(entry->group);
}

void SoundSystem::Stop(SoundBus bus) {
    const std::lock_guard lock(_lock);
    _mixer.Stop(bus);
}

void SoundSystem::StopAll() {
    const std::lock_guard lock(_lock);
    _mixer.StopAll();
}

void SoundSystem::SetMuted(std::string_view group, bool muted) {
    const std::lock_guard lock(_lock);
    if (const Entry* entry = Find(group)) _mixer.SetMuted(entry->group, muted);
}

void SoundSystem::SetMuted(SoundBus bus, bool muted) {
    const std::lock_guard lock(_lock);
    _mixer.SetMuted(bus, muted);
}

void SoundSystem::Fade(SoundBus bus, float volume, double seconds) {
    const std::lock_guard lock(_lock);
    _mixer.SetVolume(bus, volume, seconds);
}

float SoundSystem::Volume(SoundBus bus) const {
    const std::lock_guard lock(_lock);
    return _mixer.Volume(bus);
}

bool SoundSystem::IsPlaying(std::string_view group) const {
    const std::lock_guard lock(_lock);
    const Entry* entry = Find(group);
    return entry && _mixer.IsPlaying(entry->group);
}

void SoundSystem::Render(std::span<float> samples) {
    const std::lock_guard lock(_lock);
    _mixer.Render(samples);
}

void SoundSystem::Skip(std::size_t pairs) {
    const std::lock_guard lock(_lock);
    _mixer.Skip(pairs);
}
}  // namespace Engine
