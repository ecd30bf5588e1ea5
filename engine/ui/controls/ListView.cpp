/*
 * Places the cells of a scrolling list from a table of offsets and keeps objects only for those in
 * view. Reload() asks the source for all sizes and fills _starts; ShowVisible() then searches that
 * table for the visible range. Cells that leave the range are deactivated and moved from _active
 * to _free, where TakeCell() finds them when the source needs one. SetSource() alone shows
 * nothing: Reload() has to follow.
 */
#include "engine/ui/controls/ListView.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvases.h"

namespace Engine {
ENGINE_COMPONENT(CellView)
ENGINE_COMPONENT(ListView)

void ListView::SetSource(ListSource& source) {
    _source = &source;
    // If the source is a component, Source() returns null once it is gone. Any other source must
    // outlive its use here.
    _sourceOwner = dynamic_cast<Component*>(&source);
}

void ListView::Reload(float offset) {
    Clear();
    ListSource* source = Source();
    if (!source) return;
    // The view may have become active in this frame, without its final size.
    App().Get<Canvases>().UpdateLayout();
    const int count = source->GetNumberOfCells(*this);
    float at = paddingStart;
    for (int i = 0; i < count; ++i) {
        _starts.push_back(at);
        at += source->GetCellViewSize(*this, i) + spacing;
    }
    _length = (count ? at - spacing : at) + paddingEnd;
    // The extra entry marks the end, so that each cell's size follows from the next start,
    // including the last one's.
    _starts.push_back(at);
    if (fillsView && count > 0 && _length < ViewLength()) {
        // Spacing stays fixed while cells grow. Three cells of 80 with spacing 10 in a view of
        // 320: the factor is 330 / 270, the starts become 0, 110, 220 and 330, and each cell gets
        // 100.
        const float factor = (ViewLength() + spacing) / (_length + spacing);
        for (float& start : _starts) start *= factor;
        _length = ViewLength();
    }
    if (content) {
        Vector2 size = content->transform.Size();
        (axis == ScrollAxis::Vertical ? size.y : size.x) = _length;
        content->transform.SetSize(size);
    }
    ScrollTo(offset);
}

void ListView::Clear() {
    for (const auto& cell : std::exchange(_active, {})) {
        if (!cell) continue;
        cell->Owner().SetActive(false);
        _free.push_back(cell);
    }
    _starts.clear();
    _length = 0;
}

void ListView::JumpTo(int dataIndex) {
    // The last entry of _starts is the end, not a cell. Before a Reload() the table is empty and
    // each index is ignored.
    if (dataIndex >= 0 && dataIndex + 1 < std::ssize(_starts))
        ScrollTo(_starts[static_cast<std::size_t>(dataIndex)] - spacing);
}

std::vector<CellView*> ListView::ActiveCells() const {
    std::vector<CellView*> cells;
    for (const auto& cell : _active)
        if (cell) cells.push_back(cell.Get());
    return cells;
}

SceneObject& ListView::TakeCell(const SceneObject& original) {
    for (std::size_t i = _free.size(); i-- > 0;) {
        // Only copies of the same original are reused, so one list can mix several kinds of cells.
        if (!_free[i] || _free[i]->_original != &original) continue;
        SceneObject& cell = _free[i]->Owner();
        _free.erase(_free.begin() + static_cast<std::ptrdiff_t>(i));
        return cell;
    }
    SceneObject& cell = (content ? *content : Owner()).AddChild(original.Copy());
    cell.Need<CellView>()._original = &original;
    return cell;
}

// Frees the cells that are no longer visible first, so that the new ones can reuse them.
void ListView::ShowVisible() {
    if (_starts.empty() || !Source()) return;
    _shownLength = ViewLength();
    const auto cells = static_cast<int>(_starts.size()) - 1;
    const auto firstStartAfter = [&](float offset) {
        return static_cast<int>(std::upper_bound(_starts.begin(), _starts.end(), offset) - _starts.begin());
    };
    // The gap behind a cell does not make it visible.
    const int first = std::clamp(firstStartAfter(Offset() + spacing) - 1, 0, cells);
    const int end = std::clamp(firstStartAfter(Offset() + _shownLength), first, cells);

    std::vector<Ref<CellView>> visible(static_cast<std::size_t>(end - first));
    // _active stays empty until the end of this method, so the source sees no active cells while
    // it provides new ones.
    for (const auto& cell : std::exchange(_active, {})) {
        if (!cell) continue;
        if (cell->dataIndex >= first && cell->dataIndex < end) {
            visible[static_cast<std::size_t>(cell->dataIndex - first)] = cell;
        } else {
            cell->Owner().SetActive(false);
            _free.push_back(cell);
        }
    }
    // Cells that stay in view are not requested again; changed data needs a Reload().
    for (int i = first; i < end; ++i)
        if (auto& cell = visible[static_cast<std::size_t>(i - first)]; !cell) cell = Show(i);
    _active = std::move(visible);
}

Ref<CellView> ListView::Show(int index) {
    CellView& cell = Source()->GetCellView(*this, index, index);
    cell.dataIndex = index;
    const float start = _starts[static_cast<std::size_t>(index)];
    const float size = _starts[static_cast<std::size_t>(index) + 1] - start - spacing;
    Transform& transform = cell.GetTransform();
    transform.MakeRect();
    Vector2 min = transform.AnchorMin(), max = transform.AnchorMax(), length = transform.SizeDelta(),
            at = transform.AnchoredPosition();
    if (axis == ScrollAxis::Vertical) {
        min.y = max.y = 1;
        length.y = size;
        // Measured down from the top edge to the pivot: start 90, size 80 and pivot 0.5 give -130.
        at.y = -start - (1 - transform.Pivot().y) * size;
    } else {
        min.x = max.x = 0;
        length.x = size;
        at.x = start + transform.Pivot().x * size;
    }
    transform.SetAnchors(min, max);
    transform.SetSizeDelta(length);
    transform.SetAnchoredPosition(at);
    // Activated last, when index, size and position are already set.
    cell.Owner().SetActive(true);
    return &cell;
}

void ListView::OnFrame() {
    ScrollView::OnFrame();
    // ShowVisible() records the length, so a resized view is noticed here even without scrolling.
    if (ViewLength() == _shownLength) return;
    if (fillsView)
        Reload();
    else
        ShowVisible();
}
}  // namespace Engine
