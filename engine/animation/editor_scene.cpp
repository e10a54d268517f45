/*
 * Turns a loaded scene file into live nodes. load() reads the description, then build() makes each
 * node with makeKind(), sets its properties and does the same for its children. The description is
 * only read, so each load() gives a separate tree.
 */
#include "engine/animation/editor_scene.h"

#include "engine/animation/scene_file.h"
#include "engine/animation/scene_mark.h"
#include "engine/drawing/sprite.h"
#include "engine/widgets/image_view.h"
#include "engine/widgets/layout.h"

namespace engine
{

namespace
{

// Marked<Base> carries the id from the file on the node itself, in sceneId.
template <class Base, class... Arguments>
Base* makeMarked(const std::string& id, Arguments... arguments)
{
    auto* node = make<Marked<Base>>(arguments...);
    node->sceneId = id;
    return node;
}

Node* makeKind(const SceneFile::Node& source, const std::string& folder)
{
    switch (source.kind) {
    case SceneFile::Kind::sprite: {
        auto* sprite = makeMarked<Sprite>(source.id);
        if (!source.picture.empty()) sprite->setTexture(folder + source.picture);
        return sprite;
    }
    case SceneFile::Kind::image: {
        // An empty name stays empty; with the folder put before it, it would look like a picture's
        // path.
        std::string picture = source.picture.empty() ? "" : folder + source.picture;
        return makeMarked<ImageView>(source.id, picture, PictureSource::file);
    }
    case SceneFile::Kind::panel:
        return makeMarked<Layout>(source.id);
    case SceneFile::Kind::node:
        break;
    }
    return makeMarked<Node>(source.id);
}

Node* build(const SceneFile::Node& source, const std::string& folder)
{
    Node* node = makeKind(source, folder);
    node->setName(source.name);
    node->setTag(source.tag);
    // A size of (0, 0) means none was given, and the node keeps the size it has by now.
    if (source.size != Size()) node->setContentSize(source.size);
    node->setAnchorPoint(source.anchor);
    node->setPosition(source.position);
    node->setScale(source.scale.x, source.scale.y);
    node->setRotation(source.turn);
    node->setVisible(source.visible);
    node->setOpacity(source.opacity);
    node->setColor(source.color);
    node->setCascadeOpacity(true);
    for (const auto& child : source.children) node->addChild(build(child, folder), child.z);
    return node;
}

} // namespace

Node* EditorScene::load(const std::string& file)
{
    auto content = SceneFile::load(file);
    return content ? build(content->root, content->folder) : nullptr;
}

} // namespace engine
