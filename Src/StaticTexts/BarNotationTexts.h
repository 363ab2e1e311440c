// What the bar notation says about a bar description that it cannot read.

#pragma once

#include "StaticTexts/Text.h"

// Accepted in place of a description.
SHARED_CONST QString kBarInfoAsSet = translated("按设置");

// Names of fields, filled into the messages below.
SHARED_CONST QString kFieldBarInfo = translated("钢筋信息");
SHARED_CONST QString kFieldInfo = translated("信息");
SHARED_CONST QString kFieldLevel = translated("钢筋级别");
SHARED_CONST QString kFieldCount = translated("数量");
// For a number that may be meant either as a count of bars or as a count of rows.
SHARED_CONST QString kFieldCountOrRows = translated("数量或排数");
SHARED_CONST QString kFieldSpace = translated("间距");
SHARED_CONST QString kFieldBarSpace = translated("钢筋间距");
SHARED_CONST QString kFieldLimbs = translated("肢数");
SHARED_CONST QString kFieldStartSpan = translated("起始跨");
SHARED_CONST QString kFieldEndSpan = translated("终止跨");
SHARED_CONST QString kFieldShape = translated("钢筋形式编号");
// The bottom bars that run into the support; the next name is for those that run into an isolated
// foundation.
SHARED_CONST QString kFieldSupportCount = translated("下部深入支座钢筋数量");
SHARED_CONST QString kFieldEmbedCount = translated("下部深入独立基础内钢筋数量");

// Nothing more particular to say.
SHARED_CONST QString kErrorFormat = translated("钢筋输入格式错误");

// %1: name of the field.
SHARED_CONST QString kErrorFieldEmpty = translated("钢筋输入格式错误:%1 不能为空");
// Names the field alone, while the message after it also repeats what was entered.
SHARED_CONST QString kErrorFieldBeyondShort = translated("钢筋输入格式错误:%1 输入超出合法范围");
// %1: name of the field, a blank and what was entered.
SHARED_CONST QString kErrorFieldNumber = translated("钢筋输入格式错误:%1 超出范围");

// %1: the letters that match no grade, or the number that has no letters.
SHARED_CONST QString kErrorLevel = translated("未知的钢筋级别 %1");
// %1: diameter.
SHARED_CONST QString kErrorDiameter = translated("钢筋输入格式错误:钢筋直径 %1 非法");
// %1: letters of the grade, %2: diameter.
SHARED_CONST QString kErrorLevelAndDiameter = translated("钢筋输入格式错误:级别 %1 和直径 %2 不匹配");

// %1: limit.
SHARED_CONST QString kErrorTextTooLong = translated("输入长度必须小于 %1 个字符");
// %1: joining character, %2: limit.
SHARED_CONST QString kErrorTooManyJoined = translated("钢筋输入格式错误:%1 连接的符号不能超过 %2 个");

// %1 and %2: lower and upper limit.
SHARED_CONST QString kErrorCountRange = translated("钢筋输入格式错误:数量的范围是 [%1,%2] 之间的整数");
// QString::arg() fills the lowest marker first, so the lower limit has to be passed first:
// arg(1).arg(5) shows [1,5], with both ends allowed.
SHARED_CONST QString kErrorRowsRange = translated("钢筋输入格式错误:排数的范围是 [%1,%2] 之间的整数");
SHARED_CONST QString kErrorSpaceRange = translated("钢筋输入格式错误:间距的范围是 [%1,%2] 之间的整数");
SHARED_CONST QString kErrorLimbRange = translated("钢筋输入格式错误:肢数的范围是 [%1,%2] 之间的整数");
SHARED_CONST QString kErrorBeamLimbRange =
    translated("钢筋输入格式错误:梁的箍筋肢数的范围是 [%1,%2] 之间的整数");
SHARED_CONST QString kErrorStartSpanRange =
    translated("钢筋输入格式错误:起始跨号的范围是 [%1,%2] 之间的整数");
// Start and end span have a message each, so that the user sees which of the two numbers to
// correct.
SHARED_CONST QString kErrorEndSpanRange = translated("钢筋输入格式错误:终止跨号的范围是 [%1,%2] 之间的整数");
SHARED_CONST QString kErrorShapeRange =
    translated("钢筋输入格式错误:钢筋形式翻样的范围是 [%1,%2] 之间的整数");

