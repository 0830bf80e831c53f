#pragma once

#include <string>
#include <string_view>

namespace Tovrask::AssetBundles
{

// Names an asset that is loaded when somebody needs it: "views/Startup/StartupState". In authored data it is a text.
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
