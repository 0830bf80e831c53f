#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Content/Testing/UnknownNames.h"
#include "Tools.Faults/Fault.h"

#include <regex>
#include <set>

namespace Faults
{

namespace
{

using Content::Testing::UnknownNames;

// The server is newer than the game. From the chosen moment on, it sends one name that does not exist in the game.
class OneUnknownName : public Fault
{
public:
    using Fault::Fault;

    void OnGame(Traveller& traveller) override { LocalServer::Testing::PublishAllTables(traveller.Game().Server()); }
    bool Excuses(const std::string& report) const override { return report.find(UnknownNames::Name) != report.npos; }
    bool MayEarn() const override { return true; } // Instead of the unknown thing, the game may give something better.

    // The game leaves out an unknown reward.
    bool MayLose(const Traveller&) const override
    {
        return replacedPlace && (replacedPlace->find("Reward") != replacedPlace->npos ||
                                    replacedPlace->find("OfferDecoration") != replacedPlace->npos);
    }

private:
    // Returns whether the name at this place is replaced. Each member counts as one moment, even if it occurs several
    // times in lists.
    bool ShouldReplace(const std::string& place)
    {
        if (place.ends_with(".CatalogVersion") || place.ends_with(".TournamentMode"))
            return false; // With an unknown value here, matchmaking would refuse the opponents.

        static const std::regex index(R"(\[[^\]]*\])");
        const std::string member = std::regex_replace(place, index, "");
        const bool isNewMember = countedMembers.insert(member).second;
        if (isNewMember && moments.ShouldHappen(member))
            replacedPlace = place;
        return place == replacedPlace; // Later answers contain the same unknown name again.
    }

    std::set<std::string> countedMembers;
    std::optional<std::string> replacedPlace;
    const UnknownNames names{[this](const std::string& place) { return ShouldReplace(place); }};
};

}

std::unique_ptr<Fault> UnknownName(Moments& moments) { return std::make_unique<OneUnknownName>(moments); }

}
