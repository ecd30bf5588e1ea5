// Every row of a rule table is one of these. A record lists its columns in file order with
// BOOST_DESCRIBE_STRUCT; that list alone tells the loader, the generator and the checks what a line of the
// file holds.
#pragma once
#include <boost/describe/class.hpp>
#include <span>
#include <string>
#include <string_view>
#include <vector>
#include "game/tables/Enums.h"

namespace MasterData {
template <class Row>
class BaseManager;

template <class Row>
struct BaseTable {
    // All rows of the table, kept by the current application. Empty until TsvTableData has loaded them.
    static BaseManager<Row>& Manager();

    // Called with the cells of its line once a row has been read. A record may have one of its own.
    void PostProcess(std::span<const std::string_view>) {}
};
}  // namespace MasterData
