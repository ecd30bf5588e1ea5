/*
 * Builds the pages for the player's browser from texts compiled into the program. Page looks up
 * the path in one table and puts the language, title and body found there into a common HTML
 * frame. The table is constant, so several threads can ask for pages at once. A new page needs
 * only a new entry; each translation is an entry with its own path.
 */
#include "server/web/Pages.h"

#include <fmt/format.h>

namespace Server {
namespace {
// A format string for fmt, whose four places take the language, the title, the heading and the
// body in this order. The braces of the style sheet are doubled, so "body{{margin:0" comes out as
// "body{margin:0"; a single one would be read as a place to fill. The charset must stay UTF-8 for
// the Korean and Japanese texts.
constexpr const char* FRAME =
    R"(<!doctype html><html lang="{}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Brisel – {}</title><style>
body{{margin:0;padding:2em 1.2em;background:#262a53;font:1.1em/1.6 sans-serif;color:#1d1233}}
main{{max-width:38em;margin:auto;padding:1em 2em;background:#fff6e4;border-radius:1.2em}}
</style><main><h1>{}</h1>{}</main></html>
)";

// The title and body go into the page as HTML without escaping, so a literal "<" or "&" must be
// written as an entity. Braces need no doubling here, because fmt does not parse its arguments.
// The language is the code for the lang attribute and can differ from the end of the path: "ko"
// belongs to "kr".
struct Text {
    const char *path, *language, *title, *body;
};

// Paths have no leading slash, because AppServer removes it before the lookup. Neighbouring
// literals are joined with nothing between them, so each piece must bring its own space at the
// seam.
constexpr Text TEXTS[] = {
    {"legal/terms", "en", "Terms of service",
     "<p>Brisel is a game of Velmor Games. You may play it for as long as you like, alone and for fun."
     "<p>Your progress belongs to your account. A guest's account lives on one device: link it to keep it "
     "when "
     "the device is lost. You can delete your account in the game at any time, with all that belongs to it."
     "<p>Things that you buy in the shop are yours within the game. They cannot be sold or turned back into "
     "money."
     "<p>Please play fair. Whoever alters the game or its saves to harm others may lose his account."
     "<p>We may change the game, and these terms. If the terms change in substance, the game asks you "
     "again."},
    {"legal/terms/kr", "ko", "이용약관",
     "<p>Brisel은 Velmor Games의 게임입니다. 누구나 개인적인 즐거움을 위해 자유롭게 플레이할 수 있습니다."
     "<p>진행 상황은 계정에 저장됩니다. 게스트 계정은 한 기기에만 남아 있으므로, 기기를 잃어버려도 이어서 "
     "하려면 "
     "계정을 연동해 주세요. 계정과 그에 속한 모든 데이터는 게임 안에서 언제든지 삭제할 수 있습니다."
     "<p>상점에서 구매한 물품은 게임 안에서만 사용할 수 있으며, 판매하거나 현금으로 되돌릴 수 없습니다."
     "<p>공정하게 플레이해 주세요. 다른 사람에게 피해를 주려고 게임이나 저장 데이터를 변조하면 계정 이용이 "
     "제한될 "
     "수 있습니다."
     "<p>게임과 이 약관은 변경될 수 있습니다. 중요한 내용이 바뀌면 게임에서 다시 동의를 받습니다."},
    {"legal/terms/jp", "ja", "利用規約",
     "<p>BriselはVelmor Gamesのゲームです。どなたでも、個人の楽しみのために自由に遊べます。"
     "<p>"
     "進行状況はアカウントに保存されます。ゲストのアカウントは1台の端末にしか残りません。端末をなくしても続け"
     "られるように、"
     "アカウントを連携してください。アカウントとそのすべてのデータは、ゲーム内でいつでも削除できます。"
     "<p>ショップで購入したものはゲーム内でのみ使えます。売ったり、現金に戻したりすることはできません。"
     "<p>"
     "公正に遊んでください。ほかの人に害を与える目的でゲームやセーブデータを改変すると、アカウントを使えなく"
     "なることがあります。"
     "<p>"
     "ゲームとこの規約は変更されることがあります。重要な内容が変わるときは、ゲーム内で改めて同意をお願いしま"
     "す。"},
    {"legal/privacy", "en", "Privacy policy",
     "<p>We keep as little about you as the game needs."
     "<p><b>Your progress:</b> floors, equipment, currencies, purchases, your nickname and your picture, so "
     "that you find them again."
     "<p><b>Your account:</b> a number made for you. If you link an account, also the number by which its "
     "provider knows you. We never see your password."
     "<p><b>Your device:</b> its language and country, to speak to you in the right way."
     "<p>We sell none of this. When you delete your account in the game, all of it is deleted."},
    {"legal/privacy/kr", "ko", "개인정보 처리방침",
     "<p>게임에 꼭 필요한 정보만 보관합니다."
     "<p><b>진행 상황:</b> 층, 장비, 재화, 구매 내역, 닉네임과 프로필 그림. 다음에 이어서 플레이하기 위해 "
     "저장합니다."
     "<p><b>계정:</b> 회원님을 위해 만든 번호. 계정을 연동하면 해당 서비스가 회원님을 구분하는 번호도 "
     "저장합니다. "
     "비밀번호는 저희에게 전달되지 않습니다."
     "<p><b>기기:</b> 언어와 국가. 알맞은 언어로 안내하기 위해 사용합니다."
     "<p>이 정보를 판매하지 않습니다. 게임에서 계정을 삭제하면 모두 삭제됩니다."},
    {"legal/privacy/jp", "ja", "プライバシーポリシー",
     "<p>ゲームに必要な情報だけを保管します。"
     "<p><b>進行状況：</b>"
     "階、装備、通貨、購入履歴、ニックネーム、プロフィール画像。続きから遊べるように保存します。"
     "<p><b>アカウント：</b>"
     "お客様のために作られた番号。アカウントを連携した場合は、連携先がお客様を識別する番号も保存します。"
     "パスワードが当社に伝わることはありません。"
     "<p><b>端末：</b>言語と国。適切な言語でご案内するために使います。"
     "<p>これらの情報を販売することはありません。ゲーム内でアカウントを削除すると、すべて削除されます。"},
    {"games", "en", "Games by Velmor",
     "<p>Brisel, the tin hero with a key in his back, is climbing his tower."
     "<p>Other games are being wound up. The game tells you as soon as there are some."},
    {"CP/Gateway", "en", "Updates",
     "<p>Brisel runs its own backend on this machine. A newer version comes with the next build of the "
     "game."}};
}  // namespace

std::string Page(std::string_view path) {
    // Compares whole paths, including case: "legal/terms" does not match "legal/terms/kr", and
    // "legal/terms/" finds nothing. If two entries had the same path, the first would win.
    for (const Text& text : TEXTS)
        if (path == text.path) return fmt::format(FRAME, text.language, text.title, text.title, text.body);
    return {};
}
}  // namespace Server
