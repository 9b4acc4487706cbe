using Engine;

namespace Game;

/// <summary>The card of a hero in an arena fight, with his skills. Those that aren't ready are dark and count down their seconds.</summary>
public sealed class PvpCharItem : DgCharItem
{
    const float SkillSize = 38;

    readonly Skill sprSkillActv = new(), sprSkillPasv = new(), sprSkillKano = new();

    public PvpCharItem() : base(FightPanel.CardHeight, spaceBelowText: 62)
        => Extras.Add(new Row { Bottom = 26, Height = SkillSize, Gap = 3, Children = [sprSkillActv, sprSkillPasv, sprSkillKano] });

    /// <summary>Sets the pictures of the three skills; empty for one that the hero doesn't have.</summary>
    public void SetSkillInfo(string stractv, string strpasv, string strkano)
        => (sprSkillActv.Picture, sprSkillPasv.Picture, sprSkillKano.Picture) = (stractv, strpasv, strkano);

    public void SetActvTime(float ftick) => sprSkillActv.Seconds = ftick;
    public void SetPasvTime(float ftick) => sprSkillPasv.Seconds = ftick;
    public void SetKanoTime(float ftick) => sprSkillKano.Seconds = ftick;

    sealed class Skill : Node
    {
        readonly Sprite picture = new() { Fill = 0, Atlas = DataMgr.Instance.GetAtlasSkillIcon() };
        readonly Label countdown = new() { Fill = 0, Align = Align.Centre, Style = new(22, Bold: true, Outline: 5) };
        int seconds;

        public Skill()
        {
            (Width, Height) = (SkillSize, SkillSize);
            Children = [picture, countdown];
        }

        public string Picture { set => (picture.Picture, Active) = (value, value != ""); }

        /// <summary>
        /// Seconds until the skill is ready. PERF: set five times a second for each of 24 skills, so the text is made only when the number changes.
        /// </summary>
        public float Seconds
        {
            set
            {
                var secondsLeft = (int)MathF.Ceiling(value);
                if (secondsLeft == seconds)
                    return;
                seconds = secondsLeft;
                (picture.Color, countdown.Text) = secondsLeft > 0 ? (Palette.C(0x808080), $"{secondsLeft}") : (Palette.White, "");
            }
        }
    }
}
