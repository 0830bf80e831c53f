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

void CountRequest(int& requests, int& mostRequests)
{
    ++requests;
    mostRequests = std::max(mostRequests, requests);
}

}

// The time that one call of WorkOn may use.
struct SpareViews::WorkTime
{
    QDeadlineTimer deadline;
    bool hasBegun = false;

    // The first step may begin even if no time is left. Otherwise a slow device might never finish.
    bool TryBeginStep()
    {
        const bool isFirstStep = !hasBegun;
        hasBegun = true;
        return isFirstStep || !deadline.hasExpired();
    }
};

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
    if (!current) // The constructor of Bundles creates the object.
        throw Base::InvalidOperationException("There are no bundles yet.");
    return *current;
}

Base::Task<> SpareViews::MakeAsync(Counts counts)
{
    using Base::FrameTime;
    QDeadlineTimer deadline(FrameTime::Left());
    for (const auto& [path, count] : counts)
    {
        bool isDone = false;
        while (!isDone)
        {
            if (deadline.hasExpired()) // Checked before WorkOn, because even opening a template takes long.
            {
                co_await Base::NextFrame();
                // Other code may have used up the time of this frame. This work still gets at least a quarter of
                // FrameTime::limit.
                deadline = QDeadlineTimer(std::max<std::chrono::nanoseconds>(FrameTime::Left(), FrameTime::limit / 4));
            }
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
    requestedViews.clear();
    requestedCells.clear();

    // Views that are requested after this frame are not needed for opening the screen.
    watchedNeeds = &needs[occasion];
    endOfWatch = Base::MainLoop::After(Base::TimeSpan(), [this] { watchedNeeds = nullptr; });

    // Cells are counted longer, because some lists first wait for an answer of the server.
    watchesCells = true;
    endOfCellWatch = Base::MainLoop::After(TimeOfFirstCells, [this] { watchesCells = false; });
}

SceneObject* SpareViews::TryTake(std::string_view path, QQuickItem& parent, const QMetaObject& type)
{
    if (watchedNeeds) // A screen is opening, so its views are counted for NeededFor.
        CountRequest(requestedViews[std::string(path)], (*watchedNeeds)[std::string(path)]);

    const auto found = stocks.find(path);
    return found == stocks.end() ? nullptr : TakeFrom(found->second, parent, type);
}

SceneObject* SpareViews::TryTake(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type)
{
    if (watchesCells && component.parent()) // A screen is opening, so its cells are counted for NeededCells.
        CountRequest(requestedCells[&component], mostCells[PlaceOf(component)]);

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
    // If the bundle is closed, the template is skipped. Otherwise Qt would remember that the template is missing, even
    // after the bundle opens.
    const bool isBundleOpen = QFile::exists(':' + url.path());
    if (!isBundleOpen)
        return true;

    QQmlComponent component(engine(), url);
    WorkTime time{.deadline = deadline};
    return Fill(stocks[path], component, count, time);
}

// Returns false if the time is up before `stock` has `count` views.
bool SpareViews::Fill(Stock& stock, QQmlComponent& component, int count, WorkTime& time)
{
    for (int i = 0; i < count; ++i)
    {
        if (i == std::ssize(stock))
            stock.push_back(std::make_unique<ViewInMaking>(component, Stage::Current().Root().size()));

        ViewInMaking& view = *Base::At(stock, i);
        while (view.isLoading())
        {
            if (!time.TryBeginStep())
                return false;
            view.Continue(*this, time.deadline);
        }
        if (view.IsFaulty())
            return true; // More copies of this template would have the same fault.
        if (!FillCells(view, time))
            return false;
    }
    return true;
}

// Returns false if the time is up before all cells of the view are ready.
bool SpareViews::FillCells(const ViewInMaking& view, WorkTime& time)
{
    for (QQmlComponent* component : view.Components())
    {
        const int needed = NeededCells(*component);
        if (needed > 0 && !Fill(CellsOf(*component), *component, needed, time))
            return false;
    }
    return true;
}

// Returns how many cells earlier copies of the same view have needed. For the first copy, the template sets the number.
int SpareViews::NeededCells(const QQmlComponent& component) const
{
    const auto counted = mostCells.find(PlaceOf(component));
    if (counted != mostCells.end())
        return counted->second;
    return component.parent()->property("firstCells").toInt();
}

SpareViews::Stock& SpareViews::CellsOf(QQmlComponent& component)
{
    const auto [found, isNew] = cells.try_emplace(&component);
    // The cells are destroyed together with their component. `extract` first removes them from the map, because cells
    // may have components of their own. The end of such a component changes the map again.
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
