// A named sound of the game, with one or more variations that are played in turn. The resource
// Settings/Sounds.xml defines the groups. Their files are in the resource folder Sounds: NAME.ogg, or
// NAME_1.ogg, NAME_2.ogg … for several variations.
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
    int voices = 4;     // most sounds at once; another one replaces the oldest
    float gap = 0.03f;  // seconds; a sound that starts sooner after the previous one is merged into it
    int rank = 1;       // sounds that do not loop duck those of a lower rank
};

struct SoundSettings {
    std::vector<SoundGroup> Group;
};

BOOST_DESCRIBE_ENUM(SoundBus, bgm, fx, voice)
BOOST_DESCRIBE_STRUCT(SoundGroup, (), (name, bus, volume, loop, voices, gap, rank))
BOOST_DESCRIBE_STRUCT(SoundSettings, (), (Group))
}  // namespace Engine
