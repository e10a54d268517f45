/*
 * Keeps one set of font files for the whole process and picks from it anew at each call, so
 * switching the option changes later calls but not a name already handed out. The files start
 * empty and have to be set before the getters are used; the number font alone has a built-in file.
 */
#pragma once

#include <string>

namespace HalvoGameCommon
{

// The font files for kit games, in the running language and by the child's dyslexic option.
class HalvoFontManager
{
public:
    static HalvoFontManager* getInstance();

    std::string getHalvoRegularFont() const { return choose(regular_, dyslexicRegular_); }
    std::string getHalvoBoldFont() const { return choose(bold_, dyslexicBold_); }
    std::string getHalvoRoundedNumberFont() const; // for digits
    // Gives its file whatever the option says.
    std::string getHalvoDyslexicRegularFont() const { return dyslexicRegular_; }
    std::string getHalvoDyslexicBoldFont() const { return dyslexicBold_; }

    void setDyslexic(bool on) { dyslexic_ = on; }
    bool isDyslexic() const { return dyslexic_; }
    void setHalvoRegularFont(const std::string& file) { regular_ = file; }
    void setHalvoBoldFont(const std::string& file) { bold_ = file; }
    void setHalvoDyslexicRegularFont(const std::string& file) { dyslexicRegular_ = file; }
    void setHalvoDyslexicBoldFont(const std::string& file) { dyslexicBold_ = file; }

private:
    HalvoFontManager() = default;
    std::string choose(const std::string& usual, const std::string& dyslexic) const;

    bool dyslexic_ = false;
    std::string regular_, bold_, dyslexicRegular_, dyslexicBold_;
};

} // namespace HalvoGameCommon
