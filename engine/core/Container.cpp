#include "engine/core/Container.h"

namespace Engine {
namespace {
thread_local std::vector<InjectBase*> pending;
}

void* Container::Find(std::type_index type, const std::string& id) {
    const auto found = _services.find({type, id});
    if (found == _services.end()) return _parent ? _parent->Find(type, id) : nullptr;
    Service& service = found->second;
    if (!service.instance && service.make) {
        // Clear it first: two constructors that request each other's service would recurse endlessly. Now one
        // of them gets null.
        const auto make = std::exchange(service.make, nullptr);
        service.owned = make();
        service.instance = service.owned.get();
        // Fill the new service's own Inject fields.
        for (InjectBase* field : InjectBase::TakePending()) field->Fill(*this);
    }
    return service.instance;
}

InjectBase::InjectBase(std::type_index type, std::string typeName, std::string id)
    : _type(type), _typeName(std::move(typeName)), _id(std::move(id)) {
    pending.push_back(this);
}

InjectBase::~InjectBase() { std::erase(pending, this); }  // still in the list if a constructor has thrown

std::vector<InjectBase*> InjectBase::TakePending() { return std::exchange(pending, {}); }

void InjectBase::Fill(Container& container) {
    _service = container.Find(_type, _id);
    if (!_service) throw std::logic_error("no service " + _typeName + (_id.empty() ? "" : " '" + _id + "'"));
}
}  // namespace Engine
