#pragma once

class QQuickItem;

namespace Host
{

// What has left the scene and only takes memory. To delete a whole screen takes long, and the next one opens in the
// same frame. So it is done a little later, for some milliseconds in each frame.
class Remains
{
public:
    static void Add(QQuickItem& item);
    static void DeleteAll(); // For whoever closes what they were made of.
};

}
