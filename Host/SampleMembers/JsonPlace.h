// One value of a sample file with its place, for complaints such as "lineBars[0].text: missing".
// The first complaint of a file is kept. What cannot be read has a neutral value, so readers just go on.

#pragma once

#include <QJsonValue>
#include <QString>
#include <initializer_list>
#include <vector>

inline constexpr int kLargestCoordinate = 1000000; // a kilometre: rows along more would take ages to lay out

class JsonPlace
{
public:
    JsonPlace(const QJsonValue& value, const QString& path, QString& complaint);

    bool exists() const { return !m_value.isUndefined(); }
    bool is(const char* text) const { return m_value.toString() == text; }
    bool isObject() const { return m_value.isObject(); }
    void refuse(const QString& what) const;

    // False, and refused, unless this is an object with these keys only: "id* text* along".
    // Those with a star must be there.
    bool hasKeys(const char* keys) const;
    JsonPlace at(const QString& key) const;

    std::vector<JsonPlace> list() const;
    std::vector<JsonPlace> list(int least, int most) const;     // empty when refused
    std::vector<double> coordinates(int least, int most) const; // or lengths; never fewer than the least

    // A value that may be left out reads as the default.
    QString text(const QString& absent = {}) const;
    bool flag(bool absent = false) const;
    double number() const;
    int wholeNumber(int least, int most, int absent = 0) const;
    int oneOf(std::initializer_list<int> allowed) const;

private:
    QJsonValue m_value;
    QString m_path;
    QString* m_complaint;
};
