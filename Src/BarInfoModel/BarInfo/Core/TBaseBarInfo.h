// The text protocol of the bar notation. Each way to describe bars ("4C25", "A8@200", "2B20+2C20") is a class
// below this one: it reads a text or refuses it with a message for the user, and writes it back in normal form.
// A refused text leaves the object as it was.
//
// A further grammar for one bar set is a short class:
//   - Derive from the class whose text yours extends and override parseStringWithVersion. It gets a trimmed
//     text that is not empty. Cut your own part off (BarInfoParse.h), hand the rest to the base, check the
//     numbers against their limits (BarInfoLimits.h). To refuse, raiseError with a message of
//     BarNotationTexts.h: nothing needs to be put back.
//   - Override toString: the base's text with your part behind it. It must read back as the same description.
//   - Override getDefaultCount or getMaxLength where they differ.
// A further list is one line: see TBarInfosOf.h and TBarInfosListOf.h.
// The bar builders say which member uses which grammar.

#pragma once

#include "BarInfoModel/BarInfo/Core/IBaseBarInfo.h"

#include <QStringView>

class QIODevice;

class TBaseBarInfo : public virtual IBaseBarInfo
{
public:
    virtual void parseString(QStringView text, int version); // throws ZuBarInfoParseError
    virtual double getMaxDiameter() const = 0;
    virtual double getMinDiameter() const = 0;
    virtual QString getAsString() const { return toString(); } // the text that is stored

    // For typed and stored texts: old grade symbols become grade letters, then the text is parsed.
    void setAsString(const QString& text);

    void saveToStream(QIODevice* device) const;
    bool loadFromStream(QIODevice* device);        // false, and empty, on any error
    void loadFromStreamOrThrow(QIODevice* device); // empty on any error

    // "3$$$4C25" is "4C25" of grammar version 3. A text without the mark has version 1.
    static int takeVersionPrefix(QString& text);
    static QString replaceLegacyLevelCodes(const QString& text); // "4ΦC 25" becomes "4C25"

    // Called after a parse that changed the text.
    using ChangeCallback = void (*)(TBaseBarInfo* info);
    void setOnChanged(ChangeCallback callback) { m_onChanged = callback; }
    void setNotifyEnabled(bool enabled) { m_notifyEnabled = enabled; }

protected:
    virtual int getMaxLength() const { return 255; }
    virtual void parseStringWithVersion(QStringView text, int version) = 0;
    virtual void parseEmptyText() { makeEmpty(); } // no description is a valid one
    virtual void makeEmpty() = 0;

    // True where the normal form can be longer than the typed text. It must then keep the length limit too,
    // or it could not be read back.
    virtual bool canGrowWhenWritten() const { return false; }
    QString textWithVersion() const; // "3$$$6C25 2/4"
    void notifyChanged();

    static constexpr int kGrammarVersion = 3;

private:
    void checkWrittenLength() const;
    void restore(const QString& text);

    ChangeCallback m_onChanged = nullptr;
    bool m_notifyEnabled = true;
};
