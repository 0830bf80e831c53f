#include "Host.Qt/Scene/Remains.h"

#include "Base/FrameTime.h"
#include "Base/MainLoop.h"

#include <QtCore/QDeadlineTimer>
#include <QtCore/QPointer>
#include <QtQml/QQmlContext>
#include <QtQuick/QQuickItem>

#include <deque>

namespace Host
{

namespace
{

constexpr Base::TimeSpan Rest = Base::TimeSpan::FromMilliseconds(50); // until the next screen has been made

struct Remain
{
    QPointer<QQuickItem> item; // Some go before, with what they lie in.
    bool isWhole = true;
};

std::deque<Remain> remains;
Base::Timer next;

bool HasOwnTemplate(const QQuickItem& item)
{
    const QQmlContext* const context = qmlContext(&item);
    return context && context->contextObject() == &item;
}

// Cells and the like go before what they lie in, the innermost first. Other parts have to go together: the bindings of
// a template would miss them. All of it leaves the window, or the rest would be laid out again each time.
void TakeApart(QQuickItem& item)
{
    if (item.window())
    {
        auto* const shroud = new QQuickItem; // as large as what it lay in, so that nothing in it changes
        shroud->setParent(item.parent());
        shroud->setSize(item.parentItem()->size());
        item.setParentItem(shroud);
        remains.push_front({shroud, false});
    }
    remains.push_front({&item, false});
    for (QQuickItem* const part : item.findChildren<QQuickItem*>())
    {
        if (HasOwnTemplate(*part))
            remains.push_front({part, false});
    }
}

void DeleteNext()
{
    const auto [item, isWhole] = remains.front();
    remains.pop_front();
    if (!item)
        return;
    if (isWhole)
        return TakeApart(*item);
    item->setParent(nullptr); // What it owns may close a bundle, and all the rest goes before it has ended.
    delete item;
}

void DeleteSome()
{
    const QDeadlineTimer deadline(std::chrono::nanoseconds(Base::FrameTime::limit) / 4);
    do
        DeleteNext();
    while (!remains.empty() && !deadline.hasExpired());
    if (!remains.empty())
        next = Base::MainLoop::After({}, DeleteSome);
}

}

void Remains::Add(QQuickItem& item)
{
    if (remains.empty())
        next = Base::MainLoop::After(Rest, DeleteSome);
    remains.push_back({&item});
}

void Remains::DeleteAll()
{
    next.End();
    while (!remains.empty())
        DeleteNext();
}

}
