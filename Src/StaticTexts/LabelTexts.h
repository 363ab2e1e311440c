// What the bar labels on the canvas say beside the bar descriptions.

#pragma once

#include "StaticTexts/Text.h"

// Indexed by ZuSBEEditLabelType; the last four are the sides.
SHARED_CONST QString kEditLabelCaptions[] = {translated("全部纵筋"), translated("箍筋"), translated("角筋"),
                                             translated("其他纵筋"), translated("边筋"), translated("边筋"),
                                             translated("边筋"),     translated("边筋")};

// In place of a description, when no single one holds.
SHARED_CONST QString kLabelAsSection = translated("按截面");

// First word of a line bar's label, by which the labels are sorted.
SHARED_CONST QString kLabelOuterHoop = translated("外");
SHARED_CONST QString kLabelInnerHoop = translated("内");
SHARED_CONST QString kLabelTieBar = translated("拉");
SHARED_CONST QString kLabelOtherBar = translated("其他");
