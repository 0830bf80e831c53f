#include "Tools/Content/AuthoredGame.h"

#include "Tools/Content/Asset.h"
#include "Tools/Content/Data.h"
#include "Tools/Content/Pack.h"
#include "Tools/Content/Problems.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <filesystem>

namespace Content
{

namespace
{

// Programs may be started in the repository or somewhere below it.
std::string FindContent()
{
    for (std::filesystem::path place = std::filesystem::current_path();; place = place.parent_path())
    {
        if (std::filesystem::exists(place / "content/startup.json"))
            return (place / "content").string();
        if (place == place.parent_path())
            throw Base::IoException("Start this in the repository: content is not below here.");
    }
}

void ThrowAny(const Problems& problems)
{
    if (!problems.IsEmpty())
        throw Base::FormatException(problems.All().front());
}

struct Game
{
    std::vector<Asset> assets = AuthoredContent();
    Problems problems;
    Data data{assets, problems};

    Game() { ThrowAny(problems); }
};

}

std::vector<Asset> AuthoredContent()
{
    Problems problems;
    std::vector<Asset> assets = ReadContent(FindContent(), problems);
    ThrowAny(problems);
    return assets;
}

const Tovrask::Bravadon::Config::StartupStateConfig& AuthoredGame()
{
    static Game game;
    return game.data.Startup();
}

const Tovrask::Bravadon::Simulation::AllSpecifications& AuthoredSpecifications()
{
    static const auto all = Tovrask::Bravadon::Config::GetAllSpecifications(
        Base::Need(AuthoredGame().catalogIndex), Base::Need(AuthoredGame().battleSpecificationConfig));
    return all;
}

}
