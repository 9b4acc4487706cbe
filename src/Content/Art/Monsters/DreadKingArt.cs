/*
 * Builds the last boss out of named pieces hung on a puppet. Draw sets the bone positions first,
 * then hands over one drawing callback per piece, with a layer number that decides what lies in
 * front. Body outlines are measured from the ground, with y negative upwards, while cape, boots,
 * arms, sword and face are measured from their own bone. Inside a callback, what is painted later
 * covers what came before. The sword and the leading arm rely on one hand position that is written
 * in both places.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>The last boss: a king in black armour, with a jagged sword.</summary>
public static class DreadKingArt
{
    public static void Draw(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        var metal = skin.Mix(Palette.Steel, 0.45f);
        kit.AddBones(face: new(6, -158), limb: new(62, -122), foot: new(20, 0), tail: new(0, -120));
        puppet.Add("Tail", -5, (cel, _) =>
        {
            // Measured from the tail bone at y -120, the lowest points at 113 end at -7, just
            // above the soles at 0.
            var cape = Shapes.Svg("M-44 -20 C-70 16 -88 60 -96 102 L-76 92 L-66 112 L-46 96 L-30 113 L-8 98 L14 113 L32 96 L52 110 L62 90 L84 98 C76 60 64 16 46 -20 Z");
            cel.Shape(cape, belly, 12);
            cel.Line("M-30 0 Q-56 60 -64 118 M-8 0 Q-12 60 -10 106 M24 0 Q36 60 50 116", Palette.Ink.Fade(0.4f), 2.4f, cape); // folds
        });
        kit.AddPair("Foot", nearLayer: 3, leadLayer: 2, (cel, _) =>
        {
            cel.Shape("M-16 -44 L16 -44 L20 -16 L34 -8 V0 H-20 Z", metal, 6); // boot
            cel.Shape("M-18 -48 L18 -48 L12 -30 L0 -22 L-12 -30 Z", accent, 4); // knee guard
        });
        puppet.Add("Body", 8, (cel, _) =>
        {
            cel.Shape("M-34 -66 L36 -66 L48 -26 L22 -34 L4 -18 L-16 -34 L-46 -26 Z", belly, 6); // coat below the armour
            cel.Shape("M-56 -126 C-40 -144 44 -144 60 -126 L42 -62 Q4 -50 -38 -62 Z", metal, 10); // armour
            cel.Shape("M-28 -126 L4 -112 L36 -126 L26 -84 L4 -70 L-20 -84 Z", skin, 6); // breastplate
            cel.Glow(4, -98, 34, accent, 0.9f);
            cel.Shape(Shapes.Oval(4, -98, 11, 12), accent, 4); // gem
            cel.Mark(Shapes.Oval(8, -102, 3, 4), SKColors.White);
            cel.Shape("M-38 -66 Q4 -54 42 -66 L40 -56 Q4 -44 -36 -56 Z", Palette.Gold, 2); // belt
        });
        puppet.Add("LimbLead", 5, (cel, _) =>
        {
            // Save and Restore keep the shift and turn off whatever is painted next. The shift has
            // to come before the turn, so that the blade turns about the hand; its tip at (156, 4)
            // lands near (113, -90) from the limb bone.
            cel.Canvas.Save();
            cel.Canvas.Translate(36, 46); // to the hand
            cel.Canvas.RotateDegrees(-62);
            cel.Shape(Shapes.Box(-30, -5, 52, 10, 4), Palette.Coal, 2); // grip
            cel.Glow(90, 0, 60, accent, 0.5f);
            // blade
            cel.Shape("M22 -16 L44 -24 L58 -14 L80 -26 L96 -14 L122 -20 L156 4 L118 20 L94 14 L78 24 L56 14 L42 22 L22 14 Z", metal, 8);
            cel.Mark("M30 -4 L120 -5 L140 3 L118 7 L30 5 Z", accent); // glowing stripe
            cel.Shape("M16 -28 Q30 -14 28 0 Q30 14 16 28 Q20 0 16 -28 Z", Palette.Gold, 3); // guard
            cel.Canvas.Restore();
        });
        kit.AddPair("Limb", nearLayer: 24, leadLayer: 6, (cel, side) =>
        {
            // The leading hand must stay equal to the sword's Translate, or the grip leaves the
            // gauntlet. The arm's layer 6 is one above the sword's 5, so the gauntlet covers the
            // grip.
            var hand = side > 0 ? new SKPoint(36, 46) : new SKPoint(-18, 62);
            cel.Shape(Shapes.Band(new(0, 0), new(14 * side, 14), new(hand.X * 0.9f, 26), hand, Shapes.Linear(13, 12)), skin, 5); // arm
            cel.Shape(Shapes.Oval(hand.X, hand.Y, 17, 16), metal, 6); // gauntlet
            cel.Line(Shapes.Svg("M-6 -12 L-5 2 M2 -13 L3 2 M10 -11 L10 2").Moved(hand.X, hand.Y), metal.Line(), 2);
            // shoulder plate, and its edge
            cel.Shape(Shapes.Sided("M-28 14 C-30 -20 -8 -34 14 -30 L38 -56 L36 -22 C44 -10 40 8 34 18 Q4 28 -28 14 Z", side), metal, 8);
            cel.Line(Shapes.Sided("M-26 11 Q4 24 34 14", side), Palette.Gold, 4);
        });
        puppet.Add("Face", 20, (cel, pose) =>
        {
            foreach (var side in new[] { -1, 1 })
                cel.Shape(Shapes.Band(new(26 * side, -16), new(62 * side, -14), new(76 * side, -44), new(48 * side, -84), Shapes.Horn(13)), Palette.Cream, 5);
            cel.Shape("M-36 -4 C-40 -44 -20 -56 4 -56 C30 -56 46 -42 42 -4 L34 28 L6 42 L-24 28 Z", metal, 9); // helmet
            cel.Mark("M-24 -8 L4 2 L34 -8 L28 18 L6 30 L-18 18 Z", Palette.Ink); // opening for the face
            cel.Shape("M-4 -62 L12 -62 L9 4 L4 14 L0 4 Z", Palette.Gold, 3); // nose guard
            // A hurt or dizzy king gets a flat slit, 14 wide and 3 high; any other mood gets the
            // slanted eye.
            var eye = pose.Mood is Mood.Hurt or Mood.Dizzy ? "M-7 0 H7 V3 H-7 Z" : "M9 -7 L-8 0 L-4 6 L6 4 Z";
            foreach (var (x, side) in new[] { (-10f, -1), (20, 1) })
            {
                cel.Glow(x, 6, 20, accent, 0.9f);
                // The eye is mirrored about its own middle before it is moved; the other way
                // round, the move would be mirrored too.
                cel.Mark(Shapes.Sided(eye, side).Moved(x, 6), accent.Mix(SKColors.White, 0.6f));
            }
            cel.Shape("M-26 -38 L-18 -62 L-6 -48 L4 -76 L16 -48 L28 -62 L34 -38 Q4 -52 -26 -38 Z", Palette.Gold, 4); // crown with a gem
            cel.Mark(Shapes.Oval(4, -54, 4, 5), accent);
        });
    }
}