// Missing or unmatched parts.
SHARED_CONST QString kErrorNoLevelAndDiameter = translated("钢筋输入格式错误:级别直径不能为空");
// Complete as it stands, with no marker to fill. kErrorFieldEmpty with kFieldCount would say
// nearly the same.
SHARED_CONST QString kErrorNoCount = translated("钢筋输入格式错误:数量不能为空");
SHARED_CONST QString kErrorNoSpace = translated("钢筋输入格式错误:间距不能为空");
SHARED_CONST QString kErrorNoLimbs = translated("钢筋输入格式错误:肢数不能为空");
SHARED_CONST QString kErrorEmptyPart = translated("钢筋输入格式错误:分隔符分开的输入不能为空");
// The brackets are there but hold nothing; the next two are for brackets that do not pair up.
SHARED_CONST QString kErrorEmptyBrackets = translated("钢筋输入格式错误:括号内为空");
SHARED_CONST QString kErrorRoundBrackets = translated("钢筋输入格式错误:() 不匹配");
SHARED_CONST QString kErrorSquareBrackets = translated("钢筋输入格式错误:[] 不匹配");

// Counts, rows and spacings.
SHARED_CONST QString kErrorCountNotAllowed = translated("钢筋输入格式错误:不应该输入数量或者排数");
// Refuses a whole number in brackets as such, whatever its value.
SHARED_CONST QString kErrorBracketNumberNotAllowed = translated("钢筋输入格式错误:不应该有（整数）形式");
SHARED_CONST QString kErrorCountsDiffer = translated("钢筋输入格式错误:数量不相等");
SHARED_CONST QString kErrorSpaceNotAllowedWithCount = translated("钢筋输入格式错误: 输入了数量不能输入间距");
// With the message before it, this asks for exactly one of the two: a count excludes a spacing,
// and no count demands one.
SHARED_CONST QString kErrorSpaceRequiredWithoutCount =
    translated("钢筋输入格式错误: 没有输入数量必须输入间距");
// Refuses only that both are left out; the next one refuses only that both are given.
SHARED_CONST QString kErrorCountOrSpaceRequired = translated("钢筋的数量和间距不能都不输入");
SHARED_CONST QString kErrorCountAndSpace = translated("根数与间距不能同时存在");
// Holds only where the dense and the normal zone are the same.
SHARED_CONST QString kErrorCountAndSpaceInOneZone =
    translated("加密区和非加密区相同时，数量和间距不能同时输入");
SHARED_CONST QString kErrorCountZero = translated("数量不能为 0");
SHARED_CONST QString kErrorSpaceZero = translated("间距不能为 0");
SHARED_CONST QString kErrorRowsZero = translated("排数必需是大于 0 的整数");
SHARED_CONST QString kErrorCountRequired = translated("错误的的钢筋输入格式：必须输入根数");
// The opposite of kErrorSpaceNotAllowedWithCount: here a spacing calls for a count, so the two
// messages cannot serve the same form of description.
SHARED_CONST QString kErrorCountRequiredWithSpace =
    translated("错误的钢筋输入格式：输入间距的时候，必须输入根数");
SHARED_CONST QString kErrorOneSpaceOnly = translated("只能输入一种间距");
SHARED_CONST QString kErrorTwoSpacesRequired = translated("必须输入两个间距.");
SHARED_CONST QString kErrorEnterTwoSpaces = translated("请输入两个间距");
// The number in brackets may not exceed the one outside: 4 with 2 in brackets fits, 4 with 5 does
// not.
SHARED_CONST QString kErrorBracketCountAboveCount = translated("钢筋输入格式错误:括号内的数量大于外部数量");
// Zero is accepted here, unlike in kErrorCountZero and kErrorRowsZero.
SHARED_CONST QString kErrorEmbedCountNegative =
    translated("钢筋格式输入错误: 下部深入独立基础内钢筋数量必须大于等于 0");
SHARED_CONST QString kErrorSpacedBarsJoined = translated("以间距表示的钢筋不可以用‘+’连接");
SHARED_CONST QString kErrorRowsDiffer = translated("每排钢筋格式必需相同");

// Hoops: dense and normal zone, outer and inner hoop, limbs.
SHARED_CONST QString kErrorBeamHoop = translated("错误的梁箍筋格式");
SHARED_CONST QString kErrorHoopParts =
    translated("必须输入钢筋级别、直径、间距、肢数和直径，但不能输入钢筋数量");
