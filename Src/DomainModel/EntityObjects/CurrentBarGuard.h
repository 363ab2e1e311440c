// Marks the bar that is being recalculated or edited for as long as the guard lives: formulas of aligned bars ask
// the section for its distances while they are evaluated.

#pragma once

class ZuSBEBarEO;
class ZuSBELineBarEO;
class ZuSBEPointBarEO;
class ZuSBESectionBarEO;

class CurrentBarGuard
{
public:
    CurrentBarGuard(ZuSBESectionBarEO& section, ZuSBEBarEO* bar);
    ~CurrentBarGuard();
    CurrentBarGuard(const CurrentBarGuard&) = delete;
    CurrentBarGuard& operator=(const CurrentBarGuard&) = delete;

private:
    ZuSBESectionBarEO& m_section;
    ZuSBELineBarEO* m_formerLineBar;
    ZuSBEPointBarEO* m_formerPointBar;
};
