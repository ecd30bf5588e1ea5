// An event of a control. Methods that the template names are called first, then the subscribers.
//
//     <Button onClick="ShopMenu.Buy(3)"/>
//     button->onClick.Subscribe(*this, [this] { Close(); });
#pragma once
#include "engine/core/Reactive.h"
#include "engine/templates/Fields.h"

namespace Engine {
template <class... A>
class ControlEvent : public Event<A...> {
public:
    void Emit(A... values) const {
        for (const EventBinding& binding : bindings) binding();
        Event<A...>::Emit(values...);
    }
    bool HasListeners() const { return !bindings.empty() || Event<A...>::HasListeners(); }
    std::vector<EventBinding> bindings;
};

template <class... A>
void ReadField(ControlEvent<A...>& value, const std::string& text, FieldReader& reader) {
    ReadField(value.bindings, text, reader);
}
template <class... A>
void CopyField(const ControlEvent<A...>& from, ControlEvent<A...>& to, const CopyMap& copies) {
    CopyField(from.bindings, to.bindings, copies);
}
}  // namespace Engine
