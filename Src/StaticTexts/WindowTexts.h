// What the windows say: captions of buttons and actions, labels and the windows' own messages.
// Some captions are also compared to learn a state: always with these constants.

#pragma once

#include "StaticTexts/Text.h"

// Kinds of bars.
SHARED_CONST QString kCaptionPointBars = translated("纵筋");
SHARED_CONST QString kCaptionHoops = translated("箍筋");
SHARED_CONST QString kCaptionLineBars = translated("横筋"); // members other than columns
SHARED_CONST QString kCaptionStraightBars = translated("直筋");
SHARED_CONST QString kCaptionBarInfo = translated("钢筋信息:");

// Section and selection.
SHARED_CONST QString kCaptionChooseSection = translated("选择截面类型");
SHARED_CONST QString kCaptionSaveTemplate = translated("保存为模板");
SHARED_CONST QString kCaptionSelect = translated("选择");
SHARED_CONST QString kCaptionCancelSelection = translated("取消选择");
SHARED_CONST QString kCaptionDelete = translated("删除");
SHARED_CONST QString kCaptionClearBars = translated("清空钢筋");
SHARED_CONST QString kCaptionSetElevation = translated("设置标高");

// Guide lines, sides and grid.
SHARED_CONST QString kCaptionAutoGuideLines = translated("自动设置参考线");
SHARED_CONST QString kCaptionManualGuideLines = translated("手动设置参考线");
SHARED_CONST QString kCaptionDashedSides = translated("设置虚线边");
SHARED_CONST QString kCaptionAlignmentSides = translated("设置对齐边");
SHARED_CONST QString kCaptionAddSide = translated("增加边线");
SHARED_CONST QString kCaptionDefineGrid = translated("定义网格");

// Toggles: what a click will do.
SHARED_CONST QString kCaptionShowLabels = translated("显示标注");
SHARED_CONST QString kCaptionHideLabels = translated("隐藏标注");
SHARED_CONST QString kCaptionShowGrid = translated("显示网格");
SHARED_CONST QString kCaptionHideGrid = translated("隐藏网格");

// Draw methods.
SHARED_CONST QString kCaptionPoint = translated("点");
SHARED_CONST QString kCaptionLine = translated("直线");
SHARED_CONST QString kCaptionArc = translated("三点画弧");
SHARED_CONST QString kCaptionCircle = translated("三点画圆");
SHARED_CONST QString kCaptionRectangle = translated("矩形");

// Work on bars.
SHARED_CONST QString kCaptionCornerBars = translated("布角筋");
SHARED_CONST QString kCaptionSideBars = translated("布边筋");
SHARED_CONST QString kCaptionTieBars = translated("布置拉筋");
SHARED_CONST QString kCaptionAlignBars = translated("对齐钢筋");
SHARED_CONST QString kCaptionEditHook = translated("编辑弯钩");
SHARED_CONST QString kCaptionEditLineEnd = translated("编辑端头");
SHARED_CONST QString kCaptionSwitchPile = translated("切换高低桩");
SHARED_CONST QString kCaptionSwitchCorner = translated("切换角筋");
SHARED_CONST QString kCaptionSwitchHoop = translated("切换内外箍");
SHARED_CONST QString kCaptionHorizontal = translated("水平");
SHARED_CONST QString kCaptionVertical = translated("垂直");

// Hook editor, and whether a row of bars includes its ends.
SHARED_CONST QString kCaptionHookAngle = translated("弯钩角度：");
SHARED_CONST QString kCaptionHookLength = translated("弯钩长度(d)：");
SHARED_CONST QString kCaptionWithStart = translated(" 含起点");
SHARED_CONST QString kCaptionWithEnd = translated(" 含终点");

// Status bar.
SHARED_CONST QString kCaptionOrtho = translated("正交");
SHARED_CONST QString kCaptionDynamicInput = translated("动态输入");
SHARED_CONST QString kCaptionPerpendicular = translated("垂点");
SHARED_CONST QString kCaptionMidPoint = translated("中点");
SHARED_CONST QString kMousePosition = translated("(X: %1 Y: %2)");

// The form around the frame.
SHARED_CONST QString kFormTitle = translated("截面钢筋");
SHARED_CONST QString kFormTab = translated("配筋");
SHARED_CONST QString kOutlineInvalid = translated("多边形数据未定义或相交");

// The dialog for the offset of guide lines.
SHARED_CONST QString kOffsetTitle = translated(" 设置参考线");
SHARED_CONST QString kOffsetLabel = translated(" 设置偏移值：");
SHARED_CONST QString kOffsetHint = translated("可输入数值、dl（横筋直径）、dp（纵筋直径）、bhc（保护层）\n"
                                              "等组成的表达式");
SHARED_CONST QString kOffsetOk = translated(" 确定");
SHARED_CONST QString kOffsetCancel = translated(" 取消");
SHARED_CONST QString kOffsetWrong = translated(" 输入格式有误，请按提示信息格式重新输入");
