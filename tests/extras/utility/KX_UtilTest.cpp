/*
 * Exercises a set of loosely related helpers: text and time conversion, searching and changing an
 * object tree, loading pictures from files, and file paths. The picture test goes the longest way,
 * from files written to the data folder through loading and scaling to a drawn frame whose middle
 * pixel is read back.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/render/Drawing.h"
#include "engine/ui/Image.h"
#include "extras/utility/KX_Util.h"
#include "tests/engine/render/Photo.h"
#include "tests/Play.h"

using testing::IsEmpty;

TEST(KX_Util, ParsesAndConvertsTexts) {
    EXPECT_EQ(KX_Util::GetStringLength("aé"), 2);
    // Each Hangul syllable counts as two, while 'é' above counts as one. The result is thus
    // neither the number of characters (2) nor that of UTF-8 bytes (6).
    EXPECT_EQ(KX_Util::GetStringLength("브리"), 4);
    // Surrounding spaces and the thousands separator are accepted.
    EXPECT_EQ(KX_Util::ParseToFloat(" 1,024.5 "), 1024.5f);
    EXPECT_ANY_THROW(KX_Util::ParseToInt("x"));
    EXPECT_EQ(KX_Util::ByteToString(KX_Util::StringToByte("브리")), "브리");
    const auto time = Engine::DateTime::FromIso("2024-03-07T09:05:01Z");
    EXPECT_EQ(KX_Util::GetDateTimeUtcFromFileTimeUtc(KX_Util::GetFileTimeUtcFromDateTimeUtc(*time)), *time);
}

TEST(KX_Util, FindsHidesAndDestroysObjects) {
    Play play;
    auto& tree = play.Make(
        R"(<Object name="Top"><Object name="A" active="false"/><Object name="B" tag="Bell"><Object name="A"/></Object></Object>)");
    // The last argument includes inactive objects: the tree has an inactive "A" at the top level
    // and an active one within "B".
    EXPECT_EQ(KX_Util::FindObjectAll(tree, "A", true).size(), 2u);
    // Without inactive objects the search passes over the first "A" and returns the one inside
    // "B".
    EXPECT_EQ(KX_Util::FindObject(tree, "A", false), tree.Find("B/A"));
    EXPECT_EQ(KX_Util::GetObjectCountWithTag(tree, "Bell", false), 1);
    KX_Util::HideObject(tree, "A", true);
    // Despite the name of the method, passing true makes the objects active.
    EXPECT_TRUE(tree.FindChild("A")->IsActive());
    KX_Util::ObjectActiveChange(&tree, false);
    // The "A" objects were not switched off themselves, but an object below an inactive parent
    // counts as inactive.
    EXPECT_EQ(KX_Util::FindObjectAll(tree, "A", false).size(), 0u);
    KX_Util::DestroyChildObject(&tree);
    play.Frames(1);
    EXPECT_THAT(tree.Children(), IsEmpty());
}

TEST(KX_Util, LoadsPicturesOfDeviceUnlessDamaged) {
    Play play;
    play.device.Draw({100, 100});
    play.app.Get<Engine::Drawing>();
    const std::string folder = play.device.DataFolder() + "/";
    const std::string photo = Photo(64, 48, {200, 0, 0});
    ASSERT_TRUE(Engine::ReplaceFile(folder + "photo.jpg", photo));
    // One file ends after 100 bytes and the next lacks just its last 12, so a picture that is
    // nearly complete must be refused as well.
    ASSERT_TRUE(Engine::ReplaceFile(folder + "half.jpg", photo.substr(0, 100)));
    ASSERT_TRUE(Engine::ReplaceFile(folder + "cut.jpg", photo.substr(0, photo.size() - 12)));
    ASSERT_TRUE(Engine::ReplaceFile(folder + "progressive.jpg", Photo(64, 48, {200, 0, 0}, true)));
    ASSERT_TRUE(Engine::ReplaceFile(folder + "letter.txt", "no picture"));
    // A pixel has alpha in the highest byte, then blue, green and red in the lowest. This one is
    // an opaque green of 0xC8 = 200, and "& 255" below extracts red.
    const Engine::Bitmap drawn{2, 2, std::vector<std::uint32_t>(4, 0xFF00C800)};
    ASSERT_TRUE(Engine::WritePng(drawn, folder + "drawn.png"));

    Engine::SceneObject& screen =
        play.Make("<Object><Canvas/><Object name='P' anchors='fill' size='0 0'><Image/></Object></Object>");
    auto& image = screen.Find("P")->Need<Engine::Image>();
    // Loads a file at the given size, shows it over the whole screen and returns the pixel at
    // column 50 of row 50. The result is 0 if no picture could be made, which no opaque pixel can
    // equal.
    const auto seen = [&](const std::string& file, int width, int height) -> std::uint32_t {
        image.sprite = KX_Util::LoadTextureFromDevice(folder + file, width, height);
        if (!image.sprite) return 0;
        EXPECT_EQ(image.sprite->size, Engine::Vector2(static_cast<float>(width), static_cast<float>(height)));
        play.Frames(1);
        return Engine::Graphics::ReadBack(100, 100)[50 * 100 + 50];
    };
    // JPEG is lossy, hence the tolerance of 4; the PNG below must match exactly.
    EXPECT_NEAR(seen("photo.jpg", 40, 30) & 255, 200, 4);
    // The picture is enlarged far beyond its 64 x 48 pixels, and the sprite must still report the
    // requested size.
    EXPECT_NEAR(seen("photo.jpg", 5000, 3000) & 255, 200, 4);
    EXPECT_NEAR(seen("progressive.jpg", 40, 30) & 255, 200, 4);
    EXPECT_EQ(seen("drawn.png", 300, 300), 0xFF00C800);
    for (const char* none : {"half.jpg", "cut.jpg", "letter.txt", "missing.png"})
        EXPECT_EQ(seen(none, 10, 10), 0u) << none;
    // The missing file was the last one tried in the loop, so its warning is the last.
    EXPECT_EQ(play.device.RecordedCalls(Engine::RecordedCall::WARNING).back(),
              "[W] [KX_Util] No picture can be made of " + folder + "missing.png");
    // A size of zero is a mistake of the caller and throws even though the file is fine, whereas a
    // bad file only gives a warning and no sprite.
    EXPECT_THROW(KX_Util::LoadTextureFromDevice(folder + "drawn.png", 0, 10), Engine::ArgumentError);
}

TEST(KX_Util, FindsFilesOfDevice) {
    Play play;
    play.device.resourceFolder = "/games/brisel";
    // Documents lie beside the resource folder, in its parent, while streaming assets lie inside
    // it.
    EXPECT_EQ(KX_Util::GetPathForDocuments("a.txt"), "/games/a.txt");
    EXPECT_EQ(KX_Util::GetPathForStreamingAssets(), "/games/brisel/StreamingAssets");
    EXPECT_TRUE(KX_Util::CheckExistFile("/proc/self/exe"));
    // An existing folder is not a file, so "/proc/self" is refused like a missing path.
    for (const char* none : {"/proc/self", "/nowhere", ""}) EXPECT_FALSE(KX_Util::CheckExistFile(none));
}
