// The tables of the families: a row for each text, with what is read and written back, or the message.
// The random texts take their grammars and their first texts from the same tables.

#pragma once

#include "BarInfoModel/BarInfo/GrammarTest.h"

#include <optional>
#include <vector>

struct Refused
{
    QString message;
};

struct NotationCase
{
    NotationCase(MakeGrammar grammar, QString text, QString read, std::optional<QString> written = {})
        : grammar(grammar), text(text), read(read), written(written.value_or(text))
    {
    }
    NotationCase(MakeGrammar grammar, QString text, const Refused& refused)
        : grammar(grammar), text(text), message(refused.message)
    {
    }

    MakeGrammar grammar;
    QString text;
    QString read; // as barsOf says it
    QString written;
    std::optional<QString> message;
};
using NotationCases = std::vector<NotationCase>;

NotationCases generalCases();
NotationCases columnCases();
NotationCases beamCases();
NotationCases beamHoopCases();
NotationCases beamRowCases();
NotationCases wallCases();
NotationCases foundationCases();
NotationCases slabCases();

// What the readers of the object answer: "4 C 25 @200 limbs=2". Sets are joined by " + ", rows by " / ".
QString barsOf(const TBaseBarInfo& info);

std::optional<QString> messageFor(TBaseBarInfo& info, const QString& text); // nothing: accepted
QByteArray streamOf(const TBaseBarInfo& info);
bool loadFrom(QByteArray bytes, TBaseBarInfo& info);

// The text that the object writes, and its stream, give a new object the same bars.
void expectReadBack(MakeGrammar grammar, const TBaseBarInfo& info);
// A refused text is tried on an object that holds the last accepted row of its grammar.
void expectCases(const NotationCases& cases);

namespace refused {

inline Refused formatError(const QString& reason)
{
    return {"钢筋输入格式错误:" + reason};
}
inline Refused outside(const QString& field, int lowest, int highest)
{
    return formatError(QString("%1的范围是 [%2,%3] 之间的整数").arg(field).arg(lowest).arg(highest));
}
inline Refused tooMany(char separator, int most)
{
    return formatError(QString("%1 连接的符号不能超过 %2 个").arg(separator).arg(most));
}
inline Refused tooLong(int most)
{
    return {QString("输入长度必须小于 %1 个字符").arg(most)};
}

inline const Refused kFormat{"钢筋输入格式错误"};
inline const Refused kCountRange = outside("数量", 1, 30000);
inline const Refused kRowsRange = outside("排数", 1, 50);
inline const Refused kSpaceRange = outside("间距", 50, 5000);
inline const Refused kLimbRange = outside("梁的箍筋肢数", 1, 10);
inline const Refused kNoBars = formatError("级别直径不能为空");
inline const Refused kNoCount = formatError("数量不能为空");
inline const Refused kNoSpace = formatError("间距不能为空");
inline const Refused kNoLimbs = formatError("肢数不能为空");
inline const Refused kBadLimbs = formatError("非法的肢数");
inline const Refused kLeftOver = formatError("间距和肢数非法");
inline const Refused kBrackets = formatError("() 不匹配");
inline const Refused kEmptyPart = formatError("分隔符分开的输入不能为空");
inline const Refused kCountNotAllowed = formatError("不应该输入数量或者排数");
inline const Refused kCountAndSpace = formatError(" 输入了数量不能输入间距");
inline const Refused kSpaceRequired = formatError(" 没有输入数量必须输入间距");
inline const Refused kCountBeyondShort = formatError("数量 输入超出合法范围");

} // namespace refused
