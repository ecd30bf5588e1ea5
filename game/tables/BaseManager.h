// All rows of one table, in the order of the file and by Index. Column k of the file is read into the k-th
// described member of the row type.
#pragma once
#include <fmt/format.h>
#include <boost/describe/members.hpp>
#include <deque>
#include <memory>
#include <unordered_map>
#include "engine/core/Application.h"
#include "game/tables/BaseTable.h"
#include "game/tables/CellParser.h"
#include "game/tables/DataLoader.h"
#include "game/tables/IMasterDataManager.h"

namespace MasterData {
template <class Row>
class BaseManager : public IMasterDataManager, public CellParser {
public:
    using Columns = boost::describe::describe_members<Row, boost::describe::mod_public>;
    static constexpr std::size_t NUMBER_OF_COLUMNS = boost::mp11::mp_size<Columns>::value;
    static const std::string& TableName();  // name of the row type and of the file

    void SetLoader(std::shared_ptr<const IDataLoader> loader) { _loader = std::move(loader); }
    IMasterDataManager& AddLoader(std::shared_ptr<const IDataLoader> loader) {
        SetLoader(std::move(loader));
        return *this;
    }

    // Adds all rows of the file. A line with a wrong number of cells is skipped with a warning. An invalid
    // cell or a duplicate Index throws an error that names the place.
    void Load() override;
    void ReadRow(std::span<const std::string_view> cells);

    // In the order of the file. Rows are never moved or removed, so pointers to them stay valid.
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.end(); }
    std::size_t size() const { return _rows.size(); }
    const Row& operator[](std::size_t position) const { return _rows[position]; }

    // ---- unused in Brisel
    const Row& GetItemByIndex(int index) const;
    virtual void CompletedTableLoad(const std::string&) {}  // receives the table's name

private:
    static void Warn(const std::string& line) { Engine::App().WriteLog(Engine::LogChannel::Warning, line); }
    std::string PositionOf(const char* column) const {
        return fmt::format("{}, row {}, column {}: ", TableName(), _line, column);
    }

    std::shared_ptr<const IDataLoader> _loader;
    std::deque<Row> _rows;
    std::unordered_map<int, const Row*> _byIndex;
    std::size_t _line = 0;  // current line, for error messages; the header is line 0
};

template <class Row>
BaseManager<Row>& BaseTable<Row>::Manager() {
    return Engine::App().Get<BaseManager<Row>>();
}

template <class Row>
const std::string& BaseManager<Row>::TableName() {
    static const std::string name = [] {
        const std::string full = boost::core::type_name<Row>();
        return full.substr(full.rfind(':') + 1);
    }();
    return name;
}

template <class Row>
void BaseManager<Row>::Load() {
    const std::vector<std::string> lines = _loader->Load(TableName());
    for (_line = 1; _line < lines.size(); ++_line) {
        const auto cells = Engine::Split(lines[_line], '\t');
        if (cells.size() != NUMBER_OF_COLUMNS) {
            Warn(fmt::format("[File: {}, Row: {}] 필드 수량 불일치 {} != {}", TableName(), _line,
                             cells.size(), NUMBER_OF_COLUMNS));
            continue;
        }
        try {
            ReadRow(cells);
        } catch (const Engine::FormatError&) {
            Warn(fmt::format("{} = {}", _line, lines[_line]));
            throw;
        }
    }
    CompletedTableLoad(TableName());
}

template <class Row>
void BaseManager<Row>::ReadRow(std::span<const std::string_view> cells) {
    Row row;
    std::size_t position = 0;
    boost::mp11::mp_for_each<Columns>([&](auto column) {
        try {
            Read(row.*column.pointer, cells[position++]);
        } catch (...) {
            RethrowWithPlace(PositionOf(column.name));
        }
    });
    row.PostProcess(cells);
    if (_byIndex.contains(row.Index))
        throw Engine::ArgumentError(PositionOf("Index") + "duplicate value " + std::to_string(row.Index));
    _rows.push_back(std::move(row));
    _byIndex[_rows.back().Index] = &_rows.back();
}

template <class Row>
const Row& BaseManager<Row>::GetItemByIndex(int index) const {
    if (const auto found = _byIndex.find(index); found != _byIndex.end()) return *found->second;
    throw Engine::KeyNotFoundError(fmt::format("{}Manager에 {}가 존재하지 않는다.", TableName(), index));
}
}  // namespace MasterData
