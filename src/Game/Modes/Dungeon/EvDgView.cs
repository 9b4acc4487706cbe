using Engine;

namespace Game;

/// <summary>The screen of the event dungeon: its hero, the reward for its tokens, and the difficulties.</summary>
public sealed class EvDgView : Cover
{
    const float PictureHeight = 470;

    readonly Backdrop backdrop = new(PictureHeight);
    readonly StandingFigure hero = new(size: 2.9f) { X = -214, Y = 214 };
    readonly Label lblEvDgTitle = new() { Left = 92, Top = 16, Height = 46, Style = new(34, Bold: true, Outline: 7), MaxWidth = 420 };
    readonly Label lblEvInfoLimit = new() { Left = 92, Top = 62, Style = TextStyle.HudSmall, Color = Palette.Gold };
    readonly Label lblEvDgCharName = new() { Left = 84, Top = 424, Height = 30, Style = TextStyle.HudSmall, MaxWidth = 206 };
    readonly Label lblEvEnterCnt = new() { Style = TextStyle.Heading, Color = Palette.Cyan };
    readonly Label prizeName = new() { Width = 250, Height = 60, Lines = 2, Align = Align.Left, Style = TextStyle.Heading };
    readonly SpInfoItem prize = new() { Left = 14, Top = 20, Width = 118, Height = 128 };
    readonly Bar tokens = new() { Left = 20, Right = 20, Bottom = 102, Height = 30, Color = Palette.Gold };
    readonly Button btnEvInfoRew;

    /// <param name="enter">Called with the index of the difficulty that was pressed.</param>
    public EvDgView(Action close, Action openHero, Action exchange, Action<int> enter)
    {
        btnEvInfoRew = new() { Left = 14, Right = 14, Bottom = 14, Height = 76, Hue = Hue.Gold, OnClick = exchange };
        Children =
        [
            new NightSky(), Backdrop.GradientBelow(PictureHeight), backdrop,
            new Node // as large as the usual screen: otherwise its content would lie below the picture in a taller window, and spread in a wider one
            {
                Top = 0, Width = Theme.Width, Height = Theme.Height,
                Children =
                [
                    hero, new HexButton { Left = 14, Top = 388, Width = 62, Height = 62, Hue = Hue.Night, Icon = { Picture = "menu_char" }, OnClick = openHero }, lblEvDgCharName,
                    new Panel
                    {
                        Right = 16, Top = 104, Width = 410, Height = 300, Surface = Surface.Prize,
                        Children =
                        [
                            prize, new Column { Left = 146, Top = 34, Gap = 4, Across = Place.Start, Children = [new Label { Key = "all_rew", Style = TextStyle.SmallStrong, Color = Palette.Gold }, prizeName] },
                            tokens, btnEvInfoRew,
                        ],
                    },
                    new Label { Top = PictureHeight - 46, Left = 290, Right = 24, Height = 40, Lines = 2, Align = Align.Centre, Key = "evdg_con1", Style = new(18, Bold: true, Outline: 5), Color = Palette.Soft },
                ],
            },
            new HexButton { Left = 14, Top = 18, Width = 62, Height = 62, Hue = Hue.Night, Sign = HexButton.Back, OnClick = close },
            lblEvDgTitle, lblEvInfoLimit,
            new Row { Right = 20, Top = 20, Height = 44, Gap = 12, Children = [new Label { Key = "all_entercnt", Style = TextStyle.Hud }, lblEvEnterCnt] },
            Difficulties = new(enter) { Top = PictureHeight },
        ];
    }

    public DgDiffList Difficulties { get; }

    public string TimeLeft { set => lblEvInfoLimit.Text = value; }

    public string Entries { set => lblEvEnterCnt.Text = value; }

    public void Show(string title, string place, sCharData? character)
    {
        lblEvDgTitle.Key = title;
        backdrop.ShowField(place, zoom: 1.1f, shift: 60);
        hero.Active = lblEvDgCharName.Active = character != null;
        if (character == null)
            return;
        hero.Show(character);
        lblEvDgCharName.Text = HeroWords.NameAndVoice(character);
    }

    public void ShowPrize(GoodsGet good, int tokenCount, int price, bool hasAllPrizes)
    {
        prize.SetItem(good);
        prizeName.Text = StringMgr.GetItemName(good.ItemType, good.SubType);
        (tokens.Value, tokens.Text) = ((float)tokenCount / price, Numbers.Text($"{tokenCount:#,0}/{price:#,0}"));
        btnEvInfoRew.IsEnabled = tokenCount >= price && !hasAllPrizes;
        btnEvInfoRew.Key = hasAllPrizes ? "all_getted" : "all_exchange";
    }
}
