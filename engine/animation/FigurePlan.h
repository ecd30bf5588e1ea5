// The pieces and animations of a cut-out figure: one XML file for each kind of figure.
//
//     <Figure drawing="256" ground="128 236" shadow="90 16">
//         <Piece name="FarLeg" slot="Leg" sprite="monster-bell-leg" at="120 0"/>
//         <Piece name="Body" sprite="monster-bell-body"/>
//         <Piece name="Eyes" sprite="monster-bell-eyes" parent="Body"/>
//         <Piece name="Muzzle" pivot="200 150" parent="Body"/>
//         <Piece name="Lid" sprite="monster-bell-lid" hidden="true"/>
//         <Skin name="Gold"><Look of="Body" sprite="monster-bell-gold"/></Skin>
//         <Clip …/>
//     </Figure>
//
// Clip.h and Motion.h describe clips and states. A piece without a sprite is only a point, which objects can
// follow and pieces can have as parent. A hidden piece is visible only while a clip sets on="true".
//
// All drawings have the same size, `drawing` units wide, so each piece lies where its drawing shows it; at=
// moves it from there. Pieces are drawn in the order of the file. A piece rotates about its pivot, which
// comes from its drawing unless the file sets it, and moves with its parent. The root of all is an invisible
// piece "All", whose pivot is the ground point, the figure's (0, 0). Pivots and the ground point are measured
// from the drawing's upper left corner; for everything else, x points right and y up. All pieces of a slot
// are tinted together; by default each piece is a slot of its own.
// struck="hero-eyes-hurt" sets another drawing that replaces the piece's own during a hit flash.
#pragma once
#include "engine/animation/Motion.h"
#include "engine/render/Sprite.h"

namespace Engine {
// Placement and look of a piece at one moment, in units of the drawing.
struct PiecePose {
    Vector2 x{1, 0}, y{0, 1}, at;    // its axes, and its pivot relative to the ground point
    Color color;                     // includes the parent's opacity
    float fill = 1;                  // the visible part, from the left
    const Sprite* sprite = nullptr;  // null: only a point
    Vector2 Apply(Vector2 p) const { return x * p.x + y * p.y + at; }
};

class FigurePlan {
public:
    static constexpr std::size_t MAX_PIECES = 40;
    static std::unique_ptr<FigurePlan> LoadResource(Resources& resources, const std::string& path);

    struct Piece {
        std::string name;
        int slot = 0;
        Asset<Sprite> sprite, struck;
        int parent = 0;
        Vector2 pivot;  // relative to the ground point, including the piece's own offset
        float turn = 0;
        Vector2 scale{1, 1};
        bool hidden = false;
    };
    Asset<Motion> motion;
    std::vector<Piece> pieces;  // the first is "All"; a parent comes before its children only in `_order`
    std::vector<std::string> slots, skins;
    Vector2 shadow;   // half its width and height, in units of the drawing; see FigureShadow
    float pixel = 1;  // canvas pixels per unit of the drawing

    int PieceNumber(std::string_view name) const;  // -1 if there is none
    int SlotNumber(std::string_view name) const;
    int SkinNumber(std::string_view name) const;

    // Blends two moments; `weight` is that of the second. A moment without a clip is the default pose.
    void Pose(const ClipMoment& before, const ClipMoment& now, float weight, int skin,
              std::vector<PiecePose>& poses) const;

private:
    struct Move {  // change of a piece by a clip
        Vector2 at;
        float turn = 0;
        Vector2 scale{1, 1};
        Color color;
        float fill = 1;
        int look = -1;
        std::optional<bool> on;
    };
    struct Bound {  // maps a clip's indices to pieces and pictures of the figure
        std::vector<int> pieces;
        std::vector<Asset<Sprite>> looks;
    };
    void ReadFigure(const pugi::xml_node& node, FieldReader& reader);
    void ReadPiece(const pugi::xml_node& node, FieldReader& reader);
    void ReadSkin(const pugi::xml_node& node, FieldReader& reader);
    void SortByParents(FieldReader& reader);
    void BindClips(FieldReader& reader);
    void ComputeMoves(const ClipMoment& moment, Move* moves) const;  // one for each piece

    Vector2 _ground;
    float _drawing = 256;     // width of every drawing; defines the unit
    std::vector<int> _order;  // parents first
    std::vector<std::string> _parents;
    std::vector<std::vector<std::pair<int, Asset<Sprite>>>> _skinLooks;  // null picture: hidden
    std::vector<Bound> _bound;                                           // for each clip
};
}  // namespace Engine
