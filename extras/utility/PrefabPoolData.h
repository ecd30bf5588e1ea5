// Settings for the pool of a template, as stored in a file. PrefabSystem does not read them: its
// callers register the templates.
#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace VelmorGames::Utility {
struct PrefabPoolData {
    std::string Category;
    bool LimitInstances = false;
    bool LimitFIFO = false;
    int LimitAmount = 0;
    std::string Path;
    std::string PrefabName;
    int PreloadAmount = 0;
};
BOOST_DESCRIBE_STRUCT(PrefabPoolData, (),
                      (Category, LimitInstances, LimitFIFO, LimitAmount, Path, PrefabName, PreloadAmount))

struct PrefabPoolDataList {
    std::vector<PrefabPoolData> list;
};
BOOST_DESCRIBE_STRUCT(PrefabPoolDataList, (), (list))
}  // namespace VelmorGames::Utility
