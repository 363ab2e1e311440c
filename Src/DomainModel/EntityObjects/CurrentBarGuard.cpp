/*
 * Swaps the section's current bars on construction and restores the former ones on destruction, so
 * guards can nest.
 */
#include "DomainModel/EntityObjects/CurrentBarGuard.h"

#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"

CurrentBarGuard::CurrentBarGuard(ZuSBESectionBarEO& section, ZuSBEBarEO* bar)
    : m_section(section), m_formerLineBar(section.m_pCurLineBar), m_formerPointBar(section.m_pCurPointBar)
{
    // A cast to the wrong kind gives null: marking a line bar clears the point bar.
    section.m_pCurLineBar = dynamic_cast<ZuSBELineBarEO*>(bar);
    section.m_pCurPointBar = dynamic_cast<ZuSBEPointBarEO*>(bar);
}

CurrentBarGuard::~CurrentBarGuard()
{
    m_section.m_pCurLineBar = m_formerLineBar;
    m_section.m_pCurPointBar = m_formerPointBar;
}
