// Base class of BundleSystem, and of ManagedBundleSystem in extras. Saves small records as local files, one
// for each record type. The subclasses load them.
#pragma once
#include <boost/core/type_name.hpp>
#include <functional>
#include <map>
#include <memory>
#include <typeindex>
#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
// Keeps at most one record for each type and moves records between memory, JSON and files. A
// Registration pairs a type and its file name with plain functions that make, read and write that
// type, so the loops can treat all records as Base. Types are registered first; then a subclass
// brings records in with Read and AddLoaded, or FromJson does so from a text. Saving needs the
// record in memory, unless a producer makes it at that moment.
template <class Base>
class BundleRegistry {
public:
    // Leaves the files alone. Pointers from GetBundle must not be used afterwards, since the map
    // owned their records.
    void Clear() {
        _registrations.clear();
        _records.clear();
        _producers.clear();
    }
    // The default file name is the name of the type.
    template <class T>
    void Register(const std::string& name = "") {
        if (Find(typeid(T))) throw Engine::ArgumentError(ShortName<T>() + " is registered already");
        _registrations.push_back(RegistrationOf<T>(name.empty() ? ShortName<T>() : name));
    }

    // ---- unused in Brisel
    // Sets a function that creates the record each time it is saved with useFunc.
    template <class T>
    void RegisterSaveFunc(std::function<T()> producer) {
        // The wrapper turns a T into a shared Base record, so that producers of different types
        // fit into one map. If there is one already, it stays in place and the call throws.
        const auto [entry, added] = _producers.try_emplace(
            typeid(T), [producer = std::move(producer)] { return std::make_shared<T>(producer()); });
        if (!added) throw Engine::ArgumentError(ShortName<T>() + " has a producer already");
    }
    // Returns the loaded record, or null. It is valid until the record is created or loaded again.
    template <class T>
    T* GetBundle() const {
        const auto record = _records.find(typeid(T));
        // The cast relies on the record under the key of T really being a T. AddLoaded does not
        // check this, so a subclass must pass a record made by the same registration.
        return record == _records.end() ? nullptr : static_cast<T*>(record->second.get());
    }
    [[nodiscard]] Engine::Result<> Save(bool useFunc) {
        // Stops at the first failure: if the second of three cannot be saved, the first is already
        // written and the third is not tried. A record that is not in memory throws instead.
        for (const Registration& registration : _registrations) {
            if (Engine::Result<> saved = Save(registration, useFunc); !saved) return saved;
        }
        return {};
    }
    template <class T>
    [[nodiscard]] Engine::Result<> Save(bool useFunc) {
        const Registration* registration = Find(typeid(T));
        // A type that is not registered counts as success, and nothing is written.
        return registration ? Save(*registration, useFunc) : Engine::Result<>();
    }
    // Deletes the files. Loaded records stay in memory.
    void Delete() const {
        std::error_code ignored;  // the files may not exist
        // With an error code, remove does not throw, so a file that cannot be deleted does not
        // keep the others from being deleted.
        for (const Registration& registration : _registrations)
            for (const char* ending : {"", ".bak"})
                std::filesystem::remove(PathOf(registration.fileName + ending), ignored);
    }
    template <class T>
    std::string ToJson() {
        // A producer runs here without being asked for, and its record replaces the one in memory,
        // which ends pointers from GetBundle. Without a producer the record must have been loaded.
        Produce(typeid(T));
        return Engine::ToJson(static_cast<const T&>(Loaded(typeid(T))));
    }
    template <class T>
    [[nodiscard]] Engine::Result<> FromJson(const std::string& data) {
        // The text is read into a new record, which takes its place only after success and
        // Initialize. A text that cannot be read leaves the old record as it was.
        const auto record = std::make_shared<T>();
        Engine::Result<> read = Engine::FromJson(data, *record);
        if (!read) return read;
        record->Initialize();
        _records[typeid(T)] = record;
        return read;
    }

protected:
    using Record = std::shared_ptr<Base>;
    struct Registration {
        std::type_index type;
        std::string fileName;
        Record (*make)();
        Engine::Result<> (*fromJson)(const std::string& text, Base& record);
        std::string (*toJson)(const Base& record);
    };
    // Protected, so that code outside cannot delete a registry through this base.
    virtual ~BundleRegistry() = default;

