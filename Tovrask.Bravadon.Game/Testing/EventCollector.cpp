#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"

#include "Base/Json.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

std::string ToLine(const Plinthor::BigQueryEventData& event)
{
    std::string line = event.GroupId + "/" + event.EventId;
    const auto add = [&](const char* name, const std::optional<std::string>& value)
    {
        if (value)
            line += std::string(" ") + name + "=" + *value;
    };
    const auto addNumber = [&](const char* name, std::optional<int64_t> value)
    {
        if (value)
            add(name, std::to_string(*value));
    };
    add("p1", event.P1);
    add("p2", event.P2);
    addNumber("p3", event.P3);
    addNumber("p4", event.P4);
    add("p5", event.P5);
    return event.Data ? line + " " + *event.Data : line;
}

}

EventCollector::EventCollector()
    : subscription(Need(Plinthor::BigQueryManager::TryGetCurrent())
                       .OnAddEvent.Subscribe(
                           [this](const std::string& json)
                           {
                               const auto event = ReadJson<Plinthor::BigQueryEventData>(json);
                               events.push_back({event->GroupId, ToLine(*event)});
                           }))
{
}

std::vector<std::string> EventCollector::Take(const std::vector<std::string>& groupIds)
{
    std::vector<std::string> lines;
    for (Event& event : std::exchange(events, {}))
    {
        if (groupIds.empty() || std::ranges::find(groupIds, event.groupId) != groupIds.end())
            lines.push_back(std::move(event.line));
    }
    return lines;
}

std::vector<std::string> EventCollector::TakeOutline(const std::vector<std::string>& groupIds)
{
    std::vector<std::string> lines = Take(groupIds);
    for (std::string& line : lines)
        line.resize(std::min({line.size(), line.find(" p3="), line.find(" p4="), line.find(" {")}));
    return lines;
}

}
