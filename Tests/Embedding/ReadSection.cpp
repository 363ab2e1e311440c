// Reads and builds sections without a window and without a current document.

#include "Application/ZuSBEAppService.h"
#include "DomainModel/EntityObjects/ZuSBELineBarEO.h"
#include "DomainModel/EntityObjects/ZuSBEPointBarEO.h"
#include "DomainModel/EntityObjects/ZuSBESectionBarEO.h"
#include "DomainModel/InputObject/ZuSBEDetailBarInfoInputModel.h"
#include "DomainModel/InputObject/ZuSBEInputModelFactory.h"
#include "DomainModel/Services/ZuSBEService.h"
#include "DomainModel/ZuSBECommonData/ZuRebarSettingData.h"
#include "Members.h"
#include "Rebar/IZuSectionBarModel.h"

#include <QGuiApplication>

namespace {

// Gives the column a stored section with a single bar, which readSection then has to find again.
// The records are made by hand, so reading is tried without anything that the editor has written
// itself.
void storeCornerBar(const pelk::IElement& column)
{
    auto bar = std::make_shared<zu::IZuSectionPointBar>();
    bar->id = 1;
    bar->description = L"1C25";
    // The place is measured from the middle of the 400 by 600 outline: 200 - 37.5 = 162.5 to the
    // right and 300 - 37.5 = 262.5 down.
    bar->points = {std::make_shared<zu::IZuSectionAssistPoint>(
        zu::IZuSectionAssistPoint{L"Z0", L"G0|G1|I0", {162.5, -262.5}})};
    auto data = std::make_shared<zu::IZuSectionBarData>();
    data->pointBars = {bar};
    data->nextBarId = 2;
    auto model = std::make_shared<zu::IZuSectionBarModel>();
    model->barData = data;
    zu::IZuSectionBarModel::Set(column.GetDocument(), column.GetElementId(), model);
}

void readSection(pelk::IElement* column)
{
    ZuSBEAppService reader;
    reader.syncSectionBarData(column);
    const auto& bars = reader.getSectionBarEO()->getPointBars();
    expect(bars.size() == 1 && bars.front()->getSBEBarInfo(), "the stored bar is read");
    expect(bars.front()->getSBEBarInfo()->getAsString() == "1C25", "it has its text");
    expect(bars.front()->getPoint(0) == hxr::CVec2<double>(162.5, -262.5), "it has its place");
}

void buildSection(pelk::IElement* column)
{
    ZuSBEAppService maker;
    maker.loadSBEModel(column, std::make_unique<ZuRebarSettingData>(column));
    ZuSBEDetailBarInfoInputModel input;
    // The cast fills just the base part of the input from the column; the fields set below belong
    // on top of it and would be missing otherwise.
    static_cast<ZuSBEAllPointBarInputModel&>(input) = *ZuSBEInputModelFactory::createInputModel(column);
    input.getSectionInfo().type = SectionRectangle;
    input.m_strAllVertBarInfo = "12C25";
    input.m_hoopBarDTO.general = "C10@100(4*4)";
    ZuSBESectionBarEO* built = nullptr;
    expect(ZuSBEService::createSBEEntityObject(maker.getSBEContext(), maker.getBarBuilder(), &input, &built),
           "a section is built");
    // The service hands the section out as a raw pointer, and from here it is deleted at the end
    // of the function. It is null if nothing was built, so each check below asks for it first.
    const std::unique_ptr<ZuSBESectionBarEO> section(built);
    expect(section && section->getPointBars().size() == 12, "it has its bars");
    expect(section && section->getLineBars().size() == 3, "it has the hoops of four limbs");
    expect(section && !section->getLineBars().front()->getStartHookLines().empty(), "the hoop has hooks");
}

} // namespace

int main(int argc, char** argv)
{
    // Must come before the application object, which chooses its platform plugin when it is
    // constructed.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QGuiApplication application(argc, argv);
    pelk::Document document;
    pelk::IElement* column =
        addMember(document, 10, Elment_Column, hxr::CPolygon({{0, 0}, {400, 0}, {400, 600}, {0, 600}}));
    // The bar has to be stored before readSection runs; buildSection works with a service of its
    // own.
    storeCornerBar(*column);
    readSection(column);
    buildSection(column);
    return g_failures;
}
