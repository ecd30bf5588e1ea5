// What the game calls a sound: a group of variations that are played in turn. Groups stand in
// Settings/Sounds.xml among the resources, their files in Sounds: NAME.ogg, or NAME_1.ogg, NAME_2.ogg … for
// several variations.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include <vector>

namespace Engine {
enum class SoundBus { bgm, fx, voice };

struct SoundGroup {
    std::string name;
    SoundBus bus = SoundBus::fx;
    float volume = 1;
    bool loop = false;
    int voices = 4;     // so many at once; one more takes the place of the oldest
    float gap = 0.03f;  // seconds; a sound that begins sooner after the last one melts into it
    int rank = 1;       // while a sound is heard, those of a lower rank step back
};

struct SoundSettings {
    std::vector<SoundGroup> Group;
};

BOOST_DESCRIBE_ENUM(SoundBus, bgm, fx, voice)
BOOST_DESCRIBE_STRUCT(SoundGroup, (), (name, bus, volume, loop, voices, gap, rank))
BOOST_DESCRIBE_STRUCT(SoundSettings, (), (Group))
}  // namespace Engine
