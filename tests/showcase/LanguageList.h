// The ten languages, each with a sample sentence. A tap changes the language of the whole screen.
#pragma once
#include "engine/core/Reactive.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ListView.h"
#include "engine/ui/Text.h"

namespace Showcase {
struct Language {
    std::string name;  // as used by Localisation
    std::string own;
    std::string sentence;  // with markup
};
BOOST_DESCRIBE_STRUCT(Language, (), (name, own, sentence))

class LanguageCell : public Engine::CellView {
public:
    void Show(const Language& language, bool isChosen);

    Engine::Ref<Engine::Button> button;

private:
    Engine::Ref<Engine::Text> name, sentence;
    Engine::Ref<Engine::SceneObject> mark;

    BOOST_DESCRIBE_CLASS(LanguageCell, (Engine::CellView), (button), (), (name, sentence, mark))
};

class LanguageList : public Engine::Component, public Engine::ListSource {
public:
    Engine::Event<> onChoice;

    void OnStart() override;
    int GetNumberOfCells(Engine::ListView&) override { return static_cast<int>(language.size()); }
    float GetCellViewSize(Engine::ListView&, int) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    void Choose(const Language& chosen);

    Engine::Ref<Engine::ListView> list;
    Engine::Ref<LanguageCell> cell;  // template for the others
    std::vector<Language> language;

    BOOST_DESCRIBE_CLASS(LanguageList, (Engine::Component), (), (), (list, cell, language))
};
}  // namespace Showcase
