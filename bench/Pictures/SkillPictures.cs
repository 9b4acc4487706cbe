using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <summary>Pictures of each skill in battle: a strip of several moments.</summary>
abstract class SkillPictures : IShots
{
    const int StripsPerSheet = 6;

    const int PicturesPerStrip = 5;

    const int PictureWidth = 260, PictureHeight = 180;

    const int CaptionHeight = 24;

    const float Scale = 0.72f;

    /// <summary>The part of the battle that is shown: the middle of the field and the sky above it.</summary>
    static readonly SKRect Middle = new(184, 156, 184 + PictureWidth / Scale, 156 + PictureHeight / Scale);

    /// <param name="Part">The part of the battle that is shown.</param>
    sealed record Strip(string Name, SKImage[] Pictures, SKRect Part);

    public static IEnumerable<Shot> All
        => Sheets.Append(new("skills/eight at once", Crowd, 3 * BattlePictures.Width, 3 * BattlePictures.Height));

    /// <summary>Eight characters use their skills at the same moment. The fight must stay readable.</summary>
    static Node Crowd()
    {
        int[] skills =
        [
            Global.Actv_SwordWave, Global.Actv_CallAngel, Global.Actv_ElecStorm, Global.Actv_FlameExplos, Global.Actv_ReflectBarrier, Global.Actv_TripleLaser,
            Global.Actv_IceBomb, Global.Actv_VitalSong,
        ];
        Practice practice = new(BattlePictures.Art, firstHero: 3, heroCount: skills.Length);
        var view = World.Root.Add(new BattleView(practice.Battle));
        BattlePictures.SetBackground(practice.Battle.Field, "glow_desert");
        World.RunFrames(1);
        practice.Battle.camController!.MoveCam(default); // to the middle of the field
        foreach (var (caster, skill) in skills.Index())
            practice.Use(skill, iteam: 0, caster);
        List<SKImage> pictures = [];
        for (var i = 0; i < 9; i++)
        {
            World.RunFrames(6);
            pictures.Add(view.TakePhoto());
        }
        practice.Battle.Remove();
        view.Remove();
        return new Sprite
        {
            Width = 3 * BattlePictures.Width,
            Height = 3 * BattlePictures.Height,
            Art = (canvas, box) =>
            {
                foreach (var (i, picture) in pictures.Index())
                {
                    var (row, column) = (i / 3, i % 3);
                    canvas.DrawImage(picture, box.Left + column * BattlePictures.Width, box.Top + row * BattlePictures.Height, SKSamplingOptions.Default);
                }
            },
        };
    }

    static IEnumerable<Shot> Sheets => Skills.Chunk(StripsPerSheet).Select((skills, page) => Sheet($"skills/{page + 1:00}", skills));

    static Shot Sheet(string name, (string Name, int Skill)[] skills)
    {
        const int SheetWidth = PicturesPerStrip * PictureWidth, SheetHeight = StripsPerSheet * (PictureHeight + CaptionHeight);
        return new(name, () =>
        {
            Strip[] strips = [.. skills.Select(skill => Photograph(skill.Name, skill.Skill))];
            return new Sprite { Width = SheetWidth, Height = SheetHeight, Art = (canvas, box) => Draw(canvas, box, strips) };
        }, SheetWidth, SheetHeight);
    }

    /// <summary>Passive skills with a visible effect. Active skills all have one.</summary>
    static readonly int[] Passive =
    [
        Global.Pasv_Lightning, Global.Pasv_TunaGhost, Global.Pasv_TunaLaser, Global.Pasv_SearchDestroyEX, Global.Pasv_SupernovaEX, Global.Pasv_SeaFreg,
        Global.Pasv_SummSun, Global.Pasv_MagicCocoon, Global.Pasv_FrozenTime, Global.Pasv_Parfait, Global.Pasv_Vacance, Global.Pasv_WonderReturn,
    ];

