/*
 * Runs the entry of one number: each change of the text is trimmed and mirrored in the box's
 * label, and the confirm key or a dismissal has it compared with the answer. A right number ends
 * in onRight; a wrong one shakes the box and then either opens the pad again or closes it. One
 * flag remembers that the current entry has already counted as a miss.
 */
#include "games/stage/common/answer_pad.h"

#include "gamekit/simple_util.h"
#include "games/stage/common/stage_effects.h"

namespace HalvoGameCommon::StageKit
{

std::string limitDigits(const std::string& entry, size_t digits)
{
    // With two digits allowed, "12" followed by a 3 arrives as "123" and leaves "3".
    return entry.size() > digits ? entry.substr(entry.size() - 1) : entry;
}

AnswerPad* AnswerPad::create(Size area, Setup setup)
{
    auto* pad = make<AnswerPad>();
    pad->setContentSize(area);
    pad->setMargin(0);
    pad->setup_ = setup;
    pad->_onTextChanged = [pad](const std::string& entry) { return pad->filter(entry); };
    pad->_onConfirm = [pad](const std::string& entry) { pad->judge(entry, [pad, entry] { pad->open(entry); }); };
    pad->_onDismiss = [pad](const std::string& entry) {
        // An entry already found wrong is not judged again here, so confirming it and then
        // touching beside the pad costs one miss, not two.
        if (entry.empty() || pad->isJudged_) return pad->close();
        pad->judge(entry, [pad] { pad->close(); });
    };
    return pad;
}

void AnswerPad::open(const std::string& entry)
{
    _text = entry;
    // The box may sit under another parent with its own scale, so its rectangle is taken through
    // world space into the pad's.
    Affine toPad = getNodeToWorldTransform().inverse() * setup_.box->getNodeToWorldTransform();
    Rect target = toPad.bounds({{}, setup_.box->getContentSize()});
    target.origin += setup_.shift;
    show(target, {{}, getContentSize()}, setup_.direction);
    if (onOpened) onOpened();
}

std::string AnswerPad::filter(const std::string& entry)
{
    isJudged_ = false;
    std::string kept = limitDigits(entry, std::to_string(setup_.answer).size());
    setup_.label->setString(kept.empty() ? "?" : kept);
    // Handing back "?" instead of an empty text gets a dismissal past the check for emptiness, so
    // that it is judged.
    return kept.empty() && setup_.erasedIsZero ? "?" : kept;
}

void AnswerPad::judge(const std::string& entry, std::function<void()> retry)
{
    // onRight and onMiss are called without a check and must be set before the pad is used;
    // onOpened and onClosed may stay empty.
    if (SimpleUtil::stoi(entry) == setup_.answer) return onRight();
    isJudged_ = true;
    onMiss();
    setup_.box->runAction(act::sequence({shakeSideways(10), act::call(std::move(retry))}));
}

void AnswerPad::close()
{
    setup_.label->setString("?");
    if (onClosed) onClosed();
}

} // namespace HalvoGameCommon::StageKit
