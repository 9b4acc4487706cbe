using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Somebody of the party at home, in a place that the player has chosen.</summary>
public sealed class HomeView : Node
{
    /// <summary>Who is there, and where, as long as the player has chosen nobody.</summary>
    const string IndexCharBase = "114283", IndexCharBaseName = "char_114283", IndexBgBase = "bg0";

    readonly Sprite place = new();
    readonly Actor character = new() { GameTime = false, Y = -585 };
    readonly Label name = new() { Left = 36, Top = 862, Width = 340, Height = 50, Style = new(34, true, 7) };
    readonly Weather air = new();
    readonly Node ground;
    string strIndexChar = "", strIndexBg = "";

    /// <param name="ground">Lies below and is covered whole, so that it needn't be drawn.</param>
    public HomeView(Node ground)
    {
        this.ground = ground;
        Left = Right = Top = Bottom = 0;
        Clips = true;
        Children = [new Panel { Fill = 0, Clips = true, Kept = true, Children = [place] }, character, air, new Evening(), name];
    }

    public Image? Place => place.Image;

    /// <summary>What is missing on this device stays as it is; a stand-in is there from the start.</summary>
    public void Renew()
    {
        var player = DataMgr.playData;
        var chosen = DataMgr.charDataList?.ElementAtOrDefault(DataMgr.CharIDToIndex(player.IndexChar));
        var who = chosen?.Path ?? IndexCharBase;
        var where = Array.Find(DataMgr.indexBgDataList ?? [], row => row.ID == player.IndexBg)?.Path ?? IndexBgBase;
        if (who != strIndexChar && DataMgr.Instance.GetSkDataIndex(who) is { } figure)
        {
            DataMgr.Instance.UnloadAssetIndex(strIndexChar);
            (strIndexChar, character.Figure) = (who, figure);
            character.Play("idle");
            name.Key = chosen?.Name ?? IndexCharBaseName;
        }
        if (where != strIndexBg && DataMgr.Instance.GetIndexBG(where) is { } picture)
        {
            DataMgr.Instance.UnloadAssetIndexBG(strIndexBg);
            (strIndexBg, place.Image, air.Picture) = (where, picture, DataMgr.Instance.GetWeatherIndexBG(where));
        }
        place.Image ??= DataMgr.Instance.GetSpriteCharIllust("");
        (place.Width, place.Height) = (0, World.Height);
    }

    public void Unload()
    {
        character.Figure = null;
        DataMgr.Instance.UnloadAssetIndex(strIndexChar);
        DataMgr.Instance.UnloadAssetIndexBG(strIndexBg);
    }

    protected override void OnShown()
    {
        ground.Active = false;
        Renew();
    }

    protected override void OnHidden() => ground.Active = true;

    /// <summary>The buttons below stand out from it.</summary>
    sealed class Evening : Node
    {
        public Evening() => (Left, Right, Top, Bottom) = (0, 0, 780, 0);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.Keep("home evening", Box, 0, static (canvas, r, _) =>
            canvas.Fill(r, Ink.Down(r, Tone.Abyss.Fade(0), Tone.Abyss.Fade(0.75f), Tone.Abyss.Fade(0.95f))));
    }
}
