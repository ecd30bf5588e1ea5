// Dependency injection. A container holds services by type, and by a text id where there are several. It asks
// its parent container for services that it does not have. Components declare what they need as members:
//
//     Inject<PlayerViewModel> _player;
//     Inject<Camera> _uiCamera{"UICamera"};
//
// They are filled when the object enters the scene, from Application::Injector().
#pragma once
#include <boost/core/type_name.hpp>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <typeindex>
#include <vector>

namespace Engine {
class Container {
public:
    explicit Container(Container* parent = nullptr) : _parent(parent) {}
    Container(const Container&) = delete;

    template <class T>
    void Bind(T& service, const std::string& id = "") {
        _services[{typeid(T), id}] = {.instance = &service};
    }
    // Creates the service on first request and owns it.
    template <class T>
    void BindSingle(std::function<std::unique_ptr<T>()> make = std::make_unique<T>,
                    const std::string& id = "") {
        _services[{typeid(T), id}] = {
            .make = [make = std::move(make)] { return std::shared_ptr<T>(make()); }};
    }
    void* Find(std::type_index type, const std::string& id = "");  // null if no container has it
    template <class T>
    T* Find(const std::string& id = "") {
        return static_cast<T*>(Find(typeid(T), id));
    }
    template <class T>
    T& Resolve(const std::string& id = "") {
        if (T* found = Find<T>(id)) return *found;
        throw std::logic_error("no service " + boost::core::type_name<T>() +
                               (id.empty() ? "" : " '" + id + "'"));
    }

private:
    struct Service {
        void* instance = nullptr;  // null until `make` has been called
        std::function<std::shared_ptr<void>()> make;
        std::shared_ptr<void> owned;
    };
    Container* _parent;
    std::map<std::pair<std::type_index, std::string>, Service> _services;
};

// Inject fields add themselves to a pending list while the object that contains them is constructed. The code
// that constructs the object then collects them with TakePending().
class InjectBase {
public:
    InjectBase(const InjectBase&) = delete;
    InjectBase& operator=(const InjectBase&) = delete;
    static std::vector<InjectBase*> TakePending();
    void Fill(Container& container);  // throws if no container has the service

protected:
    InjectBase(std::type_index type, std::string typeName, std::string id);
    ~InjectBase();
    void* _service = nullptr;

private:
    std::type_index _type;
    std::string _typeName, _id;
};

template <class T>
class Inject : public InjectBase {
public:
    explicit Inject(std::string id = "")
        : InjectBase(typeid(T), boost::core::type_name<T>(), std::move(id)) {}
    T* Get() const { return static_cast<T*>(_service); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
};

// A component that binds services of its scene or view. Install is called before the Inject fields of the
// same object tree are filled.
class Installer {
public:
    virtual ~Installer() = default;
    virtual void Install(Container& container) = 0;
};
}  // namespace Engine
