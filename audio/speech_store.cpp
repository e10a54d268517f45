/*
 * Turns a text into SSML, names a sound file after it and the locale, and brings that file from a
 * store on the net into the writable folder. A load goes through fetch(), which finds the store,
 * to get(); if the store answers without the file, speak() has it made and get() asks once more.
 * loaded_ holds what came in this run, and silent_ remembers that the net failed, which decides
 * whether the next impatient load waits or is answered from disk.
 */
#include "audio/speech_store.h"

#include "engine/services/digest.h"
#include "engine/services/http.h"
#include "foundation/app_link.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

static constexpr int kConnectSeconds = 5;

static bool isMarked(const std::string& text)
{
    return text.find("<speak>") != std::string::npos;
}

static std::string getFolder()
{
    return Files::getInstance()->getWritablePath() + "tts/";
}

SpeechStore* SpeechStore::getInstance()
{
    static SpeechStore store;
    return &store;
}

static std::string mark(std::string text)
{
    if (isMarked(text)) return text;
    // The ampersand goes first; later it would also escape those that the other two entities bring
    // in.
    for (auto [sign, entity] : {std::pair{"&", "&amp;"}, {"<", "&lt;"}, {">", "&gt;"}})
        VeskUtil::replaceAll(text, sign, entity);
    return "<speak>" + text + "</speak>";
}

// The server names the files the same way; a plain text's would be the same in all languages.
SpeechStore::Speech::Speech(const std::string& text)
    : text(mark(text)), key(LanguageManager::getInstance()->getCurrentLocale() + "_" + this->text),
      file(md5(key) + ".mp3")
{
}

std::string SpeechStore::getPath(const std::string& text) const
{
    return getFolder() + Speech(text).file;
}

bool SpeechStore::isLoaded(const std::string& text) const
{
    // The key alone isn't enough, as the file may have been deleted since.
    return loaded_.contains(Speech(text).key) && Files::getInstance()->exists(getPath(text));
}

void SpeechStore::forget(const std::string& text)
{
    // Only the key goes. The next load fetches again and writes over the file, which still counts
    // if that fetch fails.
    loaded_.erase(Speech(text).key);
}

// Later rows come first.
std::string SpeechStore::tune(const std::string& text)
{
    if (isMarked(text)) return text;
    if (replacements_.empty()) replacements_ = VeskUtil::readCSV(Files::getInstance()->getString("data/tts.csv"));
    std::string tuned = text, language = LanguageManager::getInstance()->getAppLanguageCode();
    // The rows work on the same string in turn, so an earlier row also sees what a later one has
    // put in.
    for (auto row = replacements_.rbegin(); row != replacements_.rend(); ++row)
        if (row->size() >= 3 && row->front() == language) VeskUtil::replaceAll(tuned, (*row)[1], (*row)[2]);
    return tuned;
}

// --- Loading

void SpeechStore::load(const std::string& text, bool isPatient, std::function<void(bool)> done)
{
    Speech speech(text);
    // The path is fixed now, because the locale may have changed when the answer comes.
    auto report = [file = getPath(text), done = std::move(done)](bool loaded) {
        done(loaded || Files::getInstance()->exists(file));
    };
    bool loaded = isLoaded(text);
    if (!loaded && (isPatient || !silent_)) return fetch(speech, report);
    Director::getInstance()->getScheduler()->performOnMainThread([report, loaded] { report(loaded); });
    // The impatient caller's answer is already queued. One fetch at a time goes on behind it to
    // find out whether the net is back; get() then clears silent_.
    if (loaded || std::exchange(retrying_, true)) return;
    fetch(speech, [this](bool) { retrying_ = false; });
}

void SpeechStore::fetch(const Speech& speech, std::function<void(bool)> done)
{
    AppLink::findSpeechStore([this, speech, done = std::move(done)](const std::string& store) {
        if (!store.empty()) return get(speech, store, true, done);
        silent_ = true;
        done(false);
    });
}

void SpeechStore::get(const Speech& speech, const std::string& store, bool canBeSpoken, std::function<void(bool)> done)
{
    HttpRequest* request = HttpRequest::create();
    request->url = store + speech.file;
    request->onResponse = [=, this](HttpRequest*, const HttpResponse& response) {
        constexpr int kFound = 200;
        if (!response.succeeded) silent_ = true;
        // speak() comes back here with canBeSpoken false, so one load has a text spoken at most
        // once and can't go round in circles.
        if (response.succeeded && response.status != kFound && canBeSpoken) return speak(speech, store, done);
        Files* files = Files::getInstance();
        bool loaded = response.status == kFound && files->createDirectory(getFolder()) &&
                      files->writeString(response.body, getFolder() + speech.file);
        if (loaded) {
            loaded_.insert(speech.key);
            silent_ = false;
        }
        done(loaded);
    };
    HttpClient::getInstance()->setConnectTimeout(kConnectSeconds);
    HttpClient::getInstance()->sendImmediately(request);
}

void SpeechStore::speak(const Speech& speech, const std::string& store, std::function<void(bool)> done)
{
    AppLink::speakIntoStore(speech.text, store, [=, this](bool spoken) {
        if (spoken)
            get(speech, store, false, done);
        else
            done(false);
    });
}
