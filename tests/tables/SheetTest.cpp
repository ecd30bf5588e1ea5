/*
 * Checks how ReadSheet turns a sheet into structs and how its errors name the place. Read writes
 * the text to pets.tsv in a temporary folder, makes that the current folder and calls ReadSheet;
 * ErrorOf returns the message if this throws.
 */
#include <gmock/gmock.h>
#include <boost/describe/class.hpp>
#include "tools/masterdata-maker/Sheet.h"

namespace {
// Its fields are described to Boost below under the names used in the header line.
struct Pet {
    std::string Name;
    int Legs = 0;
    friend bool operator==(const Pet&, const Pet&) = default;
};
BOOST_DESCRIBE_STRUCT(Pet, (), (Name, Legs))

std::vector<Pet> Read(const std::string& text) {
    namespace fs = std::filesystem;
    const fs::path before = fs::current_path();
    std::string name = (fs::temp_directory_path() / "brisel-sheet-XXXXXX").string();
    const fs::path folder = mkdtemp(name.data());
    fs::create_directories(folder / Maker::SHEETS);
    EXPECT_TRUE(Engine::ReplaceFile(folder / Maker::SHEETS / "pets.tsv", text));
    fs::current_path(folder);
    // Runs on success and on failure, since the current folder applies to the whole process and
    // would affect later tests. It is restored before the temporary one is deleted.
    const auto cleanUp = [&] {
        fs::current_path(before);
        fs::remove_all(folder);
    };
    try {
        auto pets = Maker::ReadSheet<Pet>("pets");
        cleanUp();
        return pets;
    } catch (...) {
        cleanUp();
        throw;
    }
}

std::string ErrorOf(const std::string& text) {
    try {
        Read(text);
    } catch (const std::exception& error) {
        return error.what();
    }
    return "";
}
}  // namespace

TEST(Sheet, AcceptsCommentsByteOrderMarkAndWindowsLineEnds) {
    const std::vector<Pet> pets{{"Cat", 4}, {"Hen", 2}};
    EXPECT_EQ(Read("Name\tLegs\nCat\t4\n# a remark\nHen\t2\n"), pets);
    // The three bytes at the start are the UTF-8 byte order mark. The blank line is skipped like
    // the remark above.
    EXPECT_EQ(Read("\xEF\xBB\xBFName\tLegs\r\nCat\t4\r\n\r\nHen\t2\r\n"), pets);
}

TEST(Sheet, ReportsFileLineAndColumnOfError) {
    EXPECT_THAT(ErrorOf("Name\tLeggs"),
                testing::StartsWith("pets.tsv, line 1, column Leggs: unknown column name"));
    EXPECT_THAT(ErrorOf("Name\tLegs\nCat\t4\nHen\ttwo"),
                testing::StartsWith("pets.tsv, line 3, column Legs: "));
    EXPECT_EQ(ErrorOf("Name\tLegs\nCat"), "pets.tsv, line 2: 1 cells, but the header names 2 columns");
}
