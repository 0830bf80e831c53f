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
constexpr Base::TimeSpan TimeUntilDeletion = Base::TimeSpan::FromMilliseconds(50);

struct Remain
{
    QPointer<QQuickItem> item; // null if the item was already deleted with its parent
    bool isWhole = true;       // false if TakeApart has already split the item into parts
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
void TakeApart(QQuickItem& item)
{
    if (item.window())
    {
        // The item leaves the window. Otherwise the rest of the item would be laid out again after each part. Its new
        // parent is as large as the old one, so that nothing in the item changes.
        auto* const newParent = new QQuickItem;
        newParent->setParent(item.parent()); // If the old parent is destroyed first, it also deletes the new one.
        newParent->setSize(item.parentItem()->size());
        item.setParentItem(newParent);
        remains.push_front({.item = newParent, .isWhole = false});
    }
    remains.push_front({.item = &item, .isWhole = false});
    // findChildren returns outer parts first. push_front reverses the order, so the innermost parts are deleted first.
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
        return; // The item was already deleted with its parent.
    if (isWhole)
        return TakeApart(*item); // The next calls delete the parts.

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
        next = Base::MainLoop::After(TimeUntilDeletion, DeleteSome);
    remains.push_back({.item = &item});
}

void Remains::DeleteAll()
{
    next.End();
    while (!remains.empty())
        DeleteNext();
}

}
