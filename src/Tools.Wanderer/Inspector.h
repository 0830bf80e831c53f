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

// Looks for what is wrong with what a screen shows: keys in place of texts, texts that are cut off or too small,
// buttons out of reach.
class Inspector
{
public:
    Inspector();

    // Answers, once, what it has also seen at the last look, in the same spot: what moves may be anywhere.
    // The views of screens that lie below another one may have moved out of its way.
    std::vector<std::string> Look(QQuickItem& stage, const std::vector<const QQuickItem*>& viewsBelow = {});

    bool HasSuspicions() const { return !suspicions.empty(); } // The next look will tell.

private:
    std::string CheckText(Host::TextComponent& text) const;
    void Hear(const Host::LogMessage& message);

    std::set<std::string> missingKeys;
    std::set<std::string> suspicions; // with their spots
    std::set<std::string> told;
    const Host::LogListener listener;
};

}
