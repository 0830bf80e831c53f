#pragma once

namespace Host
{

// A part of the scene that is drawn as a whole, above or below other canvases.
class ICanvas
{
public:
    virtual ~ICanvas() = default;

    virtual int SortingOrder() const = 0; // The canvas with the highest order is drawn last.
    virtual void SetSortingOrder(int order) = 0;

    // A hidden canvas gets no touches. Everything on it stays enabled and keeps running.
    virtual bool IsShown() const = 0;
    virtual void Show(bool isShown) = 0;
};

}
