// How a cut-out figure is put together, and how it moves: one XML file for each kind of figure.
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
// Clips and states are those of Clip.h and Motion.h. A piece without a sprite is a mere point, for others to
// follow or to hang on; a hidden one is only seen where a clip says on="true".
//
// All pieces share one canvas, `drawing` units wide, and stand where they are drawn; they are drawn in the
// order written. A piece turns about its pivot, which its drawing knows (one from elsewhere, such as a spark,
// is told where its pivot lies), and goes along with its parent; all hang on an unseen piece called "All",
// whose pivot is the ground point, the figure's own (0, 0). Pivots and the ground are points of the drawing,
// counted from its upper left corner; everything else counts x right and y up. A slot is what gets tinted
// together; a piece has its own unless told otherwise. struck="hero-eyes-hurt" shows another drawing while a hit
// lights the figure up, whatever it is doing.
#pragma once
#include "engine/animation/Motion.h"
#include "engine/render/Sprite.h"

namespace Engine {
// Where a piece lies and how it looks at one moment, in units of the drawing.
struct PiecePose {
    Vector2 x{1, 0}, y{0, 1}, at;    // its own axes, and its pivot seen from the ground point
    Color color;                     // fades together with its parent
    float fill = 1;                  // the part that is seen, from the left
    const Sprite* sprite = nullptr;  // none: a mere point
    Vector2 Apply(Vector2 p) const { return x * p.x + y * p.y + at; }
};

class FigurePlan {
public:
    static constexpr std::size_t MOST_PIECES = 40;
    static std::unique_ptr<FigurePlan> LoadResource(Resources& resources, const std::string& path);

    struct Piece {
        std::string name;
        int slot = 0;
        Asset<Sprite> sprite, struck;
        int parent = 0;
        Vector2 pivot;  // from the ground point, with its own shift
        float turn = 0;
        Vector2 scale{1, 1};
        bool hidden = false;
    };
    Asset<Motion> motion;
    std::vector<Piece> pieces;  // the first is "All"; a parent comes before its children only in `order`
    std::vector<std::string> slots, skins;
    Vector2 shadow;   // half its width and height on the ground, in units of the drawing; see FigureShadow
    float pixel = 1;  // canvas pixels for one unit of the drawing

    int PieceNumber(std::string_view name) const;  // -1 if there is none
    int SlotNumber(std::string_view name) const;
    int SkinNumber(std::string_view name) const;

    // Mixes two moments, `part` of the second; one without a clip is the figure as it was put together.
    void Pose(const ClipMoment& before, const ClipMoment& now, float part, int skin,
              std::vector<PiecePose>& poses) const;

private:
    struct Move {  // what a clip adds
        Vector2 at;
        float turn = 0;
        Vector2 scale{1, 1};
        Color color;
        float fill = 1;
        int look = -1;
        std::optional<bool> on;
    };
    struct Bound {  // a clip's numbers turned into the figure's
        std::vector<int> pieces;
        std::vector<Asset<Sprite>> looks;
    };
    void ReadFigure(const pugi::xml_node& node, FieldReader& reader);
    void ReadPiece(const pugi::xml_node& node, FieldReader& reader);
    void ReadSkin(const pugi::xml_node& node, FieldReader& reader);
    void SortByParents(FieldReader& reader);
    void BindClips(FieldReader& reader);
    void Apply(const ClipMoment& moment, Move* moves) const;

    Vector2 _ground;
    float _drawing = 256;
    std::vector<int> _order;  // parents first
    std::vector<std::string> _parents;
    std::vector<std::vector<std::pair<int, Asset<Sprite>>>> _skinLooks;  // none: the piece is not worn
    std::vector<Bound> _bound;                                           // for each clip
};
}  // namespace Engine
