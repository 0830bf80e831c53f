#include "Tools.Content/AuthoredGame.h"

#include "Base/RepositoryFiles.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Data.h"
#include "Tools.Content/Pack.h"
#include "Tools.Content/Problems.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Content
{

namespace
{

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

Data& AuthoredData()
{
    static Game game;
    return game.data;
}

}

std::vector<Asset> AuthoredContent()
{
    Problems problems;
    std::vector<Asset> assets = ReadContent(Base::FindInRepository("content").string(), problems);
    ThrowAny(problems);
    return assets;
}

const Tovrask::Bravadon::Config::StartupStateConfig& AuthoredGame() { return AuthoredData().Startup(); }

const Tovrask::Bravadon::Simulation::AllSpecifications& AuthoredSpecifications()
{
    static const auto all = Tovrask::Bravadon::Config::GetAllSpecifications(
        Base::Need(AuthoredGame().catalogIndex), Base::Need(AuthoredGame().battleSpecificationConfig));
    return all;
}

const Base::Record& AuthoredObject(const std::string& guid) { return AuthoredData().Object(guid); }

}
