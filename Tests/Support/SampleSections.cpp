/*
 * Loads the sample members and makes their document the current one, putting the former one back
 * at the end.
 */
#include "Support/SampleSections.h"

SampleSections::SampleSections() : m_formerDocument(pelk::UiDocumentViewUtils::GetCurrentDocument())
{
    const QStringList errors = m_members.loadFolder(folder());
    // The last member is asked for too, so a folder that loads without errors but lacks it also
    // stops here.
    if (!errors.isEmpty() || !element(sample::kAirDefence))
        qFatal("sample members in %s: %s", SAMPLE_FOLDER, qPrintable(errors.join("; ")));
    pelk::UiDocumentViewUtils::SetCurrentDocument(document());
}

QString SampleSections::folder()
{
    return SAMPLE_FOLDER;
}

SampleSections::~SampleSections()
{
    pelk::UiDocumentViewUtils::SetCurrentDocument(m_formerDocument);
}
