/*
 * Supplies a list view with one cell per language and applies the language that is tapped. Choose
 * sets the language before it reloads, because GetCellView compares with the current one to place
 * the mark.
 */
#include "tests/showcase/LanguageList.h"
#include "engine/core/Application.h"
#include "engine/sound/SoundSystem.h"
#include "engine/templates/ComponentType.h"
#include "engine/text/Localisation.h"

namespace Showcase {
using namespace Engine;
ENGINE_COMPONENT(LanguageCell)
ENGINE_COMPONENT(LanguageList)

void LanguageCell::Show(const Language& language, bool isChosen) {
    name->SetText(language.own);
    sentence->SetText(language.sentence);
    mark->SetActive(isChosen);
}

void LanguageList::OnStart() {
    list->SetSource(*this);
    list->Reload();
}

float LanguageList::GetCellViewSize(ListView&, int) { return cell->GetTransform().Size().y; }

CellView& LanguageList::GetCellView(ListView&, int dataIndex, int) {
    LanguageCell& taken = list->TakeCell(*cell);
    const Language& shown = language[static_cast<std::size_t>(dataIndex)];
    taken.Show(shown, shown.name == App().Get<Localisation>().Language());
    // Cells are reused, so each gets its listener only once. The listener reads dataIndex at the
    // time of the tap, as the cell may show another language by then.
    if (!taken.button->onClick.HasListeners())
        taken.button->onClick.Subscribe(
            *this, [this, &taken] { Choose(language[static_cast<std::size_t>(taken.dataIndex)]); });
    return taken;
}

void LanguageList::Choose(const Language& chosen) {
    App().Get<SoundSystem>().Play("button_click");
    App().Get<Localisation>().SetLanguage(chosen.name);
    list->Reload(list->Offset());
    onChoice.Emit();
}
}  // namespace Showcase
