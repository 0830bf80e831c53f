#pragma once

#include "Base/MainLoop.h"
#include "Host.Qt/Scrolling/ScrollArea.h"

#include <limits>
#include <map>

class QQmlComponent;

namespace Host
{

// A long list that only creates cells for its visible part. Cells that leave on one side are used again on the other.
// If a frame has no time for a new cell, the cell follows in one of the next frames.
class ScrollList : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal padding MEMBER padding)              // space before the first cell and after the last one
    Q_PROPERTY(qreal spacing MEMBER spacing)              // space between cells
    Q_PROPERTY(qreal spare READ Spare NOTIFY sizeChanged) // empty space behind the last cell, if all are visible

public:
    class IDataSource
    {
    public:
        virtual ~IDataSource() = default;

        virtual int GetNumberOfCells() const = 0;
        virtual double GetCellViewSize(int dataIndex) const = 0;               // the cell's size along the list
        virtual SceneObject& GetCellView(ScrollList& list, int dataIndex) = 0; // must return a cell from list.TakeCell

    private:
        friend class ScrollList;
        std::shared_ptr<const bool> life = std::make_shared<const bool>(true);
    };

    explicit ScrollList(QQuickItem* parent = nullptr);

    // Null empties the list. If the source is deleted, the list stays as it is. The scroll position stays the same if
    // the new data is long enough.
    void SetDataSource(IDataSource* newSource);
    void ReloadData();

    // Returns a free cell of this template, or a new one if there is none.
    template<class T>
    T& TakeCell(QQmlComponent& prefab)
    {
        return static_cast<T&>(TakeCell(prefab, T::staticMetaObject));
    }

    // Returns the visible cells in their order. Cells that would follow in the next frames are created at once.
    template<class T>
    std::vector<T*> VisibleCells()
    {
        if (lacksCells)
            ShowCells(/*leastNewCells=*/std::numeric_limits<int>::max());
        std::vector<T*> visible;
        for (const auto& [index, cell] : cells)
            visible.push_back(Base::As<T>(cell));
        return visible;
    }

    // Scrolls until `pointOfCell` lies at `pointOfWindow`, a point of the list's visible part. Both points go from 0 at
    // the start to 1 at the end. For example, 0.5 and 0.5 show the cell in the middle.
    void JumpToDataIndex(
        int dataIndex, double pointOfWindow, double pointOfCell, double seconds, std::function<void()> onArrived = {});

Q_SIGNALS:
    void sizeChanged();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void PutAwayCells();
    void LayOut(); // Call PutAwayCells before LayOut, and ShowCellsAgain after it.
    void ShowCellsAgain();
    double Spare() const { return ViewSize() - ContentSize(); }
    SceneObject& TakeCell(QQmlComponent& prefab, const QMetaObject& type);
    // Creates at least this number of new cells. More follow only while the frame has time left.
    void ShowCells(int leastNewCells = 0);
    void ShowCell(int index);
    void RecycleUnseenCells();
    int CellCount() const { return std::max(0, static_cast<int>(starts.size()) - 1); }
    bool IsSeen(int index) const;
    void Recycle(SceneObject& cell);

    double padding = 0;
    double spacing = 0;
    IDataSource* source = nullptr;
    std::weak_ptr<const bool> lifeOfSource;
    std::vector<double> starts;        // the position of each cell, and of one more cell after the last
    std::map<int, SceneObject*> cells; // the visible cells, by their index in the data
    std::vector<SceneObject*> unused;
    // The template of each cell, also of the unused cells.
    std::map<const SceneObject*, const QQmlComponent*> prefabs;
    bool lacksCells = false; // The missing cells follow in the next frames.
    Base::Timer nextFrame;
};

}
