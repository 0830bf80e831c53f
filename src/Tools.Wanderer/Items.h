#pragma once

#include <QtQuick/QQuickItem>

#include <functional>
#include <set>
#include <string>

// These functions describe the items on the stage, no matter which screen they belong to.
namespace Wandering
{

// Returns false if the item is hidden, faded out or shrunk away. The opacity and scale of its parents are not checked.
// The item may be outside of the window.
bool IsShown(const QQuickItem& item);

// Calls the function for the item and everything below it that is shown.
void ForEachShown(QQuickItem& item, const std::function<void(QQuickItem&)>& function);

// Returns the nearest ids of the item and its ancestors, from two templates, such as "header.options".
std::string IdsOf(const QQuickItem& item);

// Returns the ids of everything that the item's template shows at present, such as the "flag" of an island.
std::set<std::string> ShownIdsAround(QQuickItem& item);

// Returns the first text in the item, without numbers. Texts that contain only numbers are skipped.
std::string LabelOf(QQuickItem& item);

// Returns the item if it is a T, otherwise its nearest ancestor that is a T, or null.
template<class T>
T* FindAround(QQuickItem* item)
{
    while (item && !dynamic_cast<T*>(item))
        item = item->parentItem();
    return dynamic_cast<T*>(item);
}

}
