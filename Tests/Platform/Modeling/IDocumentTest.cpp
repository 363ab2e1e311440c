/*
 * Covers the document model: a Document with its elements and attachments, element parameters,
 * user transactions and the selection. Most tests build their documents on the stack and ask how
 * lookups answer for ids, keys or documents that are unknown, invalid or null. The current
 * document and the selection are shared by the whole process, so the tests that set them clear
 * them at the end.
 */
#include "Modeling/IDocument.h"
#include "Modeling/ISelection.h"
#include "Modeling/IUserTransaction.h"
#include "Modeling/TranslatorManager.h"

#include <gtest/gtest.h>

using namespace pelk;

namespace {

// As the editor's constants do while its module loads.
const std::wstring g_translatedAtLoad =
    TranslatorManager::Get()->Translate(L"ZuSectionBarEditor", L" 含起点\n%1");

TEST(TranslatorManager, GivesEveryTextBackWhileLoading)
{
    // The text was translated during static initialisation, before a test ran, so the manager has
    // to work that early. Leading space, line break and %1 must survive.
    EXPECT_EQ(g_translatedAtLoad, L" 含起点\n%1");
}

TEST(Document, KeepsTheFirstElementOfAnId)
{
    Document document;
    IElement* first = document.AddElement(std::make_unique<Element>(&document, ElementId(1), 25));
    EXPECT_TRUE(first);
    // A taken id is refused with null and the stored element stays: the category below is still
    // 25, not 26.
    EXPECT_FALSE(document.AddElement(std::make_unique<Element>(&document, ElementId(1), 26)));
    // A default ElementId is invalid and can't be stored, nor found further down.
    EXPECT_FALSE(document.AddElement(std::make_unique<Element>(&document, ElementId())));
    EXPECT_FALSE(document.AddElement(nullptr));
    EXPECT_EQ(document.GetElement(ElementId(1)), first);
    EXPECT_EQ(first->GetCategory(), 25);

    document.RemoveElement(ElementId(1));
    EXPECT_FALSE(document.GetElement(ElementId(1)));
    EXPECT_FALSE(document.GetElement(ElementId()));
}

TEST(Document, TakesItsAttachmentsAlong)
{
    const UniIdentity key = UniIdentity::Create();
    std::weak_ptr<int> attached;
    {
        Document document, other;
        EXPECT_NE(document.GetIdentity(), other.GetIdentity());
        const auto data = std::make_shared<int>(1);
        // Watches the data without owning it. At the end of the block the local pointer goes
        // first, so the data expires only if the document releases its copy as well.
        attached = data;
        document.Attachment(key) = data;
        EXPECT_EQ(document.Attachment(key), data);
        EXPECT_FALSE(other.Attachment(key));
    }
    EXPECT_TRUE(attached.expired());
}

TEST(Document, IsNoLongerCurrentOnceDestroyed)
{
    Document kept;
    {
        Document document;
        UiDocumentViewUtils::SetCurrentDocument(&document);
    }
    EXPECT_FALSE(UiDocumentViewUtils::GetCurrentDocument());
    {
        Document document;
        // Here the document destroyed is not the current one, so its end must leave the current
        // one alone.
        UiDocumentViewUtils::SetCurrentDocument(&kept);
    }
    EXPECT_EQ(UiDocumentViewUtils::GetCurrentDocument(), &kept);
    UiDocumentViewUtils::SetCurrentDocument(nullptr);
}

TEST(Element, HasAnOutlineOnlyAsAFamilyInstance)
{
    Family family(nullptr, ElementId(7));
    FamilyInstance instance(nullptr, ElementId(8), 25);
    instance.SetFamily(&family);
    Element plain(nullptr, ElementId(9));

    IElement* element = &instance;
    // Code that holds an IElement finds out by this cast whether it is an instance; for a plain
    // Element the cast gives null.
    const auto* type = dynamic_cast<IInstanceType*>(element);
    ASSERT_TRUE(type);
    EXPECT_EQ(type->GetFamily()->GetElementId(), ElementId(7));
    element = &plain;
    EXPECT_FALSE(dynamic_cast<IInstanceType*>(element));
}

TEST(ElementParameters, AnswerNeutrallyForAnotherKind)
{
    const UniIdentity text("text"), number("number"), id("id"), invalid("invalid");
    ElementParameters parameters;
    parameters.Set(text, L"140=2");
    parameters.Set(number, 1);
    // A second Set under the same name replaces the value, so 3 is read below.
    parameters.Set(number, 3);
    parameters.Set(id, ElementId(5));
    parameters.SetInvalid(invalid);

    const Document document;
    const auto* library = IParameterDefinitionLibrary::Get(&document);
    const auto get = [&](const UniIdentity& name) {
        return parameters.GetParameter(library->GetDefinition(name));
    };
    EXPECT_EQ(get(text)->AsString(), L"140=2");
    // Values are not converted between kinds: the text starts with 140, yet as a number it gives
    // 0.
    EXPECT_EQ(get(text)->AsInt(), 0);
    EXPECT_EQ(get(number)->AsInt(), 3);
    EXPECT_EQ(get(number)->AsString(), L"");
    EXPECT_FALSE(get(number)->AsElementId().IsValid());
    EXPECT_EQ(get(id)->AsElementId(), ElementId(5));
    EXPECT_TRUE(get(id)->IsValidParameter());
    // A parameter set as invalid is still found and says so itself, while one never set gives
    // null.
    EXPECT_FALSE(get(invalid)->IsValidParameter());
    EXPECT_FALSE(get(UniIdentity("never set")));
    EXPECT_FALSE(get(UniIdentity()));
    EXPECT_FALSE(IParameterDefinitionLibrary::Get(nullptr));
}

TEST(UserTransaction, RunsOnceForEachDocument)
{
    Document document, other;
    auto transaction = IUserTransaction::Create(&document, L"first");
    ASSERT_TRUE(transaction);
    EXPECT_TRUE(IUserTransaction::IsInUserTransaction(&document));
    EXPECT_FALSE(IUserTransaction::IsInUserTransaction(&other));
    // A document has at most one open transaction; a second is refused with null until the first
    // has ended.
    EXPECT_FALSE(IUserTransaction::Create(&document, L"second"));

    EXPECT_TRUE(transaction->Commit());
    EXPECT_FALSE(IUserTransaction::IsInUserTransaction(&document));
    const auto next = IUserTransaction::Create(&document, L"next");
    // The old transaction is finished, and committing it again must fail without touching the one
    // now open.
    EXPECT_FALSE(transaction->Commit());
    transaction.reset();
    EXPECT_TRUE(IUserTransaction::IsInUserTransaction(&document)) << "the old one must not end the next";

    EXPECT_FALSE(IUserTransaction::Create(nullptr, L""));
    EXPECT_FALSE(IUserTransaction::IsInUserTransaction(nullptr));
}

TEST(UserTransaction, EndsWhenAbandonedAndMayOutliveItsDocument)
{
    auto document = std::make_unique<Document>();
    // The returned pointer is dropped at the end of this statement, which ends the transaction
    // without a commit.
    IUserTransaction::Create(document.get(), L"abandoned");
    EXPECT_FALSE(IUserTransaction::IsInUserTransaction(document.get()));
    const auto transaction = IUserTransaction::Create(document.get(), L"outlives");
    document.reset();
    // The document is gone by now, so Commit must not reach into it.
    EXPECT_TRUE(transaction->Commit());
}

TEST(Selection, GivesNullForWhatIsNoElement)
{
    ISelection::Set({ElementId(4), ElementId()});
    const ISelection* selection = ISelection::Get();
    // The invalid id counts as well, so index 1 is in range but has no object; 2 and -1 are out of
    // range.
    EXPECT_EQ(selection->GetCount(), 2);
    EXPECT_EQ(selection->GetObject(0)->id, ElementId(4));
    for (const int index : {1, 2, -1})
        EXPECT_FALSE(selection->GetObject(index)) << index;
    ISelection::Set({});
    // The pointer fetched before the change sees the emptied selection, so it is no snapshot.
    EXPECT_EQ(selection->GetCount(), 0);
}

} // namespace
