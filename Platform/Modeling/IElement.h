// The elements of a document: what the editor sees of them, and the plain classes that the host program and the
// tests fill. An element has an outline exactly when it is an IInstanceType too.

#pragma once

#include "Modeling/ElementId.h"
#include "Modeling/IParameter.h"
#include "Modeling/Profile.h"

#include <memory>
#include <utility>
#include <vector>

namespace pelk {

class IDocument;

class IElement
{
public:
    virtual ~IElement() = default;
    virtual IDocument* GetDocument() const = 0; // null allowed
    virtual ElementId GetElementId() const = 0;
    virtual int GetCategory() const = 0;                         // element-type code, 0 = none
    virtual const IElement* GetType() const = 0;                 // null allowed
    virtual const IElementParameters* GetParameters() const = 0; // its own; null allowed
};

class IFamily
{
public:
    virtual ~IFamily() = default;
    virtual ElementId GetElementId() const = 0;
};

class IInstanceType
{
public:
    virtual ~IInstanceType() = default;
    virtual const IFamily* GetFamily() const = 0; // null allowed
};

// A plain element, also an element's type.
class Element : public IElement
{
public:
    Element(IDocument* document, const ElementId& id, int category = 0);
    void SetType(const IElement* type) { m_type = type; }
    void SetParameters(std::unique_ptr<IElementParameters> parameters)
    {
        m_parameters = std::move(parameters);
    }

    IDocument* GetDocument() const override { return m_document; }
    ElementId GetElementId() const override { return m_id; }
    int GetCategory() const override { return m_category; }
    const IElement* GetType() const override { return m_type; }
    const IElementParameters* GetParameters() const override { return m_parameters.get(); }

private:
    IDocument* m_document;
    ElementId m_id;
    int m_category;
    const IElement* m_type = nullptr;
    std::unique_ptr<IElementParameters> m_parameters;
};

// Holds the outline of its instances.
class Family : public Element, public IFamily
{
public:
    Family(IDocument* document, const ElementId& id);
    void SetProfile(std::vector<ModelLine> lines) { m_profile = std::move(lines); }
    const std::vector<ModelLine>& GetProfile() const { return m_profile; }

    ElementId GetElementId() const override { return Element::GetElementId(); }

private:
    std::vector<ModelLine> m_profile;
};

// A member with an outline.
class FamilyInstance : public Element, public IInstanceType
{
public:
    FamilyInstance(IDocument* document, const ElementId& id, int category);
    void SetFamily(const IFamily* family) { m_family = family; }

    const IFamily* GetFamily() const override { return m_family; }

private:
    const IFamily* m_family = nullptr;
};

} // namespace pelk
