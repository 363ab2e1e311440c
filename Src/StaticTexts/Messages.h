// What the editor tells the user when it refuses something. The windows' own messages are in WindowTexts.h.

#pragma once

#include "StaticTexts/Text.h"

// Bars that overlap or do not fit.
SHARED_CONST QString kPointBarsOverlap = translated("部分纵筋重叠，请重新设置");
SHARED_CONST QString kHoopsOverlap = translated("部分箍筋重叠，请重新设置");
// The exclamation mark is the ASCII one, unlike the full-width one in other messages; as part of
// the translation key it has to stay so.
SHARED_CONST QString kBarAlreadyThere = translated("不能重复布置钢筋!");
SHARED_CONST QString kHoopAlreadyThere = translated("箍筋重合，请重新绘制");
// For bars given by count: the number does not fit into the range. The next message is its
// counterpart for bars given by spacing.
SHARED_CONST QString kTooManyBars = translated("纵筋数量过多，在当前范围内无法布置，请重新输入");
SHARED_CONST QString kSpacingTooLong = translated("间距过长，当前范围内无法布置");

// Outline and guide lines.
SHARED_CONST QString kPolyLinesNotClosed = translated("虚线部分或实线部分不能构成合法多边形，请重新设置");
// Concerns the line on which bars are placed after its offset, not the drawn outline, which has
// the message above.
SHARED_CONST QString kLayoutLineNotClosed = translated("布筋线偏移后未封闭,请重新设置!");
SHARED_CONST QString kSectionSizeFixed = translated("不支持修改截面尺寸");
SHARED_CONST QString kWrongGuideLineOffset = translated("偏移值设置有误，请重新设置。");

// Bar descriptions.
SHARED_CONST QString kBarInfoEmpty = translated("钢筋信息不能为空");
SHARED_CONST QString kBarInfoWrong = translated("错误的钢筋格式");
// Says the same as kBarInfoEmpty but opens with the words for a format error, so the two are
// separate translation keys.
SHARED_CONST QString kOtherBarsInfoEmpty = translated("钢筋输入格式错误：钢筋信息不能为空");
SHARED_CONST QString kOtherBarsCountFixed = translated("不支持修改根数");
// In the example 4b25 the count is 4, the grade b and the diameter 25; a spacing such as @200 is
// not among the parts asked for.
SHARED_CONST QString kCornerBarsNeedCount = translated("输入格式错误，请输入数量 + 级别 + 直径，如 4b25");
SHARED_CONST QString kNoBarsToChange = translated("没有可以修改的钢筋");

// What a new description of selected bars may not change.
SHARED_CONST QString kJoinedPartsFixed = translated("不能修改连接符号（+）的个数！");
// Speaks of the count as such, the next one of the sum over all joined parts: 2B20+2C20 and 4B20
// both come to 4, though their single counts differ.
SHARED_CONST QString kBarCountFixed = translated("不能修改根数！");
SHARED_CONST QString kTotalBarCountFixed = translated("不能修改总的根数！");
SHARED_CONST QString kNotToSpacing = translated("不能修改成间距的布筋方式！");

// Accepted forms of a description.
SHARED_CONST QString kFormatPointBarLabel = translated("格式有误：\n"
                                                       "此框支持输入：\n"
                                                       "根数格式：4B20 或 2B20+2C20");
// Three forms: one spacing, two spacings for the same bar, or two full descriptions parted by a
// slash. The default for columns, C10@100/200, is of the second form.
SHARED_CONST QString kFormatHoopLabel = translated("格式有误：\n"
                                                   "此框支持输入：\n"
                                                   "C8@100\n"
                                                   "C8@100/200\n"
                                                   "C8@100/C10@200");
// also of the side labels
SHARED_CONST QString kFormatColumnPointBar = translated("格式有误：\n"
                                                        "此框支持输入：\n"
                                                        "根数格式：4B20 或 2B20+2C20\n"
                                                        "间距格式：A8@200");
// Spacing forms only, with one or two spacings; a count such as 4B20 is not offered for line bars
// of columns.
SHARED_CONST QString kFormatColumnLineBar = translated("格式有误：\n"
                                                       "此框支持输入：\n"
                                                       "间距格式：A8@200 或 A8@200/100");
SHARED_CONST QString kFormatCustomLineBar = translated("格式有误：\n"
                                                       "此框支持：\n"
                                                       "1.根数 + 级别 + 直径：如 40C8；\n"
                                                       "2.级别 + 直径 + 间距：如 A8@200；");
// A copy, so this line has to stay below kFormatCustomLineBar: objects of equal priority are built
// in the order of their definition, and an unbuilt source would have no text to copy.
SHARED_CONST QString kFormatRFPointBar = kFormatCustomLineBar;
// Adds to the two forms of kFormatCustomLineBar one with two spacings joined by an asterisk, as in
// A8@200*200.
SHARED_CONST QString kFormatRFLineBar = translated("格式有误：\n"
                                                   "此框支持：\n"
                                                   "1.根数 + 级别 + 直径：如 40C8；\n"
                                                   "2.级别 + 直径 + 间距：如 A8@200；\n"
                                                   "3.级别 + 直径 + 间距 * 间距：如 A8@200*200；");

// Hooks and line ends.
SHARED_CONST QString kHookLengthRange = translated("请输入 (0,5000] 的数字！");
// The range is half open: 0 is outside, 5000 is inside.
SHARED_CONST QString kNoEndsOnCircle = translated("圆形箍筋暂不支持编辑端头");
// Multiples of d and plain whole numbers may be negative or 0 here, while a multiple of la or lab
// must be above 0 and at most 5.
SHARED_CONST QString kFormatColumnLineEnd = translated("输入格式有误:\n"
                                                       "此框支持输入:\n"
                                                       "整数:[-200,200]*d;\n"
                                                       "整数: (0,5]*la（e）/lab（e）;\n"
                                                       "整数:[-1000,1000]");
// In contrast to the text for columns, no form admits 0 or a negative value, and a plain length
// may be a real number up to 10000.
SHARED_CONST QString kFormatRFLineEnd = translated("请输入正确的格式：\n"
                                                   "1：(0,10]*la(laf) 或 (0,200]*d；\n"
                                                   "2：实数:(0,10000]。");
// Forms 2 and 3 start from ha, take off a multiple of the cover bhc and add a length or a multiple
// of d: ha-1*bhc+10*d is of form 3.
SHARED_CONST QString kFormatLineEnd = translated("请输入正确的格式：\n"
                                                 "1：(0,10]*la(lae) 或 (0,200]*d；\n"
                                                 "2：ha-(0,10]*bhc+(0,10000]；\n"
                                                 "3：ha-(0,10]*bhc+(0,200]*d；\n"
                                                 "4：实数:(0,10000]。");

SHARED_CONST QString kAskClearAllBars = translated("是否清空当前所有钢筋？");
