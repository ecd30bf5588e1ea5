// A scrolling list of any length that creates only its visible cells, and reuses those that scroll out of
// view. A ListSource provides the content:
//
//     CellView& Shop::GetCellView(ListView& list, int dataIndex, int) {
//         auto& cell = list.TakeCell(*_offerTemplate);
//         cell.SetData(_offers[dataIndex]);
//         return cell;
//     }
#pragma once
#include "engine/ui/controls/ScrollView.h"

namespace Engine {
class ListView;

class CellView : public Component {
public:
    int dataIndex = -1;  // index of the item that it shows

private:
    friend ListView;
    const SceneObject* _original = nullptr;

    BOOST_DESCRIBE_CLASS(CellView, (Component), (), (), ())
};

class ListSource {
public:
    virtual ~ListSource() = default;
    virtual int GetNumberOfCells(ListView& list) = 0;
    // Returns the cell's height; in a horizontal list, its width.
    virtual float GetCellViewSize(ListView& list, int dataIndex) = 0;
    virtual CellView& GetCellView(ListView& list, int dataIndex, int cellIndex) = 0;
};

class ListView : public ScrollView {
public:
    float spacing = 0;
    float paddingStart = 0, paddingEnd = 0;
    bool fillsView = false;  // enlarges the cells of a short list until they fill the view

    void SetSource(ListSource& source);
    // Reads the number and the sizes of all cells from the source again, scrolls to the offset, and
    // creates the visible cells at once.
    void Reload(float offset = 0);
    void Clear();  // removes all cells
    // Scrolls until the cell is the first one in view, or to the end if too few cells follow it.
    void JumpTo(int dataIndex);
    std::vector<CellView*> ActiveCells() const;  // from first to last

    // Returns an unused cell, or a new copy of the original, which is an inactive object below the list or
    // the root of a template.
    template <class T>
    T& TakeCell(const T& original) {
        return TakeCell(original.Owner()).template Need<T>();
    }
    SceneObject& TakeCell(const SceneObject& original);

    void OnFrame() override;

protected:
    float ContentLength() const override { return _length; }
    void OnScrolled() override { ShowVisible(); }

private:
    void ShowVisible();
    Ref<CellView> Show(int index);
    ListSource* Source() const { return _sourceOwner.WasSet() && !_sourceOwner ? nullptr : _source; }

    ListSource* _source = nullptr;
    Ref<Component> _sourceOwner;  // the source itself, if it is a component
    std::vector<float> _starts;   // offset of each cell in the content, and of the end
    float _length = 0;
    float _shownLength = 0;                     // the view's length when the visible cells were last updated
    std::vector<Ref<CellView>> _active, _free;  // _active is in the order of the list

    BOOST_DESCRIBE_CLASS(ListView, (ScrollView), (spacing, paddingStart, paddingEnd, fillsView), (), ())
};
}  // namespace Engine
