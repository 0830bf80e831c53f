#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace Host
{

class ISceneObject;

// A packed folder of templates, drawings and data, open for as long as this lives.
// What was made from its templates must have ended before.
class IBundle
{
public:
    virtual ~IBundle() = default;

    virtual bool Contains(std::string_view path) const = 0;
    virtual std::string Read(std::string_view path) const = 0; // Throws FileNotFoundException.

    // Makes a copy of a template. Throws FormatException, which names the faults of a broken one.
    virtual ISceneObject& Create(std::string_view path, ISceneObject* parent) = 0;

    // Lets another thread compile a template, so that its first copy is made quickly. True once that has ended.
    virtual bool Prepare(std::string_view) { return true; }
};

class IBundles
{
public:
    virtual ~IBundles() = default;

    virtual std::unique_ptr<IBundle> Open(const std::string& file) = 0; // Throws IoException.
};

}
