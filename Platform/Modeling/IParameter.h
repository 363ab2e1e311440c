// Parameters of an element, found by their definition.

#pragma once

#include "Modeling/ElementId.h"
#include "Modeling/UniIdentity.h"

#include <map>
#include <memory>
#include <string>

namespace pelk {

class IDocument;

class IParameterDefinition
{
public:
    virtual ~IParameterDefinition() = default;
    virtual UniIdentity GetIdentity() const = 0;
};

class IParameterDefinitionLibrary
{
public:
    static const IParameterDefinitionLibrary* Get(const IDocument* document); // null for null
    const IParameterDefinition*
    GetDefinition(const UniIdentity& identity) const; // null for an empty identity
};

class IParameter
{
public:
    virtual ~IParameter() = default;
    virtual bool IsValidParameter() const = 0;
    // Each of these is neutral for a parameter of another kind.
    virtual std::wstring AsString() const = 0;
    virtual int AsInt() const = 0;
    virtual ElementId AsElementId() const = 0;
};

class IElementParameters
{
public:
    virtual ~IElementParameters() = default;
    virtual const IParameter*
    GetParameter(const IParameterDefinition* definition) const = 0; // null: never set
};

class ElementParameters : public IElementParameters
{
public:
    void Set(const UniIdentity& identity, const std::wstring& value);
    void Set(const UniIdentity& identity, int value);
    void Set(const UniIdentity& identity, const ElementId& value);
    void SetInvalid(const UniIdentity& identity); // present, but IsValidParameter() is false

    const IParameter* GetParameter(const IParameterDefinition* definition) const override;

private:
    std::map<UniIdentity, std::unique_ptr<const IParameter>> m_parameters;
};

} // namespace pelk
