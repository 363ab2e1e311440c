// The general grammars under the names that foundations give them.
// SFD is the strip foundation, IFD the isolated foundation.

#pragma once

#include "BarInfoModel/BarInfo/Core/TBarInfosListOf.h"
#include "BarInfoModel/BarInfo/Core/TBarInfosOf.h"
#include "BarInfoModel/BarInfo/General/TLevelDiamSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TMutexNSpace1BarInfo.h"
#include "BarInfoModel/BarInfo/General/TNSpace1BarInfos.h"

// By spacing: "C12@200".
class TSFDTensionBarInfo : public TLevelDiamSpace1BarInfo
{
};

class TSumpBarInfo : public TLevelDiamSpace1BarInfo
{
};

// By count or by spacing: "4C12", "C12@200".
class TSFDDistributeBarInfo : public TMutexNSpace1BarInfo
{
};

class TIFDHorzVertBarInfo : public TMutexNSpace1BarInfo
{
};

class TPileCapHorzVertBarInfo : public TMutexNSpace1BarInfo
{
};

// One or two sets: "C12@200+C10@200".
class TSFDTensionBarInfos : public TBarInfosOf<TSFDTensionBarInfo, BarListForm{.maxItemCount = 2}>
{
};

class TSFDDistributeBarInfos : public TBarInfosOf<TSFDDistributeBarInfo, BarListForm{.maxItemCount = 2}>
{
};

class TIFDHorzVertBarInfos
    : public TBarInfosOf<TIFDHorzVertBarInfo, BarListForm{.maxItemCount = 2}, TNSpace1BarInfos>
{
};

// One or two rows of those: "4C12+C10@200/C12@200".
class TSFDDistrubuteBarInfosList
    : public TBarInfosListOf<TSFDDistributeBarInfos, RowListForm{.maxRowCount = 2}>
{
};

class TIFDHorzVertBarInfosList : public TBarInfosListOf<TIFDHorzVertBarInfos, RowListForm{.maxRowCount = 2}>
{
};
