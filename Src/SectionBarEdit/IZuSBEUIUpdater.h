// How the host tells the editor's window what has changed on its side.

#pragma once

namespace pelk {
class IElement;
}

class IZuSBEUIUpdater
{
public:
    virtual bool needConcernedSelNotify() = 0;
    virtual void visibilityChanged(bool visible) = 0;
    // The element that is showing already is loaded anew only by force.
    virtual void objectChanged(pelk::IElement* element, bool selectTab, bool resetToolBar, bool force,
                               int subEntIndex) = 0;
    virtual void storeState() = 0;           // remembers the showing element
    virtual void restoreState() = 0;         // loads that one again
    virtual pelk::IElement* curObject() = 0; // the stored element, else the showing one
    virtual void setStoredObject(pelk::IElement* element) = 0;
    virtual void setShowingObject(pelk::IElement* element) = 0; // loads nothing
    virtual void setOuterBeginEditState(bool editing) = 0;
    virtual bool getOuterBeginEditState() = 0;

protected:
    ~IZuSBEUIUpdater() = default;
};
