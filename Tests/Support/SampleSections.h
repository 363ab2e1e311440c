// The sample members of the host, loaded anew for one test or fixture, so that no test sees another's changes.
// Their document is the current one while this lives.

#pragma once

#include "SampleMembers/SampleMembers.h"

namespace sample {
inline constexpr int kRectangularColumn = 101;
inline constexpr int kLShapedColumn = 102;
inline constexpr int kCircularColumn = 103;
inline constexpr int kEave = 104;
inline constexpr int kParapet = 105;
inline constexpr int kCoping = 106;
inline constexpr int kCustomLine = 107;
inline constexpr int kAirDefence = 108;
} // namespace sample

class SampleSections
{
public:
    SampleSections(); // stops the program when a sample file is refused
    ~SampleSections();
    SampleSections(const SampleSections&) = delete;
    SampleSections& operator=(const SampleSections&) = delete;

    static QString folder(); // of the sample files

    SampleMembers& members() { return m_members; }
    pelk::Document* document() { return m_members.document(); }
    pelk::IElement* element(int id) const { return m_members.element(pelk::ElementId(id)); } // 101 to 108

private:
    SampleMembers m_members;
    pelk::IDocument* m_formerDocument;
};
