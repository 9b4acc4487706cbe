using Engine;

namespace Content.Art;

/// <summary>Monsters with heavy feet.</summary>
public static class Stompers
{
    public static void Golem(MonsterKit k)
    {
        var (p, who, skin, belly, accent) = k;
        k.Bones(new(12, -104), new(66, -112), new(26, 0), new(-8, -138));
        k.Pair("Foot", 6, 5, (cel, _) => cel.Shape("M-20 -34 L16 -36 L24 -10 L22 0 H-22 L-25 -12 Z", belly, 6));
        k.Pair("Limb", 24, 4, (cel, s) =>
        {
            cel.Shape(Form.Band(new(0, -2), new(12 * s, 12), new(16 * s, 26), new(14 * s, 40), Form.Even(13, 11)), belly, 5);
            cel.Shape(Form.Sided("M-12 34 L8 28 L32 36 L38 60 L26 80 L0 82 L-14 64 Z", s), skin, 9);
            cel.Line(Form.Sided("M2 80 L4 64 M14 80 L15 64 M26 76 L25 62", s), skin.Line(), 2);
            cel.Shape(Form.Sided("M-20 -10 L-6 -26 L16 -22 L22 -2 L8 10 L-14 8 Z", s), skin, 6);
        });
        k.Body(cel =>
        {
            cel.Shape("M-36 -52 L36 -52 L30 -26 L-30 -26 Z", belly, 5);
            var rock = Form.Svg("M-60 -66 L-68 -112 L-36 -144 L30 -148 L66 -114 L60 -64 L32 -42 L-30 -42 Z");
            cel.Shape(rock, skin, 13);
            cel.Mark("M-36 -144 L30 -148 L44 -134 L-50 -130 Z", skin.Light(), rock);
            cel.Line("M-60 -96 L-42 -90 L-46 -74 M50 -130 L40 -122 M46 -60 L38 -70 L44 -78", skin.Line(), 2.2f, rock);
            cel.Glow(8, -64, 30, accent, 0.8f);
            cel.Shape("M8 -80 L20 -65 L8 -48 L-4 -65 Z", accent, 4);
        });
        p.Add("Face", 20, (cel, pose) =>
        {
            cel.Shape("M-34 -14 L34 -14 L30 10 L-28 10 Z", belly.Mix(Tone.Ink, 0.6f), 0);
            foreach (var x in new[] { -13f, 17 })
            {
                cel.Glow(x, -2, 18, accent, 0.8f);
                cel.Mark(Form.Svg(pose.Mood is Mood.Hurt or Mood.Dizzy ? "M-8 -1 H8 V3 H-8 Z" : x < 0 ? "M-8 -9 L8 -3 L7 5 L-7 5 Z" : "M-8 -3 L8 -9 L7 5 L-7 5 Z").Moved(x, 0), accent.Light());
            }
        });
    }

    public static void Imp(MonsterKit k)
    {
        var (p, who, skin, belly, accent) = k;
        k.Bones(new(10, -96), new(18, -46), new(10, 0), new(0, -132), new(-10, -20));
        p.Add("Tail", 1, (cel, _) =>
        {
            cel.Shape(Form.Band(new(0, 0), new(-40, 10), new(-30, -30), new(-62, -38), Form.Even(4, 3)), skin);
            cel.Shape("M-58 -32 L-78 -34 L-68 -56 L-54 -46 Z", accent);
        });
        p.Add("Body", 0, (cel, _) =>
        {
            foreach (var s in new[] { -1, 1 })
                cel.Shape(Form.Sided("M8 -44 C22 -74 50 -84 78 -76 C68 -66 70 -54 72 -44 C60 -52 50 -46 48 -34 C38 -42 24 -38 12 -32 Z", s), belly);
        });
        k.Feet(skin, 0.8f);
        p.Add("LimbLead", 9, (cel, _) =>
        {
            cel.Canvas.Translate(10, 0);
            cel.Shape(Form.Box(27, -54, 5, 90, 2), Tone.Coal, 1.4f);
            cel.Shape("M12 -54 Q10 -76 14 -88 L20 -70 L25 -68 L29.5 -96 L34 -68 L39 -70 L45 -88 Q49 -76 47 -54 Q30 -44 12 -54 Z", accent, 3);
            cel.Shape(Form.Band(new(-10, 0), new(6, 12), new(20, 10), new(31, 2), Form.Even(6, 7)), skin);
        });
        p.Add("LimbNear", 21, (cel, _) => cel.Shape(Form.Band(new(0, 0), new(-12, 6), new(-14, 14), new(-10, 24), Form.Even(6, 6)), skin));
        k.Body(cel =>
        {
            cel.Shape("M-20 -56 C-26 -30 -24 -10 -14 -8 H16 C26 -10 26 -30 22 -56 Z", skin);
            cel.Mark("M-8 -44 Q4 -50 14 -44 Q18 -20 4 -12 Q-10 -20 -8 -44 Z", belly);
            cel.Shape("M-40 -104 L-66 -116 L-42 -86 Z M44 -104 L68 -116 L46 -86 Z", skin, 3);
            cel.Shape("M-45 -92 C-48 -124 -26 -140 2 -140 C30 -140 50 -124 48 -92 C46 -64 26 -52 3 -52 C-22 -52 -43 -64 -45 -92 Z", skin, 8);
        });
        k.Face(1.15f, 20, Maw.Fangs);
    }

