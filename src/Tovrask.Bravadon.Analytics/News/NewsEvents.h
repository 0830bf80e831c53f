#pragma once

namespace Tovrask::Bravadon::Logic
{
struct MetadataLoadMetrics;
}

namespace Tovrask::Bravadon::Analytics
{

// Reports the result of the first download of the news feed.
void AddNewsMetadataLoadEvent(const Logic::MetadataLoadMetrics& metrics);

}
