#include "Host.Qt/Bundles/SpareViews.h"

#include "Base/FrameTime.h"
#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Bundles/ViewInMaking.h"
#include "Host.Qt/Scene/Stage.h"

#include <QtCore/QFile>

namespace Host
{

namespace
{

// MakeInQuiet waits this long, so that the next screen can open first.
constexpr Base::TimeSpan TimeUntilQuiet = Base::TimeSpan::FromMilliseconds(500);
// The cells of a screen are counted for this long, because some lists first wait for an answer of the server.
constexpr Base::TimeSpan TimeOfFirstCells = Base::TimeSpan::FromMilliseconds(500);

SpareViews* current = nullptr;

// Returns a name that is the same for this component in every copy of a template.
QString PlaceOf(const QQmlComponent& component)
{
    const QObject& owner = *component.parent();
    const auto siblings = owner.findChildren<QQmlComponent*>(Qt::FindDirectChildrenOnly);
    return component.url().path() + ' ' + owner.metaObject()->className() +
           QString::number(siblings.indexOf(&component));
}

}

SpareViews::SpareViews(QQmlEngine& engine) : QObject(&engine)
{
    engine.setIncubationController(this);
    current = this;
}

SpareViews::~SpareViews()
{
    EndTasks();
    Clear();
    if (current == this)
        current = nullptr;
}

SpareViews& SpareViews::Current()
{
    if (!current)
        throw Base::InvalidOperationException("There are no bundles yet.");
    return *current;
}

Base::Task<> SpareViews::MakeAsync(Counts counts)
{
    using Base::FrameTime;
    QDeadlineTimer deadline(FrameTime::Left());
    for (const auto& [path, count] : counts)
    {
        // WorkOn is not called if no time is left, because even opening a template takes long.
        bool isDone = !deadline.hasExpired() && WorkOn(path, count, deadline);
        while (!isDone)
        {
            co_await Base::NextFrame();
            // Other code may have used up the time of this frame. This work still gets at least a quarter of
            // FrameTime::limit.
            deadline = QDeadlineTimer(std::max<std::chrono::nanoseconds>(FrameTime::Left(), FrameTime::limit / 4));
            isDone = WorkOn(path, count, deadline);
        }
    }
}

void SpareViews::MakeInQuiet(Counts counts) { Spawn(MakeInQuietAsync(std::move(counts))); }

Base::Task<> SpareViews::MakeInQuietAsync(Counts counts)
{
    // Most of each frame is left for the screen that is open now.
    const auto timeInFrame = std::chrono::nanoseconds(Base::FrameTime::limit) / 8;
    co_await Base::Delay(TimeUntilQuiet);
    for (const auto& [path, count] : counts)
    {
        while (!WorkOn(path, count, QDeadlineTimer(timeInFrame)))
            co_await Base::NextFrame();
    }
}

void SpareViews::Watch(const std::string& occasion)
{
    watched = &needs[occasion];
    askedFor.clear();
    cellsAskedFor.clear();
    // Views that are requested after this frame are not needed for opening the screen. Cells may come a little later:
    // see TimeOfFirstCells.
    endOfWatch = Base::MainLoop::After(Base::TimeSpan(), [this] { watched = nullptr; });
    watchesCells = true;
    endOfCellWatch = Base::MainLoop::After(TimeOfFirstCells, [this] { watchesCells = false; });
}

SceneObject* SpareViews::TryTake(std::string_view path, QQuickItem& parent, const QMetaObject& type)
{
    if (watched) // Counts the copies that the opening screen needs, for NeededFor.
    {
        const int asked = ++askedFor[std::string(path)];
        int& most = (*watched)[std::string(path)];
        most = std::max(most, asked);
    }

    const auto found = stocks.find(path);
    return found == stocks.end() ? nullptr : TakeFrom(found->second, parent, type);
}

SceneObject* SpareViews::TryTake(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type)
{
    if (watchesCells && component.parent()) // Counts the cells that the opening screen needs, for FillCells.
    {
        const int asked = ++cellsAskedFor[&component];
        int& most = cellsNeeded[PlaceOf(component)];
        most = std::max(most, asked);
    }

    const auto found = cells.find(&component);
    return found == cells.end() ? nullptr : TakeFrom(found->second, parent, type);
}

void SpareViews::Clear()
{
    stocks.clear();
    std::exchange(cells, {}); // empties the map before the cells are destroyed: see CellsOf
}

// Returns false if the time is up before all copies are ready.
bool SpareViews::WorkOn(const std::string& path, int count, QDeadlineTimer deadline)
{
    const QUrl url = UrlOfTemplate(path);
    if (!QFile::exists(':' + url.path()))
        // The bundle is closed, so the template is skipped. Otherwise Qt would remember that it is missing, even after
        // the bundle opens.
        return true;

    QQmlComponent component(engine(), url);
    mustWork = true; // Even if no time is left, Fill does one step. Otherwise a slow device might never finish.
    return Fill(stocks[path], component, count, deadline);
}

// Returns false if the time is up before `stock` has `count` views.
bool SpareViews::Fill(Stock& stock, QQmlComponent& component, int count, QDeadlineTimer deadline)
{
    for (int i = 0; i < count; ++i)
    {
        if (i == std::ssize(stock))
            stock.push_back(std::make_unique<ViewInMaking>(component, Stage::Current().Root().size()));

        ViewInMaking& view = *Base::At(stock, i);
        while (view.isLoading())
        {
            const bool isFirstStep = std::exchange(mustWork, false); // Each call of WorkOn does at least one step.
            if (!isFirstStep && deadline.hasExpired())
                return false;
            view.Continue(*this, deadline);
        }
        if (view.IsFaulty())
            return true; // More copies of this template would have the same fault.
        if (!FillCells(view, deadline))
            return false;
    }
    return true;
}

// Returns false if the time is up before all cells are ready. Their number is the number that earlier copies of the
// view have needed. For the first copy, the template sets this number.
bool SpareViews::FillCells(const ViewInMaking& view, QDeadlineTimer deadline)
{
    for (QQmlComponent* component : view.Components())
    {
        const auto known = cellsNeeded.find(PlaceOf(*component));
        const int needed =
            known == cellsNeeded.end() ? component->parent()->property("firstCells").toInt() : known->second;
        if (needed > 0 && !Fill(CellsOf(*component), *component, needed, deadline))
            return false;
    }
    return true;
}

SpareViews::Stock& SpareViews::CellsOf(QQmlComponent& component)
{
    const auto [found, isNew] = cells.try_emplace(&component);
    // extract removes the cells from the map before they are destroyed. They may have components of their own, whose
    // end changes the map again.
    if (isNew)
        connect(&component, &QObject::destroyed, this, [this](const QObject* ended) { cells.extract(ended); });
    return found->second;
}

SceneObject* SpareViews::TakeFrom(Stock& stock, QQuickItem& parent, const QMetaObject& type)
{
    if (stock.empty() || stock.front()->isLoading() || stock.front()->IsFaulty())
        return nullptr;

    const std::unique_ptr<ViewInMaking> spare = std::move(stock.front());
    stock.erase(stock.begin());
    return &spare->Place(parent, type);
}

}
