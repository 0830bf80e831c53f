#include "Host.Qt/Scrolling/ScrollList.h"

#include "Base/FrameTime.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Input/PointerArea.h"

#include <ranges>

namespace Host
{

namespace
{

bool IsDragged(SceneObject& cell)
{
    return std::ranges::any_of(cell.FindAll<PointerArea>(), &PointerArea::IsTakenOver);
}

}

ScrollList::ScrollList(QQuickItem* parent) : ScrollArea(parent)
{
    content = new QQuickItem(this);
    OnMoved.Add([this] { ShowCells(); });
}

void ScrollList::SetDataSource(IDataSource* newSource)
{
    source = newSource;
    lifeOfSource = source ? source->life : nullptr; // expires when the source is deleted
    ReloadData();
}

void ScrollList::ReloadData()
{
    PutAwayCells();
    LayOut();
    SetPosition(Position()); // The new data may be shorter.
    ShowCellsAgain();
}

void ScrollList::PutAwayCells()
{
    const auto shown = std::views::values(cells);
    const bool isDragged = std::ranges::any_of(shown, [](SceneObject* cell) { return IsDragged(*cell); });
    if (isDragged)
    {
        // The cells stay switched on, because Qt ends the drag when the cell under the finger is switched off. The
        // cells come first in the list, so that ShowCells uses them again in the same order.
        unused.insert(unused.begin(), shown.begin(), shown.end());
    }
    else
    {
        // Recycle switches the cells off. This ends the touch of a finger that does not drag. Otherwise, the tap would
        // open the new cell under the finger.
        for (SceneObject* cell : shown)
            Recycle(*cell);
    }
    cells.clear();
}

void ScrollList::LayOut()
{
    starts = {padding};
    const int count = source ? source->GetNumberOfCells() : 0;
    for (int i = 0; i < count; ++i)
        starts.push_back(starts.back() + source->GetCellViewSize(i) + spacing);

    const double size = count > 0 ? starts.back() - spacing + padding : 0; // There is no spacing after the last cell.
    content->setSize(IsVertical() ? QSizeF(width(), size) : QSizeF(size, height()));
}

void ScrollList::ShowCellsAgain()
{
    ShowCells();
    for (SceneObject* cell : unused) // During a drag, PutAwayCells leaves the cells switched on.
        cell->SetActive(false);
    Q_EMIT sizeChanged(); // for the property `spare`
}

SceneObject& ScrollList::TakeCell(QQmlComponent& prefab, const QMetaObject& type)
{
    const auto found = std::ranges::find(unused, &prefab, [this](const SceneObject* cell) { return prefabs.at(cell); });
    if (found == unused.end())
    {
        SceneObject& newCell = LoadView(prefab, *content, type);
        prefabs[&newCell] = &prefab;
        return newCell;
    }

    SceneObject& cell = **found;
    unused.erase(found);
    cell.SetActive(true);
    return cell;
}

// Creates the first `leastNewCells` new cells at once. If the frame then has no time left, the others follow in the
// next frames.
void ScrollList::ShowCells(int leastNewCells)
{
    lacksCells = false;
    if (HasEnded() || lifeOfSource.expired())
        return;

    RecycleUnseenCells();
    const auto next = std::ranges::upper_bound(starts, Position());
    const int first = std::max(0, static_cast<int>(next - starts.begin()) - 1);
    for (int i = first; i < CellCount() && starts[static_cast<size_t>(i)] < Position() + ViewSize(); ++i)
    {
        // The first cell may be out of sight, if only the gap behind it is visible.
        if (!IsSeen(i) || cells.contains(i))
            continue;

        const bool needsNewCell = unused.empty();
        if (needsNewCell && leastNewCells <= 0 && Base::FrameTime::Left().count() == 0)
        {
            lacksCells = true;
            nextFrame = Base::MainLoop::After({}, [this] { ShowCells(/*leastNewCells=*/1); });
            return;
        }
        if (needsNewCell)
            --leastNewCells;
        ShowCell(i);
    }
}

void ScrollList::ShowCell(int index)
{
    SceneObject& cell = source->GetCellView(*this, index);
    cells.emplace(index, &cell);
    PlaceAlong(cell, starts[static_cast<size_t>(index)]);
}

void ScrollList::RecycleUnseenCells()
{
    for (auto cell = cells.begin(); cell != cells.end();)
    {
        if (IsSeen(cell->first))
        {
            ++cell;
            continue;
        }
        Recycle(*cell->second);
        cell = cells.erase(cell);
    }
}

bool ScrollList::IsSeen(int index) const
{
    const size_t i = static_cast<size_t>(index);
    return i + 1 < starts.size() && starts[i] < Position() + ViewSize() && starts[i + 1] - spacing > Position();
}

void ScrollList::Recycle(SceneObject& cell)
{
    cell.SetActive(false);
    unused.push_back(&cell);
}

void ScrollList::JumpToDataIndex(
    int dataIndex, double pointOfWindow, double pointOfCell, double seconds, std::function<void()> onArrived)
{
    const double size = Base::Need(source).GetCellViewSize(dataIndex);
    const double point = Base::At(starts, dataIndex) + size * pointOfCell;
    GlideTo(point - ViewSize() * pointOfWindow, seconds, std::move(onArrived));
}

void ScrollList::geometryChange(const QRectF& now, const QRectF& before)
{
    ScrollArea::geometryChange(now, before);
    if (HasEnded() || lifeOfSource.expired() || now.size() == before.size())
        return;

    PutAwayCells();
    LayOut(); // The next frame corrects the scroll position.
    ShowCellsAgain();
}

}
