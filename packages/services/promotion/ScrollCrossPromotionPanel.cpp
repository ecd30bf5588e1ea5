/*
 * Builds the list of one tab from copies of a template element, and adds further elements when the
 * player pulls a vertical list past its end. SetCpData has to come before SetUI, which builds the
 * elements the first time it finds games. Each element sets itself up and raises isLoaded; the
 * panel waits for all of those it built before it makes the list visible and lets it take touches.
 */
#include "packages/services/promotion/ScrollCrossPromotionPanel.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "packages/services/promotion/CrossPromotionBase.h"

namespace VelmorGames {
using namespace Engine;
ENGINE_COMPONENT(ScrollAppElement)
ENGINE_COMPONENT(ScrollCrossPromotionPanel)

namespace {
constexpr float HEIGHT_BELOW_NEW = 150, HEIGHT_ALONE = 52;        // of the part above the other games
constexpr double MORE_GAMES_AFTER = 0.5, MORE_GAMES_EVERY = 1.5;  // seconds

// Shortens the text until it fits into its box.
void CutToBox(Text& label) {
    const Vector2 box = label.GetTransform().Size();
    const auto fits = [&] { return label.Layout(box).Size().y <= box.y; };
    if (fits()) return;
    const std::string text = label.GetText();
    std::vector<std::size_t> letters;  // offset of each character
    // Bytes of the form 10xxxxxx continue a UTF-8 character and are skipped, so a cut never falls
    // inside one. Two Korean syllables of three bytes each give the offsets 0 and 3.
    for (std::size_t i = 0; i < text.size(); ++i)
        if ((text[i] & 0xC0) != 0x80) letters.push_back(i);
    const auto cut = [&](std::size_t end) { label.SetText(text.substr(0, end) + "…"); };
    // A binary search, which relies on longer texts not fitting once a shorter one does not. With
    // offsets 0, 3, 6 and 9, where 3 fits and 6 does not, tooLong points to 6 and the text is cut
    // at 3.
    const auto tooLong = std::partition_point(letters.begin(), letters.end(), [&](std::size_t end) {
        cut(end);
        return fits();
    });
    // Each trial has changed the label, so the chosen length must be set again. If not even offset
    // 0 fits, only the ellipsis remains.
    cut(tooLong == letters.begin() ? 0 : *std::prev(tooLong));
}
}  // namespace

Task<> ScrollAppElement::SetUp(CampaignAppDescription app) {
    const std::string desc = app.desc;
    co_await CampaignAppElementBase::SetUp(std::move(app));
    descText->SetText(desc);
    CutToBox(*descText);
    // Also reached after a failed download; otherwise one missing icon would keep the whole list
    // hidden.
    isLoaded = true;
}

void ScrollCrossPromotionPanel::SetCpData(const CampaignData::Apps& appList) {
    if (CampaignHelper::NotNullAndAny(appList))
        _appList = CampaignHelper::OrderByWeight(*appList);
    else
        App().WriteLog(LogChannel::Plain, CrossPromotionBase::NO_DATA);
}

Task<> ScrollCrossPromotionPanel::SetUI() {
    SetActive(true);
    if (_appList.empty()) {
        App().WriteLog(LogChannel::Plain, CrossPromotionBase::NO_DATA);
        newObject->SetActive(false);
        bestObject->SetActive(false);
        co_return;
    }
    // The elements are added before the routine's only wait, so opening the tab again while icons
    // load does not build them twice.
    if (_appElements.empty()) co_await UpdatePromotionViewRoutine();
}

Task<> ScrollCrossPromotionPanel::UpdatePromotionViewRoutine() {
    // Keeps the order by weight inside both groups: 9 old, 7 new, 5 old, 3 new becomes 7, 3, 9, 5.
    const auto firstOther =
        std::stable_partition(_appList.begin(), _appList.end(), [](const auto& app) { return app.isNew; });
    ShowHeadings();
    for (auto app = _appList.begin(); app != _appList.end(); ++app) {
        if (app == firstOther) moreTransform->SetSiblingIndex(SceneObject::LAST);
        _appElements.emplace_back(&AddElement(*app));
    }
    co_await WaitUntil([this] {
        return std::all_of(_appElements.begin(), _appElements.end(),
                           [](const auto& element) { return element->isLoaded; });
    });
    canvasGroup->opacity = 1;
    canvasGroup->takesTouches = true;
    canvasGroup->SetInteractable(true);
}

void ScrollCrossPromotionPanel::ShowHeadings() {
    const auto hasOthers = [this](bool isNew) {
        return std::any_of(_appList.begin(), _appList.end(),
                           [isNew](const auto& app) { return app.isNew == isNew && !app.EqualThisApp(); });
    };
    newObject->SetActive(hasOthers(true));
    bestObject->SetActive(hasOthers(false));
    moreLayout->SetActive(hasOthers(false));
    moreLayout->preferredSize.y = hasOthers(true) ? HEIGHT_BELOW_NEW : HEIGHT_ALONE;
}

ScrollAppElement& ScrollCrossPromotionPanel::AddElement(const CampaignAppDescription& app) {
    SceneObject& copy = App().Place(templateElement->Owner().Copy(), scrollRect->content.Get());
    copy.SetActive(true);
    auto& element = copy.Need<ScrollAppElement>();
    element.SetUp(app).Forget();
    return element;
}

// ---- more games

// Reports scrolling. The end of the content is position 0 of a vertical list, and 1 of a horizontal one.
void ScrollCrossPromotionPanel::OnFrame() {
    if (std::exchange(_seenOffset, scrollRect->Offset()) == scrollRect->Offset()) return;
    // The divisor is at least 1, so content too short to scroll causes no division by zero. An
    // offset of 110 where 100 is the longest gives 1.1, and the vertical position -0.1 asks for
    // more games.
    const float moved = scrollRect->Offset() / std::max(1.0f, scrollRect->LongestOffset());
    ScrollValueChanged({moved, 1 - moved});
}

void ScrollCrossPromotionPanel::ScrollValueChanged(Vector2 value) {
    const float position = scrollRect->axis == ScrollAxis::Horizontal ? value.x : value.y;
    if (_reqMoreGames || position >= 0) return;
    _reqMoreGames = true;
    RequestMoreGames().Forget();
    AllowMoreGames().Forget();
}

// Adds examples: the app server sends no further games.
Task<> ScrollCrossPromotionPanel::RequestMoreGames() {
    co_await Delay(MORE_GAMES_AFTER, Clock::Real);
    for (const char* name : {"Marble Post", "Tin Rook"}) AddElement({.name = name, .desc = "게임 설명"});
}

// Starts together with RequestMoreGames, whose shorter delay ends about a second earlier, so the
// new elements are there before the next request is allowed.
Task<> ScrollCrossPromotionPanel::AllowMoreGames() {
    co_await Delay(MORE_GAMES_EVERY, Clock::Real);
    _reqMoreGames = false;
}
}  // namespace VelmorGames
