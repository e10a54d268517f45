/*
 * Lays out samples of labels, buttons and switches, many of them in a row of states such as
 * normal, selected and disabled. The captions come from getWords() in the current language, and
 * range from very short to too long for their place, to show how a widget copes. Callbacks write
 * into a report label at the bottom of the stage, so a tap can be seen to arrive. Rows and columns
 * come from stepping x and y through loops, and later blocks rely on where these ended or were
 * reset.
 */
#include "engine/engine.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/buttons/vesk_push_button_v2.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/text/halvo_game_label.h"
#include "tools/sampler/pages.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/buttons/vesk_switch_button.h"
#include "ui/buttons/vesk_toggle.h"
#include "ui/palette.h"
#include "ui/pie_progress_view.h"
#include "ui/rounded_rect.h"
#include "ui/speech/vesk_speech_button_v2.h"
#include "ui/text/vesk_label.h"
#include "ui/text/vesk_label_v2.h"
#include "ui/text/vesk_ui_text.h"

static constexpr Color kYellow{255, 217, 47}, kPale{230, 244, 250};

namespace
{

// One set of sample texts for a language. marked must hold two passages in braces, because
// showLabels asks for the areas of highlights 0 and 1.
struct Words {
    std::string shortest, usual, tooLong, sentence, marked;
};

// The language is looked up on each call, while the sets are built once. Whatever is not Chinese,
// Japanese or Korean gets English.
const Words& getWords()
{
    static const Words chinese{"好", "开始游戏", "请家长帮忙输入出生年份和月份再继续",
                               "小熊有12个苹果，送给朋友5个。现在还剩几个苹果呢？想一想，再选出正确的答案！",
                               "点击继续，表示你同意{服务条款}和{隐私政策}。"};
    static const Words japanese{"はい", "ゲームを始める", "保護者の方にお誕生日を入力してもらってください",
                                "くまさんはりんごを12個もっています。友だちに5個あげました。のこりは何個でしょう？",
                                "続けると、{利用規約}と{プライバシーポリシー}に同意したことになります。"};
    static const Words korean{"네", "게임 시작", "부모님께 생년월일을 입력해 달라고 부탁하세요",
                              "곰이 사과 12개를 가지고 있어요. 친구에게 5개를 주었어요. 남은 사과는 몇 개일까요?",
                              "계속하면 {이용 약관} 및 {개인정보 처리방침}에 동의하는 것입니다."};
    static const Words english{"OK", "Start game", "Please ask a grown-up to enter your date of birth",
                               "The bear has 12 apples. It gives 5 of them to a friend. How many apples are left?",
                               "By going on you agree to the {Terms of Service} and the {Privacy Policy}."};
    const auto* language = LanguageManager::getInstance();
    return language->isZh() ? chinese : language->isJa() ? japanese : language->isKo() ? korean : english;
}

std::string getBold()
{
    return VeskFontManager::getInstance()->getVeskFontName();
}
std::string getRegular()
{
    return VeskFontManager::getInstance()->getVeskRegularFontName();
}

// A box to see what lies within it.
Node* addBox(Node* stage, Rect place)
{
    auto* box = ColorLayer::create(kPale, place.size);
    box->setPosition(place.origin);
    stage->addChild(box);
    return box;
}

// Centres the node, so text that is too big sticks out equally on opposite sides of the box.
void placeIn(Node* box, Node* node)
{
    node->setAnchorPoint({0.5f, 0.5f});
    node->setPosition(Vec2(box->getContentSize()) / 2);
    box->addChild(node);
}

// Leaves the anchor alone, so what place refers to depends on the anchor the node already has. It
// returns the node with its own type, which lets callers go on configuring it in the same
// statement.
template <class T>
T* put(Node* stage, T* node, Vec2 place)
{
    node->setPosition(place);
    stage->addChild(node);
    return node;
}

// What the buttons of a page report to.
Label* addReport(Node* stage)
{
    Label* report = VeskLabel::createLabel("-", 50, {}, getBold(), palette::blue);
    report->setName("report");
    return put(stage, report, {stage->getContentSize().width / 2, 40});
}

} // namespace