    /// <summary>A walking clock with a key in its back.</summary>
    public static void Clock(MonsterKit k)
    {
        var (p, who, skin, belly, accent) = k;
        k.Bones(new(8, -82), new(52, -70), new(20, 0), new(0, -136), new(-56, -78));
        p.Add("Tail", 2, (cel, _) =>
        {
            cel.Shape(Form.Box(-16, -4, 26, 8, 3), Tone.Steel, 2);
            cel.Shape("M-14 -2 C-22 -24 -42 -22 -40 -6 Q-38 0 -40 6 C-42 22 -22 24 -14 2 Z", Tone.Steel, 4);
        });
        k.Pair("Foot", 6, 5, (cel, _) =>
        {
            cel.Shape(Form.Box(-5, -32, 10, 24, 3), Tone.Steel, 2);
            cel.Shape("M-14 -10 H12 Q24 -8 22 0 H-14 Z", accent, 3);
        });
        k.Pair("Limb", 24, 4, (cel, s) =>
        {
            cel.Shape(Form.Band(new(0, 0), new(12 * s, 6), new(18 * s, 14), new(16 * s, 26), Form.Even(5, 5)), Tone.Steel, 2);
            cel.Shape(Form.Oval(16 * s, 32, 11, 11), accent, 4);
        });
        p.Add("Body", 7, (cel, _) =>
        {
            foreach (var s in new[] { -1, 1 })
            {
                cel.Shape(Form.Oval(26 * s, -138, 18, 15), skin, 5);
                cel.Shape(Form.Box(26 * s - 3, -126, 6, 14, 2), Tone.Steel, 1);
            }
            cel.Shape(Form.Box(-4, -158, 8, 26, 3), Tone.Steel, 2);
            cel.Shape(Form.Oval(0, -160, 9, 8), accent, 2);
        });
        k.Body(cel =>
        {
            cel.Shape(Form.Oval(0, -78, 58, 56), skin, 9);
            var dial = Form.Oval(3, -78, 46, 45);
            cel.Shape(dial, belly, 4);
            for (var i = 0; i < 12; i++)
                cel.Line(Form.Svg("M0 -42 V-36").Moved(3, -78, 1, i * 30), Tone.Bark, i % 3 == 0 ? 4 : 2);
            cel.Shape(Form.Svg("M-3 2 L0 -24 L3 2 Z").Moved(6, -58, 1, 100), Tone.Ink, 0);
            cel.Shape(Form.Svg("M-3 2 L0 -24 L3 2 Z").Moved(6, -58, 1, -104), Tone.Ink, 0);   // the hands make a moustache
        });
        k.Face(0.98f, 17, Maw.None);
    }

    public static void Penguin(MonsterKit k)
    {
        var (p, who, skin, belly, accent) = k;
        k.Bones(new(12, -102), new(42, -82), new(18, 0), new(0, -138));
        k.Pair("Foot", 6, 5, (cel, _) => cel.Shape("M-14 -8 Q0 -16 12 -10 L24 -3 L20 1 H-14 Q-20 -4 -14 -8 Z", accent, 3));
        k.Pair("Limb", 14, 4, (cel, s) => cel.Shape(Form.Sided("M-6 -6 C12 -2 24 20 22 46 C8 42 -4 24 -8 4 Z", s), skin, 5));
        k.Body(cel =>
        {
            var body = Form.Svg("M-46 -40 C-48 -72 -42 -92 -40 -108 C-36 -134 -16 -142 4 -142 C28 -142 46 -128 46 -106 C48 -90 54 -70 50 -40 C46 -4 -42 -4 -46 -40 Z");
            cel.Shape(body, skin, 9);
            cel.Mark("M-22 -108 C-20 -126 4 -124 10 -112 C18 -126 42 -122 42 -104 C44 -88 50 -66 44 -36 C34 -4 -16 -6 -24 -36 C-30 -66 -24 -92 -22 -108 Z", belly,
                body);
            cel.Shape("M-44 -74 Q4 -58 50 -76 L50 -62 Q4 -44 -46 -60 Z", Tone.Crimson, 3);
            cel.Shape("M20 -60 L38 -62 L42 -26 L34 -30 L28 -24 Z", Tone.Crimson, 3);
        });
        k.Face(1, 16, Maw.None);
        p.Add("Face", 21, (cel, _) => cel.Shape("M-10 10 Q2 4 22 14 Q8 22 -8 18 Z", accent, 2.4f));
    }
}
