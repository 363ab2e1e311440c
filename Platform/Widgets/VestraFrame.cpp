#include "Widgets/VestraFrame.h"

#include "Widgets/DialogGate.h"

VestraFrame::VestraFrame(QWidget* parent) : QDialog(parent) {}

void VestraFrame::setWindowFlags(Qt::WindowFlags flags)
{
    QDialog::setWindowFlags(flags | Qt::Dialog);
}

int VestraFrame::exec()
{
    setResult(Rejected); // of the last time; a responder may click a button and return the new one

    tqv::ShownDialog dialog;
    dialog.text = windowTitle();
    dialog.parent = parentWidget();
    dialog.dialog = this;
    const int answer = tqv::askThroughGate(dialog, Rejected, [this] { return QDialog::exec(); });
    if (dialog.dialog) // nobody deleted it meanwhile
        setResult(answer);
    return answer;
}