void showLabels(Node* stage)
{
    const Words& words = getWords();
    std::string font = getBold();
    float x = 60, y = 1280;
    // Shows the same samples in a column 500 wide and then in one 300 wide, at x = 60 and x = 600.
    // The four single lines start at y = 1280 and go down by 110, which leaves y = 840 for the two
    // blocks below.
    for (float width : {500.f, 300.f}) {
        Size line(width, 90);
        // The casts give the list one element type, since the factories belong to different label
        // classes. All four hold the same text, size and colour in the same box, so the way each
        // deals with the excess width can be compared.
        for (Label* label :
             {static_cast<Label*>(VeskLabel::createLabelToFitWidth(words.tooLong, 56, line, font, palette::ink)),
              static_cast<Label*>(VeskLabel::createLabelTrucateTail(words.tooLong, 56, line, font, palette::ink)),
              static_cast<Label*>(HalvoGameCommon::HalvoGameLabel::create(words.tooLong, 56, font, palette::ink, line)),
              static_cast<Label*>(
                  HalvoGameCommon::HalvoGameLabel::create(words.tooLong, 56, font, palette::ink, line,
                                                          {Align::left, VerticalAlign::center, false, true, 0.8f}))}) {
            placeIn(addBox(stage, {{x, y}, line}), label);
            y -= 110;
        }
        Size block(width, 260);
        // With y = 840 this box covers 670 to 930, and the next one 190 to 650, so gaps of 20
        // remain between them and below the last line at 950.
        placeIn(addBox(stage, {{x, y - 170}, block}),
                HalvoGameCommon::HalvoGameLabel::create(words.sentence, 56, font, palette::ink, block,
                                                        {Align::left, VerticalAlign::center, true, false, 0.8f}));
        placeIn(addBox(stage, {{x, y - 650}, {width, 460}}),
                VeskLabel::createLabelMultiline(words.sentence, 44, {width, 0}, font, palette::ink));
        x += width + 40;
        // Back to the top for the narrower column.
        y = 1280;
    }

    x = 980;
    y = 1370;
    // Runs through the alignments 0, 1 and 2. The last one gets a width of 420 in place of 960,
    // which forces more line breaks, and the middle one leaves out the sentence.
    for (int alignment = 0; alignment < 3; ++alignment) {
        VeskLabelV2::Property property;
        property.fontSize = 50;
        property.textColor = palette::ink;
        property.highlightColor = palette::blue;
        property.highlightFontName = font;
        property.underlineHighlight = true;
        property.lineSpacing = 1.5f;
        property.alignment = alignment;
        // Only the width is set; the height is read from the label after drawing.
        property.size = {alignment == 2 ? 420.f : 960.f, 0};
        auto* label = VeskLabelV2::create();
        label->drawWithProperty(alignment == 1 ? words.marked : words.marked + "\n" + words.sentence, property);
        float height = label->getContentSize().height;
        // y is the upper edge here, while a box is placed by its lower one, hence y - height. The
        // label must be drawn first because its height decides both the box and where the next
        // sample begins.
        auto* box = addBox(stage, {{x, y - height}, {property.size.width, height}});
        box->addChild(label);
        y -= height + 50;
        for (int i = 0; i < 2; ++i) {
            // Lays a faint shade over each highlighted passage to show the area the label reports
            // for it. The shade is a child of the label, so the area is taken in the label's own
            // coordinates.
            Rect area = label->getHLArea(i);
            auto* shade = ColorLayer::create({23, 163, 232, 40}, area.size);
            shade->setPosition(area.origin);
            label->addChild(shade);
        }
    }

    auto* two = VeskLabel::createLabel("3 + {4} = {7}", 70, {}, "fonts/OpenSans-Bold.ttf", palette::ink);
    // The braces in the text mark the parts meant for the second colour.
    two->set2Color(palette::ink, palette::blue, true);
    put(stage, two, {1720, 380});
    auto* numerals = VeskLabel::createLabel("12 345", 90, {}, "fonts/halvoroundednumber.ttf", palette::ink);
    numerals->drawUnderline();
    put(stage, numerals, {1720, 240});
    auto* price = VeskLabel::createLabel("₩ 9,900", 60, {}, font, palette::ink);
    put(stage, price, {1720, 120});
}

