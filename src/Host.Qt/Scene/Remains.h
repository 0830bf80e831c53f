#pragma once

class QQuickItem;

namespace Host
{

// Items that have left the scene and only use memory. Deleting a whole screen takes long, and the next screen opens in
// the same frame. So the items are deleted a little later, for some milliseconds in each frame.
class Remains
{
public:
    static void Add(QQuickItem& item);
    static void DeleteAll(); // Call this before closing the bundle that the items come from.
};

}
