#include "Host.Qt/Bundles/SpareViews.h"

#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Bundles/ViewInMaking.h"
#include "Host.Qt/Scene/Stage.h"

namespace Host
{

namespace
{

SpareViews* current = nullptr;

}

SpareViews::SpareViews(QQmlEngine& engine) : QObject(&engine)
{
    engine.setIncubationController(this);
    current = this;
}

SpareViews::~SpareViews()
{
    EndTasks();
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
    QDeadlineTimer deadline(timePerFrame);
    for (const auto& [path, count] : counts)
    {
        while (!WorkOn(path, count, deadline))
        {
            co_await Base::Delay(Base::TimeSpan());
            deadline.setRemainingTime(timePerFrame);
        }
    }
    if (deadline.remainingTimeAsDuration() < timePerFrame * 3 / 4)
        co_await Base::Delay(Base::TimeSpan()); // Whoever waits has work of their own.
}

bool SpareViews::WorkOn(const std::string& path, int count, QDeadlineTimer deadline)
{
    Stock& stock = stocks[path];
    while (!deadline.hasExpired())
    {
        if (!stock.empty() && stock.back()->IsFaulty())
            return true;

        if (!stock.empty() && stock.back()->isLoading())
            stock.back()->Continue(*this, deadline);
        else if (std::ssize(stock) >= count)
            return true;
        else
            stock.push_back(
                std::make_unique<ViewInMaking>(*engine(), UrlOfTemplate(path), Stage::Current().Root().size()));
    }
    return false;
}

void SpareViews::Watch(const std::string& occasion)
{
    watched = &needs[occasion];
    askedFor.clear();
    watching = Base::MainLoop::After(Base::TimeSpan(), [this] { watched = nullptr; });
}

SceneObject* SpareViews::TryTake(std::string_view path, QQuickItem& parent, const QMetaObject& type)
{
    if (watched)
    {
        int& most = (*watched)[std::string(path)];
        most = std::max(most, ++askedFor[std::string(path)]);
    }

    const auto found = stocks.find(path);
    if (found == stocks.end() || found->second.empty())
        return nullptr;

    Stock& stock = found->second;
    if (stock.front()->isLoading() || stock.front()->IsFaulty())
        return nullptr;

    const std::unique_ptr<ViewInMaking> spare = std::move(stock.front());
    stock.erase(stock.begin());
    return &spare->Place(parent, type);
}

}
