#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace Host
{

class ISceneObject;

// A packed folder of templates, drawings and data. It stays open as long as this object exists. Everything that was
// made from its templates must be destroyed before this object.
class IBundle
{
public:
    virtual ~IBundle() = default;

    virtual bool Contains(std::string_view path) const = 0;
    virtual std::string Read(std::string_view path) const = 0; // Throws FileNotFoundException.

    // Creates a copy of a template. If the template is broken, throws a FormatException that names its faults.
    virtual ISceneObject& Create(std::string_view path, ISceneObject* parent) = 0;

    // Compiles a template on another thread, so that its first copy is created quickly. Returns false until the
    // compilation has ended.
    virtual bool Prepare(std::string_view) { return true; }
};

class IBundles
{
public:
    virtual ~IBundles() = default;

    virtual std::unique_ptr<IBundle> Open(const std::string& file) = 0; // Throws IoException.
};

}
