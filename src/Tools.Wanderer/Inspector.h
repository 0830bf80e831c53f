#pragma once

#include "Host/Log.h"

#include <set>
#include <string>
#include <vector>

class QQuickItem;

namespace Host
{
class TextComponent;
}

namespace Wandering
{

// Finds visible faults on a screen: keys or placeholders instead of texts, texts that are cut off, too small or cover
// each other, and buttons that cannot be scrolled into the window.
class Inspector
{
public:
    Inspector();

    // Returns each fault once, when two calls in a row have found it at the same position. So moving items cause no
    // faults. `viewsBelow` are the views of the screens below the top one. They may have moved to make room for the top
    // screen. So the only faults that are reported there are visible texts that cover each other.
    std::vector<std::string> FindFaults(QQuickItem& stage, const std::vector<const QQuickItem*>& viewsBelow = {});

    bool HasSuspicions() const { return !suspicions.empty(); } // The next call of FindFaults may confirm them.

private:
    // These functions return a description of the fault, or "" if there is none.
    std::string CheckItem(QQuickItem& item) const;
    std::string CheckText(Host::TextComponent& text) const;

    void RememberMissingText(const Host::LogMessage& message);

    std::set<std::string> missingKeys;
    std::set<std::string> suspicions; // possible faults from the last call of FindFaults, with their positions
    std::set<std::string> reportedFaults;
    const Host::LogListener listener;
};

}
