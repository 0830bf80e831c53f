#include "Tovrask.CpuInfo/CpuInfo.h"

#include "Base/Unicode.h"
#include "Host/SystemFiles.h"
#include "Tovrask.CpuInfo/UArch.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>
#include <tuple>

namespace Tovrask::CpuInfo
{

namespace
{

// The values of /proc/cpuinfo by name, such as "0xd05" for "CPU part". They describe one processor or the whole device.
using Facts = std::map<std::string, std::string, std::less<>>;

// Returns 0 if the text does not start with a number.
uint64_t ToNumber(std::string_view text)
{
    constexpr std::string_view HexPrefix = "0x";
    const bool isHex = text.starts_with(HexPrefix);
    if (isHex)
        text.remove_prefix(HexPrefix.size());

    uint64_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number, /*base=*/isHex ? 16 : 10);
    return number;
}

uint32_t NumberIn(const Facts& facts, std::string_view name)
{
    const auto found = facts.find(name);
    return found == facts.end() ? 0 : static_cast<uint32_t>(ToNumber(found->second));
}

std::string TextIn(const Facts& facts, std::string_view name)
{
    const auto found = facts.find(name);
    return found == facts.end() ? std::string() : found->second;
}

std::string_view TakeLine(std::string_view& text)
{
    const size_t end = std::min(text.find('\n'), text.size());
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return line;
}

// In /proc/cpuinfo, each processor has its own paragraph. Other paragraphs describe the whole device.
std::vector<Facts> ReadParagraphs(std::string_view text)
{
    std::vector<Facts> paragraphs(1);
    while (!text.empty())
    {
        const std::string_view line = TakeLine(text);
        const size_t colon = line.find(':');
        if (colon == std::string_view::npos) // an empty line, which ends the paragraph
            paragraphs.emplace_back();
        else
            paragraphs.back().emplace(Trimmed(line.substr(0, colon)), Trimmed(line.substr(colon + 1)));
    }
    return paragraphs;
}

// On phones, the name is in the paragraph about the whole device. On other machines, the paragraph of each processor
// contains the name.
std::string FindPackageName(const std::vector<Facts>& paragraphs)
{
    std::string name;
    for (const Facts& facts : paragraphs)
    {
        if (facts.contains("Hardware"))
            name = TextIn(facts, "Hardware");
        else if (name.empty())
            name = TextIn(facts, "model name");
    }
    return name;
}

// Returns the number of processors: 8 if the file "present" contains "0-7".
size_t CountPresent(const std::string& folder)
{
    const std::string present = Host::ReadSystemFile(folder + "present");
    return present.empty() ? 0 : ToNumber(std::string_view(present).substr(present.find_last_of("-,") + 1)) + 1;
}

// Returns the main id register of an ARM core. /proc/cpuinfo contains only the parts of this register.
uint32_t GetMidr(const Facts& facts)
{
    constexpr uint32_t Architecture = 0xf; // the value of all cores since ARMv7
    return NumberIn(facts, "CPU implementer") << 24 | NumberIn(facts, "CPU variant") << 20 | Architecture << 16 |
           NumberIn(facts, "CPU part") << 4 | NumberIn(facts, "CPU revision");
}

Processor ReadProcessor(const Facts& facts, const std::string& folder)
{
    Processor processor;
    const bool isArm = facts.contains("CPU part");
    if (isArm)
    {
        const uint32_t maker = NumberIn(facts, "CPU implementer");
        processor.UArch = UArchOfArm(maker, NumberIn(facts, "CPU part"));
        processor.Vendor = VendorOfArm(maker);
        processor.Midr = GetMidr(facts);
    }
    else
    {
        const std::string vendor = TextIn(facts, "vendor_id");
        processor.UArch = UArchOfX86(vendor, NumberIn(facts, "cpu family"), NumberIn(facts, "model"));
        processor.Vendor = VendorOfX86(vendor);
    }

    const uint64_t maxKilohertz = ToNumber(Host::ReadSystemFile(folder + "cpufreq/cpuinfo_max_freq"));
    const uint64_t currentMegahertz = NumberIn(facts, "cpu MHz"); // used if the maximum is not known
    processor.Frequency = maxKilohertz > 0 ? maxKilohertz * 1000 : currentMegahertz * 1'000'000;
    processor.CoreId = static_cast<int32_t>(ToNumber(Host::ReadSystemFile(folder + "topology/core_id")));
    processor.PackageId = static_cast<int32_t>(ToNumber(Host::ReadSystemFile(folder + "topology/physical_package_id")));
    return processor;
}

// Groups processors with the same key, in the order of their first processors. Processors that are switched off are
// left out.
template<class Key>
std::vector<ProcessorGroup> GroupBy(const std::vector<Processor>& processors, Key key)
{
    std::vector<ProcessorGroup> groups;
    for (size_t number = 0; number < processors.size(); number++)
    {
        if (processors[number].CoreId < 0)
            continue;

        const auto groupWithKey = std::ranges::find(groups, key(processors[number]),
            [&](const ProcessorGroup& group) { return key(processors[group.front()]); });
        if (groupWithKey == groups.end())
            groups.push_back({number});
        else
            groupWithKey->push_back(number);
    }
    return groups;
}

void FindGroups(CpuInfo& info)
{
    const std::vector<Processor>& all = info.Processors;
    info.Packages = GroupBy(all, [](const Processor& cpu) { return cpu.PackageId; });
    info.Clusters = GroupBy(all, [](const Processor& cpu) { return std::pair(cpu.UArch, cpu.Frequency); });
    for (size_t id = 0; id < info.Clusters.size(); id++)
    {
        for (const size_t number : info.Clusters[id])
            info.Processors[number].ClusterId = static_cast<int32_t>(id);
    }
    // Two clusters may use the same core ids, so the cluster ids that were set above are part of the key.
    info.Cores =
        GroupBy(all, [](const Processor& cpu) { return std::tuple(cpu.PackageId, cpu.ClusterId, cpu.CoreId); });
}

// Counts the processors and the cores of each design. Needs the groups of FindGroups.
void CountDesigns(CpuInfo& info)
{
    const std::vector<Processor>& all = info.Processors;
    for (const ProcessorGroup& group : GroupBy(all, [](const Processor& cpu) { return cpu.UArch; }))
    {
        const std::string_view design = all[group.front()].UArch;
        const auto hasDesign = [&](const ProcessorGroup& core) { return all[core.front()].UArch == design; };
        info.UArchInfos.push_back({
            .UArch = design,
            .ProcessorCount = group.size(),
            .CoreCount = static_cast<size_t>(std::ranges::count_if(info.Cores, hasDesign)),
        });
    }
}

// Returns null if the folder does not exist.
std::optional<Cache> ReadCache(const std::string& folder)
{
    const std::string type = Host::ReadSystemFile(folder + "type"); // "Data", "Instruction" or "Unified"
    if (type.empty())
        return {};

    const auto readNumber = [&](const char* name)
    { return static_cast<uint32_t>(ToNumber(Host::ReadSystemFile(folder + name))); };
    return Cache{
        .Level = readNumber("level"),
        .HoldsInstructions = !type.starts_with("Data"),
        .HoldsData = !type.starts_with("Instruction"),
        .Size = readNumber("size") * 1024, // The file contains kilobytes, for example "32K".
        .Associativity = readNumber("ways_of_associativity"),
        .Sets = readNumber("number_of_sets"),
        .Partitions = readNumber("physical_line_partition"),
        .LineSize = readNumber("coherency_line_size"),
    };
}

// The files of each processor list all caches that it uses, also shared ones. The result has each cache only once.
std::vector<Cache> ReadCaches(const std::string& folder, size_t processorCount)
{
    // by level, HoldsData and the processors that share the cache
    std::map<std::tuple<uint32_t, bool, std::string>, Cache> caches;
    for (size_t number = 0; number < processorCount; number++)
    {
        for (int index = 0;; index++)
        {
            const std::string files =
                folder + "cpu" + std::to_string(number) + "/cache/index" + std::to_string(index) + "/";
            const std::optional<Cache> cache = ReadCache(files);
            if (!cache)
                break; // The processor has no more caches.

            const std::tuple key(cache->Level, cache->HoldsData, Host::ReadSystemFile(files + "shared_cpu_list"));
            caches.try_emplace(key, *cache); // does nothing if another processor has already added the cache
            caches.at(key).Processors.push_back(number);
        }
    }

    std::vector<Cache> ordered;
    for (const auto& [key, cache] : caches)
        ordered.push_back(cache);
    return ordered;
}

}

CpuInfo ReadCpuInfo(const std::string& root)
{
    const std::string folder = root + "/sys/devices/system/cpu/";
    const std::vector<Facts> paragraphs = ReadParagraphs(Host::ReadSystemFile(root + "/proc/cpuinfo"));

    CpuInfo info;
    info.PackageName = FindPackageName(paragraphs);
    info.Processors.resize(CountPresent(folder)); // also counts processors that are switched off
    for (const Facts& facts : paragraphs)
    {
        if (!facts.contains("processor"))
            continue;

        const uint32_t number = NumberIn(facts, "processor");
        if (number >= info.Processors.size()) // true if the number of processors could not be read
            info.Processors.resize(number + 1);
        info.Processors[number] = ReadProcessor(facts, folder + "cpu" + std::to_string(number) + "/");
    }
    FindGroups(info);
    CountDesigns(info);
    info.Caches = ReadCaches(folder, info.Processors.size());
    return info;
}

}
