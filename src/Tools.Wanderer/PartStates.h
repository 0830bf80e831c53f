#pragma once

#include <map>
#include <set>
#include <string>

class QQuickItem;

namespace Wandering
{

// What code has decided about views: which of their parts are hidden, empty or disabled, and values such as "isLocked".
// The decisions of templates are left out, for example places and colours.
class PartStates
{
public:
    void Add(QQuickItem& screen); // adds all views that the screen shows now

    // Returns a line for each part or value, such as "BattlePassCell.lockIcon hidden, shown". Leaves out the parts that
    // were always shown.
    std::string ToText() const;

private:
    std::map<std::string, std::set<std::string>> states; // by the names of the parts and values
};

}
