#pragma once

#include "Base/MainLoop.h"
#include "Host.Qt/Scrolling/ScrollArea.h"

#include <limits>
#include <map>

class QQmlComponent;

namespace Host
{

// A long list that only has as many cells as are visible. Cells that leave on one side are used again on the other. If
// a frame has no time for a new cell, the cell follows in the next frame.
class ScrollList : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal padding MEMBER padding)              // before the first cell and after the last one
    Q_PROPERTY(qreal spacing MEMBER spacing)              // between cells
    Q_PROPERTY(qreal spare READ Spare NOTIFY sizeChanged) // empty space behind the last cell, if all are visible

public:
    class IDataSource
    {
    public:
        virtual ~IDataSource() = default;

        virtual int GetNumberOfCells() const = 0;
        virtual double GetCellViewSize(int dataIndex) const = 0;               // the cell's size along the list
        virtual SceneObject& GetCellView(ScrollList& list, int dataIndex) = 0; // must come from list.TakeCell

    private:
        friend class ScrollList;
        std::shared_ptr<const bool> life = std::make_shared<const bool>(true);
    };

    explicit ScrollList(QQuickItem* parent = nullptr);

    // Null empties the list. If the source is deleted, the list stays as it is. The scroll position stays the same, as
    // far as it still exists.
    void SetDataSource(IDataSource* changed);
    void ReloadData();

    // Returns a free cell of this template, or a new one if there is none.
    template<class T>
    T& TakeCell(QQmlComponent& prefab)
    {
        return static_cast<T&>(TakeCell(prefab, T::staticMetaObject));
    }

    // Returns the visible cells in their order. Cells that would follow in the next frame are created at once.
    template<class T>
    std::vector<T*> VisibleCells()
    {
        if (lacksCells)
            ShowCells(std::numeric_limits<int>::max());
        std::vector<T*> visible;
        for (const auto& [index, cell] : cells)
            visible.push_back(Base::As<T>(cell.view));
        return visible;
    }

    // Scrolls until a point of the cell lies at a point of the list's visible part. Both points are given from 0 to 1
    // along the list.
    void JumpToDataIndex(
        int dataIndex, double pointOfWindow, double pointOfCell, double seconds, std::function<void()> onArrived = {});

Q_SIGNALS:
    void sizeChanged();

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    struct Cell
    {
        SceneObject* view;
        QQmlComponent* prefab;
    };

    void LayOut();
    double Spare() const { return ViewSize() - ContentSize(); }
    SceneObject& TakeCell(QQmlComponent& prefab, const QMetaObject& type);
    void ShowCells(int leastNewCells = 0);
    void Recycle(const Cell& cell);

    double padding = 0;
    double spacing = 0;
    IDataSource* source = nullptr;
    std::weak_ptr<const bool> lifeOfSource;
    std::vector<double> starts; // where each cell starts, and where one after the last would start
    std::map<int, Cell> cells;  // by their index in the data
    std::vector<Cell> unused;
    QQmlComponent* lastTaken = nullptr;
    bool lacksCells = false; // The missing cells follow in the next frame.
    Base::Timer nextFrame;
};

}
