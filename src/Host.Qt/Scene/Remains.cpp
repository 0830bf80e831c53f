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

// Items are deleted after this time, so that the next screen can be created first.
constexpr Base::TimeSpan Rest = Base::TimeSpan::FromMilliseconds(50);

struct Remain
{
    QPointer<QQuickItem> item; // null if the item was already deleted with its parent
    bool isWhole = true;
};

std::deque<Remain> remains;
Base::Timer next;

bool HasOwnTemplate(const QQuickItem& item)
{
    const QQmlContext* const context = qmlContext(&item);
    return context && context->contextObject() == &item;
}

// Splits an item into parts that are deleted one after the other. All items of one template form one part, because the
// bindings of the template may use all of them. A cell, for example, has its own template, so it is deleted before the
// item that contains it.
// The item leaves the window first. Otherwise the rest of it would be laid out again after each part.
void TakeApart(QQuickItem& item)
{
    if (item.window())
    {
        auto* const shroud = new QQuickItem; // as large as the old parent, so that nothing in the item changes
        shroud->setParent(item.parent());    // If this parent is destroyed first, it also deletes the shroud.
        shroud->setSize(item.parentItem()->size());
        item.setParentItem(shroud);
        remains.push_front({.item = shroud, .isWhole = false});
    }
    remains.push_front({.item = &item, .isWhole = false});
    for (QQuickItem* const part : item.findChildren<QQuickItem*>())
    {
        if (HasOwnTemplate(*part))
            remains.push_front({.item = part, .isWhole = false});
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
    // Deleting the item may close a bundle. This deletes all other items in the queue, maybe also the item's parent.
    // The parent must not delete the item a second time.
    item->setParent(nullptr);
    delete item;
}

void DeleteSome()
{
    // The rest of the frame is left for the screen that is open now.
    const std::chrono::nanoseconds longestWork = std::chrono::nanoseconds(Base::FrameTime::limit) / 4;
    const QDeadlineTimer deadline(longestWork);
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
