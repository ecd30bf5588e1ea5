// A list of any length that holds only the cells one can see. Cells that scroll out of sight are taken for
// those that come in. What the list shows is asked from its source:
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
    int dataIndex = -1;  // which item it shows now

private:
    friend ListView;
    const SceneObject* _original = nullptr;

    BOOST_DESCRIBE_CLASS(CellView, (Component), (), (), ())
};

class ListSource {
public:
    virtual ~ListSource() = default;
    virtual int GetNumberOfCells(ListView& list) = 0;
    // Its height; in a horizontal list its width.
    virtual float GetCellViewSize(ListView& list, int dataIndex) = 0;
    virtual CellView& GetCellView(ListView& list, int dataIndex, int cellIndex) = 0;
};

class ListView : public ScrollView {
public:
    float spacing = 0;
    float paddingStart = 0, paddingEnd = 0;

    void SetSource(ListSource& source);
    // Asks the source for everything anew and begins at the top. The visible cells exist when the call
    // returns.
    void Reload() { Reload(0); }
    void Reload(float offset);
    void Clear();                // takes all cells away
    void JumpTo(int dataIndex);  // that cell comes first, with the gap above it, as far as the list goes
    std::vector<CellView*> ActiveCells() const;  // from first to last

    // A cell that is free now, or a new copy. Originals lie inactive below the list, or are templates of
    // their own.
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
    std::vector<float> _starts;   // of each cell, from the start of the content; one more for the end
    float _length = 0;
    float _shownLength = 0;                     // of the view, when the cells were last looked at
    std::vector<Ref<CellView>> _active, _free;  // the active ones in the order of the list

    BOOST_DESCRIBE_CLASS(ListView, (ScrollView), (spacing, paddingStart, paddingEnd), (), ())
};
}  // namespace Engine