    /// <summary>All skills with an effect, read from their constants, which are called Actv_... and Pasv_...</summary>
    static IEnumerable<(string Name, int Skill)> Skills =>
        from constant in typeof(Global).GetFields()
        where constant.IsLiteral && constant.Name[..4] is "Actv" or "Pasv"
        let skill = (int)constant.GetRawConstantValue()!
        where constant.Name[..4] == "Actv" || Passive.Contains(skill)
        orderby skill
        select (constant.Name[5..], skill);

    /// <summary>Uses a skill and takes pictures from the beginning of its effect to the end.</summary>
    static Strip Photograph(string name, int skill)
    {
        Practice practice = new(BattlePictures.Art, firstHero: skill); // other heroes for each skill
        var view = World.Root.Add(new BattleView(practice.Battle));
        var heroes = practice.Battle.SideOf(0).Slots;
        BattlePictures.SetBackground(practice.Battle.Field, Lands[skill % Lands.Length]);
        World.RunFrames(2);

        var isAtBase = skill == Global.Pasv_WonderReturn; // its hero has fallen and comes back at the own base
        var cameraX = isAtBase ? -0.15f : 0.03f; // from the middle of the field
        practice.Battle.camController!.MoveCam(new(cameraX, 0, 0));
        var needsFallen = isAtBase || skill is Global.Actv_CallAngel or Global.Actv_CollSu2;
        if (needsFallen)
        {
            var fallen = isAtBase ? heroes[0] : heroes[2]; // the caster itself, or another hero, whom the skill revives
            fallen.DieChar(iskillindex: -1);
            World.RunFrames(2 * World.FrameRate);
        }
        heroes[1].iPType = Global.PTYPE_BACK; // some skills only help heroes at the back
        practice.Use(skill, iteam: 0);

        // Waits for the beginning, at most a second: an active skill begins on the hero's next turn.
        var usedAt = Clock.Time;
        while (!IsEffectPlaying(since: usedAt) && heroes[0].state != FSMBase.eState.Skill && Clock.Time < usedAt + 1)
            World.RunFrames(1);
        List<SKImage> pictures = [];
        var begin = Clock.Time;
        var (earliestEnd, latestEnd) = (begin + 1, begin + 4);
        while (Clock.Time < earliestEnd || Clock.Time < latestEnd && IsEffectPlaying(since: begin))
        {
            World.RunFrames(2);
            pictures.Add(view.TakePhoto());
        }
        practice.Battle.Remove();
        view.Remove();
        var moments = Enumerable.Range(0, PicturesPerStrip).Select(moment => pictures[pictures.Count * (2 * moment + 1) / (2 * PicturesPerStrip)]); // evenly spread
        var shownPart = isAtBase ? Middle with { Left = 0, Right = Middle.Width } : Middle;
        return new($"{skill} {name}  {Clock.Time - begin:0.0} s", [.. moments], shownPart);

        // Lasting effects count as playing only for a moment, otherwise they would fill the strip.
        bool IsEffectPlaying(double since) => practice.Battle.Tree().OfType<SkillController>()
            .Any(effect => effect.bPlaying && (!effect.Lasts || Clock.Time < since + 1.5));
    }

    static readonly string[] Lands = ["glow_desert", "school", "snow_field", "east", "hellroad", "grassland", "volcanic"];

    static void Draw(SKCanvas canvas, SKRect box, Strip[] strips)
    {
        foreach (var (row, strip) in strips.Index())
        {
            var top = box.Top + row * (PictureHeight + CaptionHeight);
            canvas.Text(strip.Name, box.Left + 8, top + CaptionHeight / 2, new(16), Palette.White);
            foreach (var (moment, picture) in strip.Pictures.Index())
            {
                var place = SKRect.Create(box.Left + moment * PictureWidth, top + CaptionHeight, PictureWidth - 4, PictureHeight);
                canvas.DrawImage(picture, strip.Part, place, new SKSamplingOptions(SKFilterMode.Linear));
            }
        }
    }
}
