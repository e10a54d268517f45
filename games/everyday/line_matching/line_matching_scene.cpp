#include "games/everyday/line_matching/line_matching_scene.h"

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "engine/drawing/particles.h"
#include "gamekit/guides/click_hand.h"
#include "gamekit/stagecraft.h"

namespace LineMatching
{

static const AppGame<LineMatchingScene, LineMatchingProblemBank> lineMatching("LineMatching");

static const std::string kFolder = "exp_LineMatching/", kSounds = kFolder + "Sounds/";
static constexpr Color kLawn{132, 178, 92}, kGuide{0, 0, 255, 51};
static constexpr Color kYellowLine{255, 237, 97}, kRedLine{255, 140, 128}, kFinishedLine{79, 135, 61};
static constexpr Vec2 kUp{0, 1}, kDown{0, -1}, kLeft{-1, 0}, kRight{1, 0}, kDotDistance{190, 270};
static constexpr float kHedgeStep = 220, kLowerHedge = 103.5f, kUpperHedge = 1336.5f;
static constexpr float kRowY = 272, kRowStep = 916, kColumnY = 213, kColumnStep = 337;
enum Depth { kDots = 2, kFinishedLines, kLines, kWhiteLine, kStars, kHand };

static void stroke(DrawNode* node, Vec2 from, Vec2 to, Color color, float knob = 25, float width = 20)
{
    node->clear();
    node->drawSegment(from, to, width / 2, color);
    for (Vec2 end : {from, to}) node->drawSolidCircle(end, knob, color);
}

// --- Set-up

bool LineMatchingScene::init()
{
    if (!initScreen("LineMatchingScene")) return false;
    addChild(ColorLayer::create(kLawn, getContentSize()));
    place(this, Sprite::create(kFolder + "meadow.png"), getMiddle(this))->setScale(2);
    for (float x = 0; x < getContentSize().width; x += kHedgeStep)
        for (float y : {kLowerHedge, kUpperHedge})
            place(this, Sprite::create(kFolder + "BackObject.png"), {x, y}, anchor::left)
                ->setFlippedY(y == kUpperHedge);
    board_ = place(this, Node::create(), {});

    listener_ = HalvoGameCommon::Stagecraft::addTouchListener(this);
    listener_->setEnabled(false);
    auto at = [this](Touch* touch) { return convertToNodeSpace(touch->getLocation()); };
    listener_->onTouchBegan = [this, at](Touch* touch) { return !isDrawing_ && takeHold(at(touch)); };
    // Until one draws, each that moves may: a hand that only rests on a box is in nobody's way.
    listener_->onTouchMoved = [this, at](Touch* touch) {
        if (!isDrawing_) {
            finger_ = touch->getId();
            takeHold(convertToNodeSpace(touch->getStartLocation()));
        }
        if (finger_ == touch->getId()) onTouchMoved(at(touch), touch->getDelta());
    };
    auto end = [this, at](Touch* touch, bool isJudged) {
        if (finger_ == touch->getId()) onTouchEnded(at(touch), isJudged);
    };
    listener_->onTouchEnded = [end](Touch* touch) { end(touch, true); };
    listener_->onTouchCancelled = [end](Touch* touch) { end(touch, false); };
    return true;
}

void LineMatchingScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    if (!parameters.isObject()) return;
    isTutorial_ = parameters["IsTutorial"].asBool();
    int boxes = parameters["ObjectCount"].asInt();
    int count = boxes > kInLine ? parameters["ProblemCount"].asInt() / (boxes - kInLine) : 0;
    for (int i = 0; i < count; ++i) {
        const Json::Value& set = parameters["Set_" + std::to_string(i)];
        auto pictures = drawPictures(set, boxes);
        if (!pictures.empty()) sets_.push_back({pictures, set["LineMatchingRandom"].asBool()});
    }
}

