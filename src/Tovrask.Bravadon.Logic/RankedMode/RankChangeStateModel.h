#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"

namespace Tovrask::Bravadon::Config
{
struct RankCatalogEntry;
struct RanksCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// The steps that show a rank change: the progress bar of the old rank, perhaps a new badge, and then the progress bar
// of the new rank.
class RankChangeStateModel
{
public:
    struct Bar
    {
        Data::TrophySpan span;
        int from = 0;
        int to = 0;
    };

    RankChangeStateModel(const ApplicationContext& application, Data::PlayerUserData& player,
        const Ref<Data::RankChangeData>& change, bool dequeRankChange);

    const Data::RankData& FromRank() const { return *from; }
    const Data::RankData& ToRank() const { return *to; }
    const Data::RankChangeType ChangeType;

    const Config::RankCatalogEntry& GetCurrentRankCatalogEntry() const;
    const Config::RankCatalogEntry& GetNextRankCatalogEntry() const;
    int GetTotalTrophiesChange() const { return to->Trophies - from->Trophies; }
    bool HasAtLeastOneRankUp() const { return GetTotalTrophiesChange() > 0 && !IsSameRankGroup(); }
    Data::RankChangeStep GetNextRankUpStep() const;

    Bar GetFirstBar() const;
    Bar EnterNextRank(); // returns the progress bar of the new rank

private:
    bool IsSameRankGroup() const; // The tiers of a rank, such as Gold 1 and Gold 2, are one group.

    const RankedBackend backend;
    const Config::RanksCatalog& ranks;
    Ref<Data::RankData> from;
    const Ref<Data::RankData> to;
};

}
