#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

enum class BlendType
{
    Override,
    Additive,
};

struct FxInfo
{
    std::string Id;
    Logic::BlendType BlendType{};
    int Priority = 0; // A smaller one is more important.

    bool operator==(const FxInfo&) const = default;
};

struct FxActions
{
    const std::vector<FxInfo>& FxToStop; // first
    const std::vector<FxInfo>& FxToPlay;
};

// Decides which effects one character shows at once. Additive ones always play; of the others at most one does.
class FxPrioritySystem
{
public:
    FxPrioritySystem();

    // Both lists change with the next call.
    FxActions GetActions(const FxInfo& fxToPlay);

    void DidPlay(const FxInfo& fx); // Throws when it plays already.
    void DidStop(const FxInfo& fx);
    const std::vector<FxInfo>& Playing() const { return playing; }

private:
    bool IsPlaying(const FxInfo& fx) const;

    std::vector<FxInfo> playing; // in the order in which they began
    std::vector<FxInfo> fxToStop;
    std::vector<FxInfo> fxToPlay;
};

}
