// Ref<T> is a weak reference, and the only safe way to refer to another object across frames. It reads as
// null after its target is destroyed; WasSet() distinguishes that from a reference that was never set.
#pragma once
#include <boost/core/type_name.hpp>
#include "engine/base/Errors.h"

namespace Engine {
class Referable {
public:
    Referable();
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable();

    // The generation changes when the object is destroyed. A Life is reused, but its memory is never freed,
    // because references may outlive the object.
    struct Life {
        unsigned generation = 0;
    };
    Life* GetLife() const { return _life; }

private:
    Life* _life;
};

template <class T>
class Ref {
public:
    Ref(T* target = nullptr)
        : _target(target),
          _life(target ? target->GetLife() : nullptr),
          _generation(_life ? _life->generation : 0) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}

    T* Get() const { return _life && _life->generation == _generation ? _target : nullptr; }
    bool WasSet() const { return _life; }
    explicit operator bool() const { return Get(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = Get()) return *target;
        Fail();
    }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    // Separate, so that the compiler inlines operator*.
    [[noreturn]] void Fail() const {
        throw NullReferenceError((_life ? "destroyed " : "missing ") + boost::core::type_name<T>());
    }

    T* _target;
    Referable::Life* _life;
    unsigned _generation;
};
}  // namespace Engine
