#pragma once

#include <string>
#include <string_view>

namespace Tovrask::AssetBundles
{

// The name of an asset that is loaded only when it is needed, such as "views/Startup/StartupState". In authored data,
// it is a text.
class AssetReference
{
public:
    AssetReference() = default;
    explicit AssetReference(std::string_view guid) : guid(guid) {}

    const std::string& RuntimeKey() const { return guid; }
    bool RuntimeKeyIsValid() const { return !guid.empty(); }
    std::string ToString() const { return "[" + guid + "]"; }

    static AssetReference FromText(std::string_view guid) { return AssetReference(guid); }
    const std::string& ToText() const { return guid; }

    bool operator==(const AssetReference&) const = default;

private:
    std::string guid;
};

}

namespace Tovrask
{

using AssetBundles::AssetReference;

}
