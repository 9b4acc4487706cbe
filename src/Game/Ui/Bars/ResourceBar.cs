using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The bar between the battle and the menus: the player's goods, and the buttons of the home screen, the equipment boxes and the chat.</summary>
public sealed class ResourceBar : Node
{
    public const float BarHeight = 60;

    readonly Button goBtnEBox;
    readonly Label lblBtnEboxCnt;
    readonly LblEffect gain = new();

    /// <summary>The last message of the chat, or why there is none. <see cref="chatPanel"/> shows it over the battlefield.</summary>
    readonly Label chatText = new() { Left = 42, Width = 392, Plain = true, BreaksWords = true, Style = TextStyle.Small };
    readonly Button chatPanel;

    int shownBoxes;
    readonly TweenScale twsBtnEBox = new() { From = new(0.7f), To = Vector2.One, Duration = 0.35f, Curve = Ease.Pop };

    public ResourceBar(GameUIMgr screen)
    {
        (Name, Width, Height) = (nameof(ResourceBar), World.Width, BarHeight);
        goResReinMid = new Chip("icon_rein", width: 132);
        goResArtfMid = new Chip("icon_artf", width: 132) { Active = false };
        goResChalMid = new Chip("icon_challengecoin", width: 132) { Active = false };
        Chip gold = new("icon_gold", width: 150), dia = new("icon_dia", width: 172) { OnMore = screen.GoToShopDia };
        goBtnEBox = new Button { Width = 84, Height = 48, Hue = Hue.Mint, Active = false, Icon = { Picture = "img_gearbox_small" }, OnClick = screen.OpenEquipBoxes };
        goBtnEBox.Attach(twsBtnEBox);
        goChatBarMid = new Button { Width = 64, Height = 48, Hue = Hue.Slate, Icon = { Picture = "menu_chat" }, OnClick = screen.GoToChat };
        // On a wide screen the row stays in the middle, and only the background gets wider.
        Add(new Node { Width = Theme.Width, Height = BarHeight }).Add(new Row
        {
            Left = 12,
            Height = BarHeight,
            Children =
            [
                new HexButton { Name = LessonButtons.Home, Width = 52, Height = 52, Hue = Hue.Night, Icon = { Picture = "menu_home" }, OnClick = screen.GoToIndex, Children = [screen.goBadge] },
                gold, dia, goResReinMid, goResArtfMid, goResChalMid, goBtnEBox, goChatBarMid,
            ],
        });
        // The chat's line lies over the battlefield, above the buttons of the skills.
        chatPanel = Add(new Button { Left = 8, Bottom = 138, Width = 448, Height = 30, Hue = null, Active = false, OnClick = screen.GoToChat });
        chatPanel.Add(new Panel
        {
            Fill = 0,
            Surface = Surface.Chip,
            Children = [new Sprite { Left = 12, Width = 24, Height = 24, Picture = "menu_chat" }, chatText],
        });
        Add(gain);
        lblGold = gold.Amount;
        lblDia = dia.Amount;
        lblBtnEboxCnt = goBtnEBox.Caption;
    }

    protected override void OnReshaped() => Width = World.Width;

    public Label lblGold { get; }
    public Label lblDia { get; }
    public Label lblReinPoint => goResReinMid.Amount;
    public Label lblArtfPoint => goResArtfMid.Amount;
    public Label lblChal => goResChalMid.Amount;
    public Chip goResReinMid { get; }
    public Chip goResArtfMid { get; }
    public Chip goResChalMid { get; }
    public Node goChatBarMid { get; }

    /// <summary>Shows a line of the chat on screens that have the chat's button. "" hides it.</summary>
    /// <param name="stays">Whether it stays until the next one. Otherwise it disappears after <see cref="ReadTime"/>.</param>
    public void ShowChatLine(string text, bool stays)
    {
        chatText.Text = text;
        CancelLater(HideChatLine);
        if (text != "" && !stays)
            LaterInRealTime(HideChatLine, ReadTime);
        UpdateChatPanel();
    }

    /// <summary>Real seconds for which a line of the chat covers the battlefield.</summary>
    const float ReadTime = 6;

    void HideChatLine() => ShowChatLine("", stays: false);

    public void ShowChatButton(bool on)
    {
        goChatBarMid.Active = on;
        UpdateChatPanel();
    }

    void UpdateChatPanel() => chatPanel.Active = goChatBarMid.Active && chatText.Text != "";

    /// <param name="count">Number of boxes. 0 hides the button; the caller also passes it while the summon screen is open.</param>
    /// <param name="isGain">Whether the button bounces and shows how many boxes are new.</param>
    public void ShowBoxes(int count, bool isGain)
    {
        lblBtnEboxCnt.Text = Numbers.Text($"x{count:#,0}");
        goBtnEBox.Active = count > 0;
        if (isGain)
            twsBtnEBox.Replay();
        if (isGain && count > shownBoxes)
        {
            LayoutNow(); // the button may have appeared just now, and has no position yet
            gain.SetAddValue(count - shownBoxes);
            gain.PlayEfc(ToLocal(goBtnEBox.ToWorld(default)));
        }
        shownBoxes = count;
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("resource bar", Box, border: 0, static (canvas, r, _) =>
    {
        canvas.Fill(r, Paints.Down(r, Palette.C(0x2A3A78), Palette.C(0x141C42)));
        canvas.Fill(new SKRect(r.Left, r.Top, r.Right, r.Top + 2), Paints.Across(r, Palette.Edge.Fade(0.2f), Palette.Edge, Palette.Edge.Fade(0.2f)));
    });
}
