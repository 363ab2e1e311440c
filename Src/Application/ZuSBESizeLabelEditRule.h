// Reads the sizes of the section back from its size labels, and decides on an edit of one. The outline is the
// host's: no such edit is accepted.

#pragma once

#include <QString>

#include <utility>
#include <vector>

class ZuSBEAppService;
struct ZuSBEPolyLabelEditContext;

class ZuSBESizeLabelEditRule
{
public:
    static std::vector<double> getSectionSize(const ZuSBEAppService* service); // the lengths of the edges
    // The first and the third of exactly four.
    static bool getSectionSize(const ZuSBEAppService* service, std::pair<double, double>& sizes);

    bool modifyPolygonLabel(const ZuSBEPolyLabelEditContext&) { return false; }
    const QString& getFirstText() const { return m_strFirstText; } // of an accepted edit
    const QString& getSecondText() const { return m_strSecondText; }

private:
    QString m_strFirstText;
    QString m_strSecondText;
};