void showPushButtons(Node* stage)
{
    const Words& words = getWords();
    Label* report = addReport(stage);
    // Shared by the callbacks below. It copies the label pointer, since it is called after this
    // function has returned.
    auto tapped = [report](const std::string& title) { report->setString(title); };

    VeskPushButton::Property property;
    property.fontName = getBold();
    property.fontColor = palette::ink;
    property.activeFontColor = palette::blue;
    property.disabledFontColor = {180, 178, 174};
    property.pressDepth = 10;
    property.normalImage = "ui/button6_normal.png";
    property.activeImage = "ui/button6_active.png";
    property.disabledImage = "ui/button6_disable.png";
    float y = 1250;
    // Three rows, one for each length of title, by three columns of states: normal, active,
    // disabled. Columns stand at x = 340, 960 and 1580, rows at y = 1250, 1050 and 850.
    for (const std::string& title : {words.shortest, words.usual, words.tooLong}) {
        float x = 340;
        for (int state = 0; state < 3; ++state) {
            auto* button = put(stage, VeskPushButton::create(), {x, y});
            // Drawn first, then switched to its state, so the state is applied to a button that
            // already has its images and title.
            button->drawWithProperty(title, property, tapped);
            if (state == 1) button->setActive(true);
            if (state == 2) button->setEnable(false);
            x += 620;
        }
        y -= 200;
    }

    // Set only now, so the nine buttons above were drawn without a preferred size. The colours and
    // images carry over to the wide button.
    property.preferredWidth = 900;
    property.preferredHeight = 240;
    auto* wide = put(stage, VeskPushButton::create(), {500, 620});
    wide->drawWithProperty(words.usual, property, tapped);
    auto* icon = Sprite::create("Common/speaker_normal.png");
    icon->setPosition(80, 130);
    wide->addChild(icon, 1, "extension");

    HalvoGameCommon::VeskPushButtonV2::Property kit;
    kit.fontName = getBold();
    kit.normalImage = "ui/button1_normal.png";
    kit.activeImage = "ui/button1_active.png";
    kit.disabledImage = "ui/button1_disable.png";
    kit.preferredWidth = 700;
    auto* second = put(stage, HalvoGameCommon::VeskPushButtonV2::create(), {1450, 620});
    // The longest title meets a preferred width of 700 here, to compare with the grid above.
    second->drawWithProperty(words.tooLong, kit, tapped);

    float x = 340;
    for (int state = 0; state < 3; ++state) {
        auto* button = put(
            stage, VeskShiftButtonCC::create({574, 180}, 10, 14, kYellow, palette::darkInk, palette::ink), {x, 380});
        button->setTitle(state == 0 ? words.tooLong : words.usual);
        // This callback receives no title, so it reports a fixed word. The same goes for the blank
        // button.
        button->addPressedCallback([=] { tapped("shift"); });
        if (state == 1) button->setSelected(true);
        if (state == 2) button->setEnabled(false);
        x += 620;
    }
    auto* blank = put(stage, VeskPushButton::create(), {1700, 120});
    blank->drawWithBlank({300, 100}, [=](const std::string&) { tapped("blank"); });
    // A blank button gets no image or title here, so a box of the same size at its origin makes
    // the touch area visible.
    addBox(blank, {{0, 0}, {300, 100}});
}

void showRoundedButtons(Node* stage)
{
    const Words& words = getWords();
    Label* report = addReport(stage);

    float x = 340;
    // Of the three, the first carries the long title, the second the usual one, and the third a
    // speaker image with its title replaced.
    for (int state = 0; state < 3; ++state) {
        auto* button = put(stage, RoundedButton::create({560, 160}, 50, kYellow, state == 2, true), {x, 1260});
        button->addInner({255, 240, 160});
        button->setTitle(state == 0 ? words.tooLong : words.usual, getBold(), 60, palette::ink);
        // A plain member that holds one handler, so assigning it again would replace this one.
        button->touchUpInsideBlock = [=] { report->setString("rounded"); };
        if (state == 2) {
            button->setImage("Common/speaker_normal.png");
            button->setTitle("", getBold(), 60, palette::ink);
        }

        x += 620;
    }

    x = 340;
    // The same three columns for another button class: long title, selected, disabled. The state
    // is again set after the title.
    for (int state = 0; state < 3; ++state) {
        auto* button = put(stage, VeskButtonCC::createRoundedButton({560, 160}, palette::blue, -1), {x, 1040});
        button->setTitle(state == 0 ? words.tooLong : words.usual, getBold(), 60, Color::white, 30);
        button->addPressedBlock([=] { report->setString("widget"); });
        if (state == 1) button->setSelected(true);
        if (state == 2) button->setEnabled(false);
        x += 620;
    }

    auto* image = put(stage, VeskButtonCC::createImageButton("MyInfo/myinfo_button_normal.png"), {240, 860});
    image->loadTexturePressed("MyInfo/myinfo_button_select.png");
    image->setTitle("11", "fonts/OpenSans-Bold.ttf", 60, palette::ink);
    // The title has a second colour for the highlighted state, next to the separate picture for
    // the pressed one.
    image->setTitleHighlightColor(Color::white);
    auto* text = put(stage, VeskButtonCC::createButton(), {700, 860});
    text->setTitle(words.usual, getRegular(), 50, palette::blue);
    text->drawUnderline();
    auto* lines = put(stage, VeskButtonCC::createRoundedButton({500, 200}, kPale, 40), {1200, 860});
    // Wraps at 440 inside a button 500 wide, which leaves 30 on either side when centred.
    lines->setTitleMultiline(words.tooLong, 44, {440, 0}, getBold(), palette::ink);
    put(stage, VeskSpeechButtonV2::create(), {1600, 860})->setSpeechSentence(words.sentence);

    // Treats 0 to 3 as the values of Corner, so this loop depends on how that enum is numbered.
    // One corner is filled per rectangle. The step of 230 puts them at x = 60, 290, 520 and 750,
    // and the next two samples continue it at 980 and 1210.
    for (int corner = 0; corner < 4; ++corner) {
        auto* rect =
            put(stage, RoundedRect::create({200, 160}, 50, {23, 163, 232, 128}), {60 + float(corner) * 230, 560});
        rect->fillCorner(RoundedRect::Corner(corner));
    }
    put(stage, RoundedRect::create({200, 160}, 0, kYellow), {980, 560});
    auto* clipping = put(stage, RoundedRect::createClippingNode({300, 160}, 60), {1210, 560});
    // Ten stripes of 30 cover the width of 300 exactly, blue on even numbers and yellow on odd
    // ones. As children of the clipping node they are cut to its rounded outline, which shows at
    // the outer stripes.
    for (int i = 0; i < 10; ++i) {
        auto* stripe = ColorLayer::create(i % 2 ? kYellow : palette::blue, {30, 160});
        stripe->setPosition(float(i) * 30, 0);
        clipping->addChild(stripe);
    }
    put(stage, RoundedRect::create({200, 160}, 50, palette::ink)->renderSprite(), {1540, 560});
    put(stage, RoundedRectV2::create({400, 400}, 0, {255, 252, 243}), {1600, 100});

    x = 60;
    // Covers both ends of the range, a very small share and a half. The step of 380 leaves 40
    // between views 340 wide.
    for (float progress : {0.f, 0.07f, 0.5f, 1.f}) {
        put(stage, PieProgressView::create({340, 340}, 44, progress, {230, 228, 224}, palette::blue), {x, 140});
        x += 380;
    }
}

