/*
 * Empty defaults let a caller override only what it needs; an argument left untouched keeps the
 * value the engine put there.
 */
#include "Expression/QEWCallbacks.h"

QEWVisitNodeImpl::~QEWVisitNodeImpl() = default;
void QEWVisitNodeImpl::visitNode(const QEWNode&) {}

QEWQueryVarDataTypeImpl::~QEWQueryVarDataTypeImpl() = default;
void QEWQueryVarDataTypeImpl::queryVarDataType(const QEWNode&, int&) {}

QEWQueryVarValueImpl::~QEWQueryVarValueImpl() = default;
void QEWQueryVarValueImpl::queryVarValue(const QEWNode&, double&) {}
