#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

template<class Entry>
const Entry& GetEntryOr(const Config::Catalog<Entry>& catalog, std::string_view id, std::string_view defaultId)
{
    const Entry* entry = catalog.GetEntry(id);
    return Need(entry ? entry : catalog.GetEntry(defaultId));
}

}

Data::PlayerAvatarViewData AvatarViewDataLoader::CreateAvatarViewData(
    std::string_view rankId, std::string_view avatarId, std::string_view frameId) const
{
    Data::PlayerAvatarViewData data;
    data.AvatarViewData.AvatarSprite = GetEntryOr(*catalogs.AvatarsCatalog, avatarId, "AvatarEmpire").icon;
    data.AvatarViewData.FrameSprite = GetEntryOr(*catalogs.AvatarFramesCatalog, frameId, "AvatarFrameDesert").frame;
    if (const Config::RankViewConfig* rank = LoadRankIcon(rankId))
    {
        data.RankedBadge = rank->iconRankWithOutline;
        data.RankImageScaleMultiplier = rank->rankIconScaleMultiplier;
    }
    return data;
}

Data::PlayerAvatarViewData AvatarViewDataLoader::GetCurrentPlayerViewData(
    const Data::PlayerUserData& player, bool hideRankedBadge) const
{
    const Ref<Data::RankData> rank = player.ClassicRank();
    auto data =
        CreateAvatarViewData(rank ? rank->RankId : "", GetEquippedAvatarId(player), GetEquippedAvatarFrameId(player));
    if (hideRankedBadge)
        data.RankedBadge = {};
    return data;
}

const Config::RankViewConfig* AvatarViewDataLoader::LoadRankIcon(std::string_view rankId) const
{
    const Config::RankCatalogEntry* rank = catalogs.RanksCatalog->GetEntry(rankId);
    if (!rank || !rank->viewConfig.RuntimeKeyIsValid())
        return nullptr;

    return &assets.Load<Config::RankViewConfig>(rank->viewConfig);
}

}