void LineMatchingScene::handleStart()
{
    if (!beginWithProblems(sets_.size())) return;
    runAfter(this, 1.5f, [this] {
        for (const char* sound : {"Boom.mp3", "LineBack.mp3", "LineStart.mp3"})
            GameSoundManager::shared()->preloadEffect(kSounds + sound);
        setProblem();
        if (isTutorial_) setTutorial();
    });
}

// --- A set

void LineMatchingScene::setProblem()
{
    responder()->onReady();
    board_->removeAllChildren();
    objects_.clear();
    lines_.clear();
    whiteLine_ = place(board_, DrawNode::create(), {}, {}, kWhiteLine);
    std::vector<int> slots{0, 1, 2, 3};
    while (objects_.size() < sets_[set_].pictures.size()) {
        if (sets_[set_].isShuffled) {
            const std::vector<int> before = slots;
            shuffle(slots);
            if (slots == before) std::ranges::rotate(slots, slots.begin() + 1); // partners don't all stand face to face
        }
        for (int slot : slots) addObject(slot);
    }
    missed_ = false;
    hinted_ = 0;
    endTouch();
}

void LineMatchingScene::addObject(int slot)
{
    const int index = int(objects_.size()), line = index / kInLine;
    GameObject object{
        slot, Sprite::create(kFolder + "Box.png"), Sprite::create(sets_[set_].pictures[size_t(index)]), {}};
    const float room = getContentSize().width, width = object.box->getContentSize().width;
    Vec2 middle;
    std::vector<Vec2> sides;
    if (hasColumns()) {
        middle = {width / 2 + (room - width) / 2 * float(line), kColumnY + kColumnStep * float(slot)};
        if (line > 0) sides.push_back(kLeft);
        if (line < 2) sides.push_back(kRight);
    } else {
        float gap = (room - kInLine * width) / (kInLine + 1);
        middle = {gap + width / 2 + (gap + width) * float(slot), kRowY + kRowStep * float(line)};
        sides.push_back(line == 0 ? kUp : kDown);
    }
    for (Sprite* sprite : {object.box, object.picture}) place(board_, sprite, middle)->setScale(getBoxScale());
    for (Vec2 side : sides) {
        bool isRed = sides.size() == 2 ? side == kRight : side == kLeft;
        Sprite* dot = Sprite::create(kFolder + (isRed ? "Dot_Red.png" : "Dot_Yellow.png"));
        place(board_, dot, middle + Vec2(side.x * kDotDistance.x, side.y * kDotDistance.y), anchor::middle, kDots);
        object.dots.push_back({index, side, dot});
    }
    objects_.push_back(object);
}

void LineMatchingScene::setTutorial()
{
    size_t first = 0;
    while (objects_[first].slot != (hasColumns() ? kInLine - 1 : 0)) ++first;
    const GameObject& partner = objects_[first + kInLine];
    std::vector<std::pair<Vec2, Vec2>> ways{{objects_[first].dots[0].getPosition(), partner.dots[0].getPosition()}};
    if (hasColumns())
        ways.push_back({partner.dots[1].getPosition(), objects_[first + 2 * kInLine].dots[0].getPosition()});
    else
        std::swap(ways[0].first, ways[0].second);

    guide_ = place(board_, Node::create(), {}, {}, kHand);
    auto* lines = place(guide_, DrawNode::create(), {});
    std::vector<Action*> steps;
    for (const auto& [from, to] : ways) {
        lines->drawSegment(from, to, 10, kGuide);
        steps.insert(steps.end(), {act::place(from), act::show(), act::delay(0.2f), act::moveTo(1, to),
                                   act::delay(0.3f), act::hide(), act::delay(to == ways.back().second ? 0.7f : 0.3f)});
    }
    auto* hand = place(guide_, HalvoGameCommon::ClickHand::create(), ways[0].first, {hasColumns() ? 0 : 0.15f, 1});
    Ref<Action> show = act::repeatForever(act::sequence(steps));
    runAfter(hand, 1.5f, [hand, show] { hand->runAction(show); });
}

