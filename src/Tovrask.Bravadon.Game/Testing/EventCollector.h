#pragma once

#include "Base/Event.h"

#include <map>
#include <string>
#include <vector>

namespace Host::Testing
{
class MemoryFiles;
}

namespace Tovrask::Bravadon::Game
{

// Collects the analytics events that the game sends, as lines without times:
//   settings/change p1=music p2=off
//   army-size/unlock p3=4 p4=5 {"tournamentNumberClassic":2,...}
class EventCollector
{
public:
    EventCollector(); // Throws if the game is still starting and has not created the analytics SDK yet.

    // Returns the events of these groups since the last call, or of all groups if none are given. All other events are
    // discarded.
    std::vector<std::string> Take(const std::vector<std::string>& groupIds = {});
    // Works like Take, but cuts each line before its first number or record, because chance and balancing change them.
    // Leaves out events about goods from chests.
    std::vector<std::string> TakeOutline(const std::vector<std::string>& groupIds = {});

private:
    struct Event
    {
        std::string groupId;
        std::string line;
    };

    std::vector<Event> events;
    Base::Subscription subscription;
};

// Reads the events that the server has received and the events that still wait to be sent. Returns them as lines in the
// format of EventCollector.
std::vector<std::string> ReadStoredEvents(const Host::Testing::MemoryFiles& files);

// Adds up the currencies and opened chests from one source, such as "iap", by their ids.
std::map<std::string, int> AddUpGoods(const std::vector<std::string>& events, const std::string& source);

}
