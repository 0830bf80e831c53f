#pragma once

namespace Tovrask::Bravadon::Logic
{
struct MetadataLoadMetrics;
}

namespace Tovrask::Bravadon::Analytics
{

// How the first fetch of the news feed went.
void AddNewsMetadataLoadEvent(const Logic::MetadataLoadMetrics& metrics);

}
