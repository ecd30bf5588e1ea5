/*
 * Reads a figure's pieces, slots and skins from XML, and computes poses from them. Loading first
 * collects the elements in file order, then sorts the pieces by parents and links the clips' names
 * to piece numbers. These numbers are indices into `pieces` and stay the same afterwards; `_order`
 * alone holds the sorted sequence. Pose turns clip tracks into one Move for each piece, blends two
 * sets of them if needed, and combines them from the root to the leaves. It changes nothing in the
 * plan, so figures can share it.
 */
#include "engine/animation/FigurePlan.h"
#include "engine/templates/Fields.h"

namespace Engine {
namespace {
int Find(const std::vector<std::string>& names, std::string_view name) {
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}
}  // namespace

int FigurePlan::PieceNumber(std::string_view name) const {
    for (std::size_t i = 0; i < pieces.size(); ++i)
        if (pieces[i].name == name) return static_cast<int>(i);
    return -1;
}
int FigurePlan::SlotNumber(std::string_view name) const { return Find(slots, name); }
int FigurePlan::SkinNumber(std::string_view name) const { return Find(skins, name); }

// ---- reading

std::unique_ptr<FigurePlan> FigurePlan::LoadResource(Resources& resources, const std::string& path) {
    const auto text = resources.ReadFile(path + ".xml");
    if (!text) return nullptr;
    auto plan = std::make_unique<FigurePlan>();
    // The same file is read twice: Motion takes its clips and states, and the loop below takes the
    // rest and skips those.
    plan->motion = resources.Load<Motion>(path);
    FieldReader reader(resources, path + ".xml");
    ReadElements(*text, reader, [&](const pugi::xml_node& element) {
        const std::string_view kind = element.name();
        if (kind == "Figure")
            plan->ReadFigure(element, reader);
        else if (kind == "Piece")
            plan->ReadPiece(element, reader);
        else if (kind == "Skin")
            plan->ReadSkin(element, reader);
        else if (kind != "Clip" && kind != "State")
            reader.Fail("a Figure has no " + std::string(kind));
    });
    // Both steps need the complete list of pieces, since a parent or a clip can name a piece from
    // further down the file.
    plan->SortByParents(reader);
    plan->BindClips(reader);
    return plan;
}

void FigurePlan::ReadFigure(const pugi::xml_node& node, FieldReader& reader) {
    for (const auto& attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        if (name == "drawing")
            ReadField(_drawing, attribute.value(), reader);
        else if (name == "ground")
            ReadField(_ground, attribute.value(), reader);
        else if (name == "shadow")
            ReadField(shadow, attribute.value(), reader);
        else
            reader.Fail("a Figure has no " + std::string(name));
    }
    // The root gets number 0 in all three lists. ReadElements passes the root element first, so
    // this happens before any piece is read, and the drawing width and ground point are known by
    // then.
    pieces.emplace_back().name = "All";
    slots.emplace_back("All");
    _parents.emplace_back();
}

void FigurePlan::ReadPiece(const pugi::xml_node& node, FieldReader& reader) {
    Piece piece;
    std::string slot, parent = "All";
    Vector2 shift, pivot;
    bool ownPivot = false;
    for (const auto& attribute : node.attributes()) {
        const std::string_view name = attribute.name();
        const std::string value = attribute.value();
        if (name == "name") {
            piece.name = value;
        } else if (name == "slot") {
            slot = value;
        } else if (name == "parent") {
            parent = value;
        } else if (name == "sprite") {
            piece.sprite = ReadLook(value, reader);
        } else if (name == "struck") {
            piece.struck = ReadLook(value, reader);
        } else if (name == "pivot") {
            ReadField(pivot, value, reader);
            ownPivot = true;
        } else if (name == "at") {
            ReadField(shift, value, reader);
        } else if (name == "turn") {
            ReadField(piece.turn, value, reader);
        } else if (name == "scale") {
            ReadField(piece.scale, value, reader);
        } else if (name == "hidden") {
            ReadField(piece.hidden, value, reader);
        } else {
            reader.Fail("a Piece has no " + std::string(name));
        }
    }
    if (piece.sprite && !ownPivot) {
        // A sprite's pivot is in pixels from its lower left corner, but pivots in the file are in
        // drawing units from the upper left. For a sprite of 512 by 512 pixels, a drawing width of
        // 256 and the pivot (300, 200), `pixel` is 2 and the result (150, 156).
        pixel = piece.sprite->size.x / _drawing;
        pivot = Vector2{piece.sprite->pivot.x, piece.sprite->size.y - piece.sprite->pivot.y} / pixel;
    }
    // Now relative to the ground point, with y up: (150, 156) with the ground at (128, 236) gives
    // (22, 80).
    piece.pivot = Vector2{pivot.x - _ground.x, _ground.y - pivot.y} + shift;
    if (slot.empty()) slot = piece.name;
    piece.slot = SlotNumber(slot);
    if (piece.slot < 0) {
        piece.slot = static_cast<int>(slots.size());
        slots.push_back(slot);
    }
    // Pose has arrays of this fixed size. The root counts too, which leaves 39 pieces for the
    // file.
    if (pieces.size() == MAX_PIECES) reader.Fail("too many pieces");
    if (PieceNumber(piece.name) >= 0) reader.Fail("two pieces have the name " + piece.name);
    pieces.push_back(std::move(piece));
    _parents.push_back(parent);
}

void FigurePlan::ReadSkin(const pugi::xml_node& node, FieldReader& reader) {
    // `skins` and `_skinLooks` grow together, so a skin's number is valid in both.
    skins.emplace_back(node.attribute("name").value());
    auto& looks = _skinLooks.emplace_back();
    for (const auto& look : node.children("Look")) {
        // Looks are resolved immediately, so a skin must come after the pieces it names.
        const int piece = PieceNumber(look.attribute("of").value());
        if (piece < 0) reader.Fail(std::string("no piece ") + look.attribute("of").value());
        looks.emplace_back(piece, ReadLook(look.attribute("sprite").value(), reader));
    }
}

void FigurePlan::SortByParents(FieldReader& reader) {
    std::vector<bool> placed(pieces.size());
    placed[0] = true;
    _order = {0};
    // Each pass adds the pieces whose parent is already placed, until a pass adds none. If the
    // file has Hand (1) before its parent Arm (2), the first pass adds 2, the second adds 1, and
    // the order is 0, 2, 1.
    for (std::size_t before = 0; before != _order.size();) {
        before = _order.size();
        for (std::size_t i = 1; i < pieces.size(); ++i) {
            const int parent = PieceNumber(_parents[i]);
            if (parent < 0) reader.Fail("no piece " + _parents[i] + ", the parent of " + pieces[i].name);
            if (placed[i] || !placed[static_cast<std::size_t>(parent)]) continue;
            pieces[i].parent = parent;
            placed[i] = true;
            _order.push_back(static_cast<int>(i));
        }
    }
    // Pieces in a cycle, and those below them, never find a placed parent and are missing from the
    // order.
    if (_order.size() != pieces.size()) reader.Fail("a piece is its own ancestor");
    // Make the children's pivots relative to their parents, from the leaves up.
    for (auto each = _order.rbegin(); each != _order.rend(); ++each) {
        Piece& piece = pieces[static_cast<std::size_t>(*each)];
        // Children come first here, so the parent's pivot is still relative to the ground when it
        // is subtracted. Pivots (20, 80) for the parent and (25, 100) for the child leave (5, 20).
        if (*each) piece.pivot -= pieces[static_cast<std::size_t>(piece.parent)].pivot;
    }
}

void FigurePlan::BindClips(FieldReader& reader) {
    for (const Clip& clip : motion->Clips()) {
        // One entry for each clip, in the order of Clips(), because ComputeMoves uses the clip's
        // index to find it.
        Bound& bound = _bound.emplace_back();
        reader.location = reader.File() + " (" + clip.name + ")";
        for (const std::string& name : clip.pieces) {
            bound.pieces.push_back(PieceNumber(name));
            if (bound.pieces.back() < 0) reader.Fail("no piece " + name);
        }
        for (const std::string& look : clip.looks) bound.looks.push_back(ReadLook(look, reader));
    }
}

// ---- posing

void FigurePlan::ComputeMoves(const ClipMoment& moment, Move* moves) const {
    std::fill_n(moves, pieces.size(), Move());
    if (!moment.clip) return;
    // The index comes from the clip's address, so the clip must be an element of this plan's own
    // motion.
    const Bound& bound = _bound[static_cast<std::size_t>(moment.clip - motion->Clips().data())];
    for (const ClipTrack& track : moment.clip->tracks) {
        Move& move = moves[bound.pieces[track.piece]];
        const auto v = track.At(moment.time, moment.clip->length, moment.loops);
        switch (track.value) {
            case ClipTrack::AT:
                move.at = {v[0], v[1]};
                break;
            case ClipTrack::TURN:
                move.turn = v[0];
                break;
            case ClipTrack::SCALE:
                move.scale = {v[0], v[1]};
                break;
            case ClipTrack::COLOR:
                // Multiplying by the present opacity makes the order of COLOR and OPACITY tracks
                // irrelevant: 0.5 from each gives 0.25 either way.
                move.color = Color{v[0], v[1], v[2], v[3] * move.color.a};
                break;
            case ClipTrack::OPACITY:
                move.color.a *= v[0];
                break;
            case ClipTrack::FILL:
                move.fill = v[0];
                break;
            case ClipTrack::LOOK:
                move.look = static_cast<int>(v[0]);
                break;
            case ClipTrack::ON:
                move.on = v[0] != 0;
                break;
        }
    }
}

void FigurePlan::Pose(const ClipMoment& before, const ClipMoment& now, float weight, int skin,
                      std::vector<PiecePose>& poses) const {
    Move moves[MAX_PIECES], old[MAX_PIECES];
    ComputeMoves(now, moves);
    // `old` stays at its defaults and is not read when the weight is 1.
    if (weight < 1) ComputeMoves(before, old);
    poses.resize(pieces.size());
    for (const int number : _order) {
        const auto i = static_cast<std::size_t>(number);
        const Piece& piece = pieces[i];
        Move& move = moves[i];
        if (weight < 1) {
            const Move& from = old[i];
            move.at = Lerp(from.at, move.at, weight);
            // Turns the short way round: from 350 to 10 degrees the difference of -340 becomes 20,
            // so halfway is 360, not 180.
            move.turn = from.turn + std::remainder(move.turn - from.turn, 360.0f) * weight;
            move.scale = Lerp(from.scale, move.scale, weight);
            // Fill, look and visibility are not blended; they switch to the new moment at once.
            move.color = Lerp(from.color, move.color, weight);
        }
        const float angle = (piece.turn + move.turn) * RADIANS;
        const float cosine = angle == 0 ? 1 : std::cos(angle), sine = angle == 0 ? 0 : std::sin(angle);
        const Vector2 size = piece.scale * move.scale;
        PiecePose& pose = poses[i];
        pose = {Vector2{cosine, sine} * size.x,
                Vector2{-sine, cosine} * size.y,
                piece.pivot + move.at,
                move.color,
                move.fill,
                piece.sprite.get()};
        if (number) {
            const PiecePose& parent = poses[static_cast<std::size_t>(piece.parent)];
            // For axes, which are directions, the parent's offset is left out; the pivot below is
            // a point and includes it.
            const auto turn = [&](Vector2 v) { return parent.x * v.x + parent.y * v.y; };
            pose.x = turn(pose.x);
            pose.y = turn(pose.y);
            pose.at = parent.Apply(pose.at);
            pose.color.a *= parent.color.a;
        }
        // A clip's ON track overrides `hidden`. As parents come first, the zero opacity also
        // reaches all descendants, while their positions remain usable.
        if (!move.on.value_or(!piece.hidden)) pose.color.a = 0;
        if (move.look >= 0) {
            // Looks come from the new moment alone, and a look can be set only if that moment has
            // a clip.
            const auto clip = static_cast<std::size_t>(now.clip - motion->Clips().data());
            pose.sprite = _bound[clip].looks[static_cast<std::size_t>(move.look)].get();
        }
    }
    if (skin < 0) return;
    for (const auto& [piece, sprite] : _skinLooks[static_cast<std::size_t>(skin)]) {
        const auto i = static_cast<std::size_t>(piece);
        // A picture chosen by the clip takes precedence; the skin replaces just the piece's own
        // sprite.
        if (poses[i].sprite == pieces[i].sprite.get()) poses[i].sprite = sprite.get();
    }
}
}  // namespace Engine