bool LineMatchingScene::showHint()
{
    hideHint();
    auto isJoined = [](const GameObject& object) { return std::ranges::none_of(object.dots, &Dot::isFree); };
    auto isHinted = [this](const GameObject& object) { return belongTogether(object.dots[0].object, hinted_); };
    auto next = std::ranges::min_element(
        objects_, {}, [&](const auto& object) { return std::pair(isJoined(object), !isHinted(object)); });
    if (next == objects_.end() || isJoined(*next)) return false;
    hinted_ = next->dots[0].object;
    for (const GameObject& object : objects_) {
        if (!isHinted(object)) continue;
        for (Sprite* sprite : {object.box, object.picture})
            sprite->runAction(
                act::repeatForever(act::sequence({act::scaleBy(0.25f, 1.07f), act::scaleTo(0.25f, getBoxScale())})));
    }
    return true;
}

void LineMatchingScene::hideHint()
{
    for (const GameObject& object : objects_)
        for (Sprite* sprite : {object.box, object.picture}) {
            sprite->stopAllActions();
            sprite->setScale(getBoxScale());
        }
}

// --- A line

bool LineMatchingScene::takeHold(Vec2 point)
{
    touched_.reset();
    start_ = nullptr;
    for (GameObject& object : objects_) {
        if (!object.box->getBoundingBox().contains(point)) {
            auto dot = std::ranges::find_if(object.dots, [&](const Dot& one) { return one.isNear(point); });
            if (dot == object.dots.end()) continue;
            if (!dot->isFree) return false;
            start_ = &*dot;
        }
        touched_ = hinted_ = object.dots[0].object;
        return true;
    }
    return false;
}

void LineMatchingScene::onTouchMoved(Vec2 point, Vec2 step)
{
    if (!touched_) return;
    // From a box, the line begins once the finger has passed a dot.
    auto& dots = objects_[size_t(*touched_)].dots;
    for (Dot& dot : dots)
        if (!start_ && dot.isFree && dot.side.dot(point - dot.getPosition()) > 0 &&
            (dots.size() == 1 || dot.side.dot(step) > 0))
            start_ = &dot;
    if (!start_) return;
    if (guide_) std::exchange(guide_, nullptr)->removeFromParent();
    if (!std::exchange(isDrawing_, true)) playSound(kSounds + "LineStart.mp3");
    stroke(whiteLine_, start_->getPosition(), point, Color::white);
}

void LineMatchingScene::onTouchEnded(Vec2 point, bool isJudged)
{
    if (!isDrawing_) return endTouch();
    listener_->setEnabled(false);
    auto [verdict, end] = isJudged ? judge(point) : std::pair<Verdict, Dot*>(Verdict::back, nullptr);
    GameSoundManager::shared()->stopAllEffects();
    if (verdict == Verdict::right) return drawLine(*end);
    if (verdict == Verdict::wrong && !std::exchange(missed_, true))
        responder()->onMiss();
    else
        playSound(kSounds + "LineBack.mp3");
    removeLine(getPath(point));
}

std::pair<LineMatchingScene::Verdict, Dot*> LineMatchingScene::judge(Vec2 point)
{
    Verdict verdict = Verdict::back;
    for (GameObject& object : objects_) {
        bool isInBox = object.box->getBoundingBox().contains(point);
        auto end = std::ranges::find_if(
            object.dots, [&](const Dot& dot) { return isInBox ? dot.side != start_->side : dot.isNear(point); });
        if (end == object.dots.end()) continue;
        if (end->object == start_->object || end->side == start_->side) return {Verdict::back, nullptr};
        if (isInBox && !end->isFree) {
            verdict = Verdict::wrong;
            continue;
        }
        return {std::abs(end->object - start_->object) == kInLine ? Verdict::right : Verdict::wrong, &*end};
    }
    return {verdict, nullptr};
}

std::vector<Vec2> LineMatchingScene::getPath(Vec2 end) const
{
    Vec2 start = start_->getPosition();
    int steps = int(start.distance(end)) / (hasColumns() ? 64 : 95);
    std::vector<Vec2> path;
    for (int i = 0; i < steps; ++i) path.push_back(start.lerp(end, float(i) / float(steps)));
    return path;
}

