// Longer vibration patterns by name, for devices that support them. The game has none so far.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include <vector>
#include "packages/logging/Log.h"

namespace Brisel {
struct VibrationPatternSet {
    struct PresetItem {
        std::string Name;
        std::string AHAPFile;  // the pattern, as JSON
        BOOST_DESCRIBE_CLASS(PresetItem, (), (Name, AHAPFile), (), ())
    };
    std::vector<PresetItem> values;
    std::string SpringAHAPFile;

    const PresetItem* GetPreset(const std::string& presetName) const {
        for (const PresetItem& item : values)
            if (item.Name == presetName) return &item;
        Log::Warning("VibrationPatternSet", "Cant Not Find " + presetName);
        return nullptr;
    }
    BOOST_DESCRIBE_CLASS(VibrationPatternSet, (), (values, SpringAHAPFile), (), ())
};
}  // namespace Brisel
