#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"

#include "Base/Json.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"

#include <regex>
#include <sstream>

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
    std::erase_if(
        lines, [](const std::string& line) { return line.starts_with("gc/") && line.find("Chest {") != line.npos; });
    for (std::string& line : lines)
        line.resize(std::min({line.size(), line.find(" p3="), line.find(" p4="), line.find(" {")}));
    return lines;
}

std::vector<std::string> ReadStoredEvents(const Host::Testing::MemoryFiles& files)
{
    std::string stored;
    for (const auto& [path, content] : files.files)
        stored += path.starts_with("server/analytics/") ? content : "";

    std::string waiting = files.TryRead("Analytics/waiting.jsonl").value_or("");
    // A line that begins with # names an upload. The lines before it may have reached the server already.
    const size_t mark = waiting.find("\n#") + 1;
    const size_t end = waiting.find('\n', mark);
    if (mark > 0 && files.Exists("server/analytics/upload-" + waiting.substr(mark + 1, end - mark - 1) + ".jsonl"))
        waiting.erase(0, mark);

    std::vector<std::string> lines;
    std::istringstream events(stored + waiting);
    for (std::string json; std::getline(events, json);)
    {
        if (json.starts_with('{'))
            lines.push_back(ToLine(*ReadJson<Plinthor::BigQueryEventData>(json)));
    }
    return lines;
}

std::map<std::string, int> AddUpGoods(const std::vector<std::string>& events, const std::string& source)
{
    std::map<std::string, int> goods;
    const std::regex reward("gc/" + source + " p1=(\\S+)( p2=\\S+)? p3=(\\d+) .*");
    const std::regex chest("chest-info/open-chest p1=(\\S+) p2=" + source + " .*");
    for (const std::string& event : events)
    {
        std::smatch found;
        if (std::regex_match(event, found, reward))
            goods[found[1]] += std::stoi(found[3]);
        else if (std::regex_match(event, found, chest))
            ++goods[found[1]];
    }
    return goods;
}

}
