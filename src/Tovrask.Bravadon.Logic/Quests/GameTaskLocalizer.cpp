#include "Tovrask.Bravadon.Logic/Quests/GameTaskLocalizer.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

std::string GetLocalizedText(const GameTaskData& task, const Catalogs& catalogs)
{
    const auto& texts = Localizer::Instance();
    const GameTaskCatalogEntry& entry = Need(catalogs.GameTasksCatalog->GetEntry(task.Id));
    const std::string& key = task.Amount == 1 ? entry.singularLocalizationKey : entry.localizationKey;
    if (const auto* battles = dynamic_cast<const FormationConditionGameTaskData*>(&task);
        battles && battles->HasCondition())
        return texts.GetText(key, task.Amount, GetLocalizedFormationCondition(*battles, catalogs));

    if (const auto* climb = dynamic_cast<const ReachNextRankGameTaskData*>(&task))
    {
        const RankCatalogEntry& rank = Need(catalogs.RanksCatalog->GetEntry(climb->RankToReach));
        return texts.GetText(key, GetLocalizedRankName(rank));
    }
    return texts.GetText(key, task.Amount);
}

std::string GetLocalizedFormationCondition(const FormationConditionGameTaskData& task, const Catalogs& catalogs)
{
    const auto& texts = Localizer::Instance();
    if (!task.ChampionCondition.empty())
        return texts.GetText(Need(catalogs.ChampionsCatalog->GetEntry(task.ChampionCondition)).championNameKey);
    if (!task.HeroCondition.empty())
        return texts.GetText(Need(catalogs.HeroesCatalog->GetEntry(task.HeroCondition)).heroNameKey);
    if (!task.OriginCondition.empty())
        return texts.GetText("task.any_of_origin",
            texts.GetText(Need(catalogs.OriginsCatalog->GetEntry(task.OriginCondition)).localizationKey));
    if (!task.ClassCondition.empty())
        return texts.GetText("task.any_of_class",
            texts.GetText(Need(catalogs.ClassesCatalog->GetEntry(task.ClassCondition)).localizationKey));
    throw NotImplementedException(Format("No implementation for condition: {0}.", task.ToString()));
}

}
