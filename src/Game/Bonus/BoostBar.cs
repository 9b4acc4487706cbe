/*
 * Shows an icon for each running boost, with its remaining time, and one for each bonus day that
 * the server has switched on. Creation applies the boosts and fills the icons; after that, a call
 * each second lets the boosts' time pass and redraws them. Bonus days are read again only by
 * SetBoostEvent, so it has to be called when their flags change.
 */
using Engine;

namespace Game;

/// <summary>Icons for the running boosts with their times, and for the server's bonus days.</summary>
public abstract class BoostBar : Row
{
    readonly BoostIcon speed, attack, stage, rebirth, relics;
    /// <summary>
    /// The functions read the flags anew at each call, so the icons can follow data that changes
    /// after construction.
    /// </summary>
    readonly (Node Icon, Func<bool> IsOn)[] bonusDays;

    protected BoostBar()
    {
        Gap = 6;
        speed = AddIcon("menu_speed");
        attack = AddIcon("icon_atkb");
        stage = AddIcon("icon_stage");
        rebirth = AddIcon("icon_rein");
        relics = AddIcon("icon_artf");
        bonusDays =
        [
            (AddDayIcon("icon_rein"), () => DataMgr.constData.IsReinUp),
            (AddDayIcon("icon_artf"), () => DataMgr.constData.IsArtfUp),
            (AddDayIcon("icon_gearbox_all"), () => DataMgr.constData.IsEBoxUp),
        ];

        BoostIcon AddIcon(string picture) => Add(new BoostIcon(picture) { Active = false });
        // The fixed text takes the place of the time, because a bonus day has no end to show here;
        // later only Active changes.
        BoostIcon AddDayIcon(string picture) => Add(new BoostIcon(picture) { Active = false, Key = "all_increase" });
    }

    /// <summary>
    /// Null until OnCreated has run, so the methods that read boosts must not be called earlier.
    /// </summary>
    protected TimedBoosts Boosts { get; private set; } = null!;

    protected override void OnCreated()
    {
        Boosts = new();
        Boosts.Apply();
        SetBoostEvent();
        ShowBoosts();
    }

    /// <summary>Called once a second.</summary>
    public void LoopShowEvent()
    {
        // Counts exactly one second for each call, so another calling rate would make the boosts'
        // time pass too fast or too slowly.
        Boosts.PassTime(1);
        ShowBoosts();
    }

    /// <summary>Shows which of the server's bonus days it is.</summary>
    public void SetBoostEvent()
    {
        foreach (var (icon, isOn) in bonusDays)
            icon.Active = isOn();
    }

    protected void ShowBoosts()
    {
        speed.Show(Boosts.SpeedEnd);
        attack.Show(Boosts.EndOf(Global.LT_B_Prime), AAtkMgr.Instance.GetBoostPow()); // LT_B_Prime only raises attack, despite its name
        stage.Show(Boosts.EndOf(Global.LT_B_Stage2));
        rebirth.Show(Boosts.EndOf(Global.LT_B_Rein), ReinPointMgr.Instance.GetBoostPow());
        relics.Show(Boosts.EndOf(Global.LT_B_Artf), ArtfPointMgr.Instance.GetBoostPow());
    }

    /// <summary>The end of the speed boost that runs longer.</summary>
    public DateTime GetLimitTimeSpd()
    {
        var slowBoostEnd = Boosts.EndOf(Global.LT_B_Accel2);
        var fastBoostEnd = Boosts.EndOf(Global.LT_B_Accel3);
        return fastBoostEnd > slowBoostEnd ? fastBoostEnd : slowBoostEnd;
    }

    public int GetLeftTimeSpd() => TimedBoosts.SecondsTo(GetLimitTimeSpd());

    sealed class BoostIcon : Node
    {
        readonly Label time = new() { Left = 0, Right = 0, Bottom = 0, Align = Align.Centre, Style = TextStyle.HudSmall };
        readonly Label power = new() { Top = 0, Right = 0, Style = TextStyle.HudSmall, Color = Palette.Gold };

        public BoostIcon(string picture)
        {
            (Width, Height) = (82, 68);
            Children = [new Sprite { Top = 0, Width = 50, Height = 50, Picture = picture }, time, power];
        }

        /// <summary>A text in place of the time.</summary>
        public string Key { init => time.Key = value; }

        /// <summary>
        /// Hides the icon once the end is reached. A factor of 1 or less leaves the power empty,
        /// while 2 shows "x2".
        /// </summary>
        public void Show(DateTime end, int factor = 1)
        {
            Active = end > TimeUtils.DT_Now;
            if (!Active)
                return;
            time.Text = StringMgr.GetTimeStringHours(end);
            power.Text = factor > 1 ? $"x{factor}" : "";
        }
    }
}
