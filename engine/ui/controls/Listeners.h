// Who wants to hear when something happens to a control: methods named in the template, then callbacks in the order
// in which they were added. A callback falls silent with its owner, and the list may change while it is called.
//
//     button->onClick.Add(*this, [this] { Close(); });
//     <Button onClick="ShopMenu.Buy(3)"/>
#pragma once
#include "engine/templates/Fields.h"

namespace Engine {
template <class... A> class Listeners {
public:
    using Call = std::function<void(A...)>;

    void Add(const Component& owner, Call call) { _calls.push_back(std::make_shared<Entry>(&owner, std::move(call))); }
    void Remove(const Component& owner) {
        std::erase_if(_calls, [&](const auto& entry) {
            if (entry->owner != &owner) return false;
            entry->owner = nullptr;  // also for a round that is under way
            return true;
        });
    }
    void operator()(A... values) const {
        for (const EventBinding& binding : bindings) binding();
        const auto calls = _calls;
        for (const auto& entry : calls)
            if (entry->owner) entry->call(values...);
    }

    std::vector<EventBinding> bindings;  // from the template

private:
    struct Entry {
        Entry(const Component* who, Call what) : owner(who), call(std::move(what)) {}
        Ref<const Component> owner;
        Call call;
    };
    std::vector<std::shared_ptr<Entry>> _calls;
};

template <class... A> void ReadField(Listeners<A...>& value, const std::string& text, FieldReader& reader) {
    ReadField(value.bindings, text, reader);
}
template <class... A> void CopyField(const Listeners<A...>& from, Listeners<A...>& to, const Twins& twins) {
    CopyField(from.bindings, to.bindings, twins);
}
}  // namespace Engine
