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

void ScrollList::SetDataSource(IDataSource* changed)
{
    source = changed;
    lifeOfSource = source ? source->life : nullptr;
    ReloadData();
}

void ScrollList::ReloadData()
{
    LayOut();
    SetPosition(Position()); // The new data may be shorter.
    ShowCellsAgain();
}

// If the cell under a finger is switched off, Qt ends the touch. So while a finger drags the list, all cells stay
// switched on here. ShowCells reuses them in the same order, and only the remaining cells are switched off afterwards.
// If a finger touches a cell but does not drag, the touch must end. Otherwise the tap would open the new cell under the
// finger.
void ScrollList::PutAwayCells()
{
    const auto used = std::views::values(cells);
    if (std::ranges::any_of(used, [](const Cell& cell) { return IsDragged(*cell.view); }))
        unused.insert(unused.begin(), used.begin(), used.end());
    else
        std::ranges::for_each(used, [this](const Cell& cell) { Recycle(cell); });
    cells.clear();
}

void ScrollList::LayOut()
{
    PutAwayCells();
    starts = {padding};
    const int count = source ? source->GetNumberOfCells() : 0;
    for (int i = 0; i < count; ++i)
        starts.push_back(starts.back() + source->GetCellViewSize(i) + spacing);

    const double size = count > 0 ? starts.back() - spacing + padding : 0;
    content->setSize(IsVertical() ? QSizeF(width(), size) : QSizeF(size, height()));
}

void ScrollList::ShowCellsAgain()
{
    ShowCells();
    for (const Cell& cell : unused)
        cell.view->SetActive(false);
    Q_EMIT sizeChanged(); // for the property `spare`
}

SceneObject& ScrollList::TakeCell(QQmlComponent& prefab, const QMetaObject& type)
{
    prefabOfLastCell = &prefab; // for ShowCells
    const auto found = std::ranges::find(unused, &prefab, &Cell::prefab);
    if (found == unused.end())
        return LoadView(prefab, *content, type);

    SceneObject& view = *found->view;
    unused.erase(found);
    view.SetActive(true);
    return view;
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
    for (int i = first; i + 1 < std::ssize(starts); ++i)
    {
        if (starts[static_cast<size_t>(i)] >= Position() + ViewSize())
            break;
        // The first cell may be out of sight, if only the gap behind it is visible.
        if (!IsSeen(i) || cells.contains(i))
            continue;

        if (unused.empty())
        {
            if (leastNewCells <= 0 && Base::FrameTime::Left().count() == 0)
            {
                lacksCells = true;
                nextFrame = Base::MainLoop::After({}, [this] { ShowCells(/*leastNewCells=*/1); });
                return;
            }
            --leastNewCells;
        }

        SceneObject& view = source->GetCellView(*this, i); // calls TakeCell, which sets prefabOfLastCell
        cells.emplace(i, Cell{&view, prefabOfLastCell});
        PlaceAlong(view, starts[static_cast<size_t>(i)]);
    }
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
        Recycle(cell->second);
        cell = cells.erase(cell);
    }
}

bool ScrollList::IsSeen(int index) const
{
    const size_t i = static_cast<size_t>(index);
    return i + 1 < starts.size() && starts[i] < Position() + ViewSize() && starts[i + 1] - spacing > Position();
}

void ScrollList::Recycle(const Cell& cell)
{
    cell.view->SetActive(false);
    unused.push_back(cell);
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

    LayOut(); // The next frame corrects the scroll position.
    ShowCellsAgain();
}

}