SHARED_CONST QString kErrorSpaceAndLimbs = translated("钢筋输入格式错误:间距和肢数非法");
SHARED_CONST QString kErrorLimbs = translated("钢筋输入格式错误:非法的肢数");
SHARED_CONST QString kErrorLimbForm = translated("肢数格式错误: 格式应如（2）");
// Asks for a pair in the brackets, where the message before it asks for a single number.
SHARED_CONST QString kErrorLimbPairForm = translated("肢数格式错误: 格式应如 (4*4) 或者 (4*6)");
SHARED_CONST QString kErrorLimbsInBrackets = translated("括号内的肢数数据非法");
SHARED_CONST QString kErrorLimbsOfBothHoops = translated("肢数不能在外箍和内箍同时输入");
// Together with the message before it: limbs are given once, and when the hoops differ their place
// is after the inner one.
SHARED_CONST QString kErrorLimbsAfterInnerHoop = translated("外箍和内箍不同时，肢数只能在内箍后输入");
SHARED_CONST QString kErrorLimbsOfDenseZoneOnly = translated("钢筋输入格式错误：不能只在加密区输入肢数");
SHARED_CONST QString kErrorSpaceOfNormalZoneOnly = translated("钢筋输入格式错误：不能只输入非加密区的间距");
SHARED_CONST QString kErrorDenseSpaceMissing =
    translated("钢筋输入格式错误:输入了非加密间距,必须输入加密间距");
// The mirror case of the one before: once the dense zone has a number of hoops, the normal zone
// must have a spacing.
SHARED_CONST QString kErrorNormalSpaceMissing =
    translated("指定了加密箍筋的根数,但是没有指定非加密箍筋的间距");
SHARED_CONST QString kErrorCountInNormalZone = translated("非加密区箍筋不能输入数量");
SHARED_CONST QString kErrorJoinedHoopsWithTwoSpaces =
    translated("钢筋输入格式错误:+ 连接的箍筋不能输入两个间距");

// Spans and erection bars of beams.
SHARED_CONST QString kErrorSpanForm = translated("跨格式错误");
// The wording is strict: from 2 to 3 fits, from 2 to 2 does not.
SHARED_CONST QString kErrorSpanOrder = translated("钢筋输入格式错误:起始跨必须小于终止跨");
SHARED_CONST QString kErrorErectionBarSpan = translated("钢筋输入格式错误: 架立筋不可以输入跨号");
SHARED_CONST QString kErrorErectionBarShape = translated("钢筋输入格式错误: 架立筋不可以翻样形式");
// An erection bar stands last in a description joined by +, and there can be only one.
SHARED_CONST QString kErrorErectionBarPlace =
    translated("钢筋输入格式错误: 有架立筋只能出现在 + 连接的最后,且只有一个");

// Lengths, and hints that name the accepted form.
SHARED_CONST QString kErrorLengthForm = translated("长度格式错误: 格式应如 [1500]");
SHARED_CONST QString kErrorLengthNotAllowed =
    translated("错误的钢筋输入格式：指定长度信息不能输入在钢筋信息中");
// In the example 2B12, 2 is the count, B the letter of HRB335 in kBarLevelLetters and 12 the
// diameter.
SHARED_CONST QString kHintCountLevelDiameter = translated("格式：数量 + 级别 + 直径，如 2B12。");
SHARED_CONST QString kHintSeeStatusBar = translated("请按照状态栏提示的格式，输入正确的钢筋信息。");
// The limits are written into this text and the next, not filled in as in the range messages, so a
// changed limit has to be changed here as well.
SHARED_CONST QString kHintShortColumnValue = translated("请输入 [0-5000] 的整数或数值 [1-200]*d");
// With d = 20, max(6*d, 150) compares 120 with 150 and gives 150; with d = 30 it gives 180. The
// round bracket in (0,200] leaves out 0 as a factor, while a plain length may be 0.
SHARED_CONST QString kHintLengthValue =
    translated("格式：整数：[0,5000]；整数（0,200]*d, 支持 max 函数 如 max(6*d, 150)");

// A stored description is damaged.
SHARED_CONST QString kErrorStream = translated("错误的流格式（字符串长度 + 字符串内容）");
