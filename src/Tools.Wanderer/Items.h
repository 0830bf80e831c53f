#pragma once

#include <QtQuick/QQuickItem>

#include <functional>
#include <set>
#include <string>

// What the wanderer knows of the things on the stage, whichever screen they belong to.
namespace Wandering
{

// Calls for the item and all below it that are not hidden, faded out or shrunk away, wherever they lie.
void ForEachShown(QQuickItem& item, const std::function<void(QQuickItem&)>& function);

// The nearest ids that two templates have given to it and to what holds it: "header.options".
std::string IdsOf(const QQuickItem& item);

// The ids of what the item's template shows in it at present: an island's "flag".
std::set<std::string> ShownIdsAround(QQuickItem& item);

std::string LabelOf(QQuickItem& item); // its first text without numbers; empty without any

// The item itself if it is a T, else its nearest ancestor that is one.
template<class T>
T* FindAround(QQuickItem* item)
{
    while (item && !dynamic_cast<T*>(item))
        item = item->parentItem();
    return dynamic_cast<T*>(item);
}

}
