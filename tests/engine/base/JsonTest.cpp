/*
 * Checks the conversion of described structs to JSON text and back. Boost.Describe lists the
 * fields of the sample types, and Record combines a base struct, an enum, optional text, 64-bit
 * numbers, a date, a list, a map and a fixed array. The tests write with ToJson, read with
 * FromJson into an existing record, and compare the text or the fields. Reading merges into the
 * target, so fields absent from the text keep their values, while a failed read must leave the
 * record as it was.
 */
#include "engine/base/Json.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {
enum class Grade { Common = 0, Epic = 4 };
BOOST_DESCRIBE_ENUM(Grade, Common, Epic)

struct Versioned {
    int SaveVersion = 0;
};
BOOST_DESCRIBE_STRUCT(Versioned, (), (SaveVersion))
struct Item {
    std::optional<std::string> Name;
    std::int64_t Amount = 0;
    friend bool operator==(const Item&, const Item&) = default;
};
BOOST_DESCRIBE_STRUCT(Item, (), (Name, Amount))
struct Record : Versioned {
    bool IsOpen = false;
    Grade Rank = Grade::Common;
    // The text is expected to hold 0.1, so the writer must use the shortest form that identifies
    // the float. Widened to double first, it would come out as 0.10000000149011612.
    float Rate = 0.1f;
    DateTime End;
    std::vector<Item> Items;
    OrderedMap<int, int> Rewards;
    std::array<int, 2> Days{};
};
// Naming Versioned as the base makes SaveVersion part of the record, written before its own
// fields.
BOOST_DESCRIBE_STRUCT(Record, (Versioned), (IsOpen, Rank, Rate, End, Items, Rewards, Days))
}  // namespace

TEST(Json, WritesFieldsInOrderAndReadsThemBack) {
    Record record;
    record.SaveVersion = 2;
    record.Rank = Grade::Epic;
    record.End = DateTime::Of(2025, 1, 2);
    // INT64_MAX has more digits than a double can hold, so the number must not pass through one.
    // The empty second item covers an unset Name, which is written as null.
    record.Items = {{"1100 \"a\"\n", INT64_MAX}, {}};
    // Key 9 stands before 2 to show that the map keeps insertion order instead of sorting.
    record.Rewards = {{9, 1}, {2, 5}};
    record.Days = {3, 4};
    const std::string text =
        R"({"SaveVersion":2,"IsOpen":false,"Rank":4,"Rate":0.1,"End":"2025-01-02T00:00:00",)"
        R"("Items":[{"Name":"1100 \"a\"\n","Amount":9223372036854775807},{"Name":null,"Amount":0}],)"
        R"("Rewards":{"9":1,"2":5},"Days":[3,4]})";
    EXPECT_EQ(ToJson(record), text);
    Record read;
    ASSERT_TRUE(FromJson(text, read));
    // Writing the read record again compares all fields at once, without an equality operator for
    // Record.
    EXPECT_EQ(ToJson(read), text);
}

// A single invalid number must not make the whole record unreadable.
TEST(Json, WritesInfinityAsZeroAndLogsIt) {
    Record record;
    record.Rate = std::numeric_limits<float>::infinity();
    testing::internal::CaptureStderr();
    const std::string text = ToJson(record);
    EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("\"Rate\":"));
    // The record still holds infinity here, so a Rate of 0 afterwards can only come from the text.
    ASSERT_TRUE(FromJson(text, record));
    EXPECT_EQ(record.Rate, 0);
}

TEST(Json, KeepsFieldsThatAreMissingInText) {
    Record record;
    record.SaveVersion = 7;
    record.Items = {{"old", 1}, {"older", 2}};
    // The list is replaced, not merged: two old items become one, and its Name is unset rather
    // than "old". The amount 3.0 counts as an integer because its fraction is zero.
    ASSERT_TRUE(FromJson(R"( {"Unknown":{"a":[1]},"Items":[{"Amount":3.0}],"IsOpen":true} )", record));
    EXPECT_EQ(record.SaveVersion, 7);
    EXPECT_TRUE(record.IsOpen);
    EXPECT_EQ(record.Items, (std::vector<Item>{{std::nullopt, 3}}));
}

TEST(Json, LeavesRecordUnchangedIfTextIsInvalid) {
    // Where SaveVersion 9 precedes the fault, a reader that stored fields as it went would leave 9
    // instead of 7. The number 2147483648 is one more than an int can hold.
    const std::pair<std::string, const char*> CASES[] = {
        {"", "Text is not JSON"},
        {R"({"SaveVersion":9)", "Text is not JSON"},
        {"null", "JSON value is not an object"},
        {"[]", "JSON value is not an object"},
        {R"({"SaveVersion":9,"Items":[{},{"Amount":"x"}]})", "JSON value .Items[1].Amount is not a number"},
        {R"({"SaveVersion":9,"Items":[null]})", "JSON value .Items[0] is not an object"},
        {R"({"SaveVersion":9,"Items":null})", "JSON value .Items is not an array"},
        {R"({"SaveVersion":9,"Days":[1]})", "JSON value .Days has the wrong length"},
        {R"({"SaveVersion":2147483648})", "JSON value .SaveVersion is out of range"},
        {R"({"SaveVersion":1.5})", "JSON value .SaveVersion is not an integer"},
        {R"({"SaveVersion":9,"End":"soon"})", "JSON value .End is not a date"},
        {R"({"SaveVersion":9,"Rewards":{"a":1}})",
         "JSON value .Rewards has the key \"a\", which is not a number"},
        {R"({"SaveVersion":9,"Other":)" + std::string(100'000, '[') + std::string(100'000, ']') + "}",
         "JSON text is nested too deeply"},
    };
    for (const auto& [text, why] : CASES) {
        Record record;
        record.SaveVersion = 7;
        EXPECT_EQ(FromJson(text, record).Why(), why);
        EXPECT_EQ(record.SaveVersion, 7) << why;
    }
}

TEST(Json, SupportsListsAndPlainValuesAsDocuments) {
    EXPECT_EQ(ToJson(std::vector<Item>()), "[]");
    EXPECT_EQ(ToJson(std::vector<bool>{true, false}), "[true,false]");
    EXPECT_EQ(ToJson(std::array<float, 3>{1, 1.5e-7f, 3e20f}), "[1.0,1.5e-07,3e+20]");
    EXPECT_EQ(ToJson(DateTime::Of(2025, 1, 2, 3)), "\"2025-01-02T03:00:00\"");
    // The byte FF cannot occur in UTF-8, so it is written as the replacement character to keep the
    // output valid.
    EXPECT_EQ(ToJson(std::string("a\xFF")), "\"a\uFFFD\"");
    DateTime time;
    ASSERT_TRUE(FromJson("\"2025-01-02T03:00:00Z\"", time));
    EXPECT_EQ(time.Kind(), DateTimeKind::Utc);
    std::vector<std::uint64_t> numbers;
    ASSERT_TRUE(FromJson("[18446744073709551615]", numbers));
    EXPECT_EQ(numbers[0], UINT64_MAX);
}
