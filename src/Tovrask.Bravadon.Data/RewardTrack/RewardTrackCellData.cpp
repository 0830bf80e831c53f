#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackCellData.h"

namespace Tovrask::Bravadon::Data
{

float GetTrackProgress(std::span<const RewardTrackCellData> cells, float points)
{
    float lower = 0;
    for (size_t reached = 0; reached < cells.size(); ++reached)
    {
        const auto upper = static_cast<float>(cells[reached].PrestigeTarget);
        if (points < upper)
        {
            // The cells have equal distances on the track, however many points they need.
            const float progressInCells = static_cast<float>(reached) + (points - lower) / (upper - lower);
            return progressInCells / static_cast<float>(cells.size());
        }
        lower = upper;
    }
    return 1;
}

}