    // Read and write a file in the data folder. A missing file counts as empty.
    virtual Engine::Result<std::string> ReadText(const std::string& fileName) const {
        const auto file = PathOf(fileName);
        return Engine::FileExists(file) ? Engine::ReadFile(file) : Engine::Result<std::string>();
    }
    // What an override writes, ReadText must give back as plain JSON, because Read hands that text
    // straight to the parser.
    virtual Engine::Result<> SaveText(const std::string& fileName, const std::string& text) const {
        return Engine::ReplaceFile(PathOf(fileName), text);
    }

    template <class T>
    static Registration RegistrationOf(const std::string& fileName) {
        // These lambdas capture nothing, so they fit the function pointers. The casts are valid
        // only for records of type T, so a record must go back to the functions of its own
        // registration.
        return {typeid(T), fileName, []() -> Record { return std::make_shared<T>(); },
                [](const std::string& text, Base& record) {
                    return Engine::FromJson(text, static_cast<T&>(record));
                },
                [](const Base& record) { return Engine::ToJson(static_cast<const T&>(record)); }};
    }
    const std::vector<Registration>& Registrations() const { return _registrations; }
    // Returns null if the file is missing or empty.
    Engine::Result<Record> Read(const Registration& registration) const {
        // There are three outcomes: a failure, null, or a filled record. Unlike FromJson, this
        // neither stores the record nor calls its Initialize.
        const Engine::Result<std::string> text = ReadText(registration.fileName);
        if (!text) return Engine::Failure{text.Why()};
        if (text->empty()) return Record();
        const Record record = registration.make();
        const Engine::Result<> read = registration.fromJson(*text, *record);
        if (!read) return Engine::Failure{registration.fileName + ": " + read.Why()};
        return record;
    }
    void AddLoaded(const Registration& registration, Record record) {
        // Loading a second time would destroy a record to which GetBundle may have given out
        // pointers.
        if (_records.contains(registration.type)) {
            throw Engine::ArgumentError(registration.fileName + " is loaded already");
        }
        _records[registration.type] = std::move(record);
    }

private:
    template <class T>
    static std::string ShortName() {
        const std::string name = boost::core::type_name<T>();
        // "Game::Data::Player" becomes "Player". Without a colon, rfind returns npos, adding 1
        // wraps round to 0, and the whole name stays.
        return name.substr(name.rfind(':') + 1);
    }
    static std::filesystem::path PathOf(const std::string& fileName) {
        return std::filesystem::path(Engine::App().device.DataFolder()) / fileName;
    }

    // The pointer leads into the vector, so it holds only until the next Register or Clear.
    const Registration* Find(std::type_index type) const {
        for (const Registration& registration : _registrations) {
            if (registration.type == type) return &registration;
        }
        return nullptr;
    }
    void Produce(std::type_index type) {
        // Without a producer the record in memory stays, so Save with useFunc also works for types
        // that have none.
        if (const auto producer = _producers.find(type); producer != _producers.end()) {
            _records[type] = producer->second();
        }
    }
    const Base& Loaded(std::type_index type) const {
        const auto record = _records.find(type);
        // Throwing here ends Save before SaveText, so the file of a record that was not loaded is
        // not overwritten.
        if (record == _records.end()) throw Engine::KeyNotFoundError("The record has not been loaded");
        return *record->second;
    }
    Engine::Result<> Save(const Registration& registration, bool useFunc) {
        // Must come before Loaded, which would otherwise throw for a record that only a producer
        // can supply, or return the old one.
        if (useFunc) Produce(registration.type);
        return SaveText(registration.fileName, registration.toJson(Loaded(registration.type)));
    }

    std::vector<Registration> _registrations;  // in order
    std::map<std::type_index, Record> _records;
    std::map<std::type_index, std::function<Record()>> _producers;
};
}  // namespace VelmorGames::Utility
