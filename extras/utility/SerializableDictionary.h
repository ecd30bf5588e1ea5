// A map that is saved as a list of pairs, in the order in which they were added. The index from key to
// position is built at the first look-up.
// Brisel uses Engine::OrderedMap instead.
#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>
#include "engine/base/Errors.h"

namespace VelmorGames::Utility {
template <class TKey, class TValue>
struct SerializableKeyValuePair {
    TKey Key{};
    TValue Value{};
    void SetValue(TValue value) { Value = std::move(value); }
    friend bool operator==(const SerializableKeyValuePair&, const SerializableKeyValuePair&) = default;
    BOOST_DESCRIBE_CLASS(SerializableKeyValuePair, (), (Key, Value), (), ())
};

// Without type arguments: the common base class, by which tools recognise all dictionaries.
template <class...>
class SerializableDictionary {
    BOOST_DESCRIBE_CLASS(SerializableDictionary, (), (), (), ())
};

// Two type arguments select this specialisation, and its base, with none, is the empty primary
// template above. The list holds the data; the index only speeds up look-ups and can be rebuilt
// from it.
template <class TKey, class TValue>
class SerializableDictionary<TKey, TValue> : public SerializableDictionary<> {
public:
    using Pair = SerializableKeyValuePair<TKey, TValue>;
    // Code that adds, removes or reorders entries here directly after a look-up must then call
    // OnAfterDeserialize, or the stored positions no longer match.
    std::vector<Pair> list;  // what is saved

    // The returned reference points into the list, so do not keep it after an entry is added or
    // removed.
    const TValue& Get(const TKey& key) const {
        if (const Pair* pair = Find(key)) return pair->Value;
        throw Engine::KeyNotFoundError("The given key was not present in the dictionary.");
    }
    void Set(const TKey& key, TValue value) {
        if (Pair* pair = Find(key))
            pair->SetValue(std::move(value));
        else
            Append(key, std::move(value));
    }
    void Add(const TKey& key, TValue value) {
        if (Find(key))
            throw Engine::ArgumentError("An element with the same key already exists in the dictionary.");
        Append(key, std::move(value));
    }
    void Add(Pair pair) { Add(pair.Key, std::move(pair.Value)); }
    bool Remove(const TKey& key) {
        const Pair* pair = Find(key);
        if (!pair) return false;
        const auto place = pair - list.data();
        // Comes before the change to the list, because key may refer to the Key of the very entry
        // that is erased.
        _keyPositions->erase(key);
        list.erase(list.begin() + place);
        // Later entries have moved down by one. After position 1 of 4 is removed, the entries from
        // 2 and 3 are at 1 and 2 and need new positions.
        for (auto i = static_cast<std::size_t>(place); i < list.size(); ++i)
            (*_keyPositions)[list[i].Key] = i;
        return true;
    }
    bool Remove(const Pair& pair) { return Remove(pair.Key); }
    void Clear() {
        list.clear();
        _keyPositions.reset();
    }

    bool ContainsKey(const TKey& key) const { return Find(key); }
    bool Contains(const Pair& pair) const { return Find(pair.Key); }  // ignores the value
    bool TryGetValue(const TKey& key, TValue& value) const {
        const Pair* pair = Find(key);
        // A missing key overwrites value with a default one.
        value = pair ? pair->Value : TValue();
        return pair;
    }
    std::vector<TKey> Keys() const {
        std::vector<TKey> keys;
        for (const Pair& pair : list) keys.push_back(pair.Key);
        return keys;
    }
    std::vector<TValue> Values() const {
        std::vector<TValue> values;
        for (const Pair& pair : list) values.push_back(pair.Value);
        return values;
    }
    void CopyTo(std::span<Pair> array, std::size_t arrayIndex) const {
        // The first test keeps the unsigned subtraction from wrapping. With 3 entries and an array
        // of 5, index 2 fits because 5 - 2 = 3, while index 3 throws.
        if (arrayIndex > array.size() || array.size() - arrayIndex < list.size())
            throw Engine::ArgumentError("arrayIndex");
        std::copy(list.begin(), list.end(), array.begin() + static_cast<std::ptrdiff_t>(arrayIndex));
    }
    bool IsReadOnly() const { return false; }
    int Count() const { return static_cast<int>(list.size()); }
    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }

    void OnBeforeSerialize() {}
    // Positions built for the previous content of the list would be wrong, so the next look-up
    // builds them again.
    void OnAfterDeserialize() { _keyPositions.reset(); }

private:
    const Pair* Find(const TKey& key) const {
        if (!_keyPositions) MakeKeyPositions();
        const auto place = _keyPositions->find(key);
        return place == _keyPositions->end() ? nullptr : &list[place->second];
    }
    void MakeKeyPositions() const {
        _keyPositions.emplace(list.size());
        for (std::size_t i = 0; i < list.size(); ++i) (*_keyPositions)[list[i].Key] = i;  // the last one wins
    }
    // as_const selects the const overload; without it, this method would call itself.
    Pair* Find(const TKey& key) { return const_cast<Pair*>(std::as_const(*this).Find(key)); }
    // Call Find first and only append a key it did not find: Find creates the index that is
    // dereferenced here. The size before push_back is the new entry's position.
    void Append(const TKey& key, TValue value) {
        (*_keyPositions)[key] = list.size();
        list.push_back({key, std::move(value)});
    }

    mutable std::optional<std::unordered_map<TKey, std::size_t>> _keyPositions;

    BOOST_DESCRIBE_CLASS(SerializableDictionary, (SerializableDictionary<>), (list), (), ())
};
}  // namespace VelmorGames::Utility
