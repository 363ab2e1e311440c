/*
 * Opens the editor window for one element of the current document. OnProcessEditing first
 * initialises the rebar settings, then gets the form, loads the element into it and shows it last.
 */
#include "SectionBarEdit/ZuRebarElementSectionEditor.h"

#include "DomainModel/ZuSBECommon/Missing.h"
#include "Modeling/IDocument.h"
#include "Modeling/IUserTransaction.h"
#include "Rebar/QorlUiUtils.h"
#include "Rebar/ZuRebarProjectSetting.h"
#include "SectionBarEdit/ZuSBEForm.h"

namespace {

constexpr int kNoSubEntity = -1;

void initRebarSettings(pelk::IDocument* document)
{
    pelk::OwnerPtr<pelk::IUserTransaction> transaction;
    // A transaction that is already open is used as it is and left to its owner to commit.
    if (!pelk::IUserTransaction::IsInUserTransaction(document))
        transaction = pelk::IUserTransaction::Create(document, L"初始化做法设置数据");
    zu::ZuRebarSettingManager::Get()->Init(document);
    if (transaction)
        transaction->Commit();
}

} // namespace

bool zu::ZuRebarElementSectionEditor::OnProcessEditing(pelk::ElementId id)
{
    pelk::IDocument* document = pelk::UiDocumentViewUtils::GetCurrentDocument();
    if (missing(document, "pDoc为空!"))
        return false;
    initRebarSettings(document);

    ZuSBEForm* form = ZuSBEForm::createInstance(QorlUiUtils::GetQorlMainWindow());
    if (missing(form, "pDlg为空"))
        return false;
    // Loaded by force, so that a window still holding this element doesn't go on showing an older
    // state of it.
    form->objectChanged(document->GetElement(id), /*selectTab*/ false, /*resetToolBar*/ true, /*force*/ true,
                        kNoSubEntity);
    form->showSBEForm();
    return true;
}

void InitializeAddin() {}

void UnInitializeAddin() {}