void LineMatchingScene::removeLine(std::vector<Vec2> path)
{
    if (path.empty()) return endTouch();
    stroke(whiteLine_, start_->getPosition(), path.back(), Color::white);
    path.pop_back();
    scheduleOnce([this, path](float) { removeLine(path); }, 0);
}

void LineMatchingScene::drawLine(Dot& end)
{
    constexpr float kStep = 0.03f;
    start_->isFree = end.isFree = false;
    playSound("UI_StarAdded.mp3");
    Line line{start_->getPosition(), end.getPosition(), DrawNode::create(), DrawNode::create()};
    lines_.push_back(line);
    auto* white = place(board_, DrawNode::create(), {}, {}, kWhiteLine);
    stroke(white, line.from, line.to, Color::white);
    for (DrawNode* node : {line.thick, line.thin}) board_->addChild(node, kWhiteLine);

    Color color = std::min(start_->object, end.object) < kInLine ? kYellowLine : kRedLine;
    std::vector<Vec2> path = getPath(line.to);
    path.push_back(line.to);
    std::vector<Action*> steps;
    for (Vec2 point : path)
        steps.insert(steps.end(), {act::delay(kStep), act::call([=] {
                                       stroke(line.thick, line.from, point, color);
                                       stroke(line.thin, line.from, point, color, 15, 12);
                                   })});
    steps.insert(steps.end(), {act::delay(kStep), act::call([line, white] {
                                   for (DrawNode* node : {line.thick, line.thin}) node->setLocalZOrder(kLines);
                                   white->removeFromParent();
                               })});
    line.thick->runAction(act::sequence(steps));
    endTouch(); // the next line needn't wait for this one

    float sparkling = playParticleEffect(line.from, line.to);
    if (lines_.size() < objects_.size() - kInLine) return;
    responder()->onSolve();
    runAfter(this, sparkling, [this] { showResult(); });
}

float LineMatchingScene::playParticleEffect(Vec2 from, Vec2 to)
{
    constexpr float kSpeed = 2416.6665f;
    float seconds = from.distance(to) / kSpeed;
    auto* stars = ParticleSystem::create(kFolder + "star.plist");
    if (!stars) return seconds;
    place(board_, stars, from, {}, kStars)->setRotation(degrees(std::atan2(to.x - from.x, to.y - from.y)));
    stars->runAction(act::sequence({act::moveTo(seconds, to), act::call([stars] { stars->stop(); })}));
    return seconds + stars->getLife();
}

void LineMatchingScene::endTouch()
{
    touched_.reset();
    start_ = nullptr;
    isDrawing_ = false;
    whiteLine_->clear();
    listener_->setEnabled(true);
}

// --- The end of a set

void LineMatchingScene::showResult()
{
    constexpr float kBeat = 0.15f;
    hideHint();
    for (const GameObject& object : objects_)
        for (Sprite* sprite : {object.box, object.picture})
            sprite->runAction(
                act::repeat(act::sequence({act::scaleBy(kBeat, 1.05f), act::scaleTo(kBeat, getBoxScale())}), 2));
    runAfter(this, 5 * kBeat, [this] {
        for (const GameObject& object : objects_) {
            object.box->setTexture(kFolder + "Box_Green.png");
            object.picture->setOpacity(100);
        }
        playSound(kSounds + "Boom.mp3");
        for (const Line& line : lines_) {
            line.thin->clear();
            line.thick->setLocalZOrder(kFinishedLines);
            stroke(line.thick, line.from, line.to, kFinishedLine);
        }
        runAfter(this, 1, [this] { checkLevelClear(); });
    });
}

void LineMatchingScene::checkLevelClear()
{
    if (set_ + 1 == sets_.size()) return responder()->onGameComplete();
    ++set_;
    setProblem();
}

} // namespace LineMatching
