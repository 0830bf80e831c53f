#pragma once

#include "Host/Files.h"

namespace Host
{

// Files on the device's disk.
class DiskFiles : public IFiles
{
public:
    explicit DiskFiles(std::string_view folder);
    ~DiskFiles() override;
    DiskFiles(const DiskFiles&) = delete;
    DiskFiles& operator=(const DiskFiles&) = delete;

    // False while another program holds the folder. Two games on one folder would overwrite each other's saves.
    bool TryLock();

    std::string FullPath(std::string_view path) const override;
    bool Exists(std::string_view path) const override;
    std::optional<std::string> TryRead(std::string_view path) const override;
    void Write(std::string_view path, std::string_view content) override;
    std::vector<std::string> List(std::string_view folder) const override;
    void Rename(std::string_view from, std::string_view to) override;
    void Delete(std::string_view path) override;

private:
    std::string folder;
    int lock = -1;
};

}
