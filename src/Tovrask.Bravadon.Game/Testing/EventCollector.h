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

// Hears the analytics events that the game sends, as lines without times:
//   settings/change p1=music p2=off
//   army-size/unlock p3=4 p4=5 {"tournamentNumberClassic":2,...}
class EventCollector
{
public:
    EventCollector(); // While the game starts it throws until the SDK is there.

    // What was sent since the last call in these groups; in all without any. The others are forgotten, too.
    std::vector<std::string> Take(const std::vector<std::string>& groupIds = {});
    // The same up to the first number or record, which chance and balance change, and without what came out of chests.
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

// All that the server knows or will hear, in the same words: what the runs of a game have left on its disk.
std::vector<std::string> ReadStoredEvents(const Host::Testing::MemoryFiles& files);

// The currencies and opened chests from one source, such as "iap", by their ids.
std::map<std::string, int> AddUpGoods(const std::vector<std::string>& events, const std::string& source);

}
