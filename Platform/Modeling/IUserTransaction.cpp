#include "Modeling/IUserTransaction.h"

#include "Modeling/IDocument.h"

namespace pelk {

namespace {

// Whether a transaction runs. The flag hangs on its document, and the transaction shares it, so that either of
// them may go first.
std::shared_ptr<bool> runningFlag(const IDocument& document)
{
    static const auto* key = new UniIdentity("pelk::IUserTransaction");
    std::shared_ptr<void>& flag = document.Attachment(*key);
    if (!flag)
        flag = std::make_shared<bool>(false);
    return std::static_pointer_cast<bool>(flag);
}

class UserTransaction : public IUserTransaction
{
public:
    explicit UserTransaction(std::shared_ptr<bool> running) : m_running(std::move(running))
    {
        *m_running = true;
    }
    ~UserTransaction() override { UserTransaction::Commit(); }

    bool Commit() override
    {
        if (!m_running)
            return false;
        *m_running = false;
        m_running.reset();
        return true;
    }

private:
    std::shared_ptr<bool> m_running; // null once it has ended
};

} // namespace

bool IUserTransaction::IsInUserTransaction(const IDocument* document)
{
    return document && *runningFlag(*document);
}

OwnerPtr<IUserTransaction> IUserTransaction::Create(IDocument* document, const std::wstring&)
{
    if (!document || IsInUserTransaction(document))
        return nullptr;
    return std::make_unique<UserTransaction>(runningFlag(*document));
}

} // namespace pelk
