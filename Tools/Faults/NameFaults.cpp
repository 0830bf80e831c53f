#include "LocalServer/GameServer.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "Tools/Faults/Fault.h"

#include <regex>
#include <set>

namespace Faults
{

using LocalServer::Trouble;

namespace
{

constexpr const char* Unknown = "NameOfTomorrow";

// A text of a JSON document that may name something.
struct Name
{
    size_t start; // of its first letter
    size_t length;
    std::string place; // "tables.Rewards.Id = SilverChest": the same for each entry of a list
};

class NameFinder
{
public:
    explicit NameFinder(const std::string& json) : json(json) {}

    std::vector<Name> FindAll()
    {
        ReadValue("");
        return std::move(names);
    }

private:
    void ReadValue(const std::string& path)
    {
        const char first = Next();
        if (first == '{' || first == '[')
            ReadMembers(path, first == '{');
        else if (first == '"')
            Add(ReadText(), path + " = ");
        else
            position = std::min(json.find_first_of(",]}", position), json.size());
    }

    void ReadMembers(const std::string& path, bool isObject)
    {
        ++position;
        while (position < json.size() && Next() != '}' && Next() != ']')
        {
            std::string below = path;
            if (isObject)
            {
                const Name key = ReadText();
                const std::string text = json.substr(key.start, key.length);
                static const std::regex ofTable("[A-Z][a-z]+[A-Z].*"); // Members begin with a small letter.
                if (std::regex_match(text, ofTable))
                    Add(key, path + " has ");
                else
                    below += "." + text;
                Next();
                ++position; // the colon
            }
            ReadValue(below);
            if (Next() == ',')
                ++position;
        }
        ++position;
    }

    Name ReadText()
    {
        Next();
        const size_t start = ++position;
        while (position < json.size() && json[position] != '"')
            position += json[position] == '\\' ? 2 : 1;
        return {start, std::min(position++, json.size()) - start, {}};
    }

    void Add(Name name, const std::string& place)
    {
        static const std::regex identifier("[A-Za-z][A-Za-z_]*[A-Za-z0-9_]{2,40}");
        const std::string text = json.substr(name.start, name.length);
        if (!std::regex_match(text, identifier))
            return;
        name.place = place + text;
        names.push_back(std::move(name));
    }

    char Next()
    {
        position = std::min(json.find_first_not_of(" \r\n\t", position), json.size());
        return position < json.size() ? json[position] : '\0';
    }

    const std::string& json;
    size_t position = 0;
    std::vector<Name> names;
};

// The search only takes opponents whose game has the same catalogs.
constexpr std::string_view MatchedArmies = "opponents.ss.bs.army.";

// The server is newer than the game, and stays so.
class OneUnknownName : public Fault
{
public:
    using Fault::Fault;

    void OnGame(Traveller& traveller) override
    {
        traveller.Game().Http().onSent = [this](const std::string& name, Trouble& trouble)
        {
            if (name.starts_with(">"))
                return;
            const std::string source = name.starts_with("<") ? "message" : name.substr(name.rfind('/') + 1);
            trouble.changesBody = trouble.changesFrame = [this, source](std::string& text) { Change(text, source); };
        };
    }

    bool Excuses(const std::string& report) const override { return report.find(Unknown) != report.npos; }
    bool MayEarn() const override { return true; } // Something else may stand in for what is unknown.

private:
    void Change(std::string& text, const std::string& source)
    {
        if (!text.starts_with('{') && !text.starts_with('['))
            return;
        for (const Name& name : NameFinder(text).FindAll())
        {
            const std::string place = source + name.place;
            if (place.starts_with(MatchedArmies))
                continue;
            if (known.insert(place).second && moments.Comes(place))
                chosen = place;
            if (place == chosen)
            {
                text.replace(name.start, name.length, Unknown);
                return;
            }
        }
    }

    std::set<std::string> known;
    std::string chosen;
};

}

std::unique_ptr<Fault> UnknownName(Moments& moments) { return std::make_unique<OneUnknownName>(moments); }

}
