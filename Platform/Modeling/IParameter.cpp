/*
 * Stores element parameters as typed values and finds them by the identity of their definition. A
 * caller gets the library for a document, asks it for a definition and passes that to the
 * element's parameters, where only the definition's identity counts. Setting a parameter again
 * replaces its object, so pointers obtained from GetParameter before that are dangling.
 */
#include "Modeling/IParameter.h"

#include <variant>

namespace pelk {

namespace {

class Definition : public IParameterDefinition
{
public:
    explicit Definition(const UniIdentity& identity) : m_identity(identity) {}
    UniIdentity GetIdentity() const override { return m_identity; }

private:
    UniIdentity m_identity;
};

class Parameter : public IParameter
{
public:
    using Value = std::variant<std::monostate, std::wstring, int, ElementId>; // monostate = invalid
    explicit Parameter(Value value) : m_value(std::move(value)) {}

    bool IsValidParameter() const override { return m_value.index() != 0; }
    std::wstring AsString() const override { return as<std::wstring>(); }
    int AsInt() const override { return as<int>(); }
    ElementId AsElementId() const override { return as<ElementId>(); }

private:
    template <class T>
    T as() const
    {
        // Kinds are not converted: AsInt() on a parameter holding the text "5" gives 0, and
        // AsElementId() gives the invalid id -1.
        const T* value = std::get_if<T>(&m_value);
        return value ? *value : T();
    }

    Value m_value;
};

} // namespace

const IParameterDefinitionLibrary* IParameterDefinitionLibrary::Get(const IDocument* document)
{
    static const IParameterDefinitionLibrary library; // the same definitions in every document
    return document ? &library : nullptr;
}

const IParameterDefinition* IParameterDefinitionLibrary::GetDefinition(const UniIdentity& identity) const
{
    // Definitions are created on first request and never freed. Map nodes do not move, so a
    // returned pointer stays good while others are added, and the same identity yields the same
    // pointer.
    static auto* definitions = new std::map<UniIdentity, Definition>;
    if (identity.AsString().empty())
        return nullptr;
    return &definitions->try_emplace(identity, identity).first->second;
}

void ElementParameters::Set(const UniIdentity& identity, const std::wstring& value)
{
    m_parameters[identity] = std::make_unique<Parameter>(value);
}

void ElementParameters::Set(const UniIdentity& identity, int value)
{
    m_parameters[identity] = std::make_unique<Parameter>(value);
}

void ElementParameters::Set(const UniIdentity& identity, const ElementId& value)
{
    m_parameters[identity] = std::make_unique<Parameter>(value);
}

void ElementParameters::SetInvalid(const UniIdentity& identity)
{
    m_parameters[identity] = std::make_unique<Parameter>(std::monostate());
}

const IParameter* ElementParameters::GetParameter(const IParameterDefinition* definition) const
{
    // A null definition takes the same way out as an identity that was never set.
    const auto found = definition ? m_parameters.find(definition->GetIdentity()) : m_parameters.end();
    return found == m_parameters.end() ? nullptr : found->second.get();
}

} // namespace pelk
