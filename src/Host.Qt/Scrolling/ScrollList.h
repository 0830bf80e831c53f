#pragma once

#include "Base/MainLoop.h"
#include "Host.Qt/Scrolling/ScrollArea.h"

#include <limits>
#include <map>

class QQmlComponent;

namespace Host
{

// A long list that has only as many cells as are seen. Those that leave on one side are used again on the other. New
// ones for which a frame has no time follow in the next.
class ScrollList : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal padding MEMBER padding)              // before the first cell and after the last one
    Q_PROPERTY(qreal spacing MEMBER spacing)              // between cells
    Q_PROPERTY(qreal spare READ Spare NOTIFY sizeChanged) // behind the last cell, while all are seen

public:
    class IDataSource
    {
    public:
        virtual ~IDataSource() = default;

        virtual int GetNumberOfCells() const = 0;
        virtual double GetCellViewSize(int dataIndex) const = 0;               // along the list
        virtual SceneObject& GetCellView(ScrollList& list, int dataIndex) = 0; // made or found by list.TakeCell

    private:
        friend class ScrollList;
        std::shared_ptr<const bool> life = std::make_shared<const bool>(true);
    };

    explicit ScrollList(QQuickItem* parent = nullptr);

    // When its source is gone, the list stays as it is; null empties it. The player stays where he was, as far as that
    // still exists.
    void SetDataSource(IDataSource* changed);
    void ReloadData();

    // A used cell of this template, else a new one.
    template<class T>
    T& TakeCell(QQmlComponent& prefab)
    {
        return static_cast<T&>(TakeCell(prefab, T::staticMetaObject));
    }

    // The ones in view, in their order. Makes those that would have followed.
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

    // Brings a point of the cell to a point of the list's window, both from 0 to 1 along the list.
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
    std::vector<double> starts; // of the cells, and of one after the last
    std::map<int, Cell> cells;  // by their index in the data
    std::vector<Cell> unused;
    QQmlComponent* lastTaken = nullptr;
    bool lacksCells = false; // They follow in the next frame.
    Base::Timer nextFrame;
};

}
