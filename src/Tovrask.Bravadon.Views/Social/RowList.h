#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"

#include <QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// One kind of row: RowTemplate { cellSize: 112; UserRow {} }
class RowTemplate : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "cell")
    Q_PROPERTY(QQmlComponent* cell MEMBER Cell)
    Q_PROPERTY(double cellSize MEMBER CellSize REQUIRED)

public:
    QQmlComponent* Cell = nullptr;
    double CellSize = 0;
};

// Owns the subscriptions and objects that a row has attached to its cell. They are removed when the cell shows another
// row.
class RowBinding
{
public:
    template<class... Arguments, class Handler>
    void Listen(Event<Arguments...>& event, Handler handler)
    {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    }
    // The new object lives until the cell shows another row.
    template<class T, class... Arguments>
    T& Make(Arguments&&... arguments)
    {
        const auto object = std::make_shared<T>(std::forward<Arguments>(arguments)...);
        ownedObjects.push_back(object);
        return *object;
    }

private:
    std::vector<std::shared_ptr<void>> ownedObjects;
    Subscriptions subscriptions;
};

// A long list with several kinds of rows. The handler of a button in a row may call SetRows.
//   rows.push_back(RowList::MakeRow<SocialUserCellUiView>(view.UserCellPrefab(),
//       [=, this](auto& cell, auto& binding) { cell.Setup(user); binding.Listen(cell.OnDenyButtonClicked(), ...); }));
class RowList : public Host::ScrollList, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT

public:
    struct Row
    {
        const RowTemplate* Template;
        std::function<void(SceneObject& cell, RowBinding& binding)> Fill; // must set everything; cells are reused
    };
    using Rows = std::vector<Row>;

    using ScrollList::ScrollList;

    template<class Cell>
    static Row MakeRow(const RowTemplate& rowTemplate, std::function<void(Cell&, RowBinding&)> fill)
    {
        return {&rowTemplate,
            [fill = std::move(fill)](SceneObject& cell, RowBinding& binding) { fill(*As<Cell>(&cell), binding); }};
    }

    void SetRows(Rows newRows); // Keeps the scroll position.
    void SetRowsFromStart(Rows newRows);
    int GetNumberOfCells() const override { return static_cast<int>(rows.size()); }

private:
    double GetCellViewSize(int dataIndex) const override { return At(rows, dataIndex).Template->CellSize; }
    SceneObject& GetCellView(ScrollList& list, int dataIndex) override;

    Rows rows;
    std::map<const SceneObject*, RowBinding> bindings;
};

}
