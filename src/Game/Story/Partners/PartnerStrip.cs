using Engine;

namespace Game;

/// <summary>The partners on the home screen, as small hexagons beside the switch that hides them.</summary>
public sealed class PartnerStrip : Node
{
    const float Size = 56, Step = 52, RowHeight = 45;
    const int InRow = 5;

    readonly Sprite[] faces = [.. Enumerable.Range(0, sKanoData.SlotCount).Select(_ => new Sprite { Width = Size, Height = Size, Atlas = DataMgr.Instance.GetAtlasCharHexIcon() })];
    readonly Label hint = new() { Left = 72, Top = 14, Key = "op_kanoonoff", Style = TextStyle.HudSmall, Color = Palette.Soft };
    readonly Node honeycomb;

    public PartnerStrip(Action flip)
    {
        (Width, Height) = (360, 100);
        for (var i = 0; i < faces.Length; i++)
        {
            var row = i / InRow;
            var column = i % InRow;
            faces[i].Left = column * Step + row * Step / 2; // the second row stands between the hexagons of the first
            faces[i].Top = row * RowHeight;
        }
        honeycomb = new() { Left = 68, Top = 0, Width = 300, Height = 100, Children = faces };
        Children = [new HexButton { Left = 0, Top = 0, Width = 60, Height = 60, Hue = Hue.Night, Icon = { Picture = "menu_party" }, OnClick = flip }, honeycomb, hint];
    }

    /// <param name="partners">The names of their pictures. Without partners all of it is hidden.</param>
    public void Show(IReadOnlyList<string> partners, bool isOn)
    {
        Active = partners.Count > 0;
        honeycomb.Active = isOn;
        hint.Active = !isOn;
        for (var i = 0; i < faces.Length; i++)
        {
            faces[i].Active = i < partners.Count;
            faces[i].Picture = partners.ElementAtOrDefault(i) ?? "";
        }
    }
}
