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
    const bool isHex = text.starts_with("0x");
    uint64_t number = 0;
    std::from_chars(text.data() + (isHex ? 2 : 0), text.data() + text.size(), number, isHex ? 16 : 10);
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
        if (colon == std::string_view::npos)
            paragraphs.emplace_back();
        else
            paragraphs.back().emplace(Trimmed(line.substr(0, colon)), Trimmed(line.substr(colon + 1)));
    }
    return paragraphs;
}

// Returns the number of processors: 8 if the file "present" contains "0-7".
size_t CountPresent(const std::string& folder)
{
    const std::string present = Host::ReadSystemFile(folder + "present");
    return present.empty() ? 0 : ToNumber(std::string_view(present).substr(present.find_last_of("-,") + 1)) + 1;
}

Processor ReadProcessor(const Facts& facts, const std::string& folder)
{
    Processor processor;
    if (facts.contains("CPU part"))
    {
        constexpr uint32_t Architecture = 0xf; // the value of all cores since ARMv7
        const uint32_t maker = NumberIn(facts, "CPU implementer"), part = NumberIn(facts, "CPU part");
        processor.UArch = UArchOfArm(maker, part);
        processor.Vendor = VendorOfArm(maker);
        processor.Midr = maker << 24 | NumberIn(facts, "CPU variant") << 20 | Architecture << 16 | part << 4 |
                         NumberIn(facts, "CPU revision");
    }
    else
    {
        const std::string vendor = TextIn(facts, "vendor_id");
        processor.UArch = UArchOfX86(vendor, NumberIn(facts, "cpu family"), NumberIn(facts, "model"));
        processor.Vendor = VendorOfX86(vendor);
    }

    const uint64_t kilohertz = ToNumber(Host::ReadSystemFile(folder + "cpufreq/cpuinfo_max_freq"));
    processor.Frequency = kilohertz > 0 ? kilohertz * 1000 : uint64_t(NumberIn(facts, "cpu MHz")) * 1'000'000;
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

        const auto same = std::ranges::find(groups, key(processors[number]),
            [&](const ProcessorGroup& group) { return key(processors[group.front()]); });
        if (same == groups.end())
            groups.push_back({number});
        else
            same->push_back(number);
    }
    return groups;
}

void FindGroups(CpuInfo& info)
{
    const std::vector<Processor>& all = info.Processors;
    info.Clusters = GroupBy(all, [](const Processor& cpu) { return std::pair(cpu.UArch, cpu.Frequency); });
    for (size_t id = 0; id < info.Clusters.size(); id++)
    {
        for (const size_t number : info.Clusters[id])
            info.Processors[number].ClusterId = static_cast<int32_t>(id);
    }
    info.Cores =
        GroupBy(all, [](const Processor& cpu) { return std::tuple(cpu.PackageId, cpu.ClusterId, cpu.CoreId); });
    info.Packages = GroupBy(all, [](const Processor& cpu) { return cpu.PackageId; });
    for (const ProcessorGroup& group : GroupBy(all, [](const Processor& cpu) { return cpu.UArch; }))
    {
        const std::string_view design = all[group.front()].UArch;
        const auto hasDesign = [&](const ProcessorGroup& core) { return all[core.front()].UArch == design; };
        const auto cores = std::ranges::count_if(info.Cores, hasDesign);
        info.UArchInfos.push_back({design, group.size(), static_cast<size_t>(cores)});
    }
}

// Returns null if the folder does not exist.
std::optional<Cache> ReadCache(const std::string& folder)
{
    const std::string type = Host::ReadSystemFile(folder + "type");
    if (type.empty())
        return {};

    const auto read = [&](const char* name)
    { return static_cast<uint32_t>(ToNumber(Host::ReadSystemFile(folder + name))); };
    return Cache{
        .Level = read("level"),
        .HoldsInstructions = !type.starts_with("Data"),
        .HoldsData = !type.starts_with("Instruction"),
        .Size = read("size") * 1024,
        .Associativity = read("ways_of_associativity"),
        .Sets = read("number_of_sets"),
        .Partitions = read("physical_line_partition"),
        .LineSize = read("coherency_line_size"),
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
            const std::optional<Cache> found = ReadCache(files);
            if (!found)
                break;

            const std::tuple key(found->Level, found->HoldsData, Host::ReadSystemFile(files + "shared_cpu_list"));
            Cache& cache = caches.try_emplace(key, *found).first->second; // Another processor may have added the cache.
            cache.Processors.push_back(number);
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
    info.Processors.resize(CountPresent(folder));
    for (const Facts& facts : paragraphs)
    {
        // On phones, the paragraph about the whole device has the name. Elsewhere, each processor has it.
        if (facts.contains("Hardware"))
            info.PackageName = TextIn(facts, "Hardware");
        else if (info.PackageName.empty())
            info.PackageName = TextIn(facts, "model name");
        if (!facts.contains("processor"))
            continue;

        const uint32_t number = NumberIn(facts, "processor");
        info.Processors.resize(std::max<size_t>(info.Processors.size(), number + 1));
        info.Processors[number] = ReadProcessor(facts, folder + "cpu" + std::to_string(number) + "/");
    }
    FindGroups(info);
    info.Caches = ReadCaches(folder, info.Processors.size());
    return info;
}

}
