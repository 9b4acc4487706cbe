using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>Pictures of each skill in battle: a strip of several moments.</summary>
abstract class SkillPictures : IShots
{
    const int Rows = 6, Moments = 5, Width = 260, Height = 180, Caption = 24;

    /// <summary>The part of the battle that is shown: the middle of the field and the sky above it.</summary>
    static readonly SKRect Part = new(184, 156, 184 + Width / 0.72f, 156 + Height / 0.72f);

    sealed record Strip(string Name, SKImage[] Pictures)
    {
        /// <summary>Whether to show the own base, where the skill's effect is.</summary>
        public bool IsAtBase { get; init; }
    }

    public static IEnumerable<Shot> All => Sheets.Append(new("skills/eight at once", Crowd, 3 * 720, 3 * 548));

    /// <summary>Eight characters use their skills at the same moment. The fight must stay readable.</summary>
    static Node Crowd()
    {
        int[] skills =
        [
            Global.Actv_SwordWave, Global.Actv_CallAngel, Global.Actv_ElecStorm, Global.Actv_FlameExplos, Global.Actv_ReflectBarrier, Global.Actv_TripleLaser,
            Global.Actv_IceBomb, Global.Actv_VitalSong,
        ];
        Practice practice = new(BattlePictures.Art, who: 3, friends: skills.Length);
        var view = World.Root.Add(new BattleView(practice.Battle));
        BattlePictures.Dress(practice.Battle.Field, "glow_desert");
        World.RunFrames(1);
        practice.Battle.camController!.MoveCam(default);
        foreach (var (caster, skill) in skills.Index())
            practice.Use(skill, 0, caster);
        List<SKImage> pictures = [];
        for (var i = 0; i < 9; i++)
        {
            World.RunFrames(6);
            pictures.Add(view.Photo());
        }
        practice.Battle.Remove();
        view.Remove();
        return new Sprite
        {
            Width = 3 * 720,
            Height = 3 * 548,
            Art = (canvas, box) =>
            {
                foreach (var (i, picture) in pictures.Index())
                    canvas.DrawImage(picture, box.Left + i % 3 * 720, box.Top + i / 3 * 548, SKSamplingOptions.Default);
            },
        };
    }

    static IEnumerable<Shot> Sheets => Skills.Chunk(Rows).Select((skills, page) => new Shot($"skills/{page + 1:00}", () =>
    {
        Strip[] strips = [.. skills.Select(Take)];
        return new Sprite { Width = Moments * Width, Height = Rows * (Height + Caption), Art = (canvas, box) => Draw(canvas, box, strips) };
    }, Moments * Width, Rows * (Height + Caption)));

    /// <summary>Passive skills with a visible effect. Active skills all have one.</summary>
    static readonly int[] Passive =
    [
        Global.Pasv_Lightning, Global.Pasv_TunaGhost, Global.Pasv_TunaLaser, Global.Pasv_SearchDestroyEX, Global.Pasv_SupernovaEX, Global.Pasv_SeaFreg,
        Global.Pasv_SummSun, Global.Pasv_MagicCocoon, Global.Pasv_FrozenTime, Global.Pasv_Parfait, Global.Pasv_Vacance, Global.Pasv_WonderReturn,
    ];

    static IEnumerable<(string Name, int Skill)> Skills =>
        from constant in typeof(Global).GetFields()
        where constant.IsLiteral && constant.Name[..4] is "Actv" or "Pasv"
        let skill = (int)constant.GetRawConstantValue()!
        where constant.Name[0] == 'A' || Passive.Contains(skill)
        orderby skill
        select (constant.Name[5..], skill);

    static Strip Take((string Name, int Skill) one)
    {
        Practice practice = new(BattlePictures.Art, one.Skill);
        var view = World.Root.Add(new BattleView(practice.Battle));
        BattlePictures.Dress(practice.Battle.Field, Lands[one.Skill % Lands.Length]);
        World.RunFrames(2);
        practice.Battle.camController!.MoveCam(new(one.Skill == Global.Pasv_WonderReturn ? -0.15f : 0.03f, 0, 0));
        if (one.Skill is Global.Actv_CallAngel or Global.Actv_CollSu2 or Global.Pasv_WonderReturn)
        {
            practice.Battle.Own(0).arChar[one.Skill == Global.Pasv_WonderReturn ? 0 : 2].DieChar(-1);
            World.RunFrames(2 * World.FrameRate);
        }
        practice.Battle.Own(0).arChar[1].iPType = Global.PTYPE_BACK;
        practice.Use(one.Skill, 0);
        var begin = Clock.Time;
        while (!Plays() && practice.Battle.Own(0).arChar[0].state != FSMBase.eState.Skill && Clock.Time < begin + 1)
            World.RunFrames(1);

        List<SKImage> pictures = [];
        for (begin = Clock.Time; Clock.Time < begin + 1 || Plays() && Clock.Time < begin + 4;)
        {
            World.RunFrames(2);
            pictures.Add(view.Photo());
        }
        practice.Battle.Remove();
        view.Remove();
        return new($"{one.Skill} {one.Name}  {Clock.Time - begin:0.0} s", [.. Enumerable.Range(0, Moments).Select(i => pictures[pictures.Count * (2 * i + 1) / (2 * Moments)])])
        {
            IsAtBase = one.Skill == Global.Pasv_WonderReturn,
        };

        // Lasting effects count as playing only for a moment, otherwise they would fill the strip.
        bool Plays() => practice.Battle.Tree().OfType<SkillController>()
            .Any(effect => effect.bPlaying && (!effect.Lasts || Clock.Time < begin + 1.5));
    }

    static readonly string[] Lands = ["glow_desert", "school", "snow_field", "east", "hellroad", "grassland", "volcanic"];

    static void Draw(SKCanvas canvas, SKRect box, Strip[] strips)
    {
        foreach (var (row, strip) in strips.Index())
        {
            var top = box.Top + row * (Height + Caption);
            canvas.Text(strip.Name, box.Left + 8, top + Caption / 2, new(16, true), Palette.White);
            foreach (var (i, picture) in strip.Pictures.Index())
                canvas.DrawImage(picture, strip.IsAtBase ? Part with { Left = 0, Right = Part.Width } : Part,
                    SKRect.Create(box.Left + i * Width, top + Caption, Width - 4, Height), new SKSamplingOptions(SKFilterMode.Linear));
        }
    }
}
