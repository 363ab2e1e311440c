// Gives selected hooks the angle and the length that the user has chosen. A length that the hook table gives anyway
// is not stored, so that the hook follows the table. Keeps nothing.
// Only hosts call existVertAndHoopBar.

#pragma once

#include <QList>
#include <QMap>
#include <QString>

class ZuSBECurHookInfo;
class ZuSBELineBarEO;
class ZuSBELineHookBarEO;

class ZuSBEHoopBarHookEditRule
{
public:
    using HooksOfBars = QMap<ZuSBELineBarEO*, QList<ZuSBELineHookBarEO*>>;

    // The angle is one of HOOK_ANGLE_CAPTIONS, the length a multiple of the bar diameter; it is emptied when all
    // hooks follow the table afterwards. False, with nothing changed, without an angle or table, or for the length "?".
    static bool editHookBar(const HooksOfBars& hooks, const QString& angle, QString& length,
                            const ZuSBECurHookInfo* table);
    // One hook; its curves are left to the caller. Without a length, and with "?", it follows the table.
    static void setHookBarLength(ZuSBELineHookBarEO* hook, const ZuSBELineBarEO* bar,
                                 const ZuSBECurHookInfo* table, const QString& angle, const QString& length);

    static bool existVertAndHoopBar(const QList<ZuSBELineBarEO*>& bars); // both hoops and other line bars
};
