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

// Finds visible faults on a screen: keys instead of texts, texts that are cut off or too small, and buttons that cannot
// be scrolled into the window.
class Inspector
{
public:
    Inspector();

    // Returns each fault once, after two looks in a row have found it in the same spot. Moving items may be anywhere
    // for a moment. `viewsBelow` are the views of screens below the top one. They are ignored, because they may have
    // moved to make room for the top screen.
    std::vector<std::string> Look(QQuickItem& stage, const std::vector<const QQuickItem*>& viewsBelow = {});

    bool HasSuspicions() const { return !suspicions.empty(); } // The next look may confirm them.

private:
    std::string CheckText(Host::TextComponent& text) const;
    void Hear(const Host::LogMessage& message);

    std::set<std::string> missingKeys;
    std::set<std::string> suspicions; // possible faults of the last look, with their spots
    std::set<std::string> told;
    const Host::LogListener listener;
};

}