void showSwitches(Node* stage)
{
    const Words& words = getWords();
    Label* report = addReport(stage);

    float y = 1240;
    // One row with everything off at y = 1240, then one with everything on at y = 1020.
    for (bool on : {false, true}) {
        auto* plain =
            put(stage, VeskSwitchButton::create("Menu/menu_ui/toggle-off.png", "Menu/menu_ui/toggle-on.png"), {200, y});
        // Set before the listener is attached, so the initial state cannot show up in the report.
        plain->setSelected(on);
        plain->addEventListener([=](VeskSwitchButton*, VeskSwitchButton::EventType event) {
            report->setString(event == VeskSwitchButton::ON ? "on" : "off");
        });
        auto* titled = put(stage,
                           VeskSwitchButton::create("Menu/menu_ui/myinfo_button_setting_Off.png",
                                                    "Menu/menu_ui/myinfo_button_setting_On.png"),
                           {500, y});
        titled->setTitle("OFF", "ON", 36, {90, 60}, getBold(), Color::white, Color::white);
        // The offsets mirror each other: the first title moves 30 to the right, the second 30 to
        // the left.
        titled->setTitleOffset({30, 0}, {-30, 0});
        titled->setSelected(on);

        VeskToggle::Property property;
        property.offImage = "ui/button3_normal.png";
        property.onImage = "ui/button6_normal.png";
        property.fontName = getBold();
        property.offTitle = words.usual;
        // The two titles differ greatly in length, so toggling shows how the widget copes with the
        // change. The width of a title is limited to 440.
        property.onTitle = words.tooLong;
        property.offFontColor = palette::ink;
        property.offTitleAlignment = 0;
        property.maxTitleWidth = 440;
        auto* toggle = put(stage, VeskToggle::create(), {960, y});
        toggle->drawWithProperty(property, [=](bool now) { report->setString(now ? "toggled on" : "toggled off"); });
        toggle->setStatus(on);

        auto* radio = put(stage, VeskRadio::create(), {1400, y});
        radio->drawWithProperty({"Menu/menu_ui/UserProfile/signin_button_check-off.png",
                                 "Menu/menu_ui/UserProfile/signin_button_check-on.png"},
                                [=](bool) { report->setString("chosen"); });
        radio->setStatus(on);
        y -= 220;
    }

    // Captures by reference, which works because it is called only within this function, and y is
    // then 800, below both rows. The inner callback runs later and therefore copies the report
    // pointer. Taking the base class lets it serve any kind of speaker button.
    auto speak = [&](HalvoGameCommon::SpeakerButtonBase* speaker, float x, bool enabled) {
        put(stage, speaker, {x, y});
        speaker->setVoiceSoundInfo("Sounds/CommonSounds/Quiz_Correct.mp3");
        speaker->setOnSoundFinished([=](bool spoken) { report->setString(spoken ? "spoken" : "silent"); });
        speaker->setEnabled(enabled);
    };
    // The enabled button stands at x = 200 and the disabled one at x = 400, with the same sound
    // and pictures.
    for (bool enabled : {true, false}) {
        const char* images[] = {"Common/speaker_normal.png", "Common/speaker_play.png", "Common/speaker_play.png"};
        speak(HalvoGameCommon::SpeakerButton::create(images[0], images[1], images[2]), enabled ? 200 : 400, enabled);
    }
}
