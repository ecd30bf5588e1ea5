/*
 * Fills a Curves from sheet lines that each hold a name and a value, matching the name to a
 * described field. Unknown names and fields without a line both throw, so a forgotten curve cannot
 * silently keep its default of 0.
 */
#include "tools/masterdata-maker/Curves.h"
#include <set>
#include "tools/masterdata-maker/Sheet.h"

namespace Maker {
namespace {
// Meaning is never used here; it exists because ReadSheet rejects a column without a field.
struct CurveLine {
    std::string Name, Value, Meaning;
};
BOOST_DESCRIBE_STRUCT(CurveLine, (), (Name, Value, Meaning))
}  // namespace

Curves Curves::Read() {
    Curves curves;
    std::set<std::string> named;
    for (const CurveLine& line : ReadSheet<CurveLine>("curves")) {
        if (!ReadNamed(curves, line.Name, line.Value))
            throw std::invalid_argument("curves.tsv: unknown name " + line.Name);
        named.insert(line.Name);
    }
    boost::mp11::mp_for_each<boost::describe::describe_members<Curves, boost::describe::mod_public>>(
        [&](auto curve) {
            if (!named.contains(curve.name))
                throw std::invalid_argument(std::string("curves.tsv lacks ") + curve.name);
        });
    return curves;
}
}  // namespace Maker
