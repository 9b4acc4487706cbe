using Engine;

namespace Game;

/// <summary>A row for a hero of the party: his values, and buttons that buy levels. A press on the row opens his page.</summary>
public sealed class HeroRow : Panel, ITouch
{
    /// <summary>Number of purchases after which the row also offers many levels at once.</summary>
    const int PurchasesForOffer = 3;

    /// <summary>Seconds without another purchase until the row stops offering many levels.</summary>
    const int OfferTime = 2;

    readonly Sprite face = new() { Name = LessonButtons.Hero, Left = 12, Width = 76, Height = 76 },
        frame = new() { Left = 8, Width = 84, Height = 84 };
    readonly Sprite role = new() { Left = 4, Top = 4, Width = 30, Height = 30 }, stars = new() { Width = 130, Height = 22 };
    readonly Sprite starReady = new() { Left = 62, Bottom = 4, Width = 34, Height = 34, Picture = "img_ta3" };
    readonly Label name = new() { MaxWidth = 170 }, level = new() { Style = TextStyle.SmallStrong, Color = Palette.Gold },
        rein = new() { Style = TextStyle.SmallStrong, Color = Palette.Magic };
    readonly Sprite atkIcon = StatIcon(), defIcon = StatIcon();
    readonly Label atk = StatValue(), def = StatValue(), hp = StatValue();
    readonly Button[] buttons;
    readonly Node maxNote = new Row
    {
        Right = 12,
        Width = 172,
        Gap = 8,
        Children = [new Sprite { Width = 34, Height = 34, Art = (canvas, r) => canvas.Tick(r.MidX, r.MidY, 32) }, new Label { Key = "all_max", Color = Palette.Gain }],
    };

    /// <summary>The buttons for more than one level. They cover the hero's values.</summary>
    readonly Panel offer;
    readonly Flash flash = new();
    int purchases, shownStars;

    /// <param name="levelUp">Called with the index in <see cref="CharMgr.LevelSteps"/>.</param>
    public HeroRow(Action open, Action<int> levelUp)
    {
        Surface = Surface.Card;
        (Width, Height) = (688, 98);
        OnClick = open;
        stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, shownStars, size: 18, align: Align.Left);
        buttons = [.. CharMgr.LevelSteps.Select((count, step) => new Button
        {
            Right = step switch { 0 => 12, 1 => 192, _ => 346 }, // 100 and 1000 levels share a place, see SetPayable
            Width = step == 0 ? 172 : 146,
            Height = 74,
            Hue = step == 0 ? Hue.Gold : Hue.Blue,
            Text = Numbers.Text($"x{count:#,0}"),
            Icon = { Picture = "icon_gold" },
            Sound = DataMgr.GetSound("levelup"),
            OnClick = () =>
            {
                CountPurchase();
                levelUp(step);
            },
        })];
        buttons[0].Key = "all_lvup";
        buttons[0].Name = LessonButtons.RaiseHero;
        Children =
        [
            face, frame, role, starReady,
            new Row { Left = 104, Top = 10, Height = 26, Gap = 10, Children = [name, stars] },
            new Row { Left = 104, Top = 37, Height = 24, Gap = 10, Children = [level, rein] },
            new Row { Left = 104, Bottom = 9, Height = 24, Gap = 5, Children = [atkIcon, atk, defIcon, def, new Sprite { Width = 22, Height = 22, Picture = "icon_hp" }, hp] },
            maxNote,
            offer = new() { Left = 96, Right = 0, Top = 0, Bottom = 0, Surface = Surface.Card, Active = false, Children = buttons[1..] },
            buttons[0],
            flash,
        ];
    }

    public Action? OnClick { get; }

    public void Click() => OnClick?.Invoke();

    public void Show(sCharData character)
    {
        face.Atlas = DataMgr.Instance.GetAtlasCharIcon();
        face.Picture = character.Path;
        frame.Picture = Global.arStr_IconBg[character.CurStar];
        role.Picture = Global.arStr_IconPType[character.PType];
        name.Key = character.Name;
        shownStars = character.CurStar;
        stars.RedrawArt();
        starReady.Active = Copies.Of(character).AreEnough;
        atkIcon.Picture = Global.arStr_IconCTypeAtk[character.CType];
        defIcon.Picture = Global.arStr_IconCTypeDef[character.CType];
        level.Text = Numbers.Text($"Lv.{character.Level:#,0}");
        rein.Text = character.ReinStep > 0 ? Numbers.Text($"+{character.ReinStep:#,0}") : "";
    }

    public void SetStat(string atk, string def, string hp)
    {
        this.atk.Text = atk;
        this.def.Text = def;
        this.hp.Text = hp;
    }

    /// <summary>Sets the price of each step; null if there are no more levels to buy.</summary>
    public void SetPrice(string[]? prices)
    {
        maxNote.Active = prices == null;
        buttons[0].Active = prices != null;
        if (prices == null)
            CloseMultiLv();
        else
            for (var step = 0; step < buttons.Length; step++)
                buttons[step].Price.Text = prices[step];
    }

    /// <summary>
    /// Enables the steps up to the most expensive one that the gold pays for; -1 for none. The buttons for 100 and 1000 levels share a place: that for 1000
    /// is shown when it can be paid.
    /// </summary>
    public void SetPayable(int highestStep)
    {
        for (var step = 0; step < buttons.Length; step++)
            buttons[step].IsEnabled = step <= highestStep;
        buttons[2].Active = highestStep < 3;
        buttons[3].Active = highestStep >= 3;
    }

    public void ShowLvUpEfc() => flash.Play();

    void CountPurchase()
    {
        purchases++;
        if (purchases < PurchasesForOffer)
            return;
        offer.Active = true;
        CancelLater(CloseMultiLv);
        LaterInRealTime(CloseMultiLv, OfferTime);
    }

    void CloseMultiLv()
    {
        CancelLater(CloseMultiLv);
        offer.Active = false;
        purchases = 0;
    }

    protected override void OnShown() => CloseMultiLv();

    static Label StatValue() => new() { Width = 82, Align = Align.Left, Style = TextStyle.Small, Color = Palette.Soft };
    static Sprite StatIcon() => new() { Width = 22, Height = 22 };
}
